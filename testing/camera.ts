import { onTestFinished } from 'vitest';

const { mediaDevices } = navigator;

/** Lets the test's phone have this camera, until the test ends. */
function cameraAnswers(open: MediaDevices['getUserMedia']) {
  const real = mediaDevices.getUserMedia;
  mediaDevices.getUserMedia = open;
  onTestFinished(() => {
    mediaDevices.getUserMedia = real;
  });
}

export const noCamera = (name: string) => cameraAnswers(() => Promise.reject(new DOMException('', name)));

/** A phone held upright sees bars over a part of the scanner's frame, as sharply as the app wishes. */
export async function showBars(text: string, part: number) {
  const { default: JsBarcode } = await import('jsbarcode');
  const bars = document.createElement('canvas');
  JsBarcode(bars, text, { format: 'CODE128', displayValue: false, width: 4 });
  cameraAnswers(async ({ video } = {}) => {
    const { width: long, height: short } = video as Record<'width' | 'height', { ideal: number }>;
    const canvas = Object.assign(document.createElement('canvas'), { width: short.ideal, height: long.ideal });
    const paper = canvas.getContext('2d')!;
    const length = short.ideal * 0.71 * part;
    const film = setInterval(() => {
      paper.fillStyle = '#fff';
      paper.fillRect(0, 0, canvas.width, canvas.height);
      paper.drawImage(bars, (canvas.width - length) / 2, canvas.height / 2 - 40, length, 80);
    }, 50);
    onTestFinished(() => clearInterval(film));
    return canvas.captureStream(20);
  });
}

/** Holds a code into the scanner's frame, maybe one `above` it too. What it gives counts how often the camera is open. */
export async function showToCamera(text: string, { above = '' } = {}) {
  const QRCode = await import('qrcode');
  const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 640 });
  const paper = canvas.getContext('2d')!;
  const codeOf = async (text: string, width: number) => {
    const code = document.createElement('canvas');
    await QRCode.toCanvas(code, text, { width });
    return code;
  };
  const [code, other] = [await codeOf(text, 200), above && (await codeOf(above, 66))];
  const draw = () => {
    paper.fillStyle = '#fff';
    paper.fillRect(0, 0, 480, 640);
    paper.drawImage(code, 140, 232);
    if (other) paper.drawImage(other, 207, 165);
  };
  draw();
  const film = setInterval(draw, 50);
  const streams: MediaStream[] = [];
  onTestFinished(() => clearInterval(film));
  cameraAnswers(async () => {
    const stream = canvas.captureStream(20);
    streams.push(stream);
    return stream;
  });
  return { open: () => streams.filter(({ active }) => active).length };
}
