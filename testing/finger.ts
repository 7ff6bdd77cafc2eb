import { pause } from './screen.tsx';

type Place = readonly [x: number, y: number];

/** A finger that comes down on the element, moves from place to place, rests at the last one and lets go. */
export async function drag(target: Element, from: Place, ...places: Place[]) {
  const touch = (type: string, touches: Place[]) => {
    const fingers = touches.map(([clientX, clientY]) => new Touch({ identifier: 1, target, clientX, clientY }));
    target.dispatchEvent(new TouchEvent(type, { touches: fingers, bubbles: true, cancelable: true }));
  };
  touch('touchstart', [from]);
  for (const place of places) touch('touchmove', [place]);
  await pause(80);
  touch('touchend', []);
}
