import { onTestFinished } from 'vitest';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { secureStore } from '#platform/secure_store.ts';
import { clearSession } from '../lib/special/base/mix/log_out.ts';
import { ProfileMix } from '../lib/special/base/mix/profile_mix.ts';
import { start } from '../lib/start.tsx';
import { arrive, pause } from './screen.tsx';
import { world } from './setup.ts';

/** Signs a customer in behind the app's back, for tests of a single screen. */
export async function signIn(account = '0901234567') {
  await clearSession();
  PackageManager.setToken(`${world.name}.${account}.test`);
  await ProfileMix.mixProfile(undefined);
}

/** Starts the whole app on a phone that kept the customer's session, and waits for the dashboard. */
export async function openDashboard(phone = '0901234567') {
  await Promise.all([clearSession(), secureStore.remove('BRAND')]);
  PackageManager.clearToken();
  await secureStore.set('TOKEN', `${world.name}.${phone}.test`);
  const element = document.body.appendChild(document.createElement('div'));
  const root = await start(element);
  onTestFinished(async () => {
    root.unmount();
    element.remove();
    router.shownNotifier.value = [];
    // Answers that are still on their way belong to this test's brand.
    await pause(100);
  });
  await arrive('dash_board');
}
