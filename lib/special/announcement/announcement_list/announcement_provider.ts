import { BaseProvider } from '#core/base/provider.ts';
import { BasePKG, HomeExtendData } from '../../base/package/base_package.ts';
import { homeOf } from '../../base/package/home_context.ts';
import { AnnouncementPKG } from '../announcement_package.ts';
import { AnnouncementTrans } from '../announcement_trans.ts';
import type { AnnouncementViewProvider } from './announcement_view_provider.ts';

export class AnnouncementProvider extends BaseProvider<{ notices: AnnouncementViewProvider }> {
  readAll = () =>
    this.once(async () => {
      const sent = await this.loading(() => this.#readAll());
      if (!sent?.allRead) return this.handleError(sent?.answer);
      this.view.props.notices.markAllAsRead();
      // Who has left the page meanwhile has seen the bell count them still.
      BasePKG.bus.fire(new HomeExtendData('loadBagdes'));
      this.showSnack(AnnouncementTrans.$readAllMsg);
    });

  /** What got lost on its way back has counted when nothing is unread any more. */
  async #readAll() {
    const answer = await AnnouncementPKG.of(this.view).postReadAllAnnouncements();
    if (answer.body) return { answer, allRead: true };
    const { body } = await homeOf(this.view).getAnnouncements();
    return { answer, allRead: body?.count === 0 };
  }
}
