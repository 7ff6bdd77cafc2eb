import { expect, test, vi } from 'vitest';
import { look, takenUpright, twoColours } from '../../testing/photo.ts';
import { pictures } from './pictures.ts';

test('a picture taken with the phone upright comes out upright and within the limits', async () => {
  const photo = await takenUpright(await twoColours(3000, 2000));
  expect(await look(await pictures.upright(photo))).toEqual({ size: '720x1080', colours: 'red to blue' });
  expect(await look(await pictures.compress(photo, 88, 500))).toEqual({ size: '500x750', colours: 'red to blue' });
});

test('phones that don’t know how to be asked for upright pictures give them too', async () => {
  const photo = await takenUpright(await twoColours(400, 200));
  const refusal = new TypeError("The provided value 'from-image' is not a valid enum value");
  const read = vi.spyOn(globalThis, 'createImageBitmap').mockRejectedValueOnce(refusal);
  const upright = await pictures.upright(photo);
  read.mockRestore();
  expect(await look(upright)).toEqual({ size: '200x400', colours: 'red to blue' });
});

test('a small picture keeps its size and becomes a JPEG', async () => {
  const small = await pictures.upright(await twoColours(64, 32));
  expect(await look(small)).toEqual({ size: '64x32', colours: 'red to blue' });
  expect([small.name, small.type]).toEqual(['photo.jpg', 'image/jpeg']);
});

test('cropping cuts from the upright picture', async () => {
  const photo = await takenUpright(await twoColours(400, 200));
  const part = await pictures.crop(photo, { x: 0, y: 240, width: 100, height: 60 });
  expect(await look(part)).toEqual({ size: '100x60', colours: 'blue to blue' });
});
