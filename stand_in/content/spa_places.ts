import { type PictureName, picture } from './picture.ts';
import { type Store, stores } from './stores.ts';

/** A therapist; on the server, a place in a room that can be booked. */
export interface SpaStaff {
  id: number;
  name: string;
  photo_url: string;
}

export interface SpaRoom {
  id: number;
  name: string;
  staff: SpaStaff[];
}

export interface SpaPlace {
  id: number;
  store: Store;
  /** Hours of the day. */
  opens: number;
  closes: number;
  /** The weekday on which nobody is there, Sunday being 0. */
  closed_on?: number;
  rooms: SpaRoom[];
}

const therapist = (id: number, name: string, photo: PictureName): SpaStaff => ({
  id,
  name,
  photo_url: picture(photo),
});

export const thuy = therapist(31, 'Ngô Bích Thủy', 'staff_thuy');
const hanh = therapist(32, 'Đinh Mỹ Hạnh', 'staff_hanh');
export const bao = therapist(33, 'Trịnh Gia Bảo', 'staff_bao');
export const yen = therapist(34, 'Lương Hải Yến', 'staff_yen');
const son = therapist(35, 'Cao Thái Sơn', 'staff_son');
const dung = therapist(36, 'Mai Thùy Dung', 'staff_dung');

let rooms = 0;
const room = (name: string, ...staff: SpaStaff[]): SpaRoom => ({ id: 900 + ++rooms, name, staff });

const place = (store: number, rooms: SpaRoom[], hours: Partial<SpaPlace> = {}): SpaPlace => ({
  id: 500 + store,
  store: stores.find(({ id }) => id === store)!,
  opens: 9,
  closes: 21,
  rooms,
  ...hours,
});

export const garden = place(2, [room('Phòng Sen', thuy, hanh), room('Phòng Trúc', bao)]);
export const hill = place(3, [room('Phòng Mây', yen, son)]);

/** Where the brand treats its customers. */
export const spa_places: SpaPlace[] = [
  place(9, [room('Phòng Sen', yen, dung, bao), room('Phòng Trúc', hanh)]),
  garden,
  hill,
  place(14, [room('Phòng Sen', son, thuy)], { opens: 10, closes: 20 }),
  place(18, [room('Phòng Sen', dung, hanh)], { closed_on: 1 }),
  place(5, [room('Phòng Trúc', yen)]),
  // New: who works there isn't settled yet.
  place(21, [room('Phòng Biển')], { opens: 8, closes: 19 }),
];
