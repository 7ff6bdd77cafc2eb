import styles from './home_grid_icons_view.module.css';
import { HomeIconViews } from './home_icon_view.tsx';
import type { ShownIcon } from './home_icons.ts';

/** The brand's icons in rows of four; two or three share the whole width. */
export function HomeGridIconsView({ icons }: { icons: readonly ShownIcon[] }) {
  const columns = icons.length === 2 || icons.length === 3 ? icons.length : 4;
  if (icons.length === 0) return <div className={styles.none} />;
  return (
    <div className={styles.grid} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      <HomeIconViews icons={icons} size={40} />
    </div>
  );
}
