import { existsSync } from 'node:fs';
import { editionFolder, readJson } from './edition.ts';
import { EditionError } from './edition_error.ts';
import { find } from './own_files.ts';

/** A text under a name that the app doesn't know would never be read. */
export function checkTexts() {
  for (const file of find(`${editionFolder}**/asset/language/*.json`)) {
    const own = readJson(file);
    const shared = file.replace(editionFolder, 'lib/special/');
    if (!existsSync(shared)) continue;
    const known = readJson(shared);
    const stranger = Object.keys(own).find((key) => typeof own[key] !== 'string' || !Object.hasOwn(known, key));
    if (stranger) throw new EditionError(`${file} has "${stranger}", which is no text of the app`);
  }
}
