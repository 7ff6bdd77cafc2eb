import { useEffect } from 'react';
import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import type { BaseView, Key } from '#core/base/view.ts';
import { type Opened, router } from '#core/navigator.ts';
import type { ScannedCode } from '#platform/code_reader.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { CameraPrompt, CameraView } from '../../view/camera_view.tsx';
import styles from './qr_flutter_page.module.css';
import { type OnScan, QrFlutterProvider, type ScannerWishes } from './qr_flutter_provider.ts';

export type { ScannedCode };

/** The live camera, which tells every code that it reads. Who opened it decides what the code means and when it closes. */
export function QrFlutterPage({ type = 'DEFAULT', openCamera, onScan }: Partial<ScannerWishes>) {
  const wishes: ScannerWishes = { type, openCamera, onScan };
  const provider = useProvider((view) => new QrFlutterProvider(view), wishes);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed wish opens or rests the camera
  useEffect(() => provider.follow(), [provider, openCamera]);
  const camera = useNotifier(provider.cameraNotifier);
  return (
    <BasePage provider={provider} appBar={{ text: BaseTrans.$scanQr, backArrow: true }}>
      {typeof camera === 'string' ? (
        <CameraPrompt reason={camera} onTap={() => provider.retry()} />
      ) : (
        <div className={styles.scanner}>
          {camera && <CameraView camera={camera} />}
          <Frame viewKey={provider.frameKey} />
        </div>
      )}
    </BasePage>
  );
}

/** Opens the scanner over a screen; `route` of the answer closes it. */
QrFlutterPage.scanDefault = (_view: BaseView, onScan: OnScan): Opened<never> =>
  router.showPage<never>(<QrFlutterPage onScan={onScan} />);

/** Where the code belongs; the rest of the picture is dimmed, and not read. */
function Frame({ viewKey }: { viewKey: Key<SVGSVGElement> }) {
  return (
    <svg ref={viewKey} className={styles.frame} viewBox="0 0 100 100" aria-hidden="true">
      <path d="M0 20V0H20M80 0H100V20M100 80V100H80M20 100H0V80" />
    </svg>
  );
}
