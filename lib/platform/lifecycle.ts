import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { all, ending, listen } from './listening.ts';

type AppState = 'resumed' | 'inactive' | 'paused' | 'detached';

export const lifecycle = {
  watch(listener: (state: AppState) => void): () => void {
    if (!Capacitor.isNativePlatform()) {
      return all(
        listen(document, 'visibilitychange', () => listener(document.hidden ? 'paused' : 'resumed')),
        listen(window, 'pagehide', (event) => {
          if (!(event as PageTransitionEvent).persisted) listener('detached');
        }),
      );
    }
    // iOS loses the active state first and pauses in the background; on Android it is the other way round.
    const ios = Capacitor.getPlatform() === 'ios';
    return all(
      ending(
        App.addListener('appStateChange', ({ isActive }) => {
          if (isActive) listener('resumed');
          else listener(ios ? 'inactive' : 'paused');
        }),
      ),
      ending(App.addListener('pause', () => listener(ios ? 'paused' : 'inactive'))),
    );
  },

  /** The hardware key of Android. A browser's back belongs to the navigator. */
  watchBackButton(listener: () => void): () => void {
    if (!Capacitor.isNativePlatform()) return () => {};
    return ending(App.addListener('backButton', listener));
  },

  /** Only Android lets an app send itself away. */
  async leave(): Promise<void> {
    if (Capacitor.getPlatform() === 'android') await App.minimizeApp();
  },
};
