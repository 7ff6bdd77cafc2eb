import type { Look } from './code_worker.ts';

export interface ScannedCode {
  text: string;
  format: string;
}

/** Square codes, bars, or whatever there is. */
export type CodeKind = 'matrix_codes' | 'linear_codes' | 'any';

/** Codes are found as well in a small picture, and several times faster. */
const shortSide = 480;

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

  #frameOf(video: HTMLVideoElement) {
    const { videoWidth, videoHeight } = video;
    const scale = Math.min(1, shortSide / Math.min(videoWidth, videoHeight));
    const [width, height] = [Math.round(videoWidth * scale), Math.round(videoHeight * scale)];
    if (this.#canvas.width !== width) Object.assign(this.#canvas, { width, height });
    const paper = this.#canvas.getContext('2d', { willReadFrequently: true })!;
    paper.drawImage(video, 0, 0, width, height);
    return paper.getImageData(0, 0, width, height);
  }
}
