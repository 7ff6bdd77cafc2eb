import './older_phones.ts';
import { BarcodeDetector, type BarcodeFormat, prepareZXingModule } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';

export interface Look {
  image: ImageData;
  /** The side of the square in its middle where codes count. */
  frame: number;
  formats: BarcodeFormat[];
}

prepareZXingModule({ overrides: { locateFile: () => wasm } });

self.onmessage = async ({ data: { image, frame, formats }, ports: [port] }: MessageEvent<Look>) => {
  const isInFrame = (middle: number) => Math.abs(middle - image.width / 2) <= frame / 2;
  try {
    const codes = await new BarcodeDetector({ formats }).detect(image);
    const meant = codes.filter(
      ({ boundingBox: { x, y, width, height } }) => isInFrame(x + width / 2) && isInFrame(y + height / 2),
    );
    port?.postMessage(meant.map(({ rawValue, format }) => ({ text: rawValue, format })));
  } catch {
    port?.postMessage(undefined);
  }
};
