import { BasePKG, SectionHomeData } from '../../package/base_package.ts';
import { BaseHomeProvider } from './base_home_provider.ts';

/** The home tab with its icons in a grid. Slides, reviews, rewards and the phone banner look after themselves. */
export class HomeGridProvider extends BaseHomeProvider {
  override onExternalRefresh() {
    BasePKG.bus.fire(new SectionHomeData('reload'));
  }
}
