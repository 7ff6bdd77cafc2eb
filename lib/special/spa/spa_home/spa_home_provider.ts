import { heldPackages } from '../child/held_lists.ts';
import { SpaListProvider } from '../child/spa_list_provider.ts';
import { SpaPagerProvider } from '../child/spa_pager_provider.ts';
import type { SpaPackage } from '../model/spa_package.ts';
import { SpaData, SpaPKG } from '../spa_package.ts';
import { SpaTrans } from '../spa_trans.ts';

export class SpaHomeProvider extends SpaPagerProvider {
  protected override readonly Count = SpaData;
  protected override readonly titles = [() => SpaTrans.$present, () => SpaTrans.$homeHistory] as const;

  protected override askHistory() {
    return SpaPKG.of(this.view).getSpaPackages({ status: 'history' });
  }
}

export class SpaHomeListProvider extends SpaListProvider<SpaPackage> {
  protected override readonly Count = SpaData;
  readonly #held = heldPackages(this.view.props.type);

  override held() {
    return this.#held;
  }

  protected override ask(page: number) {
    const status = this.view.props.type === 'Current' ? 'current' : 'history';
    return SpaPKG.of(this.view).getSpaPackages({ page, status });
  }
}
