import type { CSSProperties } from 'react';

/** The look of a text in a level's colours, from left to right. The text's `background-size` says how far they spread. */
export const gradientText = (colors: readonly string[]): CSSProperties => ({
  backgroundImage: `linear-gradient(to right, ${colors.join(', ')})`,
  backgroundClip: 'text',
  color: 'var(--gradient-text, transparent)',
});
