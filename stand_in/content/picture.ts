export type PictureName =
  | `banner_${'morning' | 'fruit_tea' | 'spa' | 'cakes' | 'gifts'}`
  | `article_${'riverside' | 'latte_art' | 'highland' | 'roast' | 'phin'}`
  | `article_${'hot_stone' | 'herbal_bath' | 'cold_brew' | 'lotus_tea' | 'brunch'}`
  | 'iced_milk_coffee'
  | 'latte'
  | 'cold_brew'
  | 'egg_coffee'
  | 'peach_tea'
  | 'lotus_tea'
  | 'matcha'
  | 'tiramisu'
  | 'croissant'
  | 'cheesecake'
  | 'coffee_beans'
  | 'mug'
  | 'massage_oil'
  | 'gift_box'
  | 'fruit_tea'
  | 'phin'
  | `shirt_${'moss' | 'cream' | 'coffee'}`
  | 'tote'
  | `reward_${'coffee' | 'cake' | 'tea' | 'spa' | 'gift' | 'delivery' | 'mug' | 'bread'}`
  | `store_${'saigon' | 'garden' | 'hanoi' | 'danang' | 'bakery' | 'oven' | 'spa' | 'corner' | 'lake'}`
  | `reward_${'croissant' | 'cheesecake' | 'coffee_beans' | 'massage_oil' | 'matcha' | 'egg_coffee'}`
  | `reward_${'peach_tea' | 'latte' | 'gift_box' | 'tote' | 'shirt_moss'}`
  | `popup_${'weekend' | 'birthday' | 'spa'}`
  | `avatar_${'linh' | 'khoa' | 'mai'}`
  | `staff_${'thuy' | 'hanh' | 'bao' | 'yen' | 'son' | 'dung'}`
  | `visit_${'foot_bath' | 'stones' | 'ginger_tea' | 'oil' | 'mask' | 'coffee_scrub' | 'hair_wash'}`
  | `logo_${'house' | 'spa' | 'bakery'}`;

export const picture = (name: PictureName) => `/stand_in/pictures/${name}.webp`;

/** A product's picture for where it shows no larger than a thumb. */
export const thumb = (address: string) => address.replace('/pictures/', '/pictures/small_');

/** A picture of the text as a code that a shop can scan. */
export const qrCode = (text: string) => `/stand_in/codes/qr/${encodeURIComponent(text)}`;
export const barCode = (text: string) => `/stand_in/codes/bar/${encodeURIComponent(text)}`;
