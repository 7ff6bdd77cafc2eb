import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { StateView } from '#core/base/state_view.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { BaseText } from '../../base/package/base_text.ts';
import { dateToString } from '../../base/util/utils.ts';
import { HtmlView } from '../../base/view/html_view.tsx';
import { AnnouncementTrans } from '../announcement_trans.ts';
import styles from './announcement_detail_page.module.css';
import { type AnnouncementDetailProps, AnnouncementDetailProvider } from './announcement_detail_provider.ts';

/** One notice in full. */
export function AnnouncementDetailPage(props: AnnouncementDetailProps) {
  const provider = useProvider((view) => new AnnouncementDetailProvider(view), props);
  const notice = useNotifier(provider.noticeNotifier);
  const missing = useNotifier(provider.missingNotifier);
  return (
    <BasePage provider={provider} appBar={{ text: AnnouncementTrans.$noticeDetails, backArrow: true }}>
      {missing && <StateView state={missing} onTap={missing === 'failed' ? provider.load : undefined} />}
      {notice && (
        <article className={styles.notice}>
          <h2 className={BaseText.largeLowerMedium}>{notice.heading}</h2>
          <time className={BaseText.description}>{dateToString(notice.date)}</time>
          <HtmlView data={notice.html} />
        </article>
      )}
    </BasePage>
  );
}
