import { page } from '#core/package.ts';
import {
  DashboardExtendProvider,
  type DashboardTabItem,
} from '../../base/extend/dashboard/dashboard_extend_provider.ts';

const coming = (title: string) =>
  page(
    async () => (await import('../../base/page/blank/blank_page.tsx')).BlankPage,
    () => ({ title }),
  );

/** This edition's tabs. */
export class DashBoardProvider extends DashboardExtendProvider {
  override initPages(): readonly DashboardTabItem[] {
    return [
      { title: 'Trang Chủ', page: coming('Trang Chủ') },
      { title: 'Ưu Đãi', page: coming('Ưu Đãi') },
      { title: '', page: () => null },
      { title: 'Chi Nhánh', page: coming('Chi Nhánh') },
      { title: 'Cá Nhân', page: coming('Cá Nhân') },
    ];
  }
}
