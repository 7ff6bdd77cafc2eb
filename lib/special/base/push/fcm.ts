import { type JsonMap, stringOf } from '#core/base/data_mix.ts';
import { log } from '#core/base/logger.ts';
import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { BasePKG } from '../package/base_package.ts';
import { remoteHandle } from './remote_handle.ts';

type Asking = BaseView<never> | BaseView | undefined;

const isTextOrMissing = (value: unknown) => value == null || typeof value === 'string';

/** Messages of the brand, from their delivery to the screen that they open. */
class PushService {
  /**
   * Opens what a message names, and waits until it is closed again. Banners, pop-ups and notices hand over the same
   * entries: "subject_type" with "subject_id" or "transactionId", and "announcement_id".
   */
  async handle(view: Asking, message: JsonMap | undefined) {
    if (!message) return void router.pushNamed('announcement');
    const { route, subject_type: type, announcement_id: announcementId } = message;
    if (![route, type, announcementId].every(isTextOrMissing)) return log.warning('A message names no screen');
    if (route) return this.#openRoute(stringOf(route));
    if (type == null) return;
    const id = stringOf(message.transactionId) || stringOf(message.subject_id);
    const number = /^\d+$/.test(stringOf(type)) ? Number(type) : 0;
    const target = remoteHandle(number, id, stringOf(announcementId));
    if (target.announcementRef) void BasePKG.of(view as BaseView).getAnnouncement(target.announcementRef);
    const name = target.routes.find((known) => PackageManager.existRoute(known)) ?? 'announcement';
    await router.pushNamed(name, target.arguments);
  }

  /** Ends on the dashboard, whatever was open before. */
  async #openRoute(name: string) {
    if (!PackageManager.existRoute(name)) return;
    if (name !== 'dash_board') await router.pushNamed(name);
    router.popUntil('dash_board');
  }
}

export const FCM = new PushService();
