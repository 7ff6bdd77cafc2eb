import { useNotifier } from '#core/base/consumer.tsx';
import { BaseTrans } from '../../package/base_trans.ts';
import { TintedIcon } from '../../view/tinted_icon.tsx';
import styles from './center_button.module.css';
import { centerIndex, type DashboardExtendProvider } from './dashboard_extend_provider.ts';

/** The bar's main action: the member's bar code, or what the brand has put in its place. */
export function CenterButton({ provider }: { provider: DashboardExtendProvider }) {
  const icon = useNotifier(provider.bottomMenuIconsNotifier)[centerIndex];
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={icon?.name || BaseTrans.$scan}
      onClick={() => provider.onTapItem(icon)}
    >
      <TintedIcon asset="lib/special/modify/asset/image/tab_3.svg" size={26} color="#fff" />
    </button>
  );
}
