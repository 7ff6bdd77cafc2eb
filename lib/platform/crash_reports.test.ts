import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { crashReports } from './crash_reports.ts';

const received: string[] = [];
const server = createServer(async (request, answer) => {
  received.push(Buffer.concat(await request.toArray()).toString());
  answer.end('{}');
});
const about = { transaction: 'vn.norvik.app', extra: { version: '1.0.0', last_call: '/me?token=abc' } };

beforeAll(() => new Promise<void>((done) => void server.listen(0, done)));
afterAll(() => void server.close());

test('one event carries the error and what is known, without secrets', async () => {
  const { port } = server.address() as AddressInfo;
  await crashReports.send(`http://key@localhost:${port}/1`, new TypeError('No page for "password":"demo1234"'), about);
  expect(received).toHaveLength(1);
  const event = JSON.parse(received[0]!.split('\n')[2]!);
  expect(event).toMatchObject({
    level: 'error',
    transaction: 'vn.norvik.app',
    extra: { version: '1.0.0', last_call: '/me?token=***' },
    exception: { values: [{ type: 'TypeError', value: 'No page for "password":"***"' }] },
  });
});

test('a report that finds nobody ends quietly', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await crashReports.send('not an address', new Error('x'), about);
  await crashReports.send('http://key@localhost:1/1', new Error('x'), about);
});
