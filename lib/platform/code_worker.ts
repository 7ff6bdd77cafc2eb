import './older_phones.ts';
import { BarcodeDetector, type BarcodeFormat, prepareZXingModule } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';

export interface Look {
  image: ImageData;
  formats: BarcodeFormat[];
}

prepareZXingModule({ overrides: { locateFile: () => wasm } });

self.onmessage = async ({ data: { image, formats }, ports: [port] }: MessageEvent<Look>) => {
  try {
    const codes = await new BarcodeDetector({ formats }).detect(image);
    port?.postMessage(codes.map(({ rawValue, format }) => ({ text: rawValue, format })));
  } catch {
    port?.postMessage(undefined);
  }
};
