interface GradientTextProps {
  /** Two or more, from left to right. */
  colors: readonly string[];
  /** Its `background-size` says how far the colours spread. */
  className: string;
  children: string;
}

/** A text in the colours of a membership level. */
export function GradientText({ colors, className, children }: GradientTextProps) {
  const backgroundImage = `linear-gradient(to right, ${colors.join(', ')})`;
  return (
    <span className={className} style={{ backgroundImage, backgroundClip: 'text', color: 'transparent' }}>
      {children}
    </span>
  );
}
