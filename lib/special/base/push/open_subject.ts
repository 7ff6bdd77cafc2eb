import type { BaseView } from '#core/base/view.ts';
import type { HomePopupDatum } from '../model/home_popup_model.ts';
import { FCM } from './fcm.ts';

/** Opens what a banner or pop-up is about, as a message of the same subject would. */
export function openSubject(view: BaseView, { subjectType, subjectId }: HomePopupDatum) {
  if (subjectType === undefined) return;
  void FCM.handle(view, { subject_type: String(subjectType), subject_id: String(subjectId ?? '') });
}
