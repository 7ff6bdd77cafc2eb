import type { PluginListenerHandle } from '@capacitor/core';

export type Stop = () => void;

/** Listens to an event of the page. */
export function listen(
  target: EventTarget,
  event: string,
  listener: (event: Event) => void,
  options?: AddEventListenerOptions,
): Stop {
  target.addEventListener(event, listener, options);
  return () => target.removeEventListener(event, listener, options);
}

/** Ends a plug-in's listener, also one that it is still setting up. A phone without the plug-in has nothing to tell. */
export function ending(handle: Promise<PluginListenerHandle>): Stop {
  const listening = handle.catch(() => undefined);
  return () => void listening.then((it) => it?.remove()).catch(() => {});
}

export function all(...stops: Stop[]): Stop {
  return () => {
    for (const stop of stops) stop();
  };
}
