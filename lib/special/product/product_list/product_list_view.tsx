import { createContext, use } from 'react';
import { LoadMoreView, type RowProps } from '#core/base/load_more_view.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { ProductCard } from './product_card.tsx';
import styles from './product_list.module.css';
import { type ProductListProps, ProductListProvider, type ProductRow } from './product_list_provider.ts';

const List = createContext<ProductListProvider | undefined>(undefined);

/** Products two by two. A tap on one opens its choices for the cart. */
export function ProductListView(props: ProductListProps) {
  const provider = useProvider((view) => new ProductListProvider(view), props);
  return (
    <List value={provider}>
      <LoadMoreView
        provider={provider}
        buildItemList={Row}
        buildNothingView={<StateView state="nothing" />}
        padding="7px"
      />
    </List>
  );
}

function Row({ item: products }: RowProps<ProductRow>) {
  const list = use(List);
  return (
    <div className={styles.row}>
      {products.map((product) => (
        <ProductCard key={product.id} product={product} onTap={() => list?.showAddToCart(product)} />
      ))}
    </div>
  );
}
