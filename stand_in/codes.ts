import { crc32, deflateSync } from 'node:zlib';
import { Hono } from 'hono';
import JsBarcode from 'jsbarcode';
import QRCode from 'qrcode';

const bar = 4;
const height = 200;
const quietZone = 10;

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const whole = Buffer.alloc(body.length + 8);
  whole.writeUInt32BE(data.length);
  body.copy(whole, 4);
  whole.writeUInt32BE(crc32(body), body.length + 4);
  return whole;
}

/** The text as Code 128 in a PNG, black on white. */
export function barcode(text: string) {
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, text, { format: 'CODE128' });
  const bars = drawn.encodings!.map(({ data }) => data).join('');
  const pixels = [...bars.padStart(bars.length + quietZone, '0').padEnd(bars.length + 2 * quietZone, '0')].flatMap(
    (one) => Array<number>(bar).fill(one === '1' ? 0 : 255),
  );
  const header = Buffer.alloc(13);
  header.writeUInt32BE(pixels.length);
  header.writeUInt32BE(height, 4);
  header[8] = 8;
  const unfiltered = 0;
  const row = Buffer.from([unfiltered, ...pixels]);
  return new Uint8Array(
    Buffer.concat([
      Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(Buffer.concat(Array<Buffer>(height).fill(row)))),
      chunk('IEND', Buffer.alloc(0)),
    ]),
  );
}

const png = { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=3600' };

/** Pictures of codes that a shop scans. */
export const codes = new Hono()
  .get('/bar/:text', (c) => c.body(barcode(c.req.param('text')), 200, png))
  .get('/qr/:text', async (c) =>
    c.body(new Uint8Array(await QRCode.toBuffer(c.req.param('text'), { width: 480, margin: 2 })), 200, png),
  );
