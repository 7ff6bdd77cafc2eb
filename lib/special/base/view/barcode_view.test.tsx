import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';
import { showPage } from '../../../../testing/screen.tsx';
import { BarcodeView } from './barcode_view.tsx';

prepareZXingModule({ overrides: { locateFile: () => wasm } });

/** What a till reads from the bars in sight, as sharp as a phone shows them. */
async function scan(bars: SVGElement) {
  const picture = new Image();
  const drawing = bars.cloneNode(true) as SVGElement;
  drawing.setAttribute('xmlns', 'http://www.w3.org/2000/svg');
  drawing.setAttribute('width', String(3 * bars.clientWidth));
  drawing.setAttribute('height', String(3 * bars.clientHeight));
  picture.src = `data:image/svg+xml,${encodeURIComponent(drawing.outerHTML)}`;
  await picture.decode();
  const paper = new OffscreenCanvas(900, 300).getContext('2d')!;
  paper.fillStyle = 'white';
  paper.fillRect(0, 0, 900, 300);
  paper.drawImage(picture, 50, 50);
  const codes = await new BarcodeDetector({ formats: ['code_128'] }).detect(paper.getImageData(0, 0, 900, 300));
  return codes.map(({ rawValue }) => rawValue).join();
}

test('a code with letters that bars can’t hold is a QR code', async () => {
  await showPage(<BarcodeView code="CAFÉ10" />);
  await expect.element(page.getByRole('img', { name: 'CAFÉ10' })).toBeVisible();
});

test.each(['0901234567', 'NORVIK-7781a'])('a till reads %s from the screen', async (code) => {
  const { container } = await showPage(<BarcodeView code={code} />);
  const bars = container.querySelector('svg')!;
  await expect.poll(() => scan(bars)).toBe(code);
});
