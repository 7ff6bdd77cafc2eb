import type { ReactNode } from 'react';
import styles from './expanded_section.module.css';

interface ExpandedSectionProps {
  expand: boolean;
  /** What is open from the start is there at once, where a screen begins with what it showed last. */
  atOnce?: boolean;
  children: ReactNode;
}

/** Opens and closes its content by height. What is open from the start grows open too. */
export function ExpandedSection({ expand, atOnce = false, children }: ExpandedSectionProps) {
  return (
    <div className={`${styles.section} ${expand ? styles.open : ''} ${atOnce ? '' : styles.growing}`} inert={!expand}>
      <div className={styles.content}>{children}</div>
    </div>
  );
}
