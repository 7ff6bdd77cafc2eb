import { day } from './day.ts';
import { type PictureName, picture } from './picture.ts';

/** What a tap opens: the kinds of target that push messages use as well. */
export const subject = {
  announcement: 1,
  article: 2,
  /** By the reward's campaign. */
  reward: 3,
  product: 7,
  luckyNumber: 15,
  productType: 17,
} as const;

type Subject = (typeof subject)[keyof typeof subject];

export interface Campaign {
  id: number;
  campaign_id: number;
  title: string;
  image_url: string;
  subject_type: Subject | null;
  subject_id: number | null;
  started_at: string;
  ended_at: string;
  repeat: Repeat | null;
}

/** Once; every day from an hour on (UTC); again after some hours (2) or days (3). */
export type Repeat =
  { type: 1 } | { type: 2; every_day_at: { at: number } } | { type: 3; every_after: { every: number; type: 2 | 3 } };

/** When a campaign runs, in days from today. */
type Run = [starts: number, ends: number];

function campaign(
  id: number,
  title: string,
  image: PictureName,
  opens: [Subject, number] | null,
  { repeat, run: [starts, ends] = [-7, 30] }: { repeat?: Repeat; run?: Run } = {},
) {
  const [subject_type, subject_id] = opens ?? [null, null];
  return {
    id,
    campaign_id: 9_000 + id,
    title,
    image_url: picture(image),
    subject_type,
    subject_id,
    started_at: day(starts, '00:00'),
    ended_at: day(ends, '23:59'),
    repeat: repeat ?? null,
  } satisfies Campaign;
}

export const banners: Campaign[] = [
  campaign(1, 'Cà phê phin, pha mới mỗi sáng', 'banner_morning', [subject.productType, 1]),
  campaign(2, 'Trà trái cây giảm 20%', 'banner_fruit_tea', [subject.reward, 402]),
  campaign(3, 'Một giờ đá nóng cho đôi vai', 'banner_spa', [subject.article, 106]),
  campaign(4, 'Bánh mới ra lò mỗi ngày ba mẻ', 'banner_cakes', [subject.productType, 3]),
  campaign(5, 'Quà tặng cho một chiều thong thả', 'banner_gifts', [subject.product, 214]),
];

/** The first is due now, the others later. */
export const popups: Campaign[] = [
  campaign(21, 'Rủ bạn đi trà, giảm 20%', 'popup_weekend', [subject.reward, 402], {
    repeat: { type: 3, every_after: { every: 1, type: 3 } },
  }),
  campaign(22, 'Sinh nhật vui! Mua hai ly, tặng tiramisu', 'popup_birthday', [subject.reward, 404], {
    repeat: { type: 1 },
    run: [8, 38],
  }),
  campaign(23, 'Ngâm chân thảo mộc chỉ 290.000 ₫', 'popup_spa', [subject.article, 107], {
    repeat: { type: 2, every_day_at: { at: 1 } },
    run: [31, 60],
  }),
];
