import type useEmblaCarousel from 'embla-carousel-react';
import { useEffect, useRef } from 'react';
import styles from './page_marks.module.css';

interface PageMarksProps {
  pager: ReturnType<typeof useEmblaCarousel>[1];
  count: number;
  /** Sets the marks' `--width`, `--height` and `--radius`. */
  className: string | undefined;
}

/** One mark a page of a swiped strip. The filled one follows the finger like a worm: its front first, then its end. */
export function PageMarks({ pager, count, className }: PageMarksProps) {
  const worm = useRef<HTMLElement>(null);

  useEffect(() => {
    if (!pager) return;
    const crawl = () => {
      const position = Math.max(0, Math.min(count - 1, pager.scrollProgress() * (count - 1)));
      const page = Math.floor(position);
      const way = (position - page) * 2;
      worm.current?.style.setProperty('--end', `${page + Math.max(0, way - 1)}`);
      worm.current?.style.setProperty('--front', `${page + Math.min(1, way)}`);
    };
    pager.on('scroll', crawl).on('reInit', crawl);
    crawl();
    return () => void pager.off('scroll', crawl).off('reInit', crawl);
  }, [pager, count]);

  return (
    <div className={`${styles.marks} ${className}`} aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one mark a page
        <i key={index} />
      ))}
      <b ref={worm} />
    </div>
  );
}
