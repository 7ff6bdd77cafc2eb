import { BaseNotifier } from '#core/base/notifier.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { type Missing, missing } from '#core/http.ts';
import type { Blog } from '../../model/blogs.ts';
import { contentOf } from '../../package/content_context.ts';
import type { SupportTopicProps } from './support_center_option_provider.ts';

export class SupportCenterDetailProvider extends BaseProvider<SupportTopicProps> {
  readonly blogNotifier = new BaseNotifier<Blog | undefined>(undefined);
  readonly missingNotifier = new BaseNotifier<Missing | undefined>(undefined);

  override onReady() {
    return this.load();
  }

  override didChangeLanguage() {
    return this.load();
  }

  load = async () => {
    const { id } = this.view.props;
    this.missingNotifier.value = undefined;
    const answer = id ? await this.loading(() => contentOf(this.view).getBlog(id)) : undefined;
    this.blogNotifier.value = answer?.body;
    if (!answer?.body) this.missingNotifier.value = id ? missing(answer) : 'nothing';
  };
}
