import { FadeInImageView } from '../../base/view/fade_in_image_view.tsx';
import type { PaymentItem } from './payment_item.ts';

/** A method's icon, at the size that all choosers share. */
export const PaymentIcon = ({ item }: { item: PaymentItem }) => (
  <FadeInImageView src={item.icon} width={40} height={32} fit="fitWidth" />
);
