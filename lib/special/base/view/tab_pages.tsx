import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import { SwipedPages, type SwipedPagesProps } from '#core/base/swiped_pages.tsx';
import { TabList } from '#core/base/tab_list.tsx';
import { prefersReducedMotion } from '#platform/motion.ts';
import styles from './tab_pages.module.css';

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

function TabStrip({ titles, indexNotifier }: Pick<SwipedPagesProps, 'titles' | 'indexNotifier'>) {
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

  const select = (place: number) => {
    indexNotifier.value = place;
  };
  return <TabList ref={strip} className={styles.strip} titles={titles} selected={index} onSelect={select} />;
}
