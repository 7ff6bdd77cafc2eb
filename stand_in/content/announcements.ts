import { subject } from './campaigns.ts';
import { day, minutesAgo } from './day.ts';

export interface Announcement {
  id: string;
  content: { title: string; body: string; subject: number | null; subjectId: number | null };
  subject: number | null;
  subjectId: number | null;
  isRead: boolean;
  transactionId: string;
  createdAt: string;
  updatedAt: string;
}

export function announcement(
  id: number,
  at: string,
  title: string,
  body: string,
  opens?: [number, number],
  isRead = false,
) {
  const [type, target] = opens ?? [null, null];
  return {
    id: String(id),
    content: { title, body, subject: type, subjectId: target },
    subject: type,
    subjectId: target,
    isRead,
    transactionId: '',
    createdAt: at,
    updatedAt: at,
  } satisfies Announcement;
}

/** Opens the customer's history entry of an order. */
const purchase = 9;
/** Opens the customer's bookings. */
const booking = 11;

export const announcements: Announcement[] = [
  announcement(
    808,
    minutesAgo(18),
    'Đơn NV10482 đang trên đường tới',
    '<p>Anh Tuấn đang giao latte và croissant của bạn, dự kiến 15 đến 25 phút nữa.</p>',
    [purchase, 30_482],
  ),
  announcement(
    809,
    minutesAgo(150),
    'Hẹn gặp bạn ở NORVIK Spa',
    '<p>Buổi đá nóng của bạn đã được xác nhận. Chạm để xem ngày giờ và mã lịch hẹn.</p>',
    [booking, 7014],
    true,
  ),
  announcement(
    807,
    day(-1, '17:00'),
    'Trà trái cây giảm 20%, chỉ còn vài ngày',
    '<p>Đổi 80 điểm để mát cả tuần với trà đào cam sả và các món trà trái cây khác.</p>',
    [subject.reward, 402],
  ),
  announcement(
    806,
    day(-1, '08:35'),
    'NORVIK Bạch Đằng đã mở cửa!',
    '<p>200 ly đầu tiên mỗi ngày là quà của chúng tôi. Hẹn bạn bên bờ sông Hàn.</p>',
    [subject.article, 101],
  ),
  announcement(
    805,
    day(-3, '11:30'),
    'Ưu đãi miễn phí giao hàng sắp hết hạn',
    '<p>Đổi 50 điểm lấy một lượt giao tận bàn cho trưa nay nhé?</p>',
    [subject.reward, 403],
  ),
  announcement(
    804,
    day(-5, '08:36'),
    'Bạn vừa nhận thêm điểm',
    '<p>Cảm ơn bạn đã ghé NORVIK. Điểm của đơn NV10391 đã vào tài khoản, chạm để xem chi tiết.</p>',
    [purchase, 30_391],
    true,
  ),
  announcement(
    803,
    day(-12, '10:00'),
    'Món mới: cold brew cam quế',
    '<p>Ủ lạnh 18 giờ, thơm cam vàng và quế Trà Bồng. Thử ngay khi còn giá giới thiệu 55.000 ₫.</p>',
    [subject.product, 203],
    true,
  ),
  announcement(
    802,
    day(-20, '09:00'),
    'Chúc mừng bạn lên hạng Bạc',
    '<p>Từ hôm nay điểm của bạn cộng nhanh hơn 10%, kèm hai lần nâng cỡ ly miễn phí mỗi tháng.</p><ul><li>Giảm 10% bánh ngọt cuối tuần</li><li>Tặng bánh trong tháng sinh nhật</li></ul>',
    undefined,
    true,
  ),
  announcement(
    801,
    day(-33, '18:00'),
    'Lịch mở cửa dịp lễ',
    '<p>Tất cả cửa hàng mở từ 8 giờ đến 23 giờ trong ba ngày lễ. Riêng NORVIK Spa nghỉ ngày đầu tiên.</p>',
    undefined,
    true,
  ),
];

/** Those that are about one customer, who is Linh. */
export const personal_announcements = ['809', '808', '805', '804', '802'];

/** The same message as the brand's own server tells it, for brands that still read them there. */
export const plain = ({ id, content, subject: type, subjectId, isRead, createdAt, updatedAt }: Announcement) => ({
  id: Number(id),
  title: content.title,
  content: content.body.replaceAll(/(<[^>]+>)+/g, '\n').trim(),
  content_html: content.body,
  subject_type: type === null ? '' : String(type),
  subject_id: subjectId === null ? '' : String(subjectId),
  read_at: isRead ? updatedAt : '',
  created_at: createdAt,
  updated_at: updatedAt,
  visible_to_user: true,
});
