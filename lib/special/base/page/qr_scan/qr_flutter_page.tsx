import type { BaseView } from '#core/base/view.ts';
import { type Opened, router } from '#core/navigator.ts';

export interface ScannedCode {
  text: string;
  format: string;
}

interface QrFlutterPageProps {
  /** False pauses the camera, true goes on. */
  openCamera?: boolean;
  /** Runs for each look at the camera that finds a code, also while the same one stays in front of it. */
  onScan?: (code: ScannedCode) => unknown;
}

/** The live camera, which tells every code that it reads. Who opened it decides what the code means and when it closes. */
export function QrFlutterPage(_props: QrFlutterPageProps) {
  return null;
}

/** Opens the scanner over a screen; `route` of the answer closes it. */
QrFlutterPage.scanDefault = (_view: BaseView, onScan: (code: ScannedCode) => unknown): Opened<never> =>
  router.showPage<never>(<QrFlutterPage onScan={onScan} />);
