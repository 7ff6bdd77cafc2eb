/*
 * Holds the spa treatments on offer, each expanded from a short row of arguments by one builder.
 * Three of them are constants of their own, so that other content can refer to them, and stand in
 * the full list as the same objects. No total duration is stored; it is summed from the steps when
 * asked for.
 */
import { day } from './day.ts';
import { type PictureName, picture } from './picture.ts';

export interface SpaStep {
  id: number;
  name: string;
  /** Minutes. */
  duration: number;
  /** What the therapist takes for the customer to keep. */
  photo: string;
}

/**
 * The amounts are strings, so convert them before calculating.
 */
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
  steps: SpaStep[];
}

/**
 * Takes the price as a number and stores it as text, 450_000 becoming '450000'. Step ids are built
 * from the treatment id and the position, which gives 711, 712 and 713 for treatment 71. A step
 * listed without a picture gets an empty `photo`, so test for an empty string and not for
 * undefined.
 */
const treatment = (
  id: number,
  name: string,
  image: PictureName,
  description: string,
  price: number,
  rest: number,
  steps: [name: string, duration: number, photo?: PictureName][],
): SpaTreatment => ({
  id,
  name,
  description,
  time_separator_hour: rest,
  quantity: '1',
  price: String(price),
  compare_at_price: '0',
  image_url: picture(image),
  image_alt: name,
  published_at: day(-300),
  created_at: day(-300),
  updated_at: day(-30),
  steps: steps.map(([step, duration, photo], index) => ({
    id: id * 10 + index + 1,
    name: step,
    duration,
    photo: photo ? picture(photo) : '',
  })),
});

/**
 * Gives 10 + 40 + 10 = 60 for `hotStone`, and 0 if there are no steps. The minutes are also
 * written out in each treatment's name, so a changed duration needs a changed name.
 */
export const minutesOf = ({ steps }: SpaTreatment) => steps.reduce((sum, { duration }) => sum + duration, 0);

export const hotStone = treatment(
  71,
  'Đá nóng 60 phút',
  'article_hot_stone',
  'Đá bazan ủ ấm và tinh dầu sả chanh cho vai, gáy và lưng.',
  450_000,
  7,
  [
    ['Ngâm chân thảo mộc', 10, 'visit_foot_bath'],
    ['Massage đá nóng', 40, 'visit_stones'],
    ['Trà gừng và nghỉ', 10, 'visit_ginger_tea'],
  ],
);

/**
 * The second step names no picture, so its `photo` is ''.
 */
export const footBath = treatment(
  72,
  'Ngâm chân thảo mộc 30 phút',
  'article_herbal_bath',
  'Gừng, ngải cứu và muối hồng, đủ ấm để ngủ ngon tối nay.',
  180_000,
  3,
  [
    ['Ngâm chân', 20, 'visit_foot_bath'],
    ['Bấm huyệt bàn chân', 10],
  ],
);

/**
 * Besides being in the list, this is what `visit` in spa_visits.ts falls back to for a visit
 * without a package.
 */
export const neck = treatment(
  73,
  'Massage cổ vai gáy 45 phút',
  'article_hot_stone',
  'Dành cho những ngày ngồi lâu trước màn hình.',
  320_000,
  5,
  [
    ['Chườm ấm thảo dược', 10],
    ['Massage cổ vai gáy', 35, 'visit_oil'],
  ],
);

/**
 * Keep the ids distinct, since the step ids are derived from them as well.
 */
export const spa_treatments: SpaTreatment[] = [
  hotStone,
  footBath,
  neck,
  treatment(
    74,
    'Chăm sóc da mặt trà xanh 75 phút',
    'article_lotus_tea',
    'Làm sạch sâu, đắp mặt nạ trà xanh Thái Nguyên và cấp ẩm.',
    520_000,
    14,
    [
      ['Làm sạch và xông hơi', 20],
      ['Mặt nạ trà xanh', 30, 'visit_mask'],
      ['Massage mặt và cấp ẩm', 25],
    ],
  ),
  treatment(
    75,
    'Tẩy da chết cà phê 40 phút',
    'article_roast',
    'Bã cà phê rang mới, dầu dừa và đường nâu cho làn da mịn.',
    290_000,
    14,
    [
      ['Tẩy da chết cà phê', 25, 'visit_coffee_scrub'],
      ['Tắm tráng và dưỡng ẩm', 15],
    ],
  ),
  treatment(
    76,
    'Gội đầu dưỡng sinh 50 phút',
    'article_herbal_bath',
    'Bồ kết, vỏ bưởi và hương nhu, kèm bấm huyệt da đầu.',
    250_000,
    7,
    [
      ['Bấm huyệt da đầu', 20],
      ['Gội bồ kết vỏ bưởi', 30, 'visit_hair_wash'],
    ],
  ),
  treatment(
    77,
    'Massage toàn thân 90 phút',
    'article_hot_stone',
    'Tinh dầu bưởi và bạc hà, lực tay theo ý bạn.',
    620_000,
    7,
    [
      ['Ngâm chân thảo mộc', 15, 'visit_foot_bath'],
      ['Massage toàn thân', 65, 'visit_oil'],
      ['Trà gừng và nghỉ', 10, 'visit_ginger_tea'],
    ],
  ),
  treatment(
    78,
    'Xông hơi lá thuốc 30 phút',
    'article_herbal_bath',
    'Lá bưởi, sả và tía tô, nhẹ người sau một tuần dài.',
    210_000,
    3,
    [['Xông hơi lá thuốc', 30]],
  ),
  treatment(
    79,
    'Massage cho mẹ bầu 60 phút',
    'article_lotus_tea',
    'Nằm nghiêng trên gối ôm, dầu hạnh nhân dịu nhẹ.',
    480_000,
    7,
    [
      ['Massage lưng và chân', 50, 'visit_oil'],
      ['Trà hoa cúc và nghỉ', 10],
    ],
  ),
];
