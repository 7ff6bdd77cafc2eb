import { beforeEach } from 'vitest';
import { API } from '#core/api.ts';
import { AppScope } from '#core/app_scope.ts';
import { log } from '#core/base/logger.ts';
import { PackageManager } from '#core/package_manager.ts';
import { preferences } from '#platform/preferences.ts';
import { secureStore } from '#platform/secure_store.ts';
import { TestWorld } from './world_client.ts';

/** Each test has a brand of its own and a phone without a past. */
export let world: TestWorld;

beforeEach(async () => {
  log.setLevel('OFF');
  localStorage.clear();
  await Promise.all([preferences.open(), secureStore.open()]);
  world = new TestWorld();
  world.enter();
  PackageManager.appScope = new AppScope(new API());
});
