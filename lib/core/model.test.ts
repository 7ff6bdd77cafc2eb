import { anything, assert, property } from 'fast-check';
import { expect, test } from 'vitest';
import { flag, int, json, many, maybe, model, one, real, text, texts, whole } from './model.ts';

class Part extends model({ name: text('name') }) {}
class Order extends model({
  id: int('id'),
  total: real('total'),
  paid: flag('paid', true),
  note: text('note', '-'),
  tags: texts('tags'),
  discount: maybe(real('discount')),
  first: one('first', () => Part),
  parts: many('parts', () => Part),
  extra: json('extra'),
}) {
  get count() {
    return this.parts.length;
  }
}

const record = {
  id: 3,
  total: 150000,
  paid: false,
  note: 'Ít đá',
  tags: ['a'],
  discount: 0,
  first: { name: 'Trà' },
  parts: [{ name: 'Trà' }, { name: 'Bánh' }],
  extra: { any: [1] },
};

test('a record is read and written back unchanged', () => {
  const order = new Order(record);
  expect([order.count, order.parts[1]?.name, order.discount]).toEqual([2, 'Bánh', 0]);
  expect(order.toJson()).toEqual(record);
});

test.each([
  [{}, { id: 0, total: 0, paid: true, note: '-', tags: [], discount: undefined, extra: {} }],
  [
    { id: 2.5, total: '7', paid: 'no', note: 1, tags: ['a', 1], discount: '5' },
    { id: 0, total: 0, paid: true, note: '-', tags: [], discount: undefined },
  ],
  [{ parts: [null, 'x', { name: 'Bánh' }, []] }, { parts: [new Part({ name: 'Bánh' })] }],
  [[], { id: 0 }],
])('%j reads with defaults', (given, expected) => {
  expect(new Order(given)).toMatchObject(expected);
});

test('nothing that a server sends makes a record fail', () => {
  const keys = Object.keys(record);
  assert(
    property(anything(), anything(), (value, other) => {
      const order = new Order(Object.fromEntries(keys.map((key, index) => [key, index % 2 ? value : other])));
      expect(typeof order.id).toBe('number');
      expect(order.parts.every((part) => typeof part.name === 'string')).toBe(true);
      new Order(value).toJson();
    }),
  );
});

test('each record has lists of its own, and a whole record keeps what it does not know', () => {
  expect(new Order().parts).not.toBe(new Order().parts);
  class Raw extends model({ data: whole() }) {}
  expect(new Raw({ any: 1 }).data).toEqual({ any: 1 });
});
