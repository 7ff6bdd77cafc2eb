import type { MouseEvent } from 'react';

/** For a row of five stars in something that leads to a rating: `<span {...starRow}>`. */
export const starRow = { 'data-stars': 5 };

/** The star of the row that was tapped; undefined beside it, and for who uses a keyboard. */
export function tappedStar({ target, clientX }: MouseEvent) {
  const row = target instanceof Element && target.closest('[data-stars]');
  if (!row) return undefined;
  const { left, width } = row.getBoundingClientRect();
  return Math.min(5, Math.max(1, Math.ceil(((clientX - left) / width) * 5)));
}
