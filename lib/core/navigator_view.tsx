import {
  Component,
  createContext,
  memo,
  type PointerEvent,
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useNotifier } from './base/consumer.tsx';
import type { Navigator, Route, RoutePhase } from './navigator.ts';
import styles from './navigator_view.module.css';
import { RouteMotion } from './route_motion.ts';
import { watchDrag } from './sheet_drag.ts';

const RouteContext = createContext<Route | undefined>(undefined);

/** The route that shows the calling component: a dialog closes itself by `useRoute()?.close(value)`. */
export const useRoute = () => use(RouteContext);

/** Gives a component a route, as the navigator does for its pages. */
export const RouteProvider = RouteContext.Provider;

/** Draws the stack. Covered pages stay as they are, out of reach of touch, keyboard and screen readers. */
export function NavigatorView({ router, edgeSwipe = false }: { router: Navigator; edgeSwipe?: boolean }) {
  const shown = useNotifier(router.shownNotifier);
  const top = shown.findLast((route) => route.phase !== 'leaving');
  const cover = shown.findLastIndex((route) => route.kind === 'page' && route.phase === 'settled');
  return (
    <div className={styles.view}>
      {shown.map((route, index) => (
        <RouteView
          key={route.key}
          router={router}
          route={route}
          phase={route.phase}
          inert={route !== top}
          covered={index < cover}
          edgeSwipe={edgeSwipe && index > 0}
        >
          {route.element}
        </RouteView>
      ))}
    </div>
  );
}

/** Keeps a page that fails to draw from taking the others with it. */
export class Boundary extends Component<{ router: Navigator; children: ReactNode }, { broken: boolean }> {
  override state = { broken: false };

  static getDerivedStateFromError() {
    return { broken: true };
  }

  override componentDidCatch(error: unknown) {
    reportError(error);
  }

  override render() {
    return this.state.broken ? this.props.router.onBrokenPage() : this.props.children;
  }
}

interface RouteViewProps {
  router: Navigator;
  route: Route;
  phase: RoutePhase;
  inert: boolean;
  covered: boolean;
  edgeSwipe: boolean;
  children: ReactNode;
}

/** The page that a sliding one uncovers. */
function pageBelow(box: HTMLElement) {
  for (let element = box.previousElementSibling; element; element = element.previousElementSibling)
    if (element instanceof HTMLElement && element.classList.contains(styles.page!)) return element;
  return undefined;
}

const RouteView = memo(function RouteView({
  router,
  route,
  phase,
  inert,
  covered,
  edgeSwipe,
  children,
}: RouteViewProps) {
  const box = useRef<HTMLElement>(null);
  const motion = useRef<RouteMotion>(undefined);
  const [swipe] = useState(() => new EdgeSwipe(router, route, motion));

  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    if (phase === 'entering') {
      if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });
      motion.current = new RouteMotion(route, element, pageBelow(element));
      void motion.current.run('in').then((arrived) => {
        if (!arrived) return;
        motion.current?.cancel();
        motion.current = undefined;
        router.settle(route);
      });
    }
    if (phase === 'leaving') {
      if (route.opener instanceof HTMLElement && !route.opener.closest('[inert]'))
        route.opener.focus({ preventScroll: true });
      const leaving = motion.current ?? settled(route, element);
      motion.current = leaving;
      void leaving.run('out').then(() => {
        leaving.cancel();
        router.drop(route);
      });
    }
  }, [phase, route, router]);

  const isSheet = route.kind === 'sheet' && route.options.outside && phase !== 'loading';
  useEffect(() => (isSheet ? dragSheet(route, box.current!, motion) : undefined), [isSheet, route]);

  if (phase === 'loading') return null;
  const content = (
    <RouteContext value={route}>
      <Boundary router={router}>{children}</Boundary>
    </RouteContext>
  );
  const kind = route.kind;
  const shared = { ref: box, inert, tabIndex: -1, className: `${styles[kind]} ${covered ? styles.covered : ''}` };
  if (kind === 'page') {
    const { onPointerDown, onPointerMove, onPointerUp } = swipe;
    return (
      <section {...shared} {...(edgeSwipe && { onPointerDown, onPointerMove, onPointerUp })}>
        {content}
      </section>
    );
  }
  return (
    <section
      {...shared}
      role="dialog"
      aria-modal
      {...(route.options.label
        ? { 'aria-label': route.options.label, 'aria-describedby': route.textId }
        : { 'aria-labelledby': route.textId })}
      onKeyDown={(event) => event.key === 'Escape' && void router.back()}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard closes it by Escape */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard closes it by Escape */}
      <div className={styles.barrier} onClick={() => route.options.outside && route.close()} />
      <div className={styles.panel}>{content}</div>
    </section>
  );
});

/** The transition of a route that stands, ready to run backwards. */
function settled(route: Route, element: HTMLElement) {
  const motion = new RouteMotion(route, element, pageBelow(element));
  motion.finish();
  return motion;
}

/** Lets go of a route that a finger has moved: it slides back, unless it was closed. */
async function release(route: Route, motion: RefObject<RouteMotion | undefined>) {
  if (!route.isOpen) return;
  await motion.current?.run('in');
  motion.current?.cancel();
  motion.current = undefined;
}

/** A sheet follows the finger down, and closes when it is let go far enough or flung. */
function dragSheet(route: Route, element: HTMLElement, motion: RefObject<RouteMotion | undefined>) {
  const panel = element.lastElementChild as HTMLElement;
  return watchDrag(panel, {
    onStart: () => {
      if (route.phase !== 'settled' || !route.isTop) return false;
      motion.current = settled(route, element);
      return true;
    },
    onMove: (distance) => motion.current?.hold(Math.min(1, 1 - distance / panel.offsetHeight)),
    onEnd: (distance, speed) => {
      if (distance > panel.offsetHeight / 3 || speed > 0.5) route.close();
      void release(route, motion);
    },
  });
}

/** iOS: the page follows a finger from the left edge, and closes when it is let go far enough. */
class EdgeSwipe {
  readonly #router: Navigator;
  readonly #route: Route;
  readonly #motion: RefObject<RouteMotion | undefined>;
  #from = -1;
  #progress = 1;

  constructor(router: Navigator, route: Route, motion: RefObject<RouteMotion | undefined>) {
    this.#router = router;
    this.#route = route;
    this.#motion = motion;
  }

  onPointerDown = ({ clientX, pointerId, currentTarget }: PointerEvent<HTMLElement>) => {
    if (clientX > 20 || this.#route.phase !== 'settled') return;
    this.#from = clientX;
    this.#progress = 1;
    currentTarget.setPointerCapture(pointerId);
    this.#motion.current = settled(this.#route, currentTarget);
  };

  onPointerMove = ({ clientX }: PointerEvent) => {
    if (this.#from < 0) return;
    this.#progress = Math.min(1, 1 - (clientX - this.#from) / innerWidth);
    this.#motion.current?.hold(this.#progress);
  };

  onPointerUp = async () => {
    if (this.#from < 0) return;
    this.#from = -1;
    if (this.#progress < 0.65) await this.#router.back();
    await release(this.#route, this.#motion);
  };
}
