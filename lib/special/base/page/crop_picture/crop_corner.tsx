import { type KeyboardEvent, type PointerEvent, useRef } from 'react';
import { BaseTrans } from '../../package/base_trans.ts';
import styles from './crop_page.module.css';
import type { Size } from './crop_provider.ts';

const steps: Record<string, readonly [width: number, height: number]> = {
  ArrowRight: [16, 0],
  ArrowLeft: [-16, 0],
  ArrowUp: [0, 16],
  ArrowDown: [0, -16],
};

interface CropCornerProps {
  frame: Size;
  onResize: (frame: Size) => unknown;
}

/** Gives the frame any shape, by finger, mouse or arrow keys. Its middle stays where it is. */
export function CropCorner({ frame, onResize }: CropCornerProps) {
  const middle = useRef<{ x: number; y: number }>(undefined);

  const take = ({ currentTarget, pointerId, clientX, clientY }: PointerEvent<HTMLElement>) => {
    currentTarget.setPointerCapture(pointerId);
    middle.current = { x: clientX - frame.width / 2, y: clientY - frame.height / 2 };
  };

  const pull = ({ clientX, clientY }: PointerEvent) => {
    if (!middle.current) return;
    const { x, y } = middle.current;
    onResize({ width: 2 * (clientX - x), height: 2 * (clientY - y) });
  };

  const release = () => {
    middle.current = undefined;
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const step = steps[event.key];
    if (!step) return;
    event.preventDefault();
    onResize({ width: frame.width + step[0], height: frame.height + step[1] });
  };

  return (
    <button
      type="button"
      className={styles.corner}
      style={{ left: `calc(50% + ${frame.width / 2}px)`, top: `calc(50% + ${frame.height / 2}px)` }}
      aria-label={BaseTrans.$frameSize}
      onPointerDown={take}
      onPointerMove={pull}
      onPointerUp={release}
      onPointerCancel={release}
      onKeyDown={onKeyDown}
    />
  );
}
