import { BaseNotifier } from '#core/base/notifier.ts';
import { BaseProvider } from '#core/base/provider.ts';
import { type Missing, missing } from '#core/http.ts';
import type { Help } from '../../model/help.ts';
import { contentOf } from '../../package/content_context.ts';

export class HelpProvider extends BaseProvider<{ id: string }> {
  readonly helpNotifier = new BaseNotifier<Help | undefined>(undefined);
  readonly missingNotifier = new BaseNotifier<Missing | undefined>(undefined);

  override onReady() {
    return this.load();
  }

  override didChangeLanguage() {
    return this.load();
  }

  load = () =>
    this.loading(async () => {
      this.missingNotifier.value = undefined;
      const answer = await contentOf(this.view).getHelpPage(this.view.props.id);
      this.helpNotifier.value = answer.body;
      if (!answer.body?.bodyHtml) this.missingNotifier.value = missing(answer);
    });
}
