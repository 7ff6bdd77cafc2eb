import { type PageTable, page } from '#core/package.ts';

const pages = {
  dash_board: page(async () => (await import('./dash_board/dash_board_page.tsx')).DashBoardPage),
};

/** What this edition builds itself. It comes first, so its pages win over any feature's of the same name. */
export const modifyPages: PageTable = () => pages;
