/** What an offer says, in the brand's letters. */
import { readFileSync } from 'node:fs';
import { banners, popups } from '../../content/campaigns.ts';
import { inEnglish } from '../../english.ts';
import { group } from './ink.mjs';

const alphabets = ['latin', 'latin-ext', 'vietnamese'];
const letters = (alphabet) => {
  const file = new URL(
    `files/be-vietnam-pro-${alphabet}-700-normal.woff2`,
    import.meta.resolve('@fontsource/be-vietnam-pro'),
  );
  return `@font-face{font-family:${alphabet};src:url(data:font/woff2;base64,${readFileSync(file).toString('base64')})}`;
};
const font = `<style>${alphabets.map(letters).join('')}</style>`;

const titles = new Map([...banners, ...popups].map((one) => [one.image_url.match(/(\w+)\.webp/)[1], one.title]));

/** As few lines as hold so many letters each, and all about as long. */
function wrapped(text, longest) {
  const count = Math.ceil(text.length / longest);
  for (let width = Math.ceil(text.length / count); ; width++) {
    const lines = [''];
    for (const word of text.split(' ')) {
      const longer = `${lines.at(-1)} ${word}`.trim();
      if (longer.length <= width || !lines.at(-1)) lines[lines.length - 1] = longer;
      else lines.push(word);
    }
    if (lines.length <= count) return lines;
  }
}

/** A new thought begins on a new line, and an amount keeps its currency. */
const linesOf = (title, longest) =>
  title
    .replaceAll(/(?<=\d) (?=₫)/g, '\u00a0')
    .split(/(?<=[,!:]) /)
    .flatMap((thought) => wrapped(thought, longest));

/** The title of a campaign's picture: beside what stands on a banner, above it on a pop-up. */
function words(name, isEnglish, color, w, h) {
  const title = titles.get(name);
  const isTall = h > w;
  const lines = linesOf(isEnglish ? inEnglish(title) : title, isTall ? 20 : 14);
  const letters = Math.max(...lines.map(({ length }) => length));
  const size = Math.min((isTall ? 1450 : 920) / letters, isTall && lines.length < 3 ? 84 : 74);
  const [x, middle] = isTall ? [w / 2, h * 0.125] : [64, h * 0.42];
  const top = middle - ((lines.length - 1) * size * 1.2) / 2 + size * 0.35;
  const rows = lines.map((line, i) => `<text x="${x}" y="${top + i * size * 1.2}">${line}</text>`).join('');
  const style = `font-family="${alphabets}" font-size="${size}" fill="${color}" text-anchor="${isTall ? 'middle' : 'start'}"`;
  return font + group(rows, `${style} letter-spacing="-1"`);
}

/** Each picture in both languages, under the names that the servers give them. */
export const saying = (pictures, colors) =>
  Object.fromEntries(
    Object.entries(pictures).flatMap(([name, draw]) =>
      [false, true].map((isEnglish) => [
        isEnglish ? `${name}_en` : name,
        (w, h) => draw(w, h) + words(name, isEnglish, colors[name], w, h),
      ]),
    ),
  );
