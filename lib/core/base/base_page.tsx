import { type ReactNode, use, useLayoutEffect, useRef, useState } from 'react';
import { Connection } from '../device.ts';
import { host } from '../host.ts';
import { useRoute, useRouteTitle } from '../navigator_view.tsx';
import { AppBar, type AppBarData, OfflineBar } from './app_bar.tsx';
import styles from './base_page.module.css';
import { useNotifier } from './consumer.tsx';
import { LoadingLayer } from './loading_layer.tsx';
import { PageAround } from './page_around.ts';
import { PageFrame } from './page_frame.ts';
import { BaseProvider } from './provider.ts';
import { SurroundingPage, useProvider } from './use_provider.ts';

interface BasePageProps {
  /** A page that only holds things to look at, or parts with controllers of their own, needs none. */
  provider?: BaseProvider;
  appBar?: AppBarData;
  /** What a screen reader and the browser's tab call the screen, where no bar tells it. */
  name?: string;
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
export function BasePage({ provider, ...page }: BasePageProps) {
  return provider ? <FullPage provider={provider} {...page} /> : <StillPage {...page} />;
}

function StillPage(page: BasePageProps) {
  return <FullPage {...page} provider={useProvider((view) => new BaseProvider(view))} />;
}

type FullPageProps = BasePageProps & { provider: BaseProvider };

function FullPage({ provider, appBar, name, background, foreground, children, ...frame }: FullPageProps) {
  const route = useRoute();
  const [page] = useState(() => new PageFrame(route));
  const drawerOpen = useNotifier(page.drawerNotifier);
  const connected = useNotifier(Connection.notifier);
  const title = useRouteTitle(route);
  const around = use(PageAround);
  const offline = !connected && provider.allowNetwork && host.flags.allowNetwork;

  useLayoutEffect(() => {
    provider.view.page = page;
    const onBack = () => provider.onWillPop();
    route?.observers.add(provider);
    route?.backHandlers.add(onBack);
    queueMicrotask(() => provider.didPush?.());
    return () => {
      page.hideSnack();
      route?.observers.delete(provider);
      route?.backHandlers.delete(onBack);
    };
  }, [provider, page, route]);

  useLayoutEffect(() => {
    if (route && around !== 'named' && name !== undefined) route.titleNotifier.value = name;
  }, [route, around, name]);

  const { resizeToAvoidBottomInset = true, extendBody = false, floatingActionButtonLocation = 'endFloat' } = frame;
  const isDocked = frame.floatingActionButton && floatingActionButtonLocation === 'centerDocked';
  const body = {
    className: `${styles.body} ${extendBody ? styles.extended : ''}`,
    children: (
      <PageAround value={around === 'named' || appBar || name !== undefined ? 'named' : 'nameless'}>
        <SurroundingPage value={page}>{children}</SurroundingPage>
      </PageAround>
    ),
  };
  return (
    <div className={`${styles.page} ${resizeToAvoidBottomInset ? '' : styles.fixed}`}>
      {background && <div className={styles.background}>{background}</div>}
      <div className={`${styles.frame} ${isDocked ? styles.docked : ''}`} inert={drawerOpen}>
        {offline ? <OfflineBar {...appBar} /> : appBar && <AppBar {...appBar} />}
        {around ? <div {...body} /> : <main {...body} tabIndex={-1} aria-label={title || undefined} />}
        <footer className={`${styles.foot} ${frame.bottomNavigationBar ? '' : styles.bare}`}>
          {frame.bottomNavigationBar}
          {frame.floatingActionButton && (
            <div className={styles[floatingActionButtonLocation]}>{frame.floatingActionButton}</div>
          )}
          <SnackBar page={page} />
        </footer>
      </div>
      {foreground && <div className={styles.foreground}>{foreground}</div>}
      {frame.endDrawer && (
        <EndDrawer page={page} open={drawerOpen}>
          {frame.endDrawer}
        </EndDrawer>
      )}
      <LoadingLayer of={provider.loadingNotifier} />
    </div>
  );
}

interface ViewLayersProps {
  provider: BaseProvider;
  /** The spinner dims nothing. */
  clear?: boolean;
  children: ReactNode;
}

/** An embedded part with a controller of its own: content that `ignoring` shields from touches, and its spinner. */
export function ViewLayers({ provider, clear, children }: ViewLayersProps) {
  const ignoring = useNotifier(provider.ignoringNotifier);
  return (
    <div className={styles.view}>
      <div className={styles.view} inert={ignoring}>
        {children}
      </div>
      <LoadingLayer of={provider.loadingNotifier} clear={clear} />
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

/** Comes in from the right over the page, which stays out of reach until it is closed. */
function EndDrawer({ page, open, children }: { page: PageFrame; open: boolean; children: ReactNode }) {
  const route = useRoute();
  const panel = useRef<HTMLElement>(null);
  const close = () => {
    page.drawerNotifier.value = false;
  };

  useLayoutEffect(() => {
    if (!open) return;
    const opener = document.activeElement as HTMLElement | null;
    const onBack = () => {
      page.drawerNotifier.value = false;
      return false;
    };
    panel.current?.focus({ preventScroll: true });
    route?.backHandlers.add(onBack);
    return () => {
      route?.backHandlers.delete(onBack);
      opener?.focus();
    };
  }, [open, page, route]);

  return (
    <div className={`${styles.drawer} ${open ? styles.open : ''}`} inert={!open}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard closes it by Escape */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard closes it by Escape */}
      <div className={styles.shade} onClick={close} />
      <aside ref={panel} tabIndex={-1} onKeyDown={(event) => event.key === 'Escape' && close()}>
        {children}
      </aside>
    </div>
  );
}
