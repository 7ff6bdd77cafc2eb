import { existsSync, readFileSync } from 'node:fs';
import { EditionError } from './edition_error.ts';
import { emptySettings, faultOf, type Settings } from './setting_rules.ts';

/** The brand to build: `EDITION=name` takes editions/name, which stays out of this repository. */
export const editionName = process.env.EDITION || 'demo';
export const editionFolder = `editions/${editionName}/`;
export const settingsFile = `${editionFolder}settings.json`;

export function readJson(file: string) {
  try {
    // Some editors put a mark of their own before the text.
    const value = JSON.parse(readFileSync(file, 'utf8').replace(/^\uFEFF/, ''));
    if (value?.constructor === Object) return value;
    throw new Error('it should hold { … }');
  } catch (error) {
    throw new EditionError(`${file} can't be read: ${(error as Error).message}`);
  }
}

function readSettings(): Settings {
  if (!existsSync(settingsFile)) throw new EditionError(`There is no ${settingsFile}`);
  const own = readJson(settingsFile);
  // Until a brand has servers, the demo's are played for it. Name and colour are nobody else's.
  const borrowed = own.baseAPI ? emptySettings : { ...readJson('editions/demo/settings.json'), title: '', color: '' };
  const settings = { ...borrowed, ...own };
  const fault = faultOf(settings);
  if (fault) throw new EditionError(`${settingsFile} ${fault}`);
  return settings;
}

let held: Settings | undefined;

/** The edition's settings, read when they are first asked for. */
export function editionSettings() {
  held ??= readSettings();
  return held;
}

export const noServers = `${settingsFile} names no servers that customers can reach: add yours, beginning with "baseAPI"`;

/** The demo's servers are played by `npm start` only, also where a brand has copied them into its own settings. */
export function checkServers() {
  const own = readJson(settingsFile);
  if (!own.baseAPI) throw new EditionError(noServers);
  const played = Object.keys(own).filter((name) => JSON.stringify(own[name]).includes('"/stand_in/'));
  if (editionName !== 'demo' && played.length > 0)
    throw new EditionError(
      `${settingsFile} has the demo's played servers as ${played.join(', ')}: name yours, or leave out what you have none of`,
    );
}
