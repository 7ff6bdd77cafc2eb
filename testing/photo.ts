import { jpegOf } from '#platform/pictures.ts';

/** Left half red, right half blue. */
export async function twoColours(width: number, height: number) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const paper = canvas.getContext('2d')!;
  paper.fillStyle = 'red';
  paper.fillRect(0, 0, width / 2, height);
  paper.fillStyle = 'blue';
  paper.fillRect(width / 2, 0, width / 2, height);
  return jpegOf(canvas, 95, 'photo.png');
}

/** What a phone writes when it was held upright: the sensor's picture and "turn it right by a quarter". */
export async function takenUpright(picture: File) {
  const tiff = [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0];
  const exif = [...new TextEncoder().encode('Exif\0\0'), ...tiff];
  const segment = new Uint8Array([0xff, 0xe1, 0, exif.length + 2, ...exif]);
  return new File([picture.slice(0, 2), segment, picture.slice(2)], picture.name, { type: 'image/jpeg' });
}

/** Size, and the colours near the top left and the bottom right corner. */
export async function look(picture: File) {
  const image = await createImageBitmap(picture, { imageOrientation: 'none' });
  const { width, height } = image;
  const paper = new OffscreenCanvas(width, height).getContext('2d')!;
  paper.drawImage(image, 0, 0);
  const colours = [
    [1, 1],
    [width - 2, height - 2],
  ].map(([x, y]) => {
    const [red, , blue] = paper.getImageData(x!, y!, 1, 1).data;
    return red! > 200 ? 'red' : blue! > 200 ? 'blue' : 'other';
  });
  return { size: `${width}x${height}`, colours: colours.join(' to ') };
}
