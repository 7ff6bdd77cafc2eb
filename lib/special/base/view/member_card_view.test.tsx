import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { showPages } from '../../../../testing/screen.tsx';
import { LevelInformation } from '../model/level_information.ts';
import { Profile } from '../model/profile.ts';
import { levelProgress } from './level_progress.ts';
import { MemberCardView } from './member_card_view.tsx';

const levels = new LevelInformation({
  data: [
    { title: 'Thành viên', required_point: 0 },
    { title: 'Bạc', required_point: 500 },
    { title: 'Vàng', required_point: 2000 },
  ],
});

const member = (index: number, points: number) =>
  Profile.from(new Profile({ id: 7 }), {
    level: levels.data[index]!,
    nextLevel: levels.data[index + 1] ?? levels.data[index]!,
    points,
    pointUsable: 12450,
  });

test.each([
  ['on the way', member(1, 1250), 0.5, 'Bạc 12.450 điểm Còn 750 điểm nữa để lên hạng Vàng'],
  ['past the next level, before the server has raised them', member(0, 620), 1, 'Thành viên 12.450 điểm'],
  ['below their own level', member(1, 100), 0, 'Bạc 12.450 điểm Còn 1.900 điểm nữa để lên hạng Vàng'],
  ['just at the top', member(2, 2000), 1, 'Vàng 12.450 điểm'],
  ['beyond the top', member(2, 2600), 1, 'Vàng 12.450 điểm Bạn đang ở hạng cao nhất: Vàng'],
  ['not signed in', Profile.guest(), 0, 'Thành viên 0 điểm'],
])('the card of a customer who is %s', async (_, profile, rate, text) => {
  await showPages({
    profile: <MemberCardView profile={profile} levels={levels} canViewDetail />,
    membership_new: <h1>Hạng thành viên</h1>,
  });
  expect(levelProgress(profile).rate).toBe(rate);
  await page.getByRole('button', { name: `${text} Xem chi tiết` }).click();
  await expect.element(page.getByRole('heading', { name: 'Hạng thành viên' })).toBeVisible();
});
