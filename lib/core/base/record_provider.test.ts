import { expect, test } from 'vitest';
import type { Answer } from '../http.ts';
import { RecordProvider } from './record_provider.ts';
import { BaseView } from './view.ts';

const answers = {
  fine: { state: 'done', status: 200, redirectUrl: '', body: {} },
  gone: { state: 'refused', status: 404, redirectUrl: '' },
  nameless: { state: 'unsent', status: 0, redirectUrl: '' },
  lost: { state: 'unclear', status: 0, redirectUrl: '' },
} satisfies Record<string, Answer<unknown>>;

interface Asked {
  answer: Answer<unknown>;
  record: string | undefined;
}

class Reader extends RecordProvider<string> {
  readonly asked: Promise<Asked>[] = [];

  override onFetchByAPI() {
    return this.asked.shift()!;
  }

  async hear(answer: keyof typeof answers, record?: string) {
    this.asked.push(Promise.resolve({ answer: answers[answer], record }));
    await this.load();
    return this.recordNotifier.value ?? this.missingNotifier.value;
  }
}

function open() {
  const reader = new Reader(new BaseView());
  reader.start();
  return reader;
}

test('a load that fails takes away nothing that is read, an answer without the thing does', async () => {
  const reader = open();
  expect(await reader.hear('lost')).toBe('failed');
  expect(await reader.hear('fine', 'Bài viết')).toBe('Bài viết');
  expect(await reader.hear('lost')).toBe('Bài viết');
  expect(await reader.hear('fine')).toBe('nothing');
  expect(await open().hear('gone')).toBe('nothing');
  expect(await open().hear('nameless')).toBe('nothing');
});

test('an answer that a newer load has overtaken is dropped', async () => {
  const reader = open();
  const late = Promise.withResolvers<Asked>();
  reader.asked.push(late.promise);
  const older = reader.load();
  await reader.hear('fine', 'English');
  late.resolve({ answer: answers.fine, record: 'Tiếng Việt' });
  await older;
  expect(reader.recordNotifier.value).toBe('English');
});
