import {
  assert,
  constantFrom,
  date,
  dictionary,
  double,
  integer,
  property,
  record,
  string,
  uniqueArray,
} from 'fast-check';
import { expect, test } from 'vitest';
import { LevelInformation } from './level_information.ts';
import { Profile } from './profile.ts';
import { ProfileAdmin } from './profile_admin.ts';

/** Through the phone's store and back. */
const kept = <T>(Model: new (json?: unknown) => T, record: T) => new Model(JSON.parse(JSON.stringify(record)));

const field = record({
  name: string(),
  label: string(),
  type: constantFrom('text', 'number'),
  is_visible: constantFrom(true, false),
});

test('a customer comes back from the phone as the server sent them', () => {
  const customer = record({
    id: integer(),
    last_name: string(),
    phone: string(),
    country: string(),
    birthday: date({ min: new Date('1900-01-01'), max: new Date('2030-01-01'), noInvalidDate: true }).map((day) =>
      day.toISOString().slice(0, 10),
    ),
    map_latitude: double({ noNaN: true, noDefaultInfinity: true }).map((value) => value + 0),
    type_id: integer(),
    custom_fields: uniqueArray(field, { selector: ({ name }) => name }),
    custom_field_data: dictionary(string(), string()),
  });
  assert(
    property(customer, (json) => {
      const profile = new Profile(json);
      expect(profile.toJson()).toMatchObject(json);
      expect(kept(Profile, profile).toJson()).toEqual(profile.toJson());
    }),
  );
});

test.each([
  ['1990-05-12', '12-05-1990'],
  ['12-05-1990', '12-05-1990'],
  ['1990-05-12T00:00:00', '12-05-1990'],
  ['soon', ''],
  [undefined, undefined],
])('a birthday of %s shows as %s', (sent, shown) => {
  expect(new Profile({ birthday: sent }).birthday).toBe(shown);
});

test('the form starts with what the customer answered before', () => {
  const profile = new Profile({
    custom_fields: [
      { name: 'pet', type: 'text' },
      5,
      { label: 'Size' },
      { name: 'age', type: 'number', is_visible: true },
    ],
    custom_field_data: { age: 5 },
  });
  expect(profile.questions.map(({ value, inputType }) => [value, inputType])).toEqual([
    ['', 'text'],
    ['5', 'number'],
  ]);
});

test.each([
  ['0901234567', true, false],
  ['gg:117', false, true],
  ['', false, true],
])('a customer of Google with the phone "%s"', (phone, verified, bySocial) => {
  const profile = new Profile({ phone, google_id: '117' });
  expect([profile.isVerifiedPhone, profile.hasLoginBySocial]).toEqual([verified, bySocial]);
  expect(new Profile({ phone }).hasLoginBySocial).toBe(false);
});

test('only the top level is the next one too', () => {
  const levels = new LevelInformation({ data: [{ title: 'Bạc', description: [null, 'Quà'] }, { title: 'Vàng' }] });
  const [silver, gold] = levels.data;
  const at = (level = silver!, nextLevel = gold!) =>
    Profile.from(new Profile({ id: 7 }), { level, nextLevel, points: 5, pointUsable: 1_234_567 });
  expect([at().isMaxLevel, at(gold).isMaxLevel, Profile.init().isMaxLevel]).toEqual([false, true, false]);
  expect([at(gold).indexLevel, at().pointUsableFormatted, at().id]).toEqual([1, '1.234.567', 7]);
  expect(silver?.description).toEqual(['', 'Quà']);
  expect(kept(LevelInformation, levels)).toEqual(levels);
});

test('a doctor is still one after a restart', () => {
  const sent = new ProfileAdmin({ id: 3, username: 'staff', doctor: { id: 1 }, created_at: '2021-05-03T08:00:00Z' });
  const account = kept(ProfileAdmin, ProfileAdmin.admin(sent));
  expect([account.adminRole, account.createdAt, account.username]).toEqual(['Doctor', sent.createdAt, '']);
  expect(kept(ProfileAdmin, ProfileAdmin.admin(new ProfileAdmin({ id: 4 }))).adminRole).toBe('Admin');
});
