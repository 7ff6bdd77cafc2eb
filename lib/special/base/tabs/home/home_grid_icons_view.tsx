import type { CSSProperties } from 'react';
import { BaseScope } from '../../package/base_scope.ts';
import styles from './home_grid_icons_view.module.css';
import { HomeIconViews } from './home_icon_view.tsx';
import type { ShownIcon } from './home_icons.ts';

/** The brand's icons in rows of four, or fewer where the names need more room; two or three share the whole width. */
export function HomeGridIconsView({ icons }: { icons: readonly ShownIcon[] }) {
  const columns = icons.length === 2 || icons.length === 3 ? icons.length : 4;
  if (icons.length === 0) return <div className={styles.none} />;
  const layout = { '--columns': columns, justifyContent: BaseScope.centerGridIcons ? 'center' : 'start' };
  return (
    <div className={styles.grid} style={layout as CSSProperties}>
      <HomeIconViews icons={icons} size={40} />
    </div>
  );
}
