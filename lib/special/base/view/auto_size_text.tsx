import { type CSSProperties, useLayoutEffect, useRef } from 'react';

interface AutoSizeTextProps {
  children: string | undefined;
  /** Gives the size to start from. */
  className?: string;
  style?: Omit<CSSProperties, 'font' | 'fontSize'>;
  minFontSize?: number;
  maxFontSize?: number;
  maxLines?: number;
}

/** Capitals such as Ế reach over the first line. */
const accents = { paddingTop: '0.25em', marginTop: '-0.25em' };

/** A text that gets smaller, in whole sizes, until it fits the box around it. */
export function AutoSizeText({
  children,
  className,
  style,
  minFontSize = 12,
  maxFontSize = Infinity,
  maxLines,
}: AutoSizeTextProps) {
  const element = useRef<HTMLSpanElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text or look needs another size
  useLayoutEffect(() => {
    const text = element.current!;
    const box = text.parentElement!;
    // Calls back for the first time before anything is drawn.
    const resized = new ResizeObserver(() => fitText(text, box, { minFontSize, maxFontSize, maxLines }));
    resized.observe(box);
    return () => resized.disconnect();
  }, [children, className, style, minFontSize, maxFontSize, maxLines]);

  const lines: CSSProperties = maxLines
    ? { ...accents, display: '-webkit-box', WebkitBoxOrient: 'vertical', WebkitLineClamp: maxLines, overflow: 'hidden' }
    : { display: 'block' };
  return (
    <span ref={element} className={className} style={{ ...lines, ...style }}>
      {children}
    </span>
  );
}

interface Limits {
  minFontSize: number;
  maxFontSize: number;
  maxLines: number | undefined;
}

function fitText(text: HTMLElement, box: HTMLElement, { minFontSize, maxFontSize, maxLines }: Limits) {
  text.style.fontSize = '';
  /** The customer's own text size, over the usual 16 pixels. */
  const scale = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16;
  const { paddingLeft, paddingRight, paddingTop, paddingBottom } = getComputedStyle(box);
  const width = box.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  const height = box.clientHeight - Number.parseFloat(paddingTop) - Number.parseFloat(paddingBottom);
  const heightOf = (lines: number | undefined) => {
    text.style.webkitLineClamp = lines ? `${lines}` : 'none';
    return text.offsetHeight - Number.parseFloat(getComputedStyle(text).paddingTop);
  };
  const fits = (size: number) => {
    text.style.fontSize = `${size / 16}rem`;
    const whole = heightOf(undefined);
    const shown = heightOf(maxLines);
    return whole === shown && text.scrollWidth <= width + 0.5 && shown <= height + 0.5;
  };

  const wanted = Number.parseFloat(getComputedStyle(text).fontSize) / scale;
  const start = Math.min(Math.max(wanted, minFontSize), maxFontSize);
  if (fits(start)) return;
  let [low, high] = [Math.floor(minFontSize), Math.ceil(start)];
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (fits(middle)) low = middle;
    else high = middle - 1;
  }
  fits(low);
}
