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
const fadeOf = ({ name }: Route) =>
  name === 'dash_board' && router.stack.at(-2)?.name === 'landing' ? 0 : fades.get(name);

/** The transition of a route: two animations that can be turned round at any moment. */
export class RouteMotion {
  readonly #animations: Animation[];
  readonly #below: HTMLElement | undefined;

  constructor(route: Route, box: HTMLElement, below: HTMLElement | undefined) {
    this.#below = below;
    const play = (
      element: Element | null | undefined,
      frames: PropertyIndexedKeyframes,
      duration: number,
      easing = glide,
    ) => element?.animate(frames, { duration: prefersReducedMotion() ? 0 : duration, easing, fill: 'both' });
    const fade = fadeOf(route);
    const panel = box.lastElementChild;
    const animations =
      route.kind === 'dialog'
        ? [play(box, { opacity: [0, 1] }, 150), play(panel, { transform: ['scale(0.94)', 'none'] }, 150)]
        : route.kind === 'sheet'
          ? [
              play(box.firstElementChild, { opacity: [0, 1] }, 250),
              play(panel, { transform: ['translateY(100%)', 'none'] }, 250),
            ]
          : fade !== undefined
            ? [play(box, { opacity: [0, 1] }, fade, 'ease-in')]
            : [
                play(box, { transform: ['translateX(100%)', 'none'] }, 300),
                play(below, { transform: ['none', 'translateX(-30%)'] }, 300),
              ];
    this.#animations = animations.filter((animation) => animation !== undefined);
  }

  /** Runs to the end, or back to the start; false when it was turned round or broken off on the way. */
  async run(direction: 'in' | 'out') {
    for (const animation of this.#animations) {
      if (direction === 'out') {
        if (animation.playState === 'idle') animation.finish();
        if (animation.playbackRate > 0) animation.reverse();
        else animation.play();
      } else if (animation.playbackRate < 0) animation.reverse();
      else animation.play();
    }
    try {
      await Promise.all(this.#animations.map((animation) => animation.finished));
      return this.#animations.every((animation) => animation.playbackRate > 0 === (direction === 'in'));
    } catch {
      return false;
    }
  }

  /** Follows a finger, also where movement is unwanted otherwise: 0 is closed, 1 is open. */
  hold(progress: number) {
    this.#below?.style.setProperty('content-visibility', 'visible');
    for (const animation of this.#animations) {
      animation.pause();
      animation.effect?.updateTiming({ easing: 'linear', duration: 250 });
      animation.currentTime = progress * 250;
    }
  }

  finish() {
    for (const animation of this.#animations) animation.finish();
  }

  cancel() {
    this.#below?.style.removeProperty('content-visibility');
    for (const animation of this.#animations) animation.cancel();
  }
}
