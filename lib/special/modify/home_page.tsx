import { useProvider } from '#core/base/use_provider.ts';
import { AnnouncementScope } from '../announcement/announcement_scope.ts';
import { HomeGridPage } from '../base/extend/home/home_grid_page.tsx';
import { HomeGridProvider } from '../base/extend/home/home_grid_provider.ts';

/** The first tab of this edition. */
export function HomePage() {
  const provider = useProvider((view) => new HomeGridProvider(view));
  return <HomeGridPage provider={provider} hideBell={AnnouncementScope.hide} />;
}
