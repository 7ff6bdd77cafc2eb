import './platform/older_phones.ts';
import { reloadApp } from './core/reload_app.ts';
import { secureStore } from './platform/secure_store.ts';
import { splashScreen } from './platform/splash_screen.ts';
import { start } from './start.tsx';

declare global {
  /** The page's own way out, which needs nothing of the app. Tells whether it is the last one. */
  function failStart(): boolean;
}

// Somebody has signed in or out in another tab: whatever this one shows is no longer theirs.
secureStore.watch('TOKEN', reloadApp);
start(document.getElementById('app')!).catch((error) => {
  if (failStart()) void splashScreen.hide();
  reportError(error);
});
