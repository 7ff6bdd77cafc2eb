import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { inEnglish } from '../english.ts';
import { announcements } from './announcements.ts';
import { homeIn } from './areas.ts';
import { articles } from './articles.ts';
import { banners, popups, subject } from './campaigns.ts';
import { histories } from './orders.ts';
import { product_types, products } from './products.ts';
import { rewards } from './rewards.ts';
import { spa_visits } from './spa_visits.ts';
import { stores } from './stores.ts';

test('every picture that the brand shows, texts included, is drawn', () => {
  const everything = JSON.stringify(import.meta.glob(['./*.ts', '!./*.test.ts'], { eager: true }));
  const shown = new Set(everything.match(/\/stand_in\/pictures\/[^"\\]+/g));
  expect(shown.size).toBeGreaterThan(40);
  const inBoth = [...shown, ...[...shown].map(inEnglish)];
  expect(inBoth.filter((address) => !existsSync(`.${address}`))).toEqual([]);
});

test('banners, pop-ups and messages lead to something that exists', () => {
  const targets: Record<number, number[]> = {
    [subject.article]: articles.map((one) => one.id),
    [subject.reward]: rewards.map((one) => one.reward_campaign.id),
    [subject.product]: products.map((one) => one.id),
    [subject.productType]: product_types.map((one) => one.id),
    9: histories.map((one) => one.id),
    11: spa_visits.map((one) => one.id),
  };
  const links = [
    ...[...banners, ...popups].map((one) => ({ title: one.title, type: one.subject_type, id: one.subject_id })),
    ...announcements.map((one) => ({ title: one.content.title, type: one.subject, id: one.subjectId })),
  ];
  expect(links.filter(({ type, id }) => type && !targets[type]?.includes(id ?? 0))).toEqual([]);
});

test('stores stand in areas that an address can name', () => {
  for (const { province, district, ward } of stores) homeIn(province, district, ward);
});
