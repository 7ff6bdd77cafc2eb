/** What each number of stars says. */
export const rating_titles = [
  { value: 1, title: 'Rất tệ' },
  { value: 2, title: 'Chưa hài lòng' },
  { value: 3, title: 'Tạm ổn' },
  { value: 4, title: 'Hài lòng' },
  { value: 5, title: 'Tuyệt vời' },
];

export const ratingTitle = (value: number) => rating_titles.find((one) => one.value === value)?.title ?? '';

export const improvements = [
  'Chất lượng đồ uống',
  'Thời gian chờ',
  'Thái độ phục vụ',
  'Đóng gói',
  'Không gian cửa hàng',
  'Giá cả',
];

export const review_settings = {
  title_review: 'Bạn chấm mấy sao?',
  body_review: 'Vài dòng của bạn giúp lần tới trọn vẹn hơn.',
};

/** Brands that rate by questions of their own name them here; this one asks for stars alone. */
export const review_items: { id: number; name: string }[] = [];
