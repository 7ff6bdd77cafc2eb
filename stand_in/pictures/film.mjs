/** Makes the demo brand's film of some of its pictures, with ffmpeg: `npx node stand_in/pictures/film.mjs`. */
import { execFileSync } from 'node:child_process';

const scenes = ['article_highland', 'article_roast', 'article_phin', 'article_latte_art'];
const [seconds, fade, rate] = [4, 1, 25];

/** Comes slowly nearer, or draws back. It moves on a bigger picture, or it would tremble. */
const move = (index) => {
  const zoom = index % 2 ? `1.18-0.18*on/${seconds * rate}` : `1+0.18*on/${seconds * rate}`;
  return `[${index}]scale=2560:-1,zoompan=z='${zoom}':x='iw/2-iw/zoom/2':y='ih/2-ih/zoom/2':d=${seconds * rate}:s=640x360:fps=${rate}[s${index}]`;
};
const cuts = scenes.slice(1).map((_, index) => {
  const before = index === 0 ? 's0' : `f${index}`;
  return `[${before}][s${index + 1}]xfade=duration=${fade}:offset=${(index + 1) * (seconds - fade)}[f${index + 1}]`;
});
const folder = import.meta.dirname;
execFileSync('ffmpeg', [
  ...['-y', '-loglevel', 'error'],
  ...scenes.flatMap((name) => ['-i', `${folder}/${name}.webp`]),
  ...['-filter_complex', [...scenes.map((_, index) => move(index)), ...cuts].join(';')],
  ...['-map', `[f${cuts.length}]`, '-c:v', 'libvpx-vp9', '-crf', '40', '-b:v', '0', '-pix_fmt', 'yuv420p', '-an'],
  `${folder}/film_roastery.webm`,
]);
