import styles from './sideways_text.module.css';

/** One line that the finger pulls to its end when it is too long for its place. */
export const SidewaysText = ({ className, children }: { className: string; children: string }) => (
  <span className={`${className} ${styles.text}`} tabIndex={-1}>
    {children}
  </span>
);
