import styles from './radio_button.module.css';

/**
 * Marks the chosen row. The row itself says so to screen readers (`aria-pressed` or `aria-current`). `--radio-empty` is
 * the border of one that isn't chosen, where it shouldn't stand back.
 */
export const RadioButton = ({ selected }: { selected: boolean }) => (
  <span className={`${styles.radio} ${selected ? styles.selected : ''}`} aria-hidden />
);
