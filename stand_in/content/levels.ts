export interface Level {
  required_point: number;
  title: string;
  /** The benefits, one line each. */
  description: string[];
}

export const levels: Level[] = [
  {
    required_point: 0,
    title: 'Thành viên',
    description: [
      'Tích 1 điểm cho mỗi 10.000 ₫ tại mọi cửa hàng',
      'Tặng một ly tự chọn cỡ Vừa trong tháng sinh nhật',
      'Nhận ưu đãi riêng trên ứng dụng mỗi thứ Hai',
    ],
  },
  {
    required_point: 500,
    title: 'Bạc',
    description: [
      'Tích điểm nhanh hơn 10%',
      'Giảm 10% cho bánh ngọt vào cuối tuần',
      'Miễn phí nâng cỡ ly hai lần mỗi tháng',
      'Tặng một phần bánh tự chọn trong tháng sinh nhật',
    ],
  },
  {
    required_point: 2000,
    title: 'Vàng',
    description: [
      'Tích điểm nhanh hơn 25%',
      'Miễn phí giao hàng cho đơn từ 99.000 ₫',
      'Giảm 15% các liệu trình tại NORVIK Spa',
      'Ưu tiên giữ chỗ cho các buổi thử nếm hạt mới',
    ],
  },
  {
    required_point: 5000,
    title: 'Kim cương',
    description: [
      'Tích điểm gấp rưỡi cho mọi hóa đơn',
      'Miễn phí giao hàng không giới hạn',
      'Tặng liệu trình đá nóng 60 phút trong tháng sinh nhật',
      'Hộp quà hạt rang mới gửi tận nhà mỗi quý',
      'Hotline riêng, phục vụ từ 7 giờ đến 23 giờ',
    ],
  },
];
