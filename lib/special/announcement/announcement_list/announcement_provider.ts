import { BaseProvider } from '#core/base/provider.ts';
import { AnnouncementPKG } from '../announcement_package.ts';
import { AnnouncementTrans } from '../announcement_trans.ts';
import type { AnnouncementViewProvider } from './announcement_view_provider.ts';

export class AnnouncementProvider extends BaseProvider<{ notices: AnnouncementViewProvider }> {
  readAll = () =>
    this.once(async () => {
      const answer = await this.loading(() => AnnouncementPKG.of(this.view).postReadAllAnnouncements());
      if (!answer?.body) return this.handleError(answer);
      this.view.props.notices.markAllAsRead();
      this.showSnack(AnnouncementTrans.$readAllMsg);
    });
}
