import { listen, type Stop } from './listening.ts';

const gravity = 9.80665;
const hardShake = 3.5;
const pause = 500;

/** iOS asks the customer first, and only when a tap starts the question. */
type AskingMotionEvent = { requestPermission?: () => Promise<'granted' | 'denied'> };

function isShake(event: Event) {
  const force = (event as DeviceMotionEvent).accelerationIncludingGravity;
  return Math.hypot(force?.x ?? 0, force?.y ?? 0, force?.z ?? 0) / gravity > hardShake;
}

/** The phone's own web view reports its movements as any browser does. */
export const shake = {
  watch(listener: () => void): () => void {
    let last = Number.NEGATIVE_INFINITY;
    const start = () =>
      listen(window, 'devicemotion', (event) => {
        if (!isShake(event) || event.timeStamp - last < pause) return;
        last = event.timeStamp;
        listener();
      });

    const asking = (globalThis.DeviceMotionEvent as AskingMotionEvent | undefined)?.requestPermission;
    if (!asking) return start();

    let stopped = false;
    let stop: Stop = listen(window, 'click', async () => {
      stop();
      const answer = await asking().catch(() => 'denied');
      if (answer === 'granted' && !stopped) stop = start();
    });
    return () => {
      stopped = true;
      stop();
    };
  },
};
