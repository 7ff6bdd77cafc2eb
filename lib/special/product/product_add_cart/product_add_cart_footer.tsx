import { ContactButtonView } from '../child/contact_button_view.tsx';
import { ProductStockInfo } from '../child/product_stock_info.tsx';
import { ProductScope } from '../product_scope.ts';
import { AddToCartButton } from './add_to_cart_button.tsx';
import styles from './product_add_cart_footer.module.css';
import type { ProductAddCartProvider } from './product_add_cart_provider.ts';
import { QuantityRow } from './quantity_row.tsx';

interface FooterProps {
  provider: ProductAddCartProvider;
  canEditQuantity?: boolean;
}

/** Stays in sight below a sheet's scrolling part: what there is, how many, and the way into the cart. */
export function ProductAddCartFooter({ provider, canEditQuantity }: FooterProps) {
  const { line } = provider;
  return (
    <div className={styles.footer}>
      {ProductScope.stockManagement && <ProductStockInfo line={line} />}
      {line.isActivated ? (
        <>
          <QuantityRow provider={provider} canEditQuantity={canEditQuantity} />
          <AddToCartButton provider={provider} />
        </>
      ) : (
        <ContactButtonView />
      )}
    </div>
  );
}
