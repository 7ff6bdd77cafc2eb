import type { History } from '../../base/model/history.ts';
import { numberToCurrency } from '../../base/util/utils.ts';
import { FormView } from '../../base/view/form_view.tsx';
import { LabelRows } from '../../base/view/label_rows.tsx';
import { RewardTrans } from '../reward_trans.ts';

/** How the total comes about. An order knows better than its bill. */
export function ReviewInvoiceView({ entry: { order, data: bill } }: { entry: History }) {
  const { promotionPrice = 0, shippingPrice = 0, totalPrice = 0 } = order ?? bill ?? {};
  const subtotal = (order ? order.subtotalPrice : bill?.netPrice) ?? 0;
  const shipping = order?.shippingIsRequiredToContact ? RewardTrans.$contactLater : numberToCurrency(shippingPrice);
  return (
    <FormView title={RewardTrans.$billInfo} margin="0">
      <LabelRows
        rows={[
          [RewardTrans.$provisional, numberToCurrency(subtotal)],
          [RewardTrans.$rewardCode, numberToCurrency(0 - promotionPrice), promotionPrice > 0],
          !order?.orderShippingType && [RewardTrans.$deliveryCost, shipping],
        ]}
        sum={[RewardTrans.$totalPrice, numberToCurrency(totalPrice)]}
      />
    </FormView>
  );
}
