import type { ReactNode } from 'react';
import { pagesLater } from '#core/package.ts';
import type { Blog } from '../base/model/blogs.ts';

/** A category of articles, or all of them. */
interface ArticleCategoryArgs {
  /** What the brand calls them. */
  tag?: string | undefined;
  article_category_id?: number | undefined;
  /** Shown below articles that are about one of the brand's places. */
  reference_view?: ReactNode;
}

declare module '#core/routes.ts' {
  interface Routes {
    blog(category?: ArticleCategoryArgs): void;
    /** An article by its id, or as its opener has it in hand. */
    blog_detail(article: ArticleCategoryArgs & ({ id: number | string } | { value: Blog })): void;
    blog_search(category?: ArticleCategoryArgs): void;
  }
}

/** What opens the articles. */
export const blogRoutes = pagesLater(
  ['blog', 'blog_detail', 'blog_search'],
  async () => (await import('./blog_pages.ts')).blogPages,
);
