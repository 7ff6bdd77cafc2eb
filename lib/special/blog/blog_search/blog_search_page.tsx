import { type FoundRowProps, SearchPage } from '#core/base/search_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import type { Blog } from '../../base/model/blogs.ts';
import { SearchBoxView } from '../../base/view/search_box_view.tsx';
import { BlogTrans } from '../blog_trans.ts';
import type { ArticleCategoryProps } from '../view/article_category.ts';
import { BlogRow } from '../view/blog_row.tsx';
import { BlogSearchProvider } from './blog_search_provider.ts';

/** Finds articles by their words. */
export function BlogSearchPage(category: ArticleCategoryProps) {
  const provider = useProvider((view) => new BlogSearchProvider(view), category);
  return (
    <SearchPage
      provider={provider}
      appBar={{ text: BlogTrans.$formula, backArrow: true }}
      buildHeader={<SearchBoxView search={provider} hint={BlogTrans.$formulaSearch} />}
      buildItemList={FoundArticle}
    />
  );
}

const FoundArticle = ({ item: blog, provider }: FoundRowProps<Blog, BlogSearchProvider>) => (
  <BlogRow blog={blog} onTap={() => provider.open(blog)} />
);
