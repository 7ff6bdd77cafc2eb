import { assetExists } from '#core/asset.ts';
import { PackageManager } from '#core/package_manager.ts';

const brandFolder = 'lib/special/modify/asset/image/member_card';
const baseFolder = 'lib/special/base/asset/image';

const ownPicture = async (name: string) => {
  const path = `${brandFolder}/${name}`;
  return (await assetExists(path)) ? path : undefined;
};

/** The pictures of a level, counted from 1; undefined when the edition has drawn no member card for it. */
async function picturesOf(level: number) {
  const accumulateCard = `accumulate_point_${level}.png`;
  const icon = `level_icon_${level}.svg`;
  const lockIcon = `lock_level_icon_${level}.svg`;
  const memberCard = await ownPicture(`member_card_${level}.png`);
  if (!memberCard) return undefined;
  const ownIcon = await ownPicture(icon);
  return {
    memberCard,
    accumulateCard: (await ownPicture(accumulateCard)) ?? `${baseFolder}/${accumulateCard}`,
    icon: ownIcon ?? `${baseFolder}/${icon}`,
    lockIcon: (await ownPicture(lockIcon)) ?? ownIcon ?? `${baseFolder}/${lockIcon}`,
  };
}

type Pictures = NonNullable<Awaited<ReturnType<typeof picturesOf>>>;

/**
 * The pictures of the membership levels. The edition's member cards say how many levels have pictures; what else it
 * doesn't draw itself is the shared one.
 */
class LevelPictures {
  #levels: readonly Pictures[] = [];

  async initialize() {
    if (PackageManager.configVersion !== 'User') return;
    const levels: Pictures[] = [];
    for (let next = await picturesOf(1); next; next = await picturesOf(levels.length + 1)) levels.push(next);
    this.#levels = levels;
  }

  get defaultMemberCard() {
    return this.getMemberCardByIndex(0);
  }

  get defaultAccumulateCard() {
    return this.getAccumulateCardByIndex(0);
  }

  getMemberCardByIndex(index: number) {
    return this.#at(index)?.memberCard ?? '';
  }

  getAccumulateCardByIndex(index: number) {
    return this.#at(index)?.accumulateCard ?? '';
  }

  getIconByIndex(index: number) {
    return this.#at(index)?.icon ?? '';
  }

  getLockIconsByIndex(index: number) {
    return this.#at(index)?.lockIcon ?? '';
  }

  /** Counts on from the start again after the last one. */
  lookOf(index: number) {
    return this.#levels.length > 0 ? index % this.#levels.length : index;
  }

  #at(index: number) {
    return this.#levels.at(this.lookOf(index));
  }
}

export const LevelAsset = new LevelPictures();
