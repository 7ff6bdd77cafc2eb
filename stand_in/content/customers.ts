import { homeIn } from './areas.ts';
import { day } from './day.ts';
import { barCode, picture } from './picture.ts';
import { type Reward, rewards } from './rewards.ts';

export interface Profile {
  id: number;
  uid: string;
  first_name: string;
  last_name: string;
  email: string;
  phone: string;
  sex: 'male' | 'female' | 'other' | '';
  /** yyyy-MM-dd */
  birthday: string | null;
  avatar_url: string;
  company: string;
  address_line_1: string;
  address_line_2: string;
  postal_code: string;
  country_id: string;
  province_id: string;
  district_id: string;
  ward_id: string;
  country: string;
  province: string;
  district: string;
  ward: string;
  address: string;
  full_address: string;
  map_latitude: number;
  map_longitude: number;
  country_code: string;
  type_id: number;
  type_name: string;
  google_id: string;
  facebook_id: string;
  apple_id: string;
  custom_fields: { name: string; label: string; type: 'text' | 'number'; is_visible: boolean }[];
  custom_field_data: Record<string, string | number>;
  created_at: string;
  updated_at: string;
}

/** A code that counts as used. */
export interface UsedReward {
  id: number;
  discount_code: { id: number; name: string; barcode_url: string };
  /** The order that was paid with it. */
  order: { id: number } | null;
  reward: Reward;
  used_at: string;
}

export interface Customer {
  profile: Profile;
  /** `data` can be spent, `points` decide the level, `level_id` counts from 1. */
  points: { data: number; points: number; usage: number; level_id: number };
  /** The code of a friend that this customer has entered. */
  affiliate: { referred: boolean; referred_phone: string };
  /** The friends that this customer has brought. */
  referrals: { number_of_referrals: number; points: number };
  wallet: { balance: number; user_id: number };
  /** Redeemed and still to be used: `remaining_count` is what this customer has left. */
  rewards: Reward[];
  used_rewards: UsedReward[];
}

const byId = (id: number) => rewards.find((one) => one.id === id)!;

/** The customer's own: its counts tell what this customer has redeemed, used and left. */
function owned(id: number, left = 1, used_count = 0): Reward {
  const reward = byId(id);
  const counts = { redeemed_count: left + used_count, used_count, remaining_count: left };
  return { ...reward, reward_campaign: { ...reward.reward_campaign, ...counts } };
}

const used = (id: number, reward: number, code: string, at: string, order?: number): UsedReward => ({
  id,
  discount_code: { id: id + 100, name: code, barcode_url: barCode(code) },
  order: order ? { id: order } : null,
  reward: owned(reward, 0, 1),
  used_at: at,
});

const blank: Profile = {
  id: 0,
  uid: '',
  first_name: '',
  last_name: '',
  email: '',
  phone: '',
  sex: '',
  birthday: null,
  avatar_url: '',
  company: '',
  address_line_1: '',
  address_line_2: '',
  postal_code: '',
  country_id: '',
  province_id: '',
  district_id: '',
  ward_id: '',
  country: '',
  province: '',
  district: '',
  ward: '',
  address: '',
  full_address: '',
  map_latitude: 0,
  map_longitude: 0,
  country_code: '+84',
  type_id: 1,
  type_name: 'Cá nhân',
  google_id: '',
  facebook_id: '',
  apple_id: '',
  custom_fields: [{ name: 'favourite_drink', label: 'Món ruột', type: 'text', is_visible: true }],
  custom_field_data: {},
  created_at: day(0, '00:00'),
  updated_at: day(0, '00:00'),
};

/** Signed up by phone and nothing else yet; also what a phone number that nobody has used starts from. */
export const newcomer: Customer = {
  profile: { ...blank, id: 1001, uid: 'NV001001', phone: '0912345678' },
  points: { data: 0, points: 0, usage: 0, level_id: 1 },
  affiliate: { referred: false, referred_phone: '' },
  referrals: { number_of_referrals: 0, points: 0 },
  wallet: { balance: 0, user_id: 1001 },
  rewards: [],
  used_rewards: [],
};

/** The demo's customer: second of four levels. */
export const linh: Customer = {
  profile: {
    ...blank,
    id: 1002,
    uid: 'NV001002',
    first_name: 'Linh',
    last_name: 'Nguyễn Khánh',
    email: 'khanhlinh@norvik.example',
    phone: '0901234567',
    sex: 'female',
    birthday: '1996-08-14',
    avatar_url: picture('avatar_linh'),
    ...homeIn('TP. Hồ Chí Minh', 'Quận 3', 'Phường Võ Thị Sáu'),
    address: '15 Tú Xương',
    full_address: '15 Tú Xương, Phường Võ Thị Sáu, Quận 3, TP. Hồ Chí Minh',
    map_latitude: 10.7808,
    map_longitude: 106.6874,
    custom_field_data: { favourite_drink: 'Latte nóng ít ngọt' },
    created_at: day(-412),
    updated_at: day(-6),
  },
  points: { data: 860, points: 1_240, usage: 380, level_id: 2 },
  affiliate: { referred: true, referred_phone: '0987654321' },
  referrals: { number_of_referrals: 3, points: 150 },
  wallet: { balance: 1_250_000, user_id: 1002 },
  rewards: [owned(1, 1, 1), owned(3, 2), owned(6), owned(2), owned(9), owned(18), owned(16), owned(23)],
  used_rewards: [
    used(8101, 4, 'NVTIRA48K2', day(-8, '15:42')),
    used(8102, 1, 'NVPHIN7Q31', day(-27, '08:05')),
    used(8103, 8, 'MOCBANH551', day(-40, '18:20')),
    used(8104, 6, 'NVDON50K9P', day(-52, '11:05'), 10_455),
  ],
};

/** At the top level, with much of everything. */
export const khoa: Customer = {
  profile: {
    ...blank,
    id: 1003,
    uid: 'NV001003',
    first_name: 'Khoa',
    last_name: 'Trần Đăng',
    email: 'dangkhoa@norvik.example',
    phone: '0987654321',
    sex: 'male',
    birthday: '1988-02-29',
    avatar_url: picture('avatar_khoa'),
    company: 'Xưởng gỗ Đăng Khoa',
    ...homeIn('Hà Nội', 'Quận Tây Hồ', 'Phường Quảng An'),
    address: '12 Tô Ngọc Vân',
    full_address: '12 Tô Ngọc Vân, Phường Quảng An, Quận Tây Hồ, Hà Nội',
    map_latitude: 21.0671,
    map_longitude: 105.8231,
    custom_field_data: { favourite_drink: 'Cà phê trứng' },
    created_at: day(-1_480),
    updated_at: day(-1),
  },
  points: { data: 4_315, points: 8_650, usage: 4_335, level_id: 4 },
  affiliate: { referred: true, referred_phone: '0913456780' },
  referrals: { number_of_referrals: 14, points: 700 },
  wallet: { balance: 2_450_000, user_id: 1003 },
  rewards: [owned(5), owned(7), owned(1, 3)],
  used_rewards: [used(8201, 5, 'SPADA60X92', day(-16, '19:10'))],
};

/** Signed up with Facebook; has bought at a store, but the brand doesn't know the phone number yet. */
export const tram: Customer = {
  profile: {
    ...blank,
    id: 1004,
    uid: 'fb:2841907365120847',
    first_name: 'Ngọc Trâm',
    last_name: 'Phạm',
    email: 'ngoctram.pham@yahoo.com',
    phone: 'fb:2841907365120847',
    birthday: '2001-11-03',
    facebook_id: '2841907365120847',
    created_at: day(-18),
    updated_at: day(-18),
  },
  points: { data: 12, points: 12, usage: 0, level_id: 1 },
  affiliate: { referred: false, referred_phone: '' },
  referrals: { number_of_referrals: 0, points: 0 },
  wallet: { balance: 0, user_id: 1004 },
  rewards: [],
  used_rewards: [],
};

export const customers: Customer[] = [newcomer, linh, khoa, tram];

export interface Staff {
  id: number;
  name: string;
  username: string;
  password: string;
  email: string;
  photo_url: string;
  user_role_id: number;
  activated_at: string;
  blocked_at: null;
  created_at: string;
  updated_at: string;
  permissions: Record<string, boolean>;
  permission_descriptions: Record<string, string>;
  doctor: null;
}

/** The password is for the sign-in check; a server never sends it. */
export const staff: Staff = {
  id: 7,
  name: 'Lê Thị Mai',
  username: 'staff',
  password: 'demo1234',
  email: 'mai.le@norvik.example',
  photo_url: picture('avatar_mai'),
  user_role_id: 2,
  activated_at: day(-600),
  blocked_at: null,
  created_at: day(-600),
  updated_at: day(-30),
  permissions: { orders: true, points: true, rewards: true, settings: false },
  permission_descriptions: {
    orders: 'Xử lý đơn hàng',
    points: 'Tích điểm cho khách',
    rewards: 'Xác nhận ưu đãi',
    settings: 'Cài đặt cửa hàng',
  },
  doctor: null,
};
