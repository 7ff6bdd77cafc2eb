import { Package, type PageBuilder, page } from '#core/package.ts';

/** What this edition builds itself. It comes first, so its pages win over any feature's of the same name. */
class ModifyPackage extends Package {
  getPages(): Record<string, PageBuilder> {
    return {
      dash_board: page(async () => (await import('./dash_board/dash_board_page.tsx')).DashBoardPage),
    };
  }
}

export const ModifyPKG = new ModifyPackage();
