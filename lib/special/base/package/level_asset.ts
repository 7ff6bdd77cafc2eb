import { assetExists } from '#core/asset.ts';
import { PackageManager } from '#core/package_manager.ts';

const brandFolder = 'lib/special/modify/asset/image/member_card';
const baseFolder = 'lib/special/base/asset/image';

const ownPicture = async (name: string) => {
  const path = `${brandFolder}/${name}`;
  return (await assetExists(path)) ? path : undefined;
};

/** The entry at the index, counting on from the start again after the last one; "" when there is none. */
const pick = (paths: readonly string[], index: number) => paths.at(index % paths.length) ?? '';

/**
 * The pictures of the membership levels. The edition's member cards say how many levels have pictures; what else it
 * doesn't draw itself is the shared one.
 */
class LevelPictures {
  #memberCards: readonly string[] = [];
  #accumulateCards: readonly string[] = [];
  #levelIcons: readonly string[] = [];
  #lockIcons: readonly string[] = [];

  async initialize() {
    if (PackageManager.configVersion !== 'User') return;
    const memberCards: string[] = [];
    const accumulateCards: string[] = [];
    const levelIcons: string[] = [];
    const lockIcons: string[] = [];
    for (let number = 1; ; number++) {
      const card = await ownPicture(`member_card_${number}.png`);
      if (!card) break;
      const accumulate = `accumulate_point_${number}.png`;
      const icon = `level_icon_${number}.svg`;
      const lock = `lock_level_icon_${number}.svg`;
      const ownIcon = await ownPicture(icon);
      memberCards.push(card);
      accumulateCards.push((await ownPicture(accumulate)) ?? `${baseFolder}/${accumulate}`);
      levelIcons.push(ownIcon ?? `${baseFolder}/${icon}`);
      lockIcons.push((await ownPicture(lock)) ?? ownIcon ?? `${baseFolder}/${lock}`);
    }
    this.#memberCards = memberCards;
    this.#accumulateCards = accumulateCards;
    this.#levelIcons = levelIcons;
    this.#lockIcons = lockIcons;
  }

  get defaultMemberCard() {
    return pick(this.#memberCards, 0);
  }

  get defaultAccumulateCard() {
    return pick(this.#accumulateCards, 0);
  }

  getMemberCardByIndex(index: number) {
    return pick(this.#memberCards, index);
  }

  getAccumulateCardByIndex(index: number) {
    return pick(this.#accumulateCards, index);
  }

  getIconByIndex(index: number) {
    return pick(this.#levelIcons, index);
  }

  getLockIconsByIndex(index: number) {
    return pick(this.#lockIcons, index);
  }
}

export const LevelAsset = new LevelPictures();
