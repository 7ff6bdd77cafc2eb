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

/** A hand draws the wheel back a little, then it gathers speed. */
const [drawing, gathering] = [110, 240];
const drawn = 0.02;
/** Longer than any answer takes. */
const longestWhirl = 120_000;

/** A point of the slowing: the share of the time that has passed, and of the way. */
const pointOf = (s: number) => ({
  time: 3 * (1 - s) ** 2 * s * first + 3 * (1 - s) * s ** 2 * second + s ** 3,
  way: 1 - (1 - s) ** 3,
});

/** When single slices can be told apart again. */
const clear = pointOf(0.55);

/** How far the pins bend the pointer. */
const bent = -0.05;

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
  /** It turns, and nobody has told it yet where to stop. */
  isWhirling = false;
  /** When the wheel has gathered its speed; undefined while it stands. */
  #fastAt: number | undefined;

  /** Sets off, and stays at full speed until it is told where to stop. */
  whirl() {
    if (prefersReducedMotion()) return;
    this.isWhirling = true;
    this.#fastAt = performance.now() + drawing + gathering;
    const from = this.#turns;
    const fast = from - drawn + gathering / turnTime / 2;
    const duration = drawing + gathering + longestWhirl;
    const whirling: Keyframe[] = [
      { transform: turned(from), easing: 'ease-out' },
      { transform: turned(from - drawn), offset: drawing / duration, easing: 'cubic-bezier(0.33, 0, 0.67, 0.33)' },
      { transform: turned(fast), offset: (drawing + gathering) / duration },
      { transform: turned(fast + longestWhirl / turnTime) },
    ];
    const later = { delay: drawing, fill: 'forwards' } as const;
    this.#run(() => [
      this.disc.current?.animate(whirling, duration),
      this.haze.current?.animate({ opacity: [0, 1] }, { ...later, duration: gathering }),
      this.pointer.current?.animate({ transform: [turned(0), turned(bent)] }, { ...later, duration: 100 }),
      this.#blink(Infinity),
    ]);
  }

  /** Slows down and stops when it has turned so far from its first position; `count` slices tick past the pointer. */
  async stop(turns: number, count: number) {
    const told = performance.now();
    if (this.#fastAt === undefined) this.whirl();
    this.isWhirling = false;
    await wait(Math.max(0, (this.#fastAt ?? 0) - told));
    this.#fastAt = undefined;
    const from = this.#turns;
    const to = Math.ceil(from + wholeTurns - turns) + turns;
    const disc = this.disc.current;
    if (disc) disc.style.transform = turned(turns);
    if (prefersReducedMotion()) return this.#run(() => []);

    const duration = told + slowingTime - performance.now();
    const hazy: Keyframe[] = [
      { opacity: 1 },
      { opacity: 1, offset: clear.time / 2 },
      { opacity: 0, offset: clear.time },
      { opacity: 0 },
    ];
    this.#run(() => [
      disc?.animate({ transform: [turned(from), turned(to)] }, { duration, easing: slowing }),
      this.haze.current?.animate(hazy, duration),
      this.pointer.current?.animate(ticks(from, to, count), duration),
      this.#blink(duration / 500),
    ]);
    await wait(duration + breath);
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

  #run(start: () => (Animation | undefined)[]) {
    const before = this.#running;
    this.#running = start();
    for (const animation of before) animation?.cancel();
  }
}

/** The pins between the slices push the pointer aside, and it falls back behind each. */
function ticks(from: number, to: number, count: number): Keyframe[] {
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
