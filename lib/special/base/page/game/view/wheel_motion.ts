import { Key } from '#core/base/view.ts';
import { wait } from '#core/within.ts';
import { prefersReducedMotion } from '#platform/motion.ts';

const slowingTime = 5000;
/** After the wheel has stopped, before anybody says where. */
const breath = 200;
const wholeTurns = 20;

/** The two control points of how the wheel slows down: at full speed first, creeping at the end. */
const [first, second] = [0.18, 0.04];
const slowing = `cubic-bezier(${first}, 1, ${second}, 1)`;
/** One turn at the speed with which the slowing begins. */
const turnTime = (slowingTime * first) / wholeTurns;

/** A point of the slowing: the share of the time that has passed, and of the way. */
const pointOf = (s: number) => ({
  time: 3 * (1 - s) ** 2 * s * first + 3 * (1 - s) * s ** 2 * second + s ** 3,
  way: 1 - (1 - s) ** 3,
});

/** When single slices can be told apart again. */
const clear = pointOf(0.55);

const turned = (turns: number) => `rotate(${turns}turn)`;

/**
 * Turns a wheel. All that moves is moved by the phone's compositor: a busy script doesn't make it stutter, and nothing is
 * painted on the way.
 */
export class WheelMotion {
  readonly disc = new Key<HTMLDivElement>();
  /** What the eye sees of a disc that is too fast for it. */
  readonly haze = new Key<HTMLDivElement>();
  readonly pointer = new Key<HTMLDivElement>();
  readonly lamps = new Key<SVGSVGElement>();
  #running: (Animation | undefined)[] = [];

  /** At full speed, until it is told where to stop. */
  whirl() {
    if (prefersReducedMotion()) return;
    const from = this.#turns;
    this.#run(() => [
      this.#move(this.disc, [turned(from), turned(from + 1)], { duration: turnTime, iterations: Infinity }),
      this.haze.current?.animate({ opacity: [0, 1] }, { duration: 250, fill: 'forwards' }),
      this.#move(this.pointer, [turned(0), turned(-0.05)], { duration: 100, fill: 'forwards' }),
      this.#blink(Infinity),
    ]);
  }

  /** Slows down and stops when it has turned so far from its first position; `count` slices tick past the pointer. */
  async stop(turns: number, count: number) {
    const from = this.#turns;
    const to = Math.ceil(from + wholeTurns - turns) + turns;
    const disc = this.disc.current;
    const isHazy = this.#running.length > 0;
    if (disc) disc.style.transform = turned(turns);
    if (prefersReducedMotion()) return this.#run(() => []);

    const timing = { duration: slowingTime };
    this.#run(() => [
      this.#move(this.disc, [turned(from), turned(to)], { ...timing, easing: slowing }),
      this.haze.current?.animate(
        [
          { opacity: isHazy ? 1 : 0 },
          { opacity: 1, offset: 0.05 },
          { opacity: 1, offset: clear.time / 2 },
          { opacity: 0, offset: clear.time },
          { opacity: 0 },
        ],
        timing,
      ),
      this.pointer.current?.animate(ticks(from, to, count), timing),
      this.#blink(slowingTime / 500),
    ]);
    await wait(slowingTime + breath);
  }

  get #turns() {
    const { transform } = this.disc.current ? getComputedStyle(this.disc.current) : {};
    if (!transform || transform === 'none') return 0;
    const { a, b } = new DOMMatrix(transform);
    return Math.atan2(b, a) / (2 * Math.PI);
  }

  #blink(iterations: number) {
    return this.lamps.current?.animate({ opacity: [1, 0, 1] }, { duration: 500, iterations });
  }

  #move(part: Key<HTMLDivElement>, transform: string[], timing: KeyframeAnimationOptions) {
    return part.current?.animate({ transform }, timing);
  }

  #run(start: () => (Animation | undefined)[]) {
    const before = this.#running;
    this.#running = start();
    for (const animation of before) animation?.cancel();
  }
}

/** The pins between the slices push the pointer aside, and it falls back behind each. */
function ticks(from: number, to: number, count: number): Keyframe[] {
  const bent = -0.05;
  const steps = 240;
  const step = (index: number): Keyframe => {
    const { time, way } = pointOf(0.55 + (index / steps) * 0.45);
    const place = (from + (to - from) * way) * count + 0.5;
    const push = Math.max(0, (place % 1) - 0.75) * 4;
    return { offset: time, transform: turned(bent * push) };
  };
  const slow = Array.from({ length: steps }, (_, index) => step(index));
  return [{ transform: turned(bent) }, ...slow, { transform: turned(0) }];
}
