import { BaseNotifier } from '#core/base/notifier.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { type Missing, missing } from '#core/http.ts';
import type { Help } from '../../model/help.ts';
import { contentOf } from '../../package/content_context.ts';
import { openLink } from '../../util/utils.ts';

const film = 'iframe[src], video[src], video source[src]';

export class LiveStreamProvider extends BaseProvider<{ id: string }> {
  readonly pageNotifier = new BaseNotifier<Help | undefined>(undefined);
  readonly missingNotifier = new BaseNotifier<Missing | undefined>(undefined);

  override onReady() {
    return this.load();
  }

  override didChangeLanguage() {
    return this.load();
  }

  /** A failure takes no film away from who watches it. */
  load = async () => {
    const answer = await this.loading(() => contentOf(this.view).getHelpPage(this.view.props.id));
    if (answer?.body) this.pageNotifier.value = answer.body;
    this.missingNotifier.value = this.pageNotifier.value ? undefined : missing(answer);
  };

  /** The film where it comes from; undefined while the page has only words. */
  get address() {
    const page = new DOMParser().parseFromString(this.pageNotifier.value?.bodyHtml ?? '', 'text/html');
    const source = page.querySelector(film)?.getAttribute('src');
    const url = source && URL.parse(source.replace(/^\/\//, 'https://'), location.href);
    return url && /^https?:$/.test(url.protocol) ? url.href : undefined;
  }

  watchOutside = () => openLink(this.address ?? '');
}
