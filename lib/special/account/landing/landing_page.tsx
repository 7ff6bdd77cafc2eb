import { asset } from '#core/asset.ts';
import { BasePage } from '#core/base/base_page.tsx';
import { DotsSpinner } from '#core/base/loading_layer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { Config } from '#global/config.ts';
import styles from './landing_page.module.css';
import { LandingProvider } from './landing_provider.ts';

export function LandingPage() {
  const provider = useProvider((view) => new LandingProvider(view));
  return (
    <BasePage provider={provider}>
      <img className={styles.splash} src={asset('lib/special/modify/asset/image/splash.jpg')} alt={Config.title} />
      <div className={styles.spinner}>
        <DotsSpinner />
      </div>
    </BasePage>
  );
}
