import { qrCode } from './content/picture.ts';
import type { SpaPlace, SpaStaff } from './content/spa_places.ts';
import { minutesOf, type SpaStep, type SpaTreatment } from './content/spa_treatments.ts';
import type { SpaPackage, SpaVisit } from './content/spa_visits.ts';

/** What a visit's receipt calls the states of its booking. */
const receiptStates = {
  pending: ['pending', 'Chờ xác nhận'],
  confirmed: ['pending', 'Sắp tới'],
  waiting: ['waiting', 'Đang chờ'],
  processing: ['processing', 'Đang thực hiện'],
  done: ['completed', 'Đã hoàn thành'],
  cancelled: ['cancelled', 'Đã hủy'],
} as const;

const stepStates = {
  pending: 'Chưa bắt đầu',
  processing: 'Đang làm',
  done: 'Đã xong',
  cancelled: 'Đã hủy',
} as const;

const written = (step: SpaStep) => {
  const { photo, ...rest } = step;
  return { ...rest, created_at: '2026-01-05T02:00:00Z', updated_at: '2026-01-05T02:00:00Z' };
};

export const treatmentOf = ({ steps, ...treatment }: SpaTreatment) => ({
  ...treatment,
  spa_treatment_steps: steps.map(written),
});

export const placeOf = ({ id, store, opens, closes, rooms }: SpaPlace) => ({
  id,
  name: store.name,
  state: 'opened',
  opened_at: `${String(opens).padStart(2, '0')}:00`,
  closed_at: `${closes}:00`,
  location: store,
  reservation_location_views: rooms.map((room, index) => ({
    id: room.id,
    name: room.name,
    position: index + 1,
    reservation_location_id: id,
    is_full: false,
  })),
});

export const staffOf = ({ id, name, photo_url }: SpaStaff, room: number | null) => ({
  id,
  name,
  reservation_location_view_id: room,
  user_id: id + 700,
  user: { id: id + 700, name, photo_url },
});

/** In the middle of a visit its first step is done and the second one goes on. */
function stepState({ state }: SpaVisit, index: number): keyof typeof stepStates {
  if (state === 'done' || state === 'cancelled') return state;
  if (state !== 'processing') return 'pending';
  return (['done', 'processing'] as const)[index] ?? 'pending';
}

const stepOf = (visit: SpaVisit, step: SpaStep, index: number) => {
  const status = stepState(visit, index);
  const id = visit.id * 10 + index;
  const hasPhoto = status === 'done' && step.photo;
  return {
    id,
    status,
    status_text: stepStates[status],
    position: index + 1,
    note: '',
    est_time_to_do: `${step.duration} phút`,
    reserved_at: visit.reserved_at,
    spa_treatment_step_id: step.id,
    spa_treatment_step: written(step),
    spa_receipt_item_attachments: hasPhoto ? [{ id, type: 'image', image_url: step.photo, image_alt: step.name }] : [],
    user: visit.staff && staffOf(visit.staff, null).user,
    created_at: visit.created_at,
    updated_at: visit.updated_at,
  };
};

/** The booking without its receipt, which holds it in turn. */
const bookingOf = (visit: SpaVisit) => {
  const { id, customer_id, name, phone, email, note, state, place, room_id, staff, reserved_at } = visit;
  return {
    id,
    code: `DL${id}`,
    customer_id,
    name,
    phone,
    email,
    note,
    state,
    people_count: 1,
    qrcode_url: qrCode(`DL${id}`),
    duration: minutesOf(visit.treatment),
    reserved_at,
    est_checkin_at: reserved_at,
    reservation_location_id: place.id,
    reservation_location: placeOf(place),
    reservation_location_view_id: room_id,
    reservation_location_tables: staff ? [staffOf(staff, room_id)] : [],
    created_at: visit.created_at,
    updated_at: visit.updated_at,
  };
};

const receiptOf = (visit: SpaVisit) => {
  const { id, treatment, state } = visit;
  const [status, status_text] = receiptStates[state];
  return {
    id: id + 50_000,
    name: treatment.name,
    code: `SP${id}`,
    status,
    status_text,
    est_time_to_do: `${minutesOf(treatment)} phút`,
    done_count: state === 'done' ? treatment.steps.length : 0,
    total_count: treatment.steps.length,
    barcode_url: qrCode(`SP${id}`),
    spa_package_id: visit.package_id,
    spa_treatment_id: treatment.id,
    spa_treatment: treatmentOf(treatment),
    spa_receipt_items: treatment.steps.map((step, index) => stepOf(visit, step, index)),
    created_at: visit.created_at,
    updated_at: visit.updated_at,
  };
};

/** A booking as the customer's list tells it. Its last step names the time that the whole visit takes. */
export const reservationOf = (visit: SpaVisit) => {
  const { spa_receipt_items: steps, ...receipt } = receiptOf(visit);
  const whole = steps.map((step) => ({ ...step, est_time_to_do: receipt.est_time_to_do }));
  return { ...bookingOf(visit), spa_receipt: { ...receipt, spa_receipt_items: whole } };
};

/** A package with its visits, in the order in which they were booked. */
export function packageOf({ treatment, ...bought }: SpaPackage, all: readonly SpaVisit[]) {
  const visits = all.filter(({ package_id }) => package_id === bought.id);
  const used = visits.filter(({ state }) => state === 'done').length;
  const receipts = visits.map((visit) => ({ ...receiptOf(visit), reservation: bookingOf(visit) }));
  const isUsedUp = used >= bought.quantity;
  return {
    ...bought,
    code: `GOI${bought.id}`,
    name: bought.quantity > 1 ? `Gói spa ${treatment.name}` : treatment.name,
    used,
    remaining_quantity: bought.quantity - visits.filter(({ state }) => state !== 'cancelled').length,
    status: isUsedUp ? 'completed' : 'processing',
    status_text: isUsedUp ? 'Đã dùng hết' : 'Đang sử dụng',
    qrcode_url: qrCode(`GOI${bought.id}`),
    spa_treatment: treatmentOf(treatment),
    first_receipt: receipts[0] ?? null,
    spa_receipts: receipts,
    completed_at: isUsedUp ? visits.findLast(({ state }) => state === 'done')!.reserved_at : null,
    updated_at: visits.at(-1)?.updated_at ?? bought.created_at,
  };
}
