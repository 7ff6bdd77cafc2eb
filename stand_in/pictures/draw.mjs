/** Draws the demo brand's pictures, all or those whose names hold a given part: `npx node stand_in/pictures/draw.mjs latte`. */
import { writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { findChromium } from '../../tools/chromium.mjs';
import { begin, definitions } from './draw/ink.mjs';
import { scenes } from './draw/scenes.mjs';

const sizes = {
  banner: [1200, 675],
  article: [1200, 675],
  reward: [1000, 563],
  store: [1200, 800],
  popup: [900, 1200],
  avatar: [400, 400],
  staff: [400, 400],
  visit: [800, 600],
  logo: [400, 400],
};
const product = [800, 800];
/** For the lines of orders, which show their goods small. */
const small = [240, 240];
/** Bytes: a home screen shows a dozen pictures at once, on a phone's connection. */
const heaviest = 68_000;
const wanted = process.argv.slice(2);
const names = Object.keys(scenes).filter((name) => !wanted.length || wanted.some((part) => name.includes(part)));

const browser = await chromium.launch({ executablePath: findChromium() });

async function draw(name) {
  const own = sizes[name.split('_')[0]];
  await write(name, name, own ?? product);
  if (!own) await write(name, `small_${name}`, product, small);
}

/** `size`: of the file; the drawing is made for `width` and `height`. */
async function write(name, file, [width, height], size = [width, height]) {
  begin([...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 99991, 7));
  const content = scenes[name](width, height);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${definitions()}</defs>${content}</svg>`;
  const page = await browser.newPage();
  const written = await page.evaluate(
    async ({ svg, width, height, size, heaviest }) => {
      const image = new Image(width, height);
      image.src = URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }));
      await image.decode();
      // Its letters come a moment after it, and nothing tells when.
      if (svg.includes('<text')) await new Promise((done) => setTimeout(done, 500));
      const canvas = Object.assign(document.createElement('canvas'), { width: size[0], height: size[1] });
      canvas.getContext('2d').drawImage(image, 0, 0, ...size);
      for (const quality of [0.92, 0.86, 0.8, 0.74, 0.66, 0.56]) {
        const data = canvas.toDataURL('image/webp', quality).split(',')[1];
        if (data.length * 0.75 < heaviest || quality === 0.56) return data;
      }
    },
    { svg, width, height, size, heaviest },
  );
  await page.close();
  writeFileSync(`${import.meta.dirname}/${file}.webp`, Buffer.from(written, 'base64'));
}

const waiting = [...names];
await Promise.all(
  Array.from({ length: 6 }, async () => {
    for (let name = waiting.shift(); name; name = waiting.shift()) await draw(name);
  }),
);
await browser.close();
