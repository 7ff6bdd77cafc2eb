// npm run picture: draws the picture at the top of the README anew, from the demo brand's app as it is now.
import { mkdirSync } from 'node:fs';
import { basename } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { preview } from 'vite';
import { findChromium } from './chromium.mjs';

/** What a customer taps to come from the home page to each screen. */
const screens = [[], ['Order', 'Pick up in store', 'Choose Store'], [/^Top Up/], ['Rewards'], ['Lucky Wheel']];

/** Phones have a good font of their own; machines that draw this often have none. */
const font = 'node_modules/@fontsource/be-vietnam-pro/';

async function prepare(phone: BrowserContext) {
  await phone.route('**/files/be-vietnam-pro-*', (route) =>
    route.fulfill({ path: `${font}files/${basename(route.request().url())}` }),
  );
  await phone.addInitScript(() => {
    localStorage.setItem('secure.TOKEN', 'demo.0901234567.test');
    localStorage.setItem('preferences.LANGUAGE', '"en"');
  });
}

/** Pages slide in, their rows and pictures follow. */
const arrive = (page: Page) => page.waitForTimeout(1200);

async function photograph(phone: BrowserContext, url: string, taps: readonly (string | RegExp)[]) {
  const page = await phone.newPage();
  await page.goto(url);
  for (const weight of [400, 500, 700]) await page.addStyleTag({ path: `${font}${weight}.css` });
  await page.addStyleTag({ content: ':root { --font: "Be Vietnam Pro" !important; }' });
  await page.getByRole('button', { name: 'Order' }).first().waitFor();
  for (const name of taps) {
    await arrive(page);
    await page.getByRole('button', { name, exact: true }).first().click();
  }
  await arrive(page);
  return (await page.screenshot()).toString('base64');
}

const sheet = (pictures: readonly string[]) => `
  <style>
    body { display: flex; justify-content: center; align-items: center; gap: 26px; height: 100vh; margin: 0; background: #f4ead9; }
    img { width: 270px; height: 584px; border: 7px solid #221d18; border-radius: 36px; box-shadow: 0 14px 30px #50320a40; }
  </style>
  ${pictures.map((picture) => `<img src="data:image/png;base64,${picture}">`).join('')}`;

const server = await preview({ preview: { port: 0, host: 'localhost', open: false }, logLevel: 'silent' });
const url = server.resolvedUrls!.local[0]!;
const popups = { call: 'GET integration/loyalty-app/distributed/home-popups', answer: { body: { data: [] } } };
await fetch(`${url}stand_in/demo/control`, { method: 'POST', body: JSON.stringify({ faults: [popups] }) });

const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const phone = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    reducedMotion: 'reduce',
  });
  await prepare(phone);
  const pictures = [];
  // One after the other: only the page in front draws at full speed.
  for (const taps of screens) pictures.push(await photograph(phone, url, taps));
  const page = await browser.newPage({ viewport: { width: 1600, height: 690 } });
  await page.setContent(sheet(pictures));
  await page.evaluate(() => Promise.all([...document.images].map((image) => image.decode())));
  mkdirSync('docs', { recursive: true });
  await page.screenshot({ path: 'docs/app.jpg', quality: 80 });
} finally {
  await Promise.all([browser.close(), server.close()]);
}
