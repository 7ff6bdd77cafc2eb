import sqlite3InitModule, { type Database } from '@sqlite.org/sqlite-wasm';
import { type Download, download } from './picture_download.ts';

export interface Limits {
  pictures: number;
  bytes: number;
  unusedDays: number;
}

const day = 24 * 3600 * 1000;

/** One tab at a time owns the store. After a reload the old page may still be letting go of it. */
const claim = (name: string) =>
  new Promise<void>((resolve, reject) => {
    const keep = () => {
      resolve();
      return new Promise(() => {});
    };
    navigator.locks.request(name, { signal: AbortSignal.timeout(300) }, keep).catch(reject);
  });

/** Picture files, and the index of their addresses, validity and last use. */
export class PictureStore {
  readonly #files: FileSystemDirectoryHandle;
  readonly #index: Database;
  readonly #limits: Limits;

  private constructor(files: FileSystemDirectoryHandle, index: Database, limits: Limits) {
    this.#files = files;
    this.#index = index;
    this.#limits = limits;
  }

  static async open(name: string, limits: Limits) {
    await claim(name);
    const root = await navigator.storage.getDirectory();
    const files = await root.getDirectoryHandle(name, { create: true });
    const sqlite3 = await sqlite3InitModule();
    const pool = await sqlite3.installOpfsSAHPoolVfs({ directory: `${name}_index`, preserveOnInitFailure: true });
    const index = new pool.OpfsSAHPoolDb('/index');
    index.exec(`create table if not exists pictures
      (address text primary key, file text, type text, bytes integer, valid_until integer, used_at integer)`);
    const store = new PictureStore(files, index, limits);
    await store.#removeStrays();
    return store;
  }

  async find(address: string) {
    const row = this.#index.selectObject('select file, type from pictures where address = ?', [address]);
    if (!row) return undefined;
    const file = await (await this.#files.getFileHandle(String(row.file))).getFile();
    // A copy, since the file may be replaced while the picture is in use.
    return new Blob([await file.arrayBuffer()], { type: String(row.type) });
  }

  /** Fetches what is new or no longer valid, and gives the addresses whose servers refuse. */
  async keep(addresses: string[]) {
    const refused: string[] = [];
    for (const address of addresses) {
      if (this.#isValid(address)) continue;
      try {
        const answer = await download(address);
        if (answer) await this.save(answer);
      } catch {
        refused.push(address);
      }
    }
    this.#index.transaction(() => {
      for (const address of addresses)
        this.#index.exec('update pictures set used_at = ? where address = ?', { bind: [Date.now(), address] });
    });
    await this.#tidy();
    return refused;
  }

  async save({ address, picture, validUntil }: Download) {
    const file = crypto.randomUUID();
    const handle = await (await this.#files.getFileHandle(file, { create: true })).createSyncAccessHandle();
    try {
      handle.write(await picture.arrayBuffer());
    } finally {
      handle.close();
    }
    const old = this.#index.selectValue('select file from pictures where address = ?', [address]);
    this.#index.exec('replace into pictures values (?, ?, ?, ?, ?, ?)', {
      bind: [address, file, picture.type, picture.size, Math.round(validUntil), Date.now()],
    });
    if (old) await this.#files.removeEntry(String(old));
  }

  #isValid(address: string) {
    return !!this.#index.selectValue('select 1 from pictures where address = ? and valid_until > ?', [
      address,
      Date.now(),
    ]);
  }

  /** The longest unused ones go first. */
  async #tidy() {
    const { pictures, bytes, unusedDays } = this.#limits;
    const files = this.#index.selectValues(
      `delete from pictures where used_at < ? or address in (
        select address from (
          select address, row_number() over latest as place, sum(bytes) over latest as total from pictures
          window latest as (order by used_at desc, rowid desc rows unbounded preceding)
        ) where place > ? or total > ?
      ) returning file`,
      [Date.now() - unusedDays * day, pictures, bytes],
    );
    for (const file of files) await this.#files.removeEntry(String(file));
  }

  /** Files that an interrupted run left without an entry. */
  async #removeStrays() {
    const known = new Set(this.#index.selectValues('select file from pictures'));
    for await (const file of this.#files.keys()) if (!known.has(file)) await this.#files.removeEntry(file);
  }
}
