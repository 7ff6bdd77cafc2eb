import { prefersReducedMotion } from '#platform/motion.ts';
import { type Route, router } from './navigator.ts';

const glide = 'cubic-bezier(0.2, 0, 0, 1)';
const fades = new Map([
  ['landing', 10],
  ['login', 200],
  ['login_admin', 200],
  ['dash_board', 200],
]);

/** Whoever is still signed in goes from the splash straight to the dashboard, and has waited enough. */
const fadingOf = ({ name }: Route) =>
  name === 'dash_board' && router.stack.at(-2)?.name === 'landing' ? 0 : fades.get(name);

/** What moves: a property between its values while the route is closed and open. */
interface Part {
  element: Element | null | undefined;
  property: 'opacity' | 'transform';
  closed: string;
  open: string;
}

const fade = (element: Part['element']): Part => ({ element, property: 'opacity', closed: '0', open: '1' });
const move = (element: Part['element'], closed: string, open = 'none'): Part => ({
  element,
  property: 'transform',
  closed,
  open,
});

interface Motion {
  duration: number;
  easing: string;
  parts: readonly Part[];
}

function motionOf(route: Route, box: HTMLElement, below: HTMLElement | undefined): Motion {
  const [barrier, panel] = [box.firstElementChild, box.lastElementChild];
  if (route.kind === 'dialog') return { duration: 150, easing: glide, parts: [fade(box), move(panel, 'scale(0.94)')] };
  if (route.kind === 'sheet')
    return { duration: 250, easing: glide, parts: [fade(barrier), move(panel, 'translateY(100%)')] };
  const fading = fadingOf(route);
  if (fading !== undefined) return { duration: fading, easing: 'ease-in', parts: [fade(box)] };
  const parts = [move(box, 'translateX(100%)'), move(below, 'none', 'translateX(-30%)')];
  return { duration: 300, easing: glide, parts };
}

/** The transition of a route. It can be turned round at any moment, and follow a finger in between. */
export class RouteMotion {
  readonly #motion: Motion;
  readonly #below: HTMLElement | undefined;
  #animations: readonly Animation[] = [];

  constructor(route: Route, box: HTMLElement, below: HTMLElement | undefined) {
    this.#motion = motionOf(route, box, below);
    this.#below = below;
  }

  /**
   * Moves from where it is until the route is open or closed; false when something else came in between. Always forwards:
   * a busy browser can forget to tell the end of an animation that runs backwards.
   */
  async run(direction: 'in' | 'out') {
    const { duration, easing } = this.#motion;
    const timing = { duration: prefersReducedMotion() ? 0 : duration, easing };
    const animations = this.#play(timing, ({ element, property, open, closed }) => [
      getComputedStyle(element!)[property],
      direction === 'in' ? open : closed,
    ]);
    try {
      await Promise.all(animations.map((animation) => animation.finished));
      return animations === this.#animations;
    } catch {
      return false;
    }
  }

  /** Stands still between closed, 0, and open, 1. */
  hold(progress: number) {
    this.#below?.style.setProperty('content-visibility', 'visible');
    for (const animation of this.#play({ duration: 1 }, ({ closed, open }) => [closed, open])) {
      animation.pause();
      animation.currentTime = progress;
    }
  }

  cancel() {
    this.#below?.style.removeProperty('content-visibility');
    for (const animation of this.#animations) animation.cancel();
  }

  #play(timing: KeyframeAnimationOptions, frames: (part: Part) => string[]) {
    const old = this.#animations;
    const animations = this.#motion.parts
      .filter(({ element }) => element)
      .map((part) => part.element!.animate({ [part.property]: frames(part) }, { ...timing, fill: 'both' }));
    this.#animations = animations;
    for (const animation of old) animation.cancel();
    return animations;
  }
}
