import { BasePage } from '#core/base/base_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import type { ProductPayload } from '../../base/model/product_payload.ts';
import { ProductSearchPage } from '../product_search/product_search_page.tsx';
import { ProductStorePage } from '../product_store/product_store_page.tsx';
import { CartBar } from './cart_bar.tsx';
import { ProductProvider } from './product_provider.ts';

interface ProductPageProps {
  type: 'List' | 'Search';
  payload: ProductPayload;
}

/** The shop, or the search in it, above the cart's bar. */
export function ProductPage({ type, payload }: ProductPageProps) {
  const provider = useProvider((view) => new ProductProvider(view), { payload });
  return (
    <BasePage provider={provider} bottomNavigationBar={<CartBar provider={provider} />}>
      {type === 'List' ? <ProductStorePage payload={payload} /> : <ProductSearchPage />}
    </BasePage>
  );
}
