import styles from './color_dot.module.css';

/** A colour of a product. What stands beside it says what it is to a screen reader. */
export const ColorDot = ({ color, size = 24 }: { color: string; size?: number }) => (
  <span className={styles.dot} style={{ width: size, height: size, background: color }} aria-hidden />
);
