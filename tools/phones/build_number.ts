import { editionSettings } from '../edition/edition.ts';

/** What the stores order builds by: 1002003 for version 1.2.3, unless the edition counts them itself. */
export function buildNumber() {
  const { version, phones } = editionSettings();
  return phones?.build ?? version.split('.').reduce((sum, part) => sum * 1000 + Number(part), 0);
}
