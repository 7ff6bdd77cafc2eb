import { existsSync, globSync, rmSync } from 'node:fs';
import { dataUrl, draw } from '../edition/draw.ts';
import { type Drawing, shape } from '../edition/drawing.ts';
import { editionFolder } from '../edition/edition.ts';
import { resources } from './android.ts';
import { ios, write } from './project.ts';

const square = (side: number, html: string): Drawing => ({ width: side, height: side, html });

const ownIcon = `${editionFolder}modify/asset/image/ic_launcher.png`;

/** The brand's own icon, on all that phones show of the picture, or else its shape, so many hundredths wide. */
const icon = (share: number, shown = 100) =>
  existsSync(ownIcon)
    ? `<img src="${dataUrl('image/png', ownIcon)}" style="width: ${shown}vw; height: ${shown}vw; object-fit: cover">`
    : shape(share);

/** For a ground that the phone paints itself. */
const bare = (side: number, html: string) => square(side, `<div class="on-ground sheet">${html}</div>`);

const filled = (side: number, html: string, radius = 0): Drawing => ({
  ...square(side, `<div class="ground sheet" style="border-radius: ${radius}%; overflow: hidden">${html}</div>`),
  opaque: radius === 0,
});

/** App icons and what shows while the app starts. Android cuts the corners of the large ones itself. */
export async function drawPictures() {
  const assets = `${ios}App/Assets.xcassets/`;
  for (const file of globSync(`${assets}Splash.imageset/*`)) rmSync(file);
  const images = [{ idiom: 'universal', filename: 'splash.png' }];
  write(`${assets}Splash.imageset/Contents.json`, JSON.stringify({ images, info: { version: 1, author: 'xcode' } }));
  await draw([
    [`${resources}mipmap-xxxhdpi/ic_launcher.png`, filled(192, icon(60), 18)],
    [`${resources}mipmap-xxxhdpi/ic_launcher_round.png`, filled(192, icon(56), 50)],
    [`${resources}mipmap-xxxhdpi/ic_launcher_foreground.png`, bare(432, icon(42, 67))],
    [`${resources}drawable-xxxhdpi/splash.png`, bare(1152, shape(44))],
    [`${resources}drawable-xxxhdpi/app_icon.png`, bare(96, shape(92))],
    [`${assets}AppIcon.appiconset/AppIcon-512@2x.png`, filled(1024, icon(62))],
    [`${assets}Splash.imageset/splash.png`, filled(2732, shape(20))],
  ]);
}
