import { useCallback } from 'react';
import { ToppingRow } from '../child/topping_row.tsx';
import type { ToppingItem } from '../model/topping.ts';
import type { ProductAddCartProvider } from './product_add_cart_provider.ts';

/** The extras on offer; nothing when there are none or the product can't be bought. */
export function toppingsOf({ line }: ProductAddCartProvider) {
  return line.isActivated ? line.value.toppingItems.filter(({ name }) => name !== '') : [];
}

export function ToppingRows({ provider }: { provider: ProductAddCartProvider }) {
  const add = useCallback((item: ToppingItem) => provider.addTopping(item), [provider]);
  const remove = useCallback((item: ToppingItem) => provider.removeTopping(item), [provider]);
  return toppingsOf(provider).map((item) => (
    <ToppingRow
      key={item.id}
      item={item}
      quantity={provider.quantityOf(item)}
      isFull={!provider.canAddTopping(item)}
      onAdd={add}
      onRemove={remove}
    />
  ));
}
