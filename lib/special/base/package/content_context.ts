import { Context, contextOf } from '#core/context.ts';
import type { Query } from '#core/http.ts';
import { path } from '#core/path.ts';
import { ArticleCategories } from '../model/article_categories.ts';
import { Blog, Blogs } from '../model/blogs.ts';
import { Help } from '../model/help.ts';

/** What the brand writes: articles, and pages such as its help. */
export class ContentContext extends Context {
  getListBlog(params: Query) {
    return this.http.get(Blogs, 'v1/articles', { params });
  }

  getBlog(id: string | number | undefined) {
    return this.http.get(Blog, path`v1/articles/${id}`);
  }

  getListArticleCategories() {
    return this.http.get(ArticleCategories, 'v1/article-categories', { params: { tiltle: '' } });
  }

  getHelpPage(id: string) {
    return this.http.get(Help, path`v1/pages/${id}`, { params: { page: 1, published_status: 'published' } });
  }
}

/** Its calls and records come with the screens that need them. */
export const contentOf = contextOf(ContentContext);
