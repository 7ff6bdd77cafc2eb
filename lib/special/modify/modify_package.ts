import { Package, type PageBuilder, page } from '#core/package.ts';

const firstTab = () => import('./home_page.tsx').catch(() => {});

/** What this edition builds itself. It comes first, so its pages win over any feature's of the same name. */
class ModifyPackage extends Package {
  getPages(): Record<string, PageBuilder> {
    return {
      dash_board: page(async () => {
        // The first tab comes along, so that the dashboard opens with it.
        const [{ DashBoardPage }] = await Promise.all([import('./dash_board/dash_board_page.tsx'), firstTab()]);
        return DashBoardPage;
      }),
    };
  }
}

export const ModifyPKG = new ModifyPackage();
