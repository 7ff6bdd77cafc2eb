import './older_phones.ts';
import type { Download } from './picture_download.ts';
import { type Limits, PictureStore } from './picture_store.ts';

export type Question = { find: string } | { keep: string[] } | { save: Download };
export type Opening = { open: string; limits: Limits };

let store: Promise<PictureStore | undefined> | undefined;

async function answer(question: Question) {
  const pictures = await store;
  if ('find' in question) return pictures?.find(question.find);
  return 'keep' in question ? pictures?.keep(question.keep) : pictures?.save(question.save);
}

self.onmessage = async ({ data, ports: [port] }: MessageEvent<Question | Opening>) => {
  if ('open' in data) store = PictureStore.open(data.open, data.limits).catch(() => undefined);
  else port?.postMessage(await answer(data).catch(() => undefined));
};
