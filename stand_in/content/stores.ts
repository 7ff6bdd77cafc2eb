/*
 * Holds the list of stores, written as compact shop entries that one function expands into full
 * records. The phone number, the full address and the image are derived from the entry, while the
 * country and the reward rate are the same for all. Other content picks stores from the list both
 * by id and by index, so the order of the entries counts as much as their ids.
 */
import { type PictureName, picture } from './picture.ts';

export interface Store {
  id: number;
  name: string;
  phone: string;
  /**
   * Street, ward, district and province joined with commas, such as '42 Nguyễn Huệ, Phường Bến
   * Nghé, Quận 1, TP. Hồ Chí Minh'. The country isn't part of it.
   */
  full_address: string;
  /**
   * House number and street alone, unlike the four-part `address` of a `Shop`.
   */
  address: string;
  ward: string;
  district: string;
  province: string;
  country: string;
  /**
   * Text to show, such as '07:00 - 22:30'. The spa in a store keeps hours of its own as numbers in
   * spa_places.ts: store 14 is open until 22:30 but its spa closes at 20.
   */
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

/**
 * The start of each store's phone number, by province. The keys also limit which provinces a
 * `Shop` may name, so a store in a new province needs an entry here first, spelled exactly as in
 * its address.
 */
const phones = { 'TP. Hồ Chí Minh': '02873001', 'Hà Nội': '02473001', 'Đà Nẵng': '02367301' };

/**
 * The short form in which a store is written down below; `store` derives the rest.
 */
interface Shop {
  id: number;
  name: string;
  /** House and street, ward, district, province. */
  address: [string, string, string, keyof typeof phones];
  /**
   * Latitude comes first, the reverse of GeoJSON. Swapped numbers would still pass the type check,
   * as both are plain numbers.
   */
  at: [latitude: number, longitude: number];
  open: string;
  /**
   * Narrowed to picture names that begin with `store_`, so a treatment or avatar picture is
   * refused by the compiler. Several stores may share one picture.
   */
  picture: PictureName & `store_${string}`;
  /**
   * Brand 2 is listed by exactly the stores that have a place in spa_places.ts: 2, 3, 5, 9, 14, 18
   * and 21. Change both together.
   */
  brands: number[];
}

/**
 * The id is padded to three digits and put after the province's prefix: store 1 in TP. Hồ Chí Minh
 * gets '02873001' + '001' = '02873001001'. An id above 999 would make the number longer. The inner
 * `address` is only the first part of the tuple. `picture` is left in `shop`, because a parameter
 * of that name would hide the imported function called below. At the rate of 10_000, spending
 * 250,000 dong corresponds to 25 points.
 */
const store = ({ id, name, address: [address, ward, district, province], at, open, brands, ...shop }: Shop): Store => ({
  id,
  name,
  phone: phones[province] + String(id).padStart(3, '0'),
  full_address: [address, ward, district, province].join(', '),
  address,
  ward,
  district,
  province,
  country: 'Việt Nam',
  open_time: open,
  image_url: picture(shop.picture),
  image_alt: name,
  map_latitude: at[0],
  map_longitude: at[1],
  reward_rates_value: 10_000,
  reward_brand_ids: brands,
});

/**
 * Add new stores at the end. Each id is its index plus 1, and spa_packages.ts reads `stores[1]`,
 * `stores[2]` and `stores[4]` by index, while spa_places.ts searches by id and expects 2, 3, 5, 9,
 * 14, 18 and 21 to exist.
 */
export const stores: Store[] = [
  store({
    id: 1,
    name: 'NORVIK Nguyễn Huệ',
    address: ['42 Nguyễn Huệ', 'Phường Bến Nghé', 'Quận 1', 'TP. Hồ Chí Minh'],
    at: [10.77387, 106.70389],
    open: '07:00 - 22:30',
    picture: 'store_saigon',
    brands: [1, 3],
  }),
  store({
    id: 2,
    name: 'NORVIK Garden Thảo Điền',
    address: ['21 Xuân Thủy', 'Phường Thảo Điền', 'Thành phố Thủ Đức', 'TP. Hồ Chí Minh'],
    at: [10.80456, 106.73181],
    open: '06:30 - 22:00',
    picture: 'store_garden',
    brands: [1, 2, 3],
  }),
  store({
    id: 3,
    name: 'NORVIK Phú Mỹ Hưng',
    address: ['105 Tôn Dật Tiên', 'Phường Tân Phú', 'Quận 7', 'TP. Hồ Chí Minh'],
    at: [10.72939, 106.71919],
    open: '07:00 - 22:00',
    picture: 'store_corner',
    brands: [1, 2],
  }),
  store({
    id: 4,
    name: 'NORVIK Nhà Thờ',
    address: ['31 Nhà Thờ', 'Phường Hàng Trống', 'Quận Hoàn Kiếm', 'Hà Nội'],
    at: [21.02896, 105.84964],
    open: '07:00 - 23:00',
    picture: 'store_hanoi',
    brands: [1, 3],
  }),
  store({
    id: 5,
    name: 'NORVIK Garden Tây Hồ',
    address: ['58 Quảng An', 'Phường Quảng An', 'Quận Tây Hồ', 'Hà Nội'],
    at: [21.06389, 105.82574],
    open: '06:30 - 22:30',
    picture: 'store_garden',
    brands: [1, 2],
  }),
  store({
    id: 6,
    name: 'NORVIK Bạch Đằng',
    address: ['76 Bạch Đằng', 'Phường Hải Châu 1', 'Quận Hải Châu', 'Đà Nẵng'],
    at: [16.07, 108.22489],
    open: '07:00 - 23:00',
    picture: 'store_danang',
    brands: [1, 3],
  }),
  store({
    id: 7,
    name: 'NORVIK Hồ Con Rùa',
    address: ['18 Phạm Ngọc Thạch', 'Phường Võ Thị Sáu', 'Quận 3', 'TP. Hồ Chí Minh'],
    at: [10.78355, 106.69504],
    open: '06:30 - 23:00',
    picture: 'store_lake',
    brands: [1],
  }),
  store({
    id: 8,
    name: 'Tiệm bánh Mộc Lê Lợi',
    address: ['95 Lê Lợi', 'Phường Bến Thành', 'Quận 1', 'TP. Hồ Chí Minh'],
    at: [10.77423, 106.70057],
    open: '06:30 - 21:30',
    picture: 'store_bakery',
    brands: [3],
  }),
  store({
    id: 9,
    name: 'NORVIK Spa Mạc Đĩnh Chi',
    address: ['27 Mạc Đĩnh Chi', 'Phường Đa Kao', 'Quận 1', 'TP. Hồ Chí Minh'],
    at: [10.78477, 106.69786],
    open: '09:00 - 21:00',
    picture: 'store_spa',
    brands: [2],
  }),
  store({
    id: 10,
    name: 'NORVIK Võ Văn Tần',
    address: ['212 Võ Văn Tần', 'Phường 5', 'Quận 3', 'TP. Hồ Chí Minh'],
    at: [10.77586, 106.68972],
    open: '07:00 - 22:30',
    picture: 'store_oven',
    brands: [1, 3],
  }),
  store({
    id: 11,
    name: 'NORVIK Phan Đăng Lưu',
    address: ['148 Phan Đăng Lưu', 'Phường 3', 'Quận Phú Nhuận', 'TP. Hồ Chí Minh'],
    at: [10.80197, 106.69],
    open: '07:00 - 22:00',
    picture: 'store_corner',
    brands: [1],
  }),
  store({
    id: 12,
    name: 'NORVIK Chợ Lớn',
    address: ['690 Nguyễn Trãi', 'Phường 8', 'Quận 5', 'TP. Hồ Chí Minh'],
    at: [10.75442, 106.66502],
    open: '06:30 - 22:00',
    picture: 'store_hanoi',
    brands: [1, 3],
  }),
  store({
    id: 13,
    name: 'NORVIK Cộng Hòa',
    address: ['364 Cộng Hòa', 'Phường 13', 'Quận Tân Bình', 'TP. Hồ Chí Minh'],
    at: [10.80395, 106.64699],
    open: '07:00 - 22:00',
    picture: 'store_lake',
    brands: [1],
  }),
  store({
    id: 14,
    name: 'NORVIK Garden Bến Nhà Rồng',
    address: ['12 Nguyễn Tất Thành', 'Phường 13', 'Quận 4', 'TP. Hồ Chí Minh'],
    at: [10.76593, 106.70892],
    open: '07:00 - 22:30',
    picture: 'store_garden',
    brands: [1, 2],
  }),
  store({
    id: 15,
    name: 'NORVIK Hàng Bông',
    address: ['86 Hàng Bông', 'Phường Hàng Gai', 'Quận Hoàn Kiếm', 'Hà Nội'],
    at: [21.03037, 105.84592],
    open: '07:00 - 22:30',
    picture: 'store_corner',
    brands: [1],
  }),
  store({
    id: 16,
    name: 'Tiệm bánh Mộc Hàng Bài',
    address: ['24 Hàng Bài', 'Phường Tràng Tiền', 'Quận Hoàn Kiếm', 'Hà Nội'],
    at: [21.02301, 105.85315],
    open: '06:30 - 21:30',
    picture: 'store_oven',
    brands: [3],
  }),
  store({
    id: 17,
    name: 'NORVIK Bà Triệu',
    address: ['166 Bà Triệu', 'Phường Lê Đại Hành', 'Quận Hai Bà Trưng', 'Hà Nội'],
    at: [21.0135, 105.84937],
    open: '07:00 - 22:30',
    picture: 'store_hanoi',
    brands: [1, 3],
  }),
  store({
    id: 18,
    name: 'NORVIK Spa Thanh Niên',
    address: ['9 Thanh Niên', 'Phường Trúc Bạch', 'Quận Ba Đình', 'Hà Nội'],
    at: [21.04756, 105.83751],
    open: '09:00 - 21:00',
    picture: 'store_spa',
    brands: [2],
  }),
  store({
    id: 19,
    name: 'NORVIK Kim Mã',
    address: ['302 Kim Mã', 'Phường Giảng Võ', 'Quận Ba Đình', 'Hà Nội'],
    at: [21.03148, 105.81399],
    open: '07:00 - 22:00',
    picture: 'store_lake',
    brands: [1],
  }),
  store({
    id: 20,
    name: 'NORVIK Trần Duy Hưng',
    address: ['119 Trần Duy Hưng', 'Phường Trung Hòa', 'Quận Cầu Giấy', 'Hà Nội'],
    at: [21.01067, 105.80035],
    open: '07:00 - 22:30',
    picture: 'store_saigon',
    brands: [1, 3],
  }),
  store({
    id: 21,
    name: 'NORVIK Garden Mỹ Khê',
    address: ['218 Võ Nguyên Giáp', 'Phường Phước Mỹ', 'Quận Sơn Trà', 'Đà Nẵng'],
    at: [16.063, 108.24678],
    open: '06:00 - 22:30',
    picture: 'store_garden',
    brands: [1, 2],
  }),
  store({
    id: 22,
    name: 'Tiệm bánh Mộc Trần Phú',
    address: ['143 Trần Phú', 'Phường Hải Châu 1', 'Quận Hải Châu', 'Đà Nẵng'],
    at: [16.0665, 108.22361],
    open: '06:30 - 21:30',
    picture: 'store_bakery',
    brands: [3],
  }),
  store({
    id: 23,
    name: 'NORVIK An Thượng',
    address: ['35 An Thượng 2', 'Phường Mỹ An', 'Quận Ngũ Hành Sơn', 'Đà Nẵng'],
    at: [16.05151, 108.24549],
    open: '07:00 - 23:00',
    picture: 'store_danang',
    brands: [1],
  }),
  store({
    id: 24,
    name: 'NORVIK Nguyễn Văn Linh',
    address: ['250 Nguyễn Văn Linh', 'Phường Vĩnh Trung', 'Quận Thanh Khê', 'Đà Nẵng'],
    at: [16.06049, 108.20999],
    open: '07:00 - 22:00',
    picture: 'store_corner',
    brands: [1, 3],
  }),
];
