import { BaseText } from '../../base/package/base_text.ts';
import styles from './label_rows.module.css';

interface LabelRowsProps {
  rows: readonly (readonly [label: string, value: string])[];
  /** Stands apart under a line. */
  sum?: readonly [label: string, value: string];
}

/** What is what, line by line. */
export function LabelRows({ rows, sum }: LabelRowsProps) {
  const row = ([label, value]: readonly [string, string], className?: string) => (
    <div key={label} className={className}>
      <dt>{label}</dt>
      <dd>{value}</dd>
    </div>
  );
  return (
    <dl className={`${BaseText.smallNormal} ${styles.rows}`}>
      {rows.map((one) => row(one))}
      {sum && row(sum, styles.sum)}
    </dl>
  );
}
