import type { PluginListenerHandle } from '@capacitor/core';

export type Stop = () => void;

/** Listens to an event of the page. */
export function listen(target: EventTarget, event: string, listener: (event: Event) => void): Stop {
  target.addEventListener(event, listener);
  return () => target.removeEventListener(event, listener);
}

/** Ends a plug-in's listener, also one that it is still setting up. */
export function ending(handle: Promise<PluginListenerHandle>): Stop {
  return () => void handle.then((it) => it.remove()).catch(() => {});
}

export function all(...stops: Stop[]): Stop {
  return () => {
    for (const stop of stops) stop();
  };
}
