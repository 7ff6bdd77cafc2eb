import { useNotifier } from '#core/base/consumer.tsx';
import type { OrderPrice } from './order_price.ts';
import styles from './sum_style.module.css';

/** How sums look while the first one, or a newer one, is on its way. */
export function useSumStyle(price: OrderPrice) {
  const isBusy = useNotifier(price.busyNotifier);
  const hasSum = useNotifier(price.sumNotifier) !== undefined;
  if (isBusy && !hasSum) return styles.coming;
  return `${styles.sum} ${isBusy || price.isOld ? styles.old : ''}`;
}
