import { useProvider } from '#core/base/use_provider.ts';
import { HomeGridPage } from '../base/extend/home/home_grid_page.tsx';
import { HomeGridProvider } from '../base/extend/home/home_grid_provider.ts';

/** The first tab of this edition. */
export function HomePage() {
  return <HomeGridPage provider={useProvider((view) => new HomeGridProvider(view))} />;
}
