import { App } from './app_events.ts';
import type { JsonMap } from './base/data_mix.ts';
import { log } from './base/logger.ts';
import type { BaseView } from './base/view.ts';
import { host } from './host.ts';
import { PackageManager } from './package_manager.ts';

/** The server no longer knows the token: tells the customer once, forgets the session and starts over. */
export async function endRefusedSession(view: BaseView | undefined, errors: JsonMap | undefined) {
  if (PackageManager.requiredLogout) return;
  PackageManager.requiredLogout = true;
  const refused = PackageManager.authorization;
  await take([() => host.showErrors(view, errors), () => host.stopPush(view)]);
  // Whoever has signed in meanwhile stays.
  if (PackageManager.authorization === refused)
    await take([() => PackageManager.clearToken(), () => host.clearSession(), () => App.restart()]);
  PackageManager.requiredLogout = false;
}

async function take(steps: readonly (() => unknown)[]) {
  for (const step of steps) {
    try {
      await step();
    } catch (error) {
      log.shout(error);
    }
  }
}
