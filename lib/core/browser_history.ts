import { router } from './navigator.ts';

const nextTask = () => new Promise((resolve) => setTimeout(resolve));

/** The next `popstate`, or a moment's wait when the browser has nothing to go to. */
const moved = () =>
  new Promise<void>((resolve) => {
    addEventListener('popstate', () => resolve(), { once: true });
    setTimeout(resolve, 500);
  });

/** So late a busy phone may still take a step, in milliseconds. */
const longestStep = 10_000;

// There is one history: a step that is under way is also the next follower's.
let settling = false;
/** Until then the next `popstate` answers a step of the app's own, not the customer's. */
let ownUntil = 0;

/**
 * Keeps the browser's history as deep as the stack, so that its back button is the app's. One settled step at a time: a
 * step back answers late, and an entry added meanwhile would be lost.
 */
export function followHistory() {
  const depthOf = (state: unknown) => (state as { depth?: number } | null)?.depth ?? 0;
  const wanted = () => Math.max(0, router.stack.length - 1);
  /** How long the history was after the app's own last entry. Pages in frames add theirs, which stay when the frame goes. */
  let known = history.length;

  const settle = async () => {
    if (settling) return;
    settling = true;
    await nextTask();
    for (let depth = depthOf(history.state); depth !== wanted(); depth = depthOf(history.state)) {
      if (depth < wanted()) {
        history.pushState({ depth: depth + 1 }, '');
        known = history.length;
      } else {
        const stepped = moved();
        ownUntil = Infinity;
        history.go(wanted() - depth);
        await stepped;
        if (depthOf(history.state) !== depth) continue;
        ownUntil = performance.now() + longestStep;
        if (history.length > known) known++;
        else history.replaceState({ depth: wanted() }, '');
      }
    }
    settling = false;
  };

  const onPopState = () => {
    const isOwn = performance.now() < ownUntil;
    ownUntil = 0;
    const back = !isOwn && depthOf(history.state) < wanted();
    void Promise.resolve(back && router.back()).finally(settle);
  };

  // A reloaded page finds the entries of its former self and goes back behind them.
  void settle();
  const stop = router.shownNotifier.listen(settle);
  addEventListener('popstate', onPopState);
  return () => {
    stop();
    removeEventListener('popstate', onPopState);
  };
}
