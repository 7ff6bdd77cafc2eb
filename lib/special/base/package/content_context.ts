import { Context, contextOf } from '#core/context.ts';
import type { Query } from '#core/http.ts';
import { path } from '#core/path.ts';
import { ArticleCategories } from '../model/article_categories.ts';
import { Blog, Blogs } from '../model/blogs.ts';
import { Help } from '../model/help.ts';
import { ReferencesModel } from '../model/references_model.ts';
import { BrandSettings } from './brand_settings.ts';

/** What the brand writes: articles, pages such as its help, and how to reach it. */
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

  getSupportRef() {
    return this.http.get(ReferencesModel, 'v1/preferences');
  }

  /** "kilometer" where the way to the customer counts. */
  async getShippingCharges() {
    const held = BrandSettings.shippingCharges;
    return held ?? (await this.getSupportRef()).body?.data?.configureShippingCharges ?? '';
  }
}

/** Its calls and records come with the screens that need them. */
export const contentOf = contextOf(ContentContext);
