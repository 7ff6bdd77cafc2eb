import type { ReactNode } from 'react';
import { router } from '#core/navigator.ts';
import type { Blog } from '../../base/model/blogs.ts';

/** The articles that a screen is about. */
export interface ArticleCategoryProps {
  /** What the brand calls them. */
  tag?: string | undefined;
  articleCategoryId?: number | undefined;
  /** Shown below articles that are about one of the brand's places. */
  referenceView?: ReactNode;
}

export const isSame = (blog: Blog, shown: Blog) => blog.id === shown.id;

/** The list with this article in place of what it held of it. */
export const renewed = (list: readonly Blog[], blog: Blog) => list.map((shown) => (isSame(blog, shown) ? blog : shown));

export const openBlog = (value: Blog, { tag, articleCategoryId, referenceView }: ArticleCategoryProps) =>
  router.pushNamed('blog_detail', {
    value,
    tag,
    article_category_id: articleCategoryId,
    reference_view: referenceView,
  });
