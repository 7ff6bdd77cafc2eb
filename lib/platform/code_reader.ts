import type { Look } from './code_worker.ts';

export interface ScannedCode {
  text: string;
  format: string;
}

/** Square codes, bars, or whatever there is. */
export type CodeKind = 'matrix_codes' | 'linear_codes' | 'any';

/** Long bar codes need as many pixels; more only take longer. */
const sharpness = 720;

/** Reads codes from a live picture. The work is done beside the page, which stays smooth. */
export class CodeReader {
  readonly #worker = new Worker(new URL('./code_worker.ts', import.meta.url), { type: 'module' });
  readonly #broken = new Promise<undefined>((done) => this.#worker.addEventListener('error', () => done(undefined)));
  readonly #canvas = document.createElement('canvas');

  /** The codes in sight; undefined when codes can't be read here. */
  async read(video: HTMLVideoElement, kind: CodeKind): Promise<ScannedCode[] | undefined> {
    if (!video.videoWidth) return [];
    const { port1, port2 } = new MessageChannel();
    const codes = new Promise<ScannedCode[] | undefined>((done) => {
      port1.onmessage = ({ data }) => done(data);
    });
    const image = this.#frameOf(video);
    const look: Look = { image, formats: [kind] };
    this.#worker.postMessage(look, [port2, image.data.buffer]);
    try {
      return await Promise.race([codes, this.#broken]);
    } finally {
      port1.close();
    }
  }

  close() {
    this.#worker.terminate();
  }

  /** The square in the middle, where customers hold a code. */
  #frameOf(video: HTMLVideoElement) {
    const { videoWidth, videoHeight } = video;
    const side = Math.min(videoWidth, videoHeight);
    const [left, top] = [(videoWidth - side) / 2, (videoHeight - side) / 2];
    const size = Math.min(side, sharpness);
    if (this.#canvas.width !== size) Object.assign(this.#canvas, { width: size, height: size });
    const paper = this.#canvas.getContext('2d', { willReadFrequently: true })!;
    paper.drawImage(video, left, top, side, side, 0, 0, size, size);
    return paper.getImageData(0, 0, size, size);
  }
}
