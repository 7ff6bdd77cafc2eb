import { listen, type Stop } from './listening.ts';

const gravity = 9.80665;
const hardShake = 3.5;
const pause = 500;

/** iOS asks the customer once, and only when a tap starts the question. */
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

    const permission = (globalThis.DeviceMotionEvent as AskingMotionEvent | undefined)?.requestPermission;
    if (!permission) return start();

    let stopped = false;
    let stop: Stop = () => {};
    const ask = async () => {
      const answer = await permission();
      if (answer === 'granted' && !stopped) stop = start();
    };
    const askAtNextTap = () => {
      if (stopped) return;
      stop = listen(window, 'click', () => {
        stop();
        ask().catch(() => {});
      });
    };
    ask().catch(askAtNextTap);
    return () => {
      stopped = true;
      stop();
    };
  },
};
