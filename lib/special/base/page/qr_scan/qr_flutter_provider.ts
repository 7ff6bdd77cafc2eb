import { BaseNotifier } from '#core/base/notifier.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { camera, type LiveCamera, type NoCamera } from '#platform/camera.ts';
import { type CodeKind, CodeReader, type ScannedCode } from '#platform/code_reader.ts';
import type { PermissionStatus } from '#platform/system_settings.ts';
import { PermissionMix } from '../../mix/permission_mix.ts';

/** `QRCODE`: square codes; `BARCODE`: bars; `DEFAULT`: all. */
export type QrFlutterScanType = 'QRCODE' | 'BARCODE' | 'DEFAULT';

const kinds: Record<QrFlutterScanType, CodeKind> = { QRCODE: 'matrix_codes', BARCODE: 'linear_codes', DEFAULT: 'any' };

export interface ScannerWishes {
  type: QrFlutterScanType;
  /** False pauses the camera, true goes on. */
  openCamera?: boolean;
  /** Runs for each look at the camera that finds a code, also while the same one stays in front of it. */
  onScan?: (code: ScannedCode) => unknown;
}

/** Why nothing can be scanned. */
export type NoScan = NoCamera | 'unreadable';

/** Milliseconds between two looks at the camera. */
const rest = 100;

export class QrFlutterProvider extends BaseProvider<ScannerWishes> {
  /** Undefined while it opens or rests. */
  readonly cameraNotifier = new BaseNotifier<LiveCamera | NoScan | undefined>(undefined);
  readonly #permission = new PermissionMix(this, {
    permission: () => this.#open(),
    requestPermission: () => this.#open(),
  });
  #reader: CodeReader | undefined;
  #isCovered = false;
  #isAway = false;

  /** Nobody is watched by a scanner that they don't see. */
  get #isWanted() {
    return this.mounted && !this.#isCovered && !this.#isAway && this.view.props.openCamera !== false;
  }

  /** Opens or rests the camera, as the screen needs it now. */
  follow() {
    const { value } = this.cameraNotifier;
    if (!this.#isWanted) this.#rest();
    else if (!value) void this.once(() => this.#permission.request({ allowOpenSettings: false }));
  }

  /** The customer's tap where the camera should be. */
  retry() {
    return this.once(() => this.#permission.request());
  }

  override didPushNext() {
    this.#isCovered = true;
    this.follow();
  }

  override didPopNext() {
    this.#isCovered = false;
    this.follow();
  }

  override paused() {
    this.#isAway = true;
    this.#permission.onPaused();
    this.follow();
  }

  override resume() {
    this.#isAway = false;
    this.follow();
    return this.#permission.onResume();
  }

  override dispose() {
    super.dispose();
    this.#rest();
    this.#reader?.close();
  }

  #rest() {
    const { value } = this.cameraNotifier;
    if (typeof value !== 'object') return;
    value.close();
    this.cameraNotifier.value = undefined;
  }

  async #open(): Promise<PermissionStatus> {
    const opened = await camera.open({ width: 640, height: 480 });
    if (typeof opened === 'string') {
      this.cameraNotifier.value = opened;
      return opened === 'refused' ? 'denied' : 'unknown';
    }
    this.cameraNotifier.value = opened;
    if (this.#isWanted) void this.#scan(opened);
    else this.#rest();
    return 'granted';
  }

  async #scan(live: LiveCamera) {
    const isLive = () => this.cameraNotifier.value === live;
    void live.lost.then(() => isLive() && this.#fail('busy'));
    this.#reader ??= new CodeReader();
    while (isLive()) {
      const codes = await this.#reader.read(live.video, kinds[this.view.props.type]);
      if (!isLive()) return;
      if (!codes) this.#fail('unreadable');
      for (const code of codes ?? []) queueMicrotask(() => this.view.props.onScan?.(code));
      await new Promise((resolve) => setTimeout(resolve, rest));
    }
  }

  #fail(reason: NoScan) {
    this.#rest();
    this.#reader?.close();
    this.#reader = undefined;
    this.cameraNotifier.value = reason;
  }
}
