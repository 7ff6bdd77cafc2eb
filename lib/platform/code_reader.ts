import type { Look } from './code_worker.ts';

export interface ScannedCode {
  text: string;
  format: string;
}

/** Square codes, bars, or whatever there is. */
export type CodeKind = 'matrix_codes' | 'linear_codes' | 'any';

/** Who holds a code too close has it reach over the frame: so much more than the frame is looked at. */
const reach = 1.4;

/** As many pixels as lie there when the camera is as sharp as the scanner asks. More would only take longer. */
const sharpness = 1080;

/** Reads codes from a live picture. The work is done beside the page, which stays smooth. */
export class CodeReader {
  readonly #worker = new Worker(new URL('./code_worker.ts', import.meta.url), { type: 'module' });
  readonly #broken = new Promise<undefined>((done) => this.#worker.addEventListener('error', () => done(undefined)));
  readonly #canvas = document.createElement('canvas');

  /** The codes whose middle the customer sees in the frame; undefined when codes can't be read here. */
  async read(video: HTMLVideoElement, frame: Element | null, kind: CodeKind): Promise<ScannedCode[] | undefined> {
    if (!video.videoWidth || !video.clientWidth || !frame) return [];
    const { port1, port2 } = new MessageChannel();
    const codes = new Promise<ScannedCode[] | undefined>((done) => {
      port1.onmessage = ({ data }) => done(data);
    });
    const image = this.#pictureAround(frame, video);
    const look: Look = { image, frame: image.width / reach, formats: [kind] };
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

  /** The frame stands in the middle of the picture, which fills its place and may be cut off there. */
  #pictureAround(frame: Element, video: HTMLVideoElement) {
    const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
    const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
    const side = Math.round((frame.getBoundingClientRect().width * reach) / scale);
    const [left, top] = [(videoWidth - side) / 2, (videoHeight - side) / 2];
    const size = Math.min(side, sharpness);
    if (this.#canvas.width !== size) Object.assign(this.#canvas, { width: size, height: size });
    const paper = this.#canvas.getContext('2d', { willReadFrequently: true })!;
    paper.drawImage(video, left, top, side, side, 0, 0, size, size);
    return paper.getImageData(0, 0, size, size);
  }
}
