import type { BaseView } from '#core/base/view.ts';
import { PackageManager } from '#core/package_manager.ts';
import { preferences } from '#platform/preferences.ts';
import { HomeSliderDialog } from '../dialog/home_slider_dialog.tsx';
import type { HomePopupDatum } from '../model/home_popup_model.ts';
import { BasePKG } from '../package/base_package.ts';
import { FCM } from '../push/fcm.ts';
import { planPopups } from './home_dialog_schedule.ts';
import { ProfileMix } from './profile_mix.ts';

const storageKey = 'home_dialog_key';

/** Opens what a banner or pop-up is about, as a message of the same subject would. */
export function openSubject(view: BaseView, { subjectType, subjectId }: HomePopupDatum) {
  if (subjectType === undefined) return;
  void FCM.handle(view, {
    subject_type: String(subjectType),
    subject_id: String(subjectId ?? ''),
    is_push_noti: false,
  });
}

/** Shows a customer the brand's pop-ups that are due, unless another screen has come over the home tab meanwhile. */
export async function initHomeDialog(view: BaseView) {
  if (PackageManager.configVersion !== 'User' || !ProfileMix.customerId) return;
  const answer = await BasePKG.of(view).getHomePopups();
  const { due, schedule } = planPopups(answer.body?.data ?? [], preferences.getString(storageKey));
  if (due.length === 0 || !view.mounted || view.route?.isTop === false) return;
  await HomeSliderDialog.show(
    view,
    due.map((popup) => ({ imageUrl: popup.imageUrl, onTap: () => openSubject(view, popup) })),
  );
  await preferences.set(storageKey, schedule);
}
