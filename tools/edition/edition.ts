import { existsSync, readFileSync } from 'node:fs';
import { EditionError } from './edition_error.ts';
import { emptySettings, faultOf, type Settings } from './setting_rules.ts';

/** The brand to build: `EDITION=name` takes editions/name, which stays out of this repository. */
export const editionName = process.env.EDITION || 'demo';
export const editionFolder = `editions/${editionName}/`;

export function readJson(file: string) {
  try {
    const value = JSON.parse(readFileSync(file, 'utf8'));
    if (value?.constructor === Object) return value;
    throw new Error('it should hold { … }');
  } catch (error) {
    throw new EditionError(`${file} can't be read: ${(error as Error).message}`);
  }
}

function readSettings(): Settings {
  const file = `${editionFolder}settings.json`;
  if (!existsSync(file)) throw new EditionError(`There is no ${file}`);
  const own = readJson(file);
  // Until a brand has servers, the demo's are played for it. Name and colour are nobody else's.
  const borrowed = own.baseAPI ? emptySettings : { ...readJson('editions/demo/settings.json'), title: '', color: '' };
  const settings = { ...borrowed, ...own };
  const fault = faultOf(settings);
  if (fault) throw new EditionError(`${file} ${fault}`);
  return settings;
}

let held: Settings | undefined;

/** The edition's settings, read when they are first asked for. */
export function editionSettings() {
  held ??= readSettings();
  return held;
}
