import { BaseNotifier } from '#core/base/notifier.ts';
import { BaseProvider } from '#core/base/provider.ts';
import type { Help } from '../../model/help.ts';
import { contentOf } from '../../package/content_context.ts';

export class HelpProvider extends BaseProvider<{ id: string }> {
  readonly helpNotifier = new BaseNotifier<Help | undefined>(undefined);
  readonly failedNotifier = new BaseNotifier(false);

  override onReady() {
    return this.load();
  }

  load = () =>
    this.loading(async () => {
      this.failedNotifier.value = false;
      const { body } = await contentOf(this.view).getHelpPage(this.view.props.id);
      this.helpNotifier.value = body;
      this.failedNotifier.value = !body;
    });
}
