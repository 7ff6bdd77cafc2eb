import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseText } from '../../base/package/base_text.ts';
import { priceText } from '../../base/util/price_text.ts';
import { FadeInImageView } from '../../base/view/fade_in_image_view.tsx';
import { BounceTap } from '../../base/view/square_button.tsx';
import { TintedIcon } from '../../base/view/tinted_icon.tsx';
import type { Product } from '../model/product.ts';
import { ProductCart } from '../model/product_cart.ts';
import { ProductCarts } from '../product_carts.ts';
import { ProductTrans } from '../product_trans.ts';
import { ProductRecommendationProvider } from './product_recommendation_provider.ts';
import styles from './product_recommendation_view.module.css';

interface ProductRecommendationViewProps {
  /** Gets the product's line of the cart, or a new one. */
  onTap: (line: ProductCart) => unknown;
}

/** What goes well with the order, a tap away from it. */
export function ProductRecommendationView({ onTap }: ProductRecommendationViewProps) {
  const provider = useProvider((view) => new ProductRecommendationProvider(view));
  const products = useNotifier(provider.productsNotifier);
  if (products?.length === 0) return null;
  return (
    <section className={styles.section}>
      <h2 className={BaseText.normalLowerBold}>{ProductTrans.$recommentdation}</h2>
      <ul className={styles.strip}>
        {products?.map((product) => (
          <li key={product.id}>
            <Card product={product} onTap={() => onTap(lineOf(product))} />
          </li>
        ))}
      </ul>
    </section>
  );
}

const lineOf = (product: Product) => {
  const held = ProductCarts.lines.find(({ value }) => value.id === product.id);
  return held?.with({ isSelected: true }) ?? new ProductCart(product);
};

function Card({ product: { imageUrl, title, variants }, onTap }: { product: Product; onTap: () => unknown }) {
  const [variant] = variants;
  return (
    <BounceTap className={styles.card} onTap={onTap}>
      <FadeInImageView src={imageUrl} width={60} height={60} fit="contain" />
      <span className={styles.text}>
        <span className={`${BaseText.smallUpperNormal} ${styles.title}`}>{title}</span>
        <span className={styles.buy}>
          <b className={`${BaseText.smallUpperBold} ${styles.price}`}>
            {priceText(variant?.price, { canBuy: variant?.allowsToBuy ?? false })}
          </b>
          <TintedIcon asset="lib/special/product/asset/image/plus.svg" size={15} color="var(--accent)" />
        </span>
      </span>
    </BounceTap>
  );
}
