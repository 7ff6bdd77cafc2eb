import { day } from './day.ts';
import { type PictureName, picture } from './picture.ts';
import { type RewardBrand, reward_brands } from './rewards.ts';

export interface Variant {
  id: number;
  product_id: number;
  sku: string;
  price: number;
  compare_at_price: number;
  percent: number;
  grams: number;
  option1: string | null;
  option2: string | null;
  option3: null;
  product_image_path: string;
  inventory_quantity: number;
  /** Empty: the stock isn't counted. */
  inventory_management: string;
  inventory_policy: string;
  in_stock: boolean;
  allows_to_buy: boolean;
  requires_shipping: boolean;
  position: number;
}

export interface Topping {
  id: number;
  name: string;
  items: { id: number; name: string; price: number; topping_id: number }[];
}

export interface Product {
  id: number;
  title: string;
  summary: string;
  body_html: string;
  /** The name of its product type. */
  type: string;
  product_template: string;
  price: number;
  compare_at_price: number;
  percent: number;
  image_url: string;
  image_urls: string[];
  options: string[];
  variants: Variant[];
  variant_groups: { title: string; options: string[] }[];
  topping: Topping[];
  max_topping: number;
  max_per_topping: number;
  tags: string;
  is_featured: boolean;
  is_flash_sale: boolean;
  reward_brand: RewardBrand;
  published_at: string;
  created_at: string;
  updated_at: string;
}

export interface ProductType {
  id: number;
  name: string;
  image_path: string;
}

export interface Collection {
  id: number;
  title: string;
  image_url: string;
  position: number;
  published_at: string;
  products: Product[];
}

const [house, spa, bakery] = reward_brands;

const extras: Topping = {
  id: 1,
  name: 'Thêm cho vui miệng',
  items: [
    { id: 11, name: 'Trân châu hoàng kim', price: 8_000, topping_id: 1 },
    { id: 12, name: 'Kem muối biển', price: 12_000, topping_id: 1 },
    { id: 13, name: 'Thạch cà phê', price: 8_000, topping_id: 1 },
    { id: 14, name: 'Đào miếng', price: 12_000, topping_id: 1 },
  ],
};

export const product_types: [ProductType, ProductType, ProductType, ProductType, ProductType, ProductType] = [
  { id: 1, name: 'Cà phê', image_path: picture('latte') },
  { id: 2, name: 'Trà', image_path: picture('peach_tea') },
  { id: 3, name: 'Bánh ngọt', image_path: picture('cheesecake') },
  { id: 4, name: 'Mang về nhà', image_path: picture('coffee_beans') },
  { id: 5, name: 'Chăm sóc', image_path: picture('massage_oil') },
  { id: 6, name: 'Quán mặc gì', image_path: picture('shirt_moss') },
];

const [coffee, tea, cake, home, care, wear] = product_types;

interface Choice {
  /** What tells it from the others, in the order of `by`; a colour is written "#2f4a3c". */
  name?: string | [string, string];
  price: number;
  /** The price before the discount. */
  before?: number;
  image?: PictureName;
  /** When it differs from the product's own. */
  stock?: number;
  /** Shown, but no longer sold. */
  ended?: boolean;
}

interface Goods {
  id: number;
  title: string;
  image: PictureName;
  type: ProductType;
  summary: string;
  about: string[];
  /** What the customer chooses by; one choice without a name needs none. */
  by?: string | [string, string];
  choices: [Choice, ...Choice[]];
  grams: number;
  /** Counted goods: how many are left. */
  stock?: number;
  topping?: boolean;
  featured?: boolean;
  flashSale?: boolean;
  /** Booked by the hour or the day. */
  room?: boolean;
  brand?: RewardBrand;
  since?: number;
}

const percentOff = (price: number, before: number) => (before > price ? Math.round(100 - (price / before) * 100) : 0);
const each = (names: string | string[] | undefined) => (names === undefined ? [] : [names].flat());

function variant(goods: Goods, choice: Choice, index: number): Variant {
  const { price, before = 0, stock = goods.stock, ended = false } = choice;
  const [option1 = null, option2 = null] = each(choice.name);
  return {
    id: goods.id * 10 + index + 1,
    product_id: goods.id,
    sku: `NV-${goods.id}-${index + 1}`,
    price,
    compare_at_price: before,
    percent: percentOff(price, before),
    grams: goods.grams,
    option1,
    option2,
    option3: null,
    product_image_path: picture(choice.image ?? goods.image),
    inventory_quantity: stock ?? 0,
    inventory_management: stock === undefined ? '' : 'norvik',
    inventory_policy: 'deny',
    in_stock: stock !== 0,
    allows_to_buy: !ended,
    requires_shipping: !goods.room,
    position: index + 1,
  };
}

function product(goods: Goods): Product {
  const variants = goods.choices.map((choice, index) => variant(goods, choice, index));
  const { price, before = 0 } = goods.choices[0];
  const namesAt = (group: number) => new Set(goods.choices.map(({ name }) => each(name)[group]!));
  const since = day(goods.since ?? -120);
  return {
    id: goods.id,
    title: goods.title,
    summary: goods.summary,
    body_html: goods.about.map((text) => `<p>${text}</p>`).join(''),
    type: goods.type.name,
    product_template: goods.room ? 'room' : 'product',
    price,
    compare_at_price: before,
    percent: percentOff(price, before),
    image_url: picture(goods.image),
    image_urls: [],
    options: each(goods.by),
    variants,
    variant_groups: each(goods.by).map((title, group) => ({ title, options: [...namesAt(group)] })),
    topping: goods.topping ? [extras] : [],
    max_topping: goods.topping ? 4 : -1,
    max_per_topping: goods.topping ? 2 : -1,
    tags: goods.type.name,
    is_featured: goods.featured ?? false,
    is_flash_sale: goods.flashSale ?? false,
    reward_brand: goods.brand ?? house,
    published_at: since,
    created_at: since,
    updated_at: day(-4),
  };
}

export const products: Product[] = [
  product({
    id: 201,
    title: 'Cà phê sữa đá Sài Gòn',
    image: 'iced_milk_coffee',
    type: coffee,
    summary: 'Robusta rang đậm nhỏ qua phin, sữa đặc và thật nhiều đá.',
    about: [
      'Ly cà phê của những buổi sáng vỉa hè: đậm, thơm mùi ca cao, ngọt hậu.',
      'Chúng tôi pha từng phin với 25 gram bột xay mới, nên xin bạn đợi khoảng bốn phút.',
    ],
    by: 'Kích cỡ',
    choices: [
      { name: 'Vừa', price: 39_000, before: 45_000 },
      { name: 'Lớn', price: 45_000, before: 52_000 },
    ],
    grams: 450,
    topping: true,
    featured: true,
  }),
  product({
    id: 202,
    title: 'Latte nóng hạt Cầu Đất',
    image: 'latte',
    type: coffee,
    summary: 'Espresso arabica Cầu Đất, sữa tươi đánh mịn như nhung.',
    about: [
      'Hương hạt dẻ và mật ong, vị chua rất nhẹ. Mỗi ly là một chiếc lá được vẽ tay.',
      'Có thể đổi sang sữa yến mạch, bạn chỉ cần ghi chú khi đặt.',
    ],
    by: 'Kích cỡ',
    choices: [
      { name: 'Nhỏ', price: 49_000 },
      { name: 'Vừa', price: 55_000 },
      { name: 'Lớn', price: 62_000 },
    ],
    grams: 380,
    topping: true,
    featured: true,
  }),
  product({
    id: 203,
    title: 'Cold brew cam quế',
    image: 'cold_brew',
    type: coffee,
    summary: 'Ủ lạnh 18 giờ, cam vàng cắt lát, một thanh quế Trà Bồng.',
    about: [
      'Không đắng gắt, không cần đường. Vị cam đến trước, cà phê đến sau và ở lại thật lâu.',
      'Uống ngon nhất trong hai giờ đầu.',
    ],
    by: 'Kích cỡ',
    choices: [
      { name: 'Vừa', price: 55_000, before: 65_000 },
      { name: 'Lớn', price: 65_000, before: 75_000 },
    ],
    flashSale: true,
    grams: 450,
    topping: true,
    since: -12,
  }),
  product({
    id: 204,
    title: 'Cà phê trứng Hà Nội',
    image: 'egg_coffee',
    type: coffee,
    summary: 'Kem trứng đánh bông óng ả trên nền cà phê phin nóng.',
    about: [
      'Công thức từ căn bếp nhỏ ở phố Nhà Thờ: lòng đỏ trứng gà ta, mật ong hoa nhãn và chút rượu rum.',
      'Dùng thìa thưởng thức lớp kem trước, rồi hãy khuấy.',
    ],
    choices: [{ price: 52_000 }],
    grams: 250,
  }),
  product({
    id: 205,
    title: 'Trà đào cam sả',
    image: 'peach_tea',
    type: tea,
    summary: 'Trà đen ủ lạnh, đào giòn, cam tươi và sả đập dập.',
    about: [
      'Món được gọi nhiều nhất mỗi khi trời trên 33 độ.',
      'Đào được ngâm tại quán mỗi sáng, vì vậy miếng nào cũng giòn và không gắt ngọt.',
    ],
    by: 'Kích cỡ',
    choices: [
      { name: 'Vừa', price: 45_000, before: 55_000 },
      { name: 'Lớn', price: 52_000, before: 62_000 },
    ],
    flashSale: true,
    grams: 500,
    topping: true,
    featured: true,
  }),
  product({
    id: 206,
    title: 'Trà sen Tây Hồ',
    image: 'lotus_tea',
    type: tea,
    summary: 'Trà xanh Thái Nguyên ướp gạo sen, pha ấm nhỏ cho hai người.',
    about: [
      'Mỗi lạng trà cần gần một trăm bông sen hái lúc mặt trời chưa lên.',
      'Ấm trà có thể châm thêm nước nóng ba lần, không tính phí.',
    ],
    choices: [{ price: 68_000 }],
    grams: 600,
  }),
  product({
    id: 207,
    title: 'Matcha latte đá',
    image: 'matcha',
    type: tea,
    summary: 'Matcha Uji đánh tay, sữa tươi thanh trùng, ngọt rất nhẹ.',
    about: [
      'Bột matcha được rây và đánh bằng chổi tre ngay khi bạn gọi món.',
      'Khuấy đều để ba tầng xanh, trắng, kem hòa vào nhau.',
    ],
    by: 'Kích cỡ',
    choices: [
      { name: 'Vừa', price: 59_000 },
      { name: 'Lớn', price: 68_000 },
    ],
    grams: 450,
    topping: true,
    since: -30,
  }),
  product({
    id: 208,
    title: 'Tiramisu phin',
    image: 'tiramisu',
    type: cake,
    summary: 'Mascarpone mát mịn, bánh thấm cà phê phin thay cho espresso.',
    about: ['Làm mới mỗi sáng, chỉ 40 phần một ngày ở mỗi cửa hàng.', 'Bảo quản lạnh và dùng trong 24 giờ.'],
    choices: [{ price: 55_000 }],
    grams: 160,
    stock: 23,
    featured: true,
  }),
  product({
    id: 209,
    title: 'Croissant bơ',
    image: 'croissant',
    type: cake,
    summary: '27 lớp bột, bơ lạt, vỏ giòn rụm, ruột tổ ong.',
    about: [
      'Nướng ba mẻ mỗi ngày lúc 6, 10 và 15 giờ bởi Tiệm bánh Mộc.',
      'Làm nóng 4 phút ở 160 độ để vỏ bánh giòn lại như mới.',
    ],
    by: 'Phần',
    choices: [
      { name: '1 chiếc', price: 38_000 },
      { name: 'Hộp 4 chiếc', price: 129_000, before: 152_000 },
    ],
    grams: 90,
    stock: 36,
    brand: bakery,
  }),
  product({
    id: 210,
    title: 'Cheesecake dâu Đà Lạt',
    image: 'cheesecake',
    type: cake,
    summary: 'Phô mai nướng chậm, mứt dâu nấu tại quán, dâu tươi.',
    about: [
      'Dâu chín cây từ các nhà vườn Đà Lạt, gửi xuống ngay trong đêm.',
      'Lát bánh cao 6 cm, đủ cho hai người hảo ngọt.',
    ],
    choices: [{ price: 65_000, before: 75_000 }],
    grams: 180,
    stock: 14,
    brand: bakery,
    since: -9,
  }),
  product({
    id: 211,
    title: 'Cà phê hạt rang NORVIK',
    image: 'coffee_beans',
    type: home,
    summary: 'Arabica Cầu Đất và robusta Đắk Lắk, rang vừa, đóng túi trong ngày.',
    about: [
      'Hương sô cô la đen, hạt dẻ và vỏ cam. Hợp với phin, máy pha và ủ lạnh.',
      'Ngày rang in trên đáy túi. Ngon nhất từ ngày thứ 7 đến ngày thứ 45.',
    ],
    by: 'Trọng lượng',
    choices: [
      { name: '250 g', price: 145_000 },
      { name: '500 g', price: 269_000, before: 290_000 },
      { name: '1 kg', price: 499_000, before: 580_000 },
    ],
    grams: 500,
    stock: 120,
    featured: true,
  }),
  product({
    id: 212,
    title: 'Cốc gốm men mật ong',
    image: 'mug',
    type: home,
    summary: 'Gốm Bát Tràng xoay tay, 280 ml, giữ ấm lâu.',
    about: ['Men chảy tự nhiên nên mỗi chiếc một vẻ.', 'Dùng được với lò vi sóng và máy rửa chén.'],
    by: 'Màu men',
    choices: [
      { name: 'Mật ong', price: 185_000 },
      { name: 'Xanh rêu', price: 185_000, stock: 0 },
      { name: 'Trắng sữa', price: 175_000, ended: true },
    ],
    grams: 420,
    stock: 41,
  }),
  product({
    id: 213,
    title: 'Tinh dầu massage sả chanh',
    image: 'massage_oil',
    type: care,
    summary: 'Dầu hạnh nhân, sả Java và chanh sần, dịu cho da và giấc ngủ.',
    about: [
      'Chính là loại dầu các kỹ thuật viên NORVIK Spa dùng mỗi ngày.',
      'Làm ấm vài giọt trong lòng bàn tay rồi xoa lên vai, gáy. Tránh vùng mắt.',
    ],
    by: 'Dung tích',
    choices: [
      { name: '50 ml', price: 165_000, before: 195_000 },
      { name: '100 ml', price: 285_000, before: 340_000 },
    ],
    flashSale: true,
    grams: 180,
    stock: 58,
    brand: spa,
  }),
  product({
    id: 214,
    title: 'Hộp quà Chiều thong thả',
    image: 'gift_box',
    type: home,
    summary: 'Cà phê hạt, trà sen, cốc gốm và nến thơm trong hộp cứng buộc ruy băng.',
    about: [
      'Kèm thiệp viết tay: ghi lời nhắn của bạn ở phần ghi chú, chúng tôi sẽ chép lại thật nắn nót.',
      'Giao trong ngày tại TP. Hồ Chí Minh, Hà Nội và Đà Nẵng.',
    ],
    choices: [{ price: 590_000, before: 690_000 }],
    grams: 1_400,
    stock: 17,
    featured: true,
  }),
  product({
    id: 215,
    title: 'Áo thun Ngõ nhỏ',
    image: 'shirt_moss',
    type: wear,
    summary: 'Cotton dày 230 gsm, dáng suông, thêu tay ở ngực.',
    about: [
      'Chiếc áo đồng phục mà khách cứ hỏi mua, nên chúng tôi may thêm.',
      'Vải đã giặt trước nên không co. Giặt mặt trái, phơi trong bóng râm để giữ màu lâu.',
    ],
    by: ['Màu sắc', 'Kích cỡ'],
    choices: [
      { name: ['#3f5a47', 'S'], price: 245_000, before: 290_000, image: 'shirt_moss' },
      { name: ['#3f5a47', 'M'], price: 245_000, before: 290_000, image: 'shirt_moss' },
      { name: ['#3f5a47', 'L'], price: 255_000, before: 299_000, image: 'shirt_moss', stock: 2 },
      { name: ['#efe3cc', 'S'], price: 245_000, image: 'shirt_cream' },
      { name: ['#efe3cc', 'M'], price: 245_000, image: 'shirt_cream', stock: 0 },
      { name: ['#5a3a26', 'M'], price: 245_000, image: 'shirt_coffee' },
      { name: ['#5a3a26', 'L'], price: 255_000, image: 'shirt_coffee' },
    ],
    grams: 260,
    stock: 18,
    featured: true,
    since: -6,
  }),
  product({
    id: 216,
    title: 'Túi vải Sáng sớm',
    image: 'tote',
    type: wear,
    summary: 'Vải bố mộc, quai dài đeo vai, vừa một túi cà phê và cuốn sách.',
    about: ['In lụa bằng mực gốc nước tại xưởng nhỏ ở Gò Vấp.', 'Chịu được 8 kg, có ngăn nhỏ bên trong cho chìa khóa.'],
    choices: [{ price: 89_000, before: 129_000 }],
    flashSale: true,
    grams: 190,
    stock: 5,
  }),
  product({
    id: 217,
    title: 'Trà lạnh trái cây nhiệt đới',
    image: 'fruit_tea',
    type: tea,
    summary: 'Trà xanh nhài, trái cây ép lạnh, chọn vị dừa hay dứa.',
    about: [
      'Trái cây được ép lạnh mỗi sáng, không thêm si rô.',
      'Dừa béo và thơm, dứa chua dịu và mát: bạn nhớ chọn đúng vị nhé.',
    ],
    by: ['Hương vị', 'Kích cỡ'],
    choices: [
      { name: ['Dừa', 'Vừa'], price: 49_000 },
      { name: ['Dừa', 'Lớn'], price: 57_000 },
      { name: ['Dứa', 'Vừa'], price: 47_000 },
      { name: ['Dứa', 'Lớn'], price: 55_000 },
    ],
    grams: 480,
    topping: true,
    since: -3,
  }),
  product({
    id: 218,
    title: 'Bộ phin nhôm Buôn Mê',
    image: 'phin',
    type: home,
    summary: 'Phin nhôm dày, nắp gài, kèm ly thủy tinh 250 ml.',
    about: ['Phin dập nguyên khối, giữ nhiệt đều nên cà phê xuống chậm và đậm.', 'Mẻ mới về vào cuối tháng.'],
    choices: [{ price: 135_000 }],
    grams: 350,
    stock: 0,
  }),
  product({
    id: 219,
    title: 'Gói cà phê dùng thử',
    image: 'coffee_beans',
    type: home,
    summary: '20 gram bột xay sẵn cho phin, quà nhỏ gửi kèm đơn hàng.',
    about: ['Mỗi gói pha vừa một ly. Dùng trong 10 ngày sau khi mở.'],
    choices: [{ price: 0 }],
    grams: 25,
    stock: 60,
  }),
  product({
    id: 220,
    title: 'Phòng trà riêng trên gác',
    image: 'lotus_tea',
    type: care,
    summary: 'Phòng chiếu tre cho bốn người, nhìn ra vườn, kèm một ấm trà sen.',
    about: [
      'Nhận phòng từ 8 giờ, trả phòng trước 21 giờ.',
      'Bạn có thể mang theo trà của mình, chúng tôi lo nước sôi.',
    ],
    by: 'Hour',
    choices: [
      { name: '{1h: Theo giờ}', price: 180_000 },
      { name: '{24h: Cả ngày}', price: 990_000, before: 1_200_000 },
    ],
    room: true,
    grams: 0,
    brand: spa,
  }),
];

const collection = (id: number, title: string, image: PictureName, items: number[]): Collection => ({
  id,
  title,
  image_url: picture(image),
  position: id,
  published_at: day(-90),
  products: products.filter((item) => items.includes(item.id)),
});

export const collections: Collection[] = [
  collection(1, 'Cà phê đậm vị', 'latte', [201, 202, 203, 204]),
  collection(2, 'Trà mát lành', 'peach_tea', [205, 206, 207, 217]),
  collection(3, 'Bánh mới ra lò', 'cheesecake', [208, 209, 210]),
  collection(4, 'Quà & chăm sóc', 'gift_box', [211, 212, 213, 214, 215, 216]),
];
