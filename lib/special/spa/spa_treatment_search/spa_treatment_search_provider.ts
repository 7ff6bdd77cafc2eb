import type { SearchPayload } from '#core/base/search_notifier.ts';
import { SearchProvider } from '#core/base/search_provider.ts';
import type { SpaTreatment } from '../model/spa_treatment.ts';
import { SpaPKG } from '../spa_package.ts';

export class SpaTreatmentSearchProvider extends SearchProvider<SpaTreatment> {
  override async onSearchByAPI({ key: query }: SearchPayload) {
    const { body } = await SpaPKG.of(this.view).getSpaTreatments({ query });
    return body?.data;
  }
}
