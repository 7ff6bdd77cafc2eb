import { type ReactNode, useLayoutEffect, useState } from 'react';
import { useRoute } from '../navigator_view.tsx';
import { AppBar, type AppBarData, OfflineBar } from './app_bar.tsx';
import styles from './base_page.module.css';
import { useNotifier } from './consumer.tsx';
import { LoadingLayer } from './loading_layer.tsx';
import { PageFrame } from './page_frame.ts';
import type { BaseProvider } from './provider.ts';

interface BasePageProps {
  provider: BaseProvider<never> | BaseProvider;
  appBar?: AppBarData;
  /** Lies under everything; the page's grey when there is none. */
  background?: ReactNode;
  /** Lies over the frame, under the spinner. */
  foreground?: ReactNode;
  floatingActionButton?: ReactNode;
  /** At the right over the content, or half in the bottom bar's middle. */
  floatingActionButtonLocation?: 'endFloat' | 'centerDocked';
  endDrawer?: ReactNode;
  bottomNavigationBar?: ReactNode;
  /** The page gets shorter above the keyboard. */
  resizeToAvoidBottomInset?: boolean;
  /** The content reaches under the bottom bar. */
  extendBody?: boolean;
  children?: ReactNode;
}

/** A full page: background, frame with bars and content, foreground, spinner. */
export function BasePage({ provider, appBar, background, foreground, children, ...frame }: BasePageProps) {
  const route = useRoute();
  const [page] = useState(() => new PageFrame());
  const online = useNotifier(provider.netWorkNotifier) || !provider.allowNetwork;

  useLayoutEffect(() => {
    provider.view.page = page;
    provider.initNetwork();
    const onBack = () => provider.onWillPop();
    route?.observers.add(provider);
    route?.backHandlers.push(onBack);
    queueMicrotask(() => provider.didPush());
    return () => {
      page.hideSnack();
      route?.observers.delete(provider);
      route?.backHandlers.splice(route.backHandlers.indexOf(onBack), 1);
    };
  }, [provider, page, route]);

  const { resizeToAvoidBottomInset = true, extendBody = false, floatingActionButtonLocation = 'endFloat' } = frame;
  return (
    <div className={`${styles.page} ${resizeToAvoidBottomInset ? '' : styles.fixed}`}>
      {background && <div className={styles.background}>{background}</div>}
      <div className={styles.frame}>
        {online ? appBar && <AppBar {...appBar} /> : <OfflineBar />}
        <main className={`${styles.body} ${extendBody ? styles.extended : ''}`}>{children}</main>
        <div className={`${styles.foot} ${frame.bottomNavigationBar ? '' : styles.bare}`}>
          {frame.bottomNavigationBar}
          {frame.floatingActionButton && (
            <div className={styles[floatingActionButtonLocation]}>{frame.floatingActionButton}</div>
          )}
          <SnackBar page={page} />
        </div>
      </div>
      {foreground && <div className={styles.foreground}>{foreground}</div>}
      {frame.endDrawer && <EndDrawer page={page}>{frame.endDrawer}</EndDrawer>}
      <LoadingLayer of={provider.loadingNotifier} />
    </div>
  );
}

/** An embedded part with a controller of its own: content that `ignoring` shields from touches, and its spinner. */
export function ViewLayers({
  provider,
  children,
}: {
  provider: BaseProvider<never> | BaseProvider;
  children: ReactNode;
}) {
  const ignoring = useNotifier(provider.ignoringNotifier);
  return (
    <div className={styles.view}>
      <div className={styles.view} inert={ignoring}>
        {children}
      </div>
      <LoadingLayer of={provider.loadingNotifier} />
    </div>
  );
}

function SnackBar({ page }: { page: PageFrame }) {
  const snack = useNotifier(page.snackNotifier);
  return (
    <div className={styles.snacks} role="status">
      {snack && (
        <div
          className={styles.snack}
          style={{ background: snack.background, textAlign: snack.label ? 'start' : 'center' }}
        >
          <span>{snack.text}</span>
          {snack.label && (
            <button type="button" onClick={snack.onAction}>
              {snack.label}
            </button>
          )}
        </div>
      )}
    </div>
  );
}

function EndDrawer({ page, children }: { page: PageFrame; children: ReactNode }) {
  const open = useNotifier(page.drawerNotifier);
  const close = () => {
    page.drawerNotifier.value = false;
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Escape closes the drawer wherever the focus is in it
    <div
      className={`${styles.drawer} ${open ? styles.open : ''}`}
      inert={!open}
      onKeyDown={(event) => event.key === 'Escape' && close()}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard closes it by Escape */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard closes it by Escape */}
      <div className={styles.shade} onClick={close} />
      <aside>{children}</aside>
    </div>
  );
}
