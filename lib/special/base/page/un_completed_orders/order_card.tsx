import type { RowProps } from '#core/base/load_more_view.tsx';
import { router } from '#core/navigator.ts';
import type { Order } from '../../model/order.ts';
import { BaseButton } from '../../package/base_button.ts';
import { BaseText } from '../../package/base_text.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { dateToString } from '../../util/utils.ts';
import { BounceTap, SquareButton } from '../../view/square_button.tsx';
import { TintedIcon } from '../../view/tinted_icon.tsx';
import styles from './order_unpaid_page.module.css';

const folder = 'lib/special/reward/asset/image';

export function OrderCard({ item: order }: RowProps<Order>) {
  const { id, name, status, createdAt, orderShippingAddress: address, isToPay, totalPrice = 0 } = order;
  const open = () => router.pushNamed('review', { order_id: id });
  return (
    <div className={`${styles.card} ${order.isEnded || !status ? styles.ended : ''}`}>
      <span className={`${BaseText.description} ${styles.date}`}>{dateToString(createdAt, 'dd/MM/yyyy, HH:mm')}</span>
      <TintedIcon
        asset={`${folder}/${order.isOnTheWay ? 'ic_shipping' : 'ic_shop'}.svg`}
        size={40}
        className={styles.icon}
      />
      <div className={styles.order}>
        <BounceTap className={`${BaseText.smallUpperMedium} ${styles.name}`} onTap={open}>
          {BaseTrans.$orderBuy}: {name}
        </BounceTap>
        {address?.fullAddress && <span className={BaseText.smallLowerMedium}>{address.fullAddress}</span>}
        <div className={styles.foot}>
          <span className={`${BaseText.description} ${styles.status}`}>{status}</span>
          {isToPay && totalPrice > 0 && (
            <SquareButton
              text={BaseTrans.$pay}
              theme={BaseButton.primaryButton({ fontSize: 12, fontWeight: 400 })}
              padding="9px 16px"
              margin="0"
              onTap={open}
            />
          )}
        </div>
      </div>
    </div>
  );
}
