/** An icon of the home tab: what it is called in each language, how it looks and what it opens. */
interface Icon {
  name: { vi: string; en: string };
  asset: string;
  navigate?: string;
  action?: 'contact' | 'show_barcode';
  /** In the brand's colour. */
  fill?: boolean;
  size?: number;
  authen?: 'login' | 'phone';
}

const base = (file: string) => `lib/special/base/asset/image/${file}`;
const edition = (file: string) => `lib/special/modify/asset/image/${file}`;

const line = (vi: string, en: string, file: string, opens: Partial<Icon>): Icon => ({
  name: { vi, en },
  asset: base(file),
  fill: true,
  size: 30,
  ...opens,
});

export const header_icons: Icon[] = [
  line('Tích điểm', 'My code', 'ic_barcode.png', { action: 'show_barcode', authen: 'login' }),
  line('Ưu đãi của bạn', 'Your rewards', 'ic_gift.svg', { navigate: 'reward_mine', authen: 'login' }),
  line('Mời bạn bè', 'Invite', 'referral_code.svg', { navigate: 'invitation', authen: 'login' }),
  line('Hỗ trợ', 'Support', 'support_center.svg', { action: 'contact' }),
];

const tile = (vi: string, en: string, asset: string, navigate: string): Icon => ({ name: { vi, en }, asset, navigate });

export const grid_icons: Icon[] = [
  tile('Đặt món', 'Order', edition('fnb.png'), 'product'),
  tile('Spa', 'Spa', edition('icSpa.png'), 'spa_booking'),
  tile('Thương hiệu', 'Brands', edition('retail.png'), 'brand'),
  tile('Điện thoại may mắn', 'Lucky phone', base('game_phone_number.png'), 'dial'),
  tile('Vòng quay', 'Lucky wheel', base('game_wheel.png'), 'lucky_wheel'),
  tile('Hộp quà', 'Gift box', base('game_gift_box.png'), 'gift_box'),
  tile('Một hai ba dzô', 'Cheers', base('game_123_dzo.png'), 'beer_wheel'),
  tile('Diệt virus', 'Virus killer', base('game_virus_killer.png'), 'virut_killer'),
];
