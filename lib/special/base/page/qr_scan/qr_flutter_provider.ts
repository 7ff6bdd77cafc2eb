import type { BaseProvider } from '#core/base/provider.ts';
import { Key } from '#core/base/view.ts';
import { wait } from '#core/within.ts';
import { camera, type LiveCamera } from '#platform/camera.ts';
import { type CodeKind, CodeReader, type ScannedCode } from '#platform/code_reader.ts';
import { LiveCameraProvider } from '../../mix/live_camera_provider.ts';

/** `QRCODE`: square codes; `BARCODE`: bars; `DEFAULT`: all. */
type QrFlutterScanType = 'QRCODE' | 'BARCODE' | 'DEFAULT';

const kinds: Record<QrFlutterScanType, CodeKind> = { QRCODE: 'matrix_codes', BARCODE: 'linear_codes', DEFAULT: 'any' };

/** `scanner` is the screen that the customer is looking at. */
export type OnScan = (code: ScannedCode, scanner: BaseProvider) => unknown;

export interface ScannerWishes {
  type: QrFlutterScanType;
  /** False pauses the camera, true goes on. */
  openCamera?: boolean;
  /** Runs for each look at the camera that finds a code, also while the same one stays in front of it. */
  onScan?: OnScan;
}

/** Milliseconds between two looks at the camera. */
const pause = 100;

export class QrFlutterProvider extends LiveCameraProvider<ScannerWishes, 'unreadable'> {
  readonly frameKey = new Key<SVGSVGElement>();
  #reader: CodeReader | undefined;

  protected override get isCameraWanted() {
    return super.isCameraWanted && this.view.props.openCamera !== false;
  }

  /** Newer iPhones see clearly only from further away, where printed bars are small. */
  protected override openCamera() {
    return camera.open({ width: 1920, height: 1080 });
  }

  protected override async onCameraOpened(live: LiveCamera) {
    this.#reader ??= new CodeReader();
    while (this.live === live) {
      const codes = await this.#reader.read(live.video, this.frameKey.current, kinds[this.view.props.type]);
      if (this.live !== live) return;
      if (!codes) return this.#giveUp();
      for (const code of codes) queueMicrotask(() => this.view.props.onScan?.(code, this));
      await wait(pause);
    }
  }

  override dispose() {
    super.dispose();
    this.#reader?.close();
  }

  #giveUp() {
    this.rest();
    this.#reader?.close();
    this.#reader = undefined;
    this.cameraNotifier.value = 'unreadable';
  }
}
