import { expect, test, vi } from 'vitest';
import { LevelInformation } from '../model/level_information.ts';
import { LevelAsset } from './level_asset.ts';

const { drawn } = vi.hoisted(() => ({ drawn: new Set<string>() }));
vi.mock('#core/asset.ts', () => ({ assetExists: async (path: string) => drawn.has(path) }));

const own = (name: string) => `lib/special/modify/asset/image/member_card/${name}`;
const shared = (name: string) => `lib/special/base/asset/image/${name}`;

test('levels wear the edition’s own pictures, and the shared ones where it has none', async () => {
  expect([LevelAsset.getIconByIndex(0), LevelAsset.defaultMemberCard]).toEqual(['', '']);
  for (const name of ['member_card_1.png', 'member_card_2.png', 'member_card_4.png', 'level_icon_1.svg'])
    drawn.add(own(name));
  // The app starts anew after each change of language.
  await LevelAsset.initialize();
  await LevelAsset.initialize();

  const [first, second, third] = new LevelInformation({ data: [{}, {}, {}] }).data;
  expect([first, second, third].map((level) => level?.assetPath)).toEqual(
    ['member_card_1.png', 'member_card_2.png', 'member_card_1.png'].map(own),
  );
  expect([first, second, third].map((level) => level?.look)).toEqual([0, 1, 0]);
  expect(first?.assetAccumulate).toBe(shared('accumulate_point_1.png'));
  expect(second?.assetIcon(0)).toBe(shared('lock_level_icon_2.svg'));
  expect([second?.assetIcon(1), second?.assetIcon()]).toEqual(Array(2).fill(shared('level_icon_2.svg')));
  expect(LevelAsset.getLockIconsByIndex(0)).toBe(own('level_icon_1.svg'));
  expect(LevelAsset.getMemberCardByIndex(-1)).toBe(own('member_card_2.png'));
});
