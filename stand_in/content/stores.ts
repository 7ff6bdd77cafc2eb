import { picture } from './picture.ts';

export interface Store {
  id: number;
  name: string;
  phone: string;
  full_address: string;
  address: string;
  ward: string;
  district: string;
  province: string;
  country: string;
  open_time: string;
  image_url: string;
  image_alt: string;
  map_latitude: number;
  map_longitude: number;
  /** Dong spent for one point. */
  reward_rates_value: number;
  /** The brands that this store serves, see `reward_brands`. */
  reward_brand_ids: number[];
}

const store = (shop: Omit<Store, 'full_address' | 'country' | 'image_alt' | 'reward_rates_value'>): Store => ({
  ...shop,
  full_address: [shop.address, shop.ward, shop.district, shop.province].join(', '),
  country: 'Việt Nam',
  image_alt: shop.name,
  reward_rates_value: 10_000,
});

export const stores: Store[] = [
  store({
    id: 1,
    name: 'NORVIK Nguyễn Huệ',
    phone: '02873001001',
    address: '42 Nguyễn Huệ',
    ward: 'Phường Bến Nghé',
    district: 'Quận 1',
    province: 'TP. Hồ Chí Minh',
    open_time: '07:00 - 22:30',
    image_url: picture('store_saigon'),
    map_latitude: 10.7739,
    map_longitude: 106.7037,
    reward_brand_ids: [1, 3],
  }),
  store({
    id: 2,
    name: 'NORVIK Garden Thảo Điền',
    phone: '02873001002',
    address: '21 Xuân Thủy',
    ward: 'Phường Thảo Điền',
    district: 'Thành phố Thủ Đức',
    province: 'TP. Hồ Chí Minh',
    open_time: '06:30 - 22:00',
    image_url: picture('store_garden'),
    map_latitude: 10.8046,
    map_longitude: 106.7323,
    reward_brand_ids: [1, 2, 3],
  }),
  store({
    id: 3,
    name: 'NORVIK Phú Mỹ Hưng',
    phone: '02873001003',
    address: '105 Tôn Dật Tiên',
    ward: 'Phường Tân Phú',
    district: 'Quận 7',
    province: 'TP. Hồ Chí Minh',
    open_time: '07:00 - 22:00',
    image_url: picture('store_saigon'),
    map_latitude: 10.7293,
    map_longitude: 106.7189,
    reward_brand_ids: [1, 2],
  }),
  store({
    id: 4,
    name: 'NORVIK Nhà Thờ',
    phone: '02473001004',
    address: '31 Nhà Thờ',
    ward: 'Phường Hàng Trống',
    district: 'Quận Hoàn Kiếm',
    province: 'Hà Nội',
    open_time: '07:00 - 23:00',
    image_url: picture('store_hanoi'),
    map_latitude: 21.0288,
    map_longitude: 105.8497,
    reward_brand_ids: [1, 3],
  }),
  store({
    id: 5,
    name: 'NORVIK Garden Tây Hồ',
    phone: '02473001005',
    address: '58 Quảng An',
    ward: 'Phường Quảng An',
    district: 'Quận Tây Hồ',
    province: 'Hà Nội',
    open_time: '06:30 - 22:30',
    image_url: picture('store_garden'),
    map_latitude: 21.0646,
    map_longitude: 105.8262,
    reward_brand_ids: [1, 2],
  }),
  store({
    id: 6,
    name: 'NORVIK Bạch Đằng',
    phone: '02367301006',
    address: '76 Bạch Đằng',
    ward: 'Phường Hải Châu 1',
    district: 'Quận Hải Châu',
    province: 'Đà Nẵng',
    open_time: '07:00 - 23:00',
    image_url: picture('store_danang'),
    map_latitude: 16.0706,
    map_longitude: 108.2249,
    reward_brand_ids: [1, 3],
  }),
];
