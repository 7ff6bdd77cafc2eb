import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { browserShelf, HeldStore, type Shelf } from './held_store.ts';

const phoneShelf: Shelf = {
  keys: async () => (await Preferences.keys()).keys,
  read: async (key) => (await Preferences.get({ key })).value,
  write: (key, value) => Preferences.set({ key, value }),
  remove: (key) => Preferences.remove({ key }),
};

const store = new HeldStore(Capacitor.isNativePlatform() ? phoneShelf : browserShelf('preferences.'));

function read(key: string): unknown {
  try {
    return JSON.parse(store.get(key) ?? 'null');
  } catch {
    return undefined;
  }
}

/** Texts and flags, held in memory and kept for the next start. */
export const preferences = {
  open(): Promise<void> {
    return store.open();
  },

  /** The app has never run on this phone since it was installed. */
  get isNew() {
    return store.isNew;
  },

  getString(key: string): string | undefined {
    const value = read(key);
    return typeof value === 'string' ? value : undefined;
  },

  getBool(key: string): boolean | undefined {
    const value = read(key);
    return typeof value === 'boolean' ? value : undefined;
  },

  set(key: string, value: string | boolean): Promise<void> {
    return store.set(key, JSON.stringify(value));
  },

  remove(key: string): Promise<void> {
    return store.remove(key);
  },

  /** For the one owner of a value: calls back when it may have changed, also by another window of the browser. */
  watch(key: string, changed: () => void) {
    return store.watch(key, changed);
  },

  /** What another window of the browser writes there counts in this one, too. */
  share(key: string) {
    store.watch(key, () => {});
  },

  async clear(isKept: (key: string) => boolean = () => false): Promise<void> {
    const gone = store.keys().filter((key) => !isKept(key));
    await Promise.all(gone.map((key) => store.remove(key)));
  },
};
