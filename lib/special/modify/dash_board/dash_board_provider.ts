import { page } from '#core/package.ts';
import {
  DashboardExtendProvider,
  type DashboardTabItem,
} from '../../base/extend/dashboard/dashboard_extend_provider.ts';
import { HomePage } from '../home_page.tsx';

/** Holds the place of a feature that this edition doesn't have. */
const blank = (title: string): DashboardTabItem => ({
  title,
  page: page(
    async () => (await import('../../base/page/blank/blank_page.tsx')).BlankPage,
    () => ({ title }),
  ),
});

/** This edition's tabs. The first one comes with the dashboard, which opens with it. */
export class DashBoardProvider extends DashboardExtendProvider {
  override initPages(): readonly DashboardTabItem[] {
    return [
      { title: 'Trang Chủ', page: page(async () => HomePage) },
      {
        title: 'Ưu Đãi',
        page: page(async () => (await import('../../reward/reward_catalogue/reward_page.tsx')).RewardPage),
      },
      { title: '', page: () => null },
      blank('Chi Nhánh'),
      { title: 'Cá Nhân', page: page(async () => (await import('../profile_page.tsx')).ProfilePage) },
    ];
  }
}
