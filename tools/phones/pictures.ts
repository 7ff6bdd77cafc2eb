import { globSync, rmSync } from 'node:fs';
import { draw } from '../edition/draw.ts';
import { type Drawing, shape } from '../edition/drawing.ts';
import { resources } from './android.ts';
import { ios, write } from './project.ts';

const square = (side: number, html: string): Drawing => ({ width: side, height: side, html });

/** For a ground that the phone paints itself. */
const bare = (side: number, share: number) => square(side, `<div class="on-ground sheet">${shape(share)}</div>`);

const filled = (side: number, share: number, radius = 0): Drawing => ({
  ...square(side, `<div class="ground sheet" style="border-radius: ${radius}%">${shape(share)}</div>`),
  opaque: radius === 0,
});

/** App icons and what shows while the app starts. Android cuts the corners of the large ones itself. */
export async function drawPictures() {
  const assets = `${ios}App/Assets.xcassets/`;
  for (const file of globSync(`${assets}Splash.imageset/*`)) rmSync(file);
  const images = [{ idiom: 'universal', filename: 'splash.png' }];
  write(`${assets}Splash.imageset/Contents.json`, JSON.stringify({ images, info: { version: 1, author: 'xcode' } }));
  await draw([
    [`${resources}mipmap-xxxhdpi/ic_launcher.png`, filled(192, 60, 18)],
    [`${resources}mipmap-xxxhdpi/ic_launcher_round.png`, filled(192, 56, 50)],
    [`${resources}mipmap-xxxhdpi/ic_launcher_foreground.png`, bare(432, 42)],
    [`${resources}drawable-xxxhdpi/splash.png`, bare(1152, 44)],
    [`${resources}drawable-xxxhdpi/app_icon.png`, bare(96, 92)],
    [`${assets}AppIcon.appiconset/AppIcon-512@2x.png`, filled(1024, 62)],
    [`${assets}Splash.imageset/splash.png`, filled(2732, 20)],
  ]);
}
