import type { ReactNode, Ref } from 'react';
import styles from './list_row.module.css';

interface ListRowProps {
  onTap: () => unknown;
  /** Whether it is the chosen one among its like. */
  isPressed?: boolean;
  className?: string;
  ref?: Ref<HTMLButtonElement>;
  children: ReactNode;
}

/** A row to tap, as wide as its list. What it holds stands side by side. */
export const ListRow = ({ onTap, isPressed, className = '', ref, children }: ListRowProps) => (
  <button ref={ref} type="button" className={`${styles.row} ${className}`} aria-pressed={isPressed} onClick={onTap}>
    {children}
  </button>
);
