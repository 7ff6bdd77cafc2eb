import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { deviceInfo } from '#platform/device_info.ts';
import { upperCaseFullFirst } from '../text_case.ts';
import type { AppBarData } from './app_bar.tsx';
import { BasePage } from './base_page.tsx';
import { useNotifier } from './consumer.tsx';
import styles from './pager_page.module.css';
import type { PagerProvider } from './pager_provider.ts';
import { SwipedPages } from './swiped_pages.tsx';
import { TabList } from './tab_list.tsx';

interface PagerPageProps {
  provider: PagerProvider;
  appBar?: AppBarData;
  /** Over the tabs. */
  top?: ReactNode;
  /** Colours of the tabs, and what lies behind them. */
  className?: string;
}

/** Two titled tabs over a swiped pager; the marker under the titles follows the finger. */
export function PagerPage({ provider, appBar, top, className = '' }: PagerPageProps) {
  const marker = useRef<HTMLDivElement>(null);
  const titles = useNotifier(provider.titlesNotifier).map((title) => upperCaseFullFirst(title()));
  const tabs = useNotifier(provider.tabsNotifier);
  const selected = useNotifier(provider.pageNotifier);
  const isOpen = useNotifier(provider.headerNotifier);
  const [folding] = useState(() => foldHeader(provider));
  return (
    <BasePage provider={provider} appBar={appBar}>
      <div className={`${styles.column} ${className}`} {...folding}>
        {top}
        <div className={`${styles.header} ${isOpen ? '' : styles.folded}`}>
          <div>
            <TabList
              className={styles.titles}
              titles={titles}
              selected={selected}
              onSelect={(index) => provider.jumpToPage(index)}
            />
            <div ref={marker} className={styles.marker} />
          </div>
        </div>
        <SwipedPages
          titles={titles}
          indexNotifier={provider.pageNotifier}
          buildPage={(index) => tabs[index]?.page}
          canSwipe={tabs.every(({ page }) => page)}
          onScroll={(position) => marker.current?.style.setProperty('--position', `${position}`)}
        />
      </div>
    </BasePage>
  );
}

const canScroll = (element: Element | null): boolean =>
  element !== null &&
  ((element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto') ||
    canScroll(element.parentElement));

/** iOS: scrolling down folds the header away, a finger that moves down brings it back. */
function foldHeader(provider: PagerProvider) {
  if (deviceInfo.os !== 'ios') return {};
  let last = { clientX: 0, clientY: 0 };
  return {
    onTouchStart: ({ touches }: TouchEvent) => {
      last = touches[0]!;
    },
    onTouchMove: ({ touches, target }: TouchEvent) => {
      const { clientX, clientY } = touches[0]!;
      const [across, down] = [clientX - last.clientX, clientY - last.clientY];
      if (Math.abs(down) < 8 && Math.abs(across) < 8) return;
      last = touches[0]!;
      if (Math.abs(across) > Math.abs(down)) return;
      if (down > 0 || canScroll(target as Element)) provider.headerNotifier.value = down > 0;
    },
  };
}
