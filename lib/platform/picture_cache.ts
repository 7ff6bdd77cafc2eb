import { Capacitor } from '@capacitor/core';
import { network } from './network.ts';
import type { Opening, Question } from './picture_worker.ts';

const settings = {
  name: 'pictures',
  /** Milliseconds without a new picture before any is kept: the page in sight comes first. */
  calm: 3000,
  /** The same before the first one, for which half a megabyte has to come. */
  idle: 15_000,
  limits: { pictures: 500, bytes: 60_000_000, unusedDays: 30 },
};

/** Only what came safely: by https, or by http from the app's own host, as during development. */
function keepable(address: string) {
  const url = URL.parse(address, location.href);
  const safe = url?.protocol === 'https:' || (url?.protocol === 'http:' && url.host === location.host);
  return safe ? url.href : undefined;
}

/**
 * Keeps the pictures that a customer has seen, so that they show without a network. No picture waits for it: the browser
 * loads each as ever, and only a failed one is looked up here.
 */
export class PictureCache {
  readonly #settings: typeof settings;
  readonly #known = new Set<string>();
  #seen: string[] = [];
  /** Servers that let no web page read their pictures still give them to the phone's own client. */
  #refused: string[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;
  #worker: Worker | undefined;
  #broken: Promise<undefined> | undefined;

  constructor(wishes: Partial<typeof settings> = {}) {
    this.#settings = { ...settings, ...wishes };
  }

  /** Tells that a picture has come from the network. */
  keep(address: string) {
    const url = keepable(address);
    if (!url || this.#known.has(url)) return;
    this.#known.add(url);
    this.#seen.push(url);
    clearTimeout(this.#timer);
    const { calm, idle } = this.#settings;
    this.#timer = setTimeout(() => this.#send(), this.#worker ? calm : idle);
  }

  /** An address of the kept copy, for one showing: whoever shows it revokes it. */
  async find(address: string) {
    const url = keepable(address);
    if (!url) return undefined;
    if (!this.#worker && navigator.onLine) await new Promise((resolve) => setTimeout(resolve, this.#settings.calm));
    const picture = await this.#ask<Blob>({ find: url });
    return picture && URL.createObjectURL(picture);
  }

  async #send() {
    const refused = await this.#ask<string[]>({ keep: this.#seen.splice(0) });
    if (!refused || !Capacitor.isNativePlatform()) return;
    this.#refused.push(...refused);
    const { download } = await import('./picture_download.ts');
    // It loads them a second time, which has to wait until that costs nothing.
    while (await network.isWifi()) {
      const address = this.#refused.shift();
      if (!address) return;
      const answer = await download(address).catch(() => undefined);
      if (answer) await this.#ask({ save: answer });
    }
  }

  async #ask<T>(question: Question): Promise<T | undefined> {
    const { port1, port2 } = new MessageChannel();
    const answer = new Promise<T>((resolve) => {
      port1.onmessage = ({ data }) => resolve(data);
    });
    try {
      this.#start().postMessage(question, [port2]);
      return await Promise.race([answer, this.#broken]);
    } catch {
      return undefined;
    } finally {
      port1.close();
    }
  }

  #start() {
    if (this.#worker) return this.#worker;
    const worker = new Worker(new URL('./picture_worker.ts', import.meta.url), { type: 'module' });
    this.#broken = new Promise((resolve) => worker.addEventListener('error', () => resolve(undefined)));
    const { name, limits } = this.#settings;
    worker.postMessage({ open: name, limits } satisfies Opening);
    this.#worker = worker;
    return worker;
  }
}

export const pictureCache = new PictureCache();
