import styles from './radio_button.module.css';

/** Marks the chosen row. The row itself says so to screen readers (`aria-pressed` or `aria-current`). */
export const RadioButton = ({ selected }: { selected: boolean }) => (
  <span className={`${styles.radio} ${selected ? styles.selected : ''}`} aria-hidden />
);
