import { blankSecretsIn } from '#platform/blank_secrets.ts';
import { preferences } from '#platform/preferences.ts';
import type { JsonMap } from './base/data_mix.ts';

const storageKey = 'ERRORS';
const separator = ' - ';
const limit = 50;

/** The last failed requests, kept on the device for support. Secrets in them are blanked before they are written. */
export const ErrorLog = {
  add(record: JsonMap) {
    // Written so that the separator never stands inside a record.
    const text = JSON.stringify(blankSecretsIn(record)).replaceAll(separator, ' \\u002d ');
    void preferences.set(storageKey, [...ErrorLog.read(), text].slice(-limit).join(separator));
  },

  read() {
    return preferences.getString(storageKey)?.split(separator) ?? [];
  },
};
