import { BusProvider } from '#core/base/provider.ts';
import type { SearchPayload } from '#core/base/search_notifier.ts';
import { SearchProvider } from '#core/base/search_provider.ts';
import type { Blog } from '../../base/model/blogs.ts';
import { BlogData, BlogPKG } from '../blog_package.ts';
import { type ArticleCategoryProps, openBlog, renewed } from '../view/article_category.ts';

export class BlogSearchProvider extends SearchProvider<Blog, ArticleCategoryProps> {
  override initBus() {
    const show = (blog: Blog) => this.searchNotifier.setData(renewed(this.getList(), blog));
    return BusProvider.fromPackage(BlogPKG, BlogData, { interested: show });
  }

  /** Nothing is asked for until something is typed. */
  override onReady() {
    this.searchLoadingNotifier.value = false;
    this.focusField();
  }

  override async onSearchByAPI({ key }: SearchPayload) {
    const params = { page: 1, article_category_id: this.view.props.articleCategoryId, q: key };
    const { body } = await BlogPKG.of(this.view).getListBlog(params);
    return body?.data;
  }

  open = (blog: Blog) => openBlog(blog, this.view.props);
}
