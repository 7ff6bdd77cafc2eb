import useEmblaCarousel from 'embla-carousel-react';
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import type { BaseNotifier } from '#core/base/notifier.ts';
import { prefersReducedMotion } from '#platform/motion.ts';
import styles from './tab_pages.module.css';

interface TabStripProps {
  titles: readonly string[];
  /** The chosen tab. Setting it moves strip and pages. */
  indexNotifier: BaseNotifier<number>;
}

interface SwipedPagesProps extends TabStripProps {
  /** Draws a tab's page when it is first shown; it then stays. */
  buildPage(index: number): ReactNode;
  canSwipe?: boolean;
}

interface TabPagesProps extends SwipedPagesProps {
  /** Stands beside the titles. */
  action?: ReactNode;
  /** Colours of the strip: `--tab-selected` and `--tab-line`. */
  className?: string;
}

/** Any number of titled pages; the strip keeps the chosen title in its middle. */
export function TabPages({ action, className = '', ...pages }: TabPagesProps) {
  return (
    <div className={`${styles.column} ${className}`}>
      <div className={styles.bar}>
        <TabStrip {...pages} />
        {action}
      </div>
      <SwipedPages {...pages} />
    </div>
  );
}

/** The pages alone, for a screen that draws its own tabs. */
export function SwipedPages({ titles, indexNotifier, buildPage, canSwipe = true }: SwipedPagesProps) {
  const index = useNotifier(indexNotifier);
  const [start] = useState(index);
  const [viewport, pager] = useEmblaCarousel({
    duration: 20,
    startIndex: start,
    watchDrag: canSwipe,
    inViewThreshold: 0.01,
  });
  const [seen, setSeen] = useState<ReadonlySet<number>>(new Set([index]));

  useEffect(() => {
    if (!pager) return;
    const select = () => {
      indexNotifier.value = pager.selectedScrollSnap();
    };
    /** A finger that pulls a neighbour in finds it there. */
    const show = () => setSeen((before) => withAll(before, pager.slidesInView()));
    pager.on('select', select).on('slidesInView', show);
    return () => void pager.off('select', select).off('slidesInView', show);
  }, [pager, indexNotifier]);

  useEffect(() => {
    if (!pager) return;
    const follow = (atOnce: boolean) => {
      if (pager.selectedScrollSnap() !== index) pager.scrollTo(index, atOnce);
    };
    /** The chosen page may come after its number. */
    const pagesCame = () => follow(true);
    if (index < pager.scrollSnapList().length) follow(prefersReducedMotion());
    pager.on('reInit', pagesCame);
    return () => void pager.off('reInit', pagesCame);
  }, [pager, index]);

  return (
    <div ref={viewport} className={styles.viewport}>
      <div className={styles.pages}>
        {titles.map((title, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: tabs stay in their places
          <div key={place} className={styles.page} role="tabpanel" aria-label={title} inert={place !== index}>
            {(place === index || seen.has(place)) && buildPage(place)}
          </div>
        ))}
      </div>
    </div>
  );
}

const withAll = (before: ReadonlySet<number>, added: readonly number[]) =>
  added.every((one) => before.has(one)) ? before : new Set([...before, ...added]);

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

export function TabStrip({ titles, indexNotifier }: TabStripProps) {
  const index = useNotifier(indexNotifier);
  const strip = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the chosen title may come later
  useLayoutEffect(() => {
    const list = strip.current;
    const tab = list?.children[index] as HTMLElement | undefined;
    if (!list || !tab) return;
    const left = tab.offsetLeft - (list.clientWidth - tab.offsetWidth) / 2;
    list.scrollTo({ left, behavior: prefersReducedMotion() ? 'auto' : 'smooth' });
  }, [index, titles.length]);

  const onKeyDown = ({ key, currentTarget }: KeyboardEvent) => {
    const next = index + (steps[key] ?? 0);
    if (next === index || !(next in titles)) return;
    indexNotifier.value = next;
    (currentTarget.children[next] as HTMLElement).focus({ preventScroll: true });
  };

  return (
    <div ref={strip} className={styles.strip} role="tablist" onKeyDown={onKeyDown}>
      {titles.map((title, place) => (
        <button
          // biome-ignore lint/suspicious/noArrayIndexKey: tabs stay in their places
          key={place}
          type="button"
          role="tab"
          aria-selected={place === index}
          tabIndex={place === index ? 0 : -1}
          onClick={() => {
            indexNotifier.value = place;
          }}
        >
          {title}
        </button>
      ))}
    </div>
  );
}
