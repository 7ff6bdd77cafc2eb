import { type Context, Hono } from 'hono';
import {
  type Article,
  article_categories,
  articles,
  support_articles,
  support_categories,
} from './content/articles.ts';
import { inEnglish } from './english.ts';
import { customerOnly, visitor } from './guard.ts';
import { listed, rowOf, speaksOf } from './requests.ts';
import { type Env, refuse, type World } from './world.ts';

const everything = [...articles, ...support_articles];

/** "customer.article" for each article that a customer wants to hear more about. */
const interests = (_world: World) => new Set<string>();

/** The article as whoever asks sees it. */
const seenBy = (c: Context<Env>, article: Article) => ({
  ...article,
  interest: c.var.world.part(interests).has(`${visitor(c)?.profile.id}.${article.id}`),
});

/** What the brand writes: news and stories, and the support centre's answers. */
export const articleCalls = new Hono<Env>()
  .get('/v1/article-categories', (c) =>
    c.json({
      data:
        c.req.query('show_in_homepage') === 'true'
          ? article_categories
          : [...article_categories, ...support_categories],
    }),
  )
  .get('/v1/articles', (c) => {
    const { article_category_id, featured_status, slider_article, q, title } = c.req.query();
    const categories = article_category_id?.split(',').map(Number);
    const fits = (article: Article) =>
      (!categories || article.article_categories.some(({ id }) => categories.includes(id))) &&
      ((!featured_status && slider_article !== 'true') || article.featured_status === 'featured') &&
      speaksOf(q, article.title, article.summary, inEnglish(article.title), inEnglish(article.summary)) &&
      speaksOf(title, article.title, inEnglish(article.title));
    const found = (categories || title ? everything : articles).filter(fits);
    return listed(
      c,
      found.map((article) => seenBy(c, article)),
    );
  })
  .get('/v1/articles/:id', (c) => {
    const article = rowOf(c, everything);
    if (!article) return refuse(c, 404, 'Không tìm thấy bài viết');
    return c.json(seenBy(c, article));
  })
  .on('POST', ['/v1/articles/:id/interest', '/v1/articles/:id/interest/'], customerOnly, (c) => {
    const article = rowOf(c, everything);
    if (!article) return refuse(c, 404, 'Không tìm thấy bài viết');
    c.var.world.part(interests).add(`${c.var.customer.profile.id}.${article.id}`);
    return c.json({ message: 'Chúng tôi sẽ liên hệ với bạn sớm' });
  });
