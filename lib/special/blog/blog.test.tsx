import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { signIn } from '../../../testing/app.tsx';
import { answer, arrive, button, dialog, settled, showPages } from '../../../testing/screen.tsx';
import { world } from '../../../testing/setup.ts';
import { blogPages } from './blog_pages.ts';
import { BlogScope } from './blog_scope.ts';

const articles = 'GET api/v1/articles';
const heading = (name: string) => page.getByRole('heading', { name, exact: false });

async function open(name: string, args?: unknown) {
  BlogScope.set({ enable_button_interest: true });
  await signIn();
  await showPages({ dash_board: <p>Trang chủ</p>, ...blogPages() });
  void router.pushUnchecked(name, args);
  await arrive(name);
}

test('a category shows what the brand puts first and the newest; a page that fails comes at the next scroll', async () => {
  const rows = (from: number) =>
    Array.from({ length: 10 }, (_, row) => ({ id: from + row, title: `Bài ${from + row}` }));
  await world.misbehave(`${articles}`, { body: { data: rows(1) } }, 2);
  await open('blog', { tag: 'Chuyện cà phê', article_category_id: 2 });
  await expect.element(heading('Chuyện cà phê nổi bật')).toBeVisible();
  await expect.element(heading('Chuyện cà phê mới nhất')).toBeVisible();
  const last = button(/^Bài 10/).last();
  await world.forget({ call: articles, answer: 500, times: 1 });
  last.element().scrollIntoView();
  await expect.element(button('Thử lại')).toBeInTheDocument();
  await world.misbehave(articles, { body: { data: rows(11) } }, 1);
  heading('Chuyện cà phê mới nhất').element().scrollIntoView();
  last.element().scrollIntoView();
  await expect.element(button(/^Bài 20/)).toBeInTheDocument();
  const asked = (await world.calls(articles)).map(({ query }) => query);
  expect(asked.slice(0, 2)).toEqual(Array(2).fill({ page: '2', article_category_id: '2' }));
});

test('a message opens its article, also at the second try; more like it open on top, and one that is gone says so', async () => {
  await world.misbehave(articles, 500, 1);
  await open('blog_detail', { id: '101' });
  await button('Thử lại').click();
  await expect.element(heading('NORVIK Bạch Đằng mở cửa bên bờ sông Hàn')).toBeVisible();
  await expect.element(heading('Tin tức liên quan')).toBeInTheDocument();
  await button(/^Lớp vẽ latte art/).click();
  await expect.element(heading('Lớp vẽ latte art cuối tuần')).toBeVisible();
  await router.back();
  await settled();
  await expect.element(heading('NORVIK Bạch Đằng mở cửa bên bờ sông Hàn')).toBeVisible();
  await world.misbehave(`${articles}/98`, { body: {} });
  for (const id of [98, 99]) {
    void router.pushNamed('blog_detail', { id });
    await expect.element(page.getByText('Chưa có nội dung')).toBeVisible();
    await router.back();
    await settled();
  }
});

test('below an article without related ones stand the newest of its category, each once', async () => {
  const [article, other, third] = [1, 2, 3].map((id) => ({ id, title: `Bài ${id}`, article_categories: [{ id: 7 }] }));
  await world.misbehave(`${articles}/1`, { body: article });
  await world.misbehave(articles, { body: { data: [other, article] } }, 1);
  await open('blog_detail', { id: '1' });
  await expect.element(button('Bài 2')).toBeVisible();
  await expect.element(button('Bài 1')).not.toBeInTheDocument();
  await world.misbehave(articles, { body: { data: [third] } }, 1);
  page
    .getByRole('main')
    .element()
    .querySelector('[role=list]')!
    .dispatchEvent(new WheelEvent('wheel', { deltaY: 9, bubbles: true }));
  await expect.element(button('Bài 3')).toBeVisible();
  const asked = (await world.calls(articles)).map(({ query }) => query).filter(({ page }) => page);
  expect(asked).toEqual(['1', '2'].map((page) => ({ page, article_category_id: '7' })));
});

test.each([
  ['its answer gets lost', 'POST api/v1/articles/102/interest', 'lost'],
  ['the article can’t be read again', `${articles}/102`, 500],
] as const)('interest is told once after a question, and each list shows it, also when %s', async (_, call, fault) => {
  await open('blog', { article_category_id: 1 });
  await button('Tìm kiếm').click();
  await page.getByRole('searchbox').fill('latte');
  await button(/^Lớp vẽ latte art/).click();
  await button('Quan tâm').click();
  await expect.element(dialog.getByText('Chúng tôi sẽ liên hệ', { exact: false })).toBeVisible();
  await world.misbehave(call, fault);
  await answer('Đồng ý');
  await expect.element(page.getByRole('article').getByRole('status')).toHaveTextContent('Đã quan tâm');
  await expect.element(dialog).not.toBeInTheDocument();
  for (const list of ['blog_search', 'blog']) {
    await router.back();
    await arrive(list);
    await expect.element(button(/^Lớp vẽ latte art.*Đã quan tâm$/)).toBeVisible();
  }
  expect(await world.count('POST api/v1/articles')).toBe(1);
});

test('the list leads to a search in its category, and back from there to the list', async () => {
  await open('blog', { article_category_id: 2 });
  await button('Tìm kiếm').click();
  await arrive('blog_search');
  await page.getByRole('searchbox').fill('phin ');
  await button(/^Bốn phút chờ phin/).click();
  await expect.element(heading('Bốn phút chờ phin')).toBeVisible();
  await router.back();
  await router.back();
  await arrive('blog');
  const asked = (await world.calls(articles)).map(({ query }) => query).filter(({ q }) => q !== undefined);
  expect(asked).toEqual([{ page: '1', article_category_id: '2', q: 'phin' }]);
});
