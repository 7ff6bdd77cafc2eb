import { escaped } from '../escaped.ts';
import { editionFolder } from './edition.ts';

/** One shape, from which whatever an edition lacks is drawn. */
export const iconFile = `${editionFolder}icon.svg`;

export interface Drawing {
  width: number;
  height: number;
  /** Pixels for each unit of width and height. */
  density?: number;
  /** Nothing can be seen through the picture. */
  opaque?: boolean;
  /** Made of the classes in draw.ts. */
  html: string;
}

/** The icon's shape, so many hundredths of the drawing's width wide. */
export const shape = (width: number) => `<div class="shape" style="width: ${width}vw; height: ${width}vw"></div>`;

/** The brand's name, as large as the width allows. A long one takes two lines; a long word makes them smaller. */
export function lettering(title: string, width: number) {
  const size = Math.max(18, Math.min(34, width / title.length / 0.6));
  return `<div class="lettering" style="max-width: ${width}px; font-size: ${size}px; text-wrap: balance">${escaped(title)}</div>`;
}
