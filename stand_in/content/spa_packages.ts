/*
 * Expands short descriptions of bought spa packages into full nested records, with names, codes,
 * QR images and counts derived on the way. The two treatments come first; each visit to a package
 * then becomes a receipt that carries its own reservation and one item per treatment step, and the
 * package adds the totals over its visits. All of it is computed while the module loads, so a
 * constant has to stand above the first call that reads it.
 */
import { khoa, linh, type Profile } from './customers.ts';
import { day } from './day.ts';
import { type PictureName, picture, qrCode } from './picture.ts';
import { type Store, stores } from './stores.ts';

export interface SpaTreatment {
  id: number;
  name: string;
  description: string;
  /** The rest that the body needs between two visits. */
  time_separator_hour: number;
  quantity: string;
  price: string;
  compare_at_price: string;
  image_url: string;
  image_alt: string;
  published_at: string;
  created_at: string;
  updated_at: string;
  steps: { id: number; name: string; duration: number }[];
}

/**
 * Step ids come from the treatment id and the position: the second step of 71 gets 71 * 10 + 1 + 1
 * = 712. Ten steps fit before the ids run into those of treatment 72.
 */
const treatment = (
  id: number,
  name: string,
  image: PictureName,
  description: string,
  price: string,
  steps: [name: string, duration: number][],
): SpaTreatment => ({
  id,
  name,
  description,
  time_separator_hour: 72,
  quantity: '1',
  price,
  compare_at_price: '0',
  image_url: picture(image),
  image_alt: name,
  published_at: day(-300),
  created_at: day(-300),
  updated_at: day(-30),
  steps: steps.map(([step, duration], index) => ({ id: id * 10 + index + 1, name: step, duration })),
});

export const spa_treatments: [SpaTreatment, SpaTreatment] = [
  treatment(
    71,
    'Đá nóng 60 phút',
    'article_hot_stone',
    'Đá bazan ủ ấm và tinh dầu sả chanh cho vai, gáy và lưng.',
    '450000',
    [
      ['Ngâm chân thảo mộc', 10],
      ['Massage đá nóng', 40],
      ['Trà gừng và nghỉ', 10],
    ],
  ),
  treatment(
    72,
    'Ngâm chân thảo mộc 30 phút',
    'article_herbal_bath',
    'Gừng, ngải cứu và muối hồng, đủ ấm để ngủ ngon tối nay.',
    '180000',
    [
      ['Ngâm chân', 20],
      ['Bấm huyệt bàn chân', 10],
    ],
  ),
];

const therapist = {
  id: 31,
  name: 'Ngô Bích Thủy',
  username: 'thuy.ngo',
  email: 'thuy.ngo@norvik.example',
  photo_url: picture('avatar_mai'),
};

/**
 * The keys double as the type of `Visit.status`, so a new status can't be used before it has a
 * text here.
 */
const visitStatuses = { pending: 'Sắp tới', completed: 'Đã hoàn thành' } as const;

interface Visit {
  at: string;
  status: keyof typeof visitStatuses;
}

/**
 * `visits` may hold fewer entries than `quantity`, or none. Keep them in order of time, because
 * `spaPackage` takes its dates from the first and the last entry.
 */
interface Bought {
  id: number;
  by: Profile;
  treatment: SpaTreatment;
  quantity: number;
  visits: Visit[];
  place: Store;
}

function receipt(bought: Bought, { at, status }: Visit, index: number) {
  const { by, place } = bought;
  // The second visit of package 701 gets 701 * 10 + 1 + 1 = 7012, which also leads to the codes
  // SP7012 and DL7012 and to the reservation id 57012.
  const id = bought.id * 10 + index + 1;
  // Splitting off the steps keeps them out of the nested `spa_treatment`; they return one by one
  // inside `spa_receipt_items`.
  const { steps, ...spa_treatment } = bought.treatment;
  // A visit is done as a whole: `done_count` is either the number of steps or 0, and the items all
  // share one status.
  const done = status === 'completed';
  const minutes = steps.reduce((sum, step) => sum + step.duration, 0);
  return {
    id,
    name: `Buổi ${index + 1}`,
    code: `SP${id}`,
    status,
    status_text: visitStatuses[status],
    est_time_to_do: `${minutes} phút`,
    done_count: done ? steps.length : 0,
    total_count: steps.length,
    barcode_url: qrCode(`SP${id}`),
    spa_package_id: bought.id,
    spa_treatment_id: spa_treatment.id,
    spa_treatment,
    reservation: {
      id: id + 50_000,
      code: `DL${id}`,
      name: `${by.last_name} ${by.first_name}`,
      phone: by.phone,
      email: by.email,
      people_count: 1,
      note: '',
      state: done ? 'completed' : 'confirmed',
      duration: minutes,
      reserved_at: at,
      est_checkin_at: at,
      confirmed_at: at,
      checkin_at: done ? at : null,
      customer_id: by.id,
      reservation_location_id: place.id,
      reservation_location: { id: place.id, name: place.name, state: 'opened', location: place },
      created_at: at,
      updated_at: at,
    },
    spa_receipt_items: steps.map((step, position) => ({
      id: id * 10 + position,
      status: done ? 'done' : 'pending',
      status_text: done ? 'Đã xong' : 'Chưa bắt đầu',
      position,
      note: '',
      est_time_to_do: `${step.duration} phút`,
      reserved_at: at,
      user_id: therapist.id,
      spa_treatment_step_id: step.id,
      spa_treatment_step: step,
      spa_receipt_item_attachments: [],
      user: therapist,
      created_at: at,
      updated_at: at,
    })),
    created_at: at,
    updated_at: at,
  };
}

function spaPackage(bought: Bought) {
  const { id, by, quantity, visits } = bought;
  const { steps, ...spa_treatment } = bought.treatment;
  // Pending visits don't use up the package. Package 701 has two completed and one pending, so
  // `used` is 2 and 3 of its 5 remain.
  const used = visits.filter(({ status }) => status === 'completed').length;
  const spa_receipts = visits.map((visit, index) => receipt(bought, visit, index));
  // Relies on a quantity of at least 1. With 0 and no visits this would be true, and
  // `completed_at` would then read `at` from undefined and throw.
  const finished = used === quantity;
  return {
    id,
    customer_id: by.id,
    code: `GOI${id}`,
    name: `${spa_treatment.name} (${quantity} buổi)`,
    quantity,
    used,
    remaining_quantity: quantity - used,
    status: finished ? 'completed' : 'processing',
    status_text: finished ? 'Đã dùng hết' : 'Đang sử dụng',
    qrcode_url: qrCode(`GOI${id}`),
    spa_treatment,
    first_receipt: spa_receipts[0] ?? null,
    spa_receipts,
    completed_at: finished ? visits.at(-1)!.at : null,
    expired_at: day(120, '23:59'),
    created_at: visits[0]?.at ?? day(-3),
    updated_at: visits.at(-1)?.at ?? day(-3),
  };
}

/**
 * Follows the object that `spaPackage` returns, so a field changed there changes this type too.
 */
export type SpaPackage = ReturnType<typeof spaPackage>;

/**
 * Goes by position: swapping the two entries of the tuple would swap the treatments of the
 * packages below.
 */
const [hotStone, footBath] = spa_treatments;

/**
 * `stores` is read by index here, not by id, so `stores[1]` is the store with id 2. Package 702
 * has no visits: its `first_receipt` is null and both `created_at` and `updated_at` fall back to
 * `day(-3)`.
 */
export const spa_packages: SpaPackage[] = [
  spaPackage({
    id: 701,
    by: linh.profile,
    treatment: hotStone,
    quantity: 5,
    visits: [
      { at: day(-20, '17:30'), status: 'completed' },
      { at: day(-6, '18:00'), status: 'completed' },
      { at: day(4, '17:30'), status: 'pending' },
    ],
    place: stores[1]!,
  }),
  spaPackage({
    id: 688,
    by: linh.profile,
    treatment: footBath,
    quantity: 2,
    visits: [
      { at: day(-75, '19:00'), status: 'completed' },
      { at: day(-61, '19:15'), status: 'completed' },
    ],
    place: stores[2]!,
  }),
  spaPackage({ id: 702, by: khoa.profile, treatment: hotStone, quantity: 10, visits: [], place: stores[4]! }),
];
