/*
 * Lists the spa packages that customers bought and the visits booked on them or paid singly. A
 * visit is built from a customer, a place, a therapist and a few details; its room is looked up
 * from the therapist and its treatment from the package. The packages have to be declared before
 * the visits, which search them while the module loads.
 */
import { khoa, linh, type Profile } from './customers.ts';
import { day } from './day.ts';
import { bao, garden, hill, type SpaPlace, type SpaStaff, thuy, yen } from './spa_places.ts';
import { footBath, hotStone, neck, type SpaTreatment } from './spa_treatments.ts';

/** Several visits that were paid for together. */
export interface SpaPackage {
  id: number;
  customer_id: number;
  treatment: SpaTreatment;
  quantity: number;
  created_at: string;
  expired_at: string | null;
}

export interface SpaVisit {
  id: number;
  customer_id: number;
  /** Who comes; it may be somebody else. */
  name: string;
  phone: string;
  email: string;
  note: string;
  place: SpaPlace;
  room_id: number | null;
  staff: SpaStaff | null;
  treatment: SpaTreatment;
  /**
   * Null for a visit that belongs to no package.
   */
  package_id: number | null;
  reserved_at: string;
  state: 'pending' | 'confirmed' | 'waiting' | 'processing' | 'done' | 'cancelled';
  created_at: string;
  updated_at: string;
}

export const spa_packages: SpaPackage[] = [
  {
    id: 701,
    customer_id: linh.profile.id,
    treatment: hotStone,
    quantity: 5,
    created_at: day(-24),
    expired_at: day(120, '23:59'),
  },
  {
    id: 688,
    customer_id: linh.profile.id,
    treatment: footBath,
    quantity: 2,
    created_at: day(-80),
    expired_at: day(40, '23:59'),
  },
  { id: 702, customer_id: khoa.profile.id, treatment: hotStone, quantity: 10, created_at: day(-3), expired_at: null },
];

type When = Pick<SpaVisit, 'reserved_at' | 'state'> & { package_id?: number; treatment?: SpaTreatment; note?: string };

/**
 * Compares therapists by identity, so pass the objects exported by spa_places.ts and not copies. A
 * therapist who works in no room of the place makes this throw on loading. In `garden`, `thuy`
 * leads to room 901 and `bao` to 902.
 */
const roomOf = ({ rooms }: SpaPlace, staff: SpaStaff) => rooms.find((room) => room.staff.includes(staff))!.id;

/**
 * `when` is spread last, so its note, package or treatment replaces the defaults above it. Visit
 * 7011 names package 701 and gets `hotStone`; visit 7021 names none, so it gets `neck` and keeps a
 * null `package_id`.
 */
const visit = (id: number, by: Profile, place: SpaPlace, staff: SpaStaff, when: When): SpaVisit => ({
  id,
  customer_id: by.id,
  name: `${by.last_name} ${by.first_name}`,
  phone: by.phone,
  email: by.email,
  note: '',
  place,
  room_id: roomOf(place, staff),
  staff,
  treatment: spa_packages.find((one) => one.id === when.package_id)?.treatment ?? neck,
  package_id: null,
  created_at: day(-90),
  updated_at: day(-90),
  ...when,
});

export const spa_visits: SpaVisit[] = [
  visit(6881, linh.profile, hill, yen, { reserved_at: day(-75, '19:00'), state: 'done', package_id: 688 }),
  visit(6882, linh.profile, hill, yen, { reserved_at: day(-61, '19:30'), state: 'done', package_id: 688 }),
  visit(7011, linh.profile, garden, thuy, { reserved_at: day(-20, '17:30'), state: 'done', package_id: 701 }),
  visit(7012, linh.profile, garden, thuy, { reserved_at: day(-13, '17:30'), state: 'cancelled', package_id: 701 }),
  visit(7013, linh.profile, garden, thuy, { reserved_at: day(-6, '18:00'), state: 'done', package_id: 701 }),
  visit(7014, linh.profile, garden, thuy, { reserved_at: day(4, '17:30'), state: 'confirmed', package_id: 701 }),
  visit(7021, linh.profile, garden, bao, {
    reserved_at: day(9, '10:00'),
    state: 'pending',
    note: 'Lực tay nhẹ giúp mình nhé',
  }),
];
