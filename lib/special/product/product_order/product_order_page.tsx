import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { ProductCarts } from '../product_carts.ts';
import { ProductPaymentView } from '../product_payment/product_payment_view.tsx';
import { ProductTrans } from '../product_trans.ts';
import { OrderBar } from './order_bar.tsx';
import { OrderDelivery, OrderDetail, OrderPayment, ShippingMethodSection } from './order_sections.tsx';
import { type ProductOrderProps, ProductOrderProvider } from './product_order_provider.ts';
import { ProductRecommendationView } from './product_recommendation_view.tsx';
import { ReceivedAtStoreView } from './received_at_store_view.tsx';

function Nothing({ provider }: { provider: ProductOrderProvider }) {
  const isLoading = useNotifier(provider.loadingNotifier);
  if (isLoading) return null;
  if (ProductCarts.isWaiting) return <StateView state="failed" onTap={provider.restore} />;
  return <StateView state="nothing" text={ProductTrans.$noContentDisplay} />;
}

/** The checkout: everything that an order needs, on one page. */
export function ProductOrderPage(props: ProductOrderProps) {
  const provider = useProvider((view) => new ProductOrderProvider(view), props);
  const isEmpty = useNotifier(provider.price.rowsNotifier).length === 0;
  return (
    <BasePage
      provider={provider}
      appBar={{ text: ProductTrans.$orderDetail, backArrow: true }}
      bottomNavigationBar={!isEmpty && <OrderBar provider={provider} />}
    >
      {isEmpty ? (
        <Nothing provider={provider} />
      ) : (
        <>
          {ProductCarts.listDeliveryType.length > 1 && <ReceivedAtStoreView pickUp={provider.pickUp} />}
          <OrderDetail provider={provider} />
          <OrderDelivery provider={provider} />
          <ShippingMethodSection provider={provider} />
          <ProductRecommendationView />
          <OrderPayment provider={provider} />
          <div>
            <ProductPaymentView
              viewKey={provider.paymentKey}
              paymentMethod={provider.wantedPayment}
              emptyNotifier={provider.noPaymentNotifier}
              onSelected={provider.onSelectedPaymentItem}
            />
          </div>
        </>
      )}
    </BasePage>
  );
}
