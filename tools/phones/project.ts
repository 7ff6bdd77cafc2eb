import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { editionName } from '../edition/edition.ts';

/** Both projects of the edition and the web part in them. They are made anew each time. */
export const home = `phones/${editionName}/`;
export const android = `${home}android/`;
export const ios = `${home}ios/App/`;

/** Where the last projects wait until new ones stand in their place. */
export const lastHome = `phones/.${editionName}/`;

/** A text of ours that goes into a template, or stands beside it as a file. */
export const piece = (name: string) => readFileSync(`tools/phones/pieces/${name}`, 'utf8');

export function write(file: string, text: string) {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
}

/** Changes a file of a template or plug-in. One that no longer has a place to change would make a broken app. */
export function change(file: string, ...changes: [from: string | RegExp, to: string][]) {
  let text = readFileSync(file, 'utf8');
  for (const [from, to] of changes) {
    let isThere = false;
    text = text.replaceAll(from, () => {
      isThere = true;
      return to;
    });
    if (!isThere) throw new Error(`${file} comes from a newer template or plug-in: it lacks ${from}`);
  }
  writeFileSync(file, text);
}
