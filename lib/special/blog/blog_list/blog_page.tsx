import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { useGivenTitle } from '#core/base/use_given_title.ts';
import { useProvider } from '#core/base/use_provider.ts';
import { upperCaseFirst } from '#core/text_case.ts';
import type { Blog } from '../../base/model/blogs.ts';
import { BarButton } from '../../base/view/bar_button.tsx';
import { CardStrip, StripHeading } from '../../base/view/card_strip.tsx';
import { ExpandedSection } from '../../base/view/expanded_section.tsx';
import { BlogCard } from '../../base/view/home_section/section_cards.tsx';
import { BlogTrans } from '../blog_trans.ts';
import type { ArticleCategoryProps } from '../view/article_category.ts';
import { BlogRow } from '../view/blog_row.tsx';
import { BlogProvider } from './blog_provider.ts';

/** A category's articles: those that the brand puts first to swipe through, then the newest. */
export function BlogPage(given: ArticleCategoryProps) {
  const category: ArticleCategoryProps = { ...given, tag: useGivenTitle(given.tag) };
  const articles = useProvider((view) => new BlogProvider(view), category);
  const { tag = BlogTrans.$news } = category;
  const search = (
    <BarButton
      icon="lib/special/base/asset/image/search.svg"
      label={BlogTrans.$searchHint.replaceAll('...', '')}
      onTap={articles.search}
    />
  );
  return (
    <BasePage appBar={{ title: <h1>{tag}</h1>, backArrow: true, actions: search }}>
      <LoadMoreView provider={articles} buildScrollHeader={<Header provider={articles} />} buildItemList={Article} />
    </BasePage>
  );
}

function Header({ provider }: { provider: BlogProvider }) {
  const hasArticles = useNotifier(provider.pagesNotifier).length > 0;
  const featured = useNotifier(provider.featuredNotifier);
  const { tag = BlogTrans.$news } = provider.view.props;
  if (!hasArticles) return null;
  return (
    <>
      <ExpandedSection expand={featured.length > 0} atOnce>
        <section aria-label={upperCaseFirst(BlogTrans.$featuredTitle([tag]))}>
          <StripHeading title={upperCaseFirst(BlogTrans.$featuredTitle([tag]))} />
          <CardStrip>
            {featured.map((blog) => (
              <BlogCard key={blog.id} child={blog} onTap={() => provider.open(blog)} />
            ))}
          </CardStrip>
        </section>
      </ExpandedSection>
      <StripHeading title={upperCaseFirst(BlogTrans.$latestTitle([tag]))} />
    </>
  );
}

const Article = ({ item: blog, provider }: RowProps<Blog, BlogProvider>) => (
  <BlogRow blog={blog} onTap={() => provider.open(blog)} />
);
