import type { ReactNode } from 'react';
import styles from './expanded_section.module.css';

/** Opens and closes its content by height. What is open from the start grows open too. */
export function ExpandedSection({ expand, children }: { expand: boolean; children: ReactNode }) {
  return (
    <div className={`${styles.section} ${expand ? styles.open : ''}`} inert={!expand}>
      <div className={styles.content}>{children}</div>
    </div>
  );
}
