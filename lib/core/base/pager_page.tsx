import useEmblaCarousel from 'embla-carousel-react';
import { type KeyboardEvent, type ReactNode, type TouchEvent, useEffect, useRef, useState } from 'react';
import { deviceInfo } from '#platform/device_info.ts';
import { prefersReducedMotion } from '#platform/motion.ts';
import type { AppBarData } from './app_bar.tsx';
import { BasePage } from './base_page.tsx';
import { useNotifier } from './consumer.tsx';
import styles from './pager_page.module.css';
import type { PagerProvider } from './pager_provider.ts';

interface PagerPageProps {
  provider: PagerProvider;
  appBar?: AppBarData;
  background?: ReactNode;
  /** False leaves the titles as the only way. */
  canSwipe?: boolean;
}

/** Two titled tabs over a swiped pager; the marker under the titles follows the finger. */
export function PagerPage({ provider, appBar, background, canSwipe = true }: PagerPageProps) {
  const [viewport, pager] = useEmblaCarousel({ loop: false, duration: 20, watchDrag: canSwipe });
  const marker = useRef<HTMLDivElement>(null);
  const tabs = useNotifier(provider.tabsNotifier);
  const selected = useNotifier(provider.pageNotifier);
  const [folding] = useState(() => foldHeader(provider));
  /** The tab that isn't chosen comes with the first move towards it, and then stays. */
  const [moved, setMoved] = useState(false);

  useEffect(() => {
    if (!pager) return;
    provider.onJump = (index) => pager.scrollTo(index, prefersReducedMotion());
    const move = () => {
      marker.current?.style.setProperty('--position', `${pager.scrollProgress()}`);
      if (pager.scrollProgress() !== 0) setMoved(true);
    };
    const select = () => provider.setPage(pager.selectedScrollSnap());
    pager.on('scroll', move).on('select', select);
    move();
    return () => {
      pager.off('scroll', move).off('select', select);
    };
  }, [pager, provider]);

  return (
    <BasePage provider={provider} appBar={appBar} background={background}>
      <div className={styles.column}>
        <Header provider={provider} marker={marker} />
        <div ref={viewport} className={styles.viewport} {...folding}>
          <div className={styles.pages}>
            {tabs.map((tab, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: there are always these two
              <div key={index} className={styles.page} role="tabpanel" inert={index !== selected}>
                {(moved || index === selected) && tab.page}
              </div>
            ))}
          </div>
        </div>
      </div>
    </BasePage>
  );
}

function Header({ provider, marker }: { provider: PagerProvider; marker: React.RefObject<HTMLDivElement | null> }) {
  const titles = useNotifier(provider.titlesNotifier);
  const selected = useNotifier(provider.pageNotifier);
  const open = useNotifier(provider.headerNotifier);
  const onKeyDown = (event: KeyboardEvent) => {
    const step = { ArrowLeft: 0, ArrowRight: 1 }[event.key];
    if (step === undefined) return;
    provider.jumpToPage(step);
    (event.currentTarget.children[step] as HTMLElement).focus();
  };
  return (
    <div className={`${styles.header} ${open ? '' : styles.folded}`}>
      <div>
        <div className={styles.titles} role="tablist" onKeyDown={onKeyDown}>
          {titles.map((title, index) => (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: there are always these two
              key={index}
              type="button"
              role="tab"
              aria-selected={index === selected}
              tabIndex={index === selected ? 0 : -1}
              onClick={() => provider.jumpToPage(index)}
            >
              {title}
            </button>
          ))}
        </div>
        <div ref={marker} className={styles.marker} />
      </div>
    </div>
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
