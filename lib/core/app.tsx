import { useEffect } from 'react';
import { deviceInfo } from '#platform/device_info.ts';
import { lifecycle } from '#platform/lifecycle.ts';
import { orientation } from '#platform/orientation.ts';
import { preferences } from '#platform/preferences.ts';
import { splashScreen } from '#platform/splash_screen.ts';
import { App } from './app_events.ts';
import { followHistory } from './browser_history.ts';
import { Connection } from './device.ts';
import { watchFullHeight } from './full_height.ts';
import { router } from './navigator.ts';
import { NavigatorView } from './navigator_view.tsx';
import { Translations } from './translations.ts';

interface AppRootProps {
  /** Applies the edition's switches, at the start and at each restart. */
  configure(): void;
}

/** The phone's own splash makes way for the first page, however long its code takes. */
function endSplash() {
  const stop = router.shownNotifier.listen(() => {
    if (!router.topPage || router.topPage.phase === 'loading') return;
    stop();
    void splashScreen.hide();
  });
  return stop;
}

/** The whole interface: the stack of pages, from "landing" on. */
export function AppRoot({ configure }: AppRootProps) {
  useEffect(() => {
    const open = () => {
      Translations.select(preferences.getString('LANGUAGE'));
      configure();
      void router.restart('landing');
    };
    void orientation.lockPortrait();
    const stopSplash = endSplash();
    open();
    const restart = () => {
      void preferences.remove('HELP');
      open();
    };
    const stops = [
      stopSplash,
      Connection.init(),
      watchFullHeight(),
      App.restarts.listen(restart),
      followHistory(),
      lifecycle.watchBackButton(() => void router.back()),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [configure]);

  return <NavigatorView edgeSwipe={deviceInfo.os === 'ios'} />;
}
