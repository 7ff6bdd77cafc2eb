import { pagesLater } from '#core/package.ts';

interface SupportTopicArgs {
  /** Brands may have nothing for a topic. */
  id: number | string | undefined;
  title?: string;
}

declare module '#core/routes.ts' {
  interface Routes {
    support_center(): void;
    /** The articles of a category. */
    support_center_option(topic: SupportTopicArgs): void;
    /** One article. */
    support_center_detail(topic: SupportTopicArgs): void;
    /** One of the brand's own pages, its help if no other is named. */
    help_page(id?: string): void;
    /** The film of one of these pages. */
    live_stream(id?: string): void;
  }
}

/** What opens the screens that help customers. */
export const supportRoutes = pagesLater(
  ['support_center', 'support_center_option', 'support_center_detail', 'help_page', 'live_stream'],
  async () => (await import('./support_pages.ts')).supportPages,
);
