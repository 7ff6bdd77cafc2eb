import type { ReactNode, Ref } from 'react';
import { useNotifier } from '#core/base/consumer.tsx';
import type { BaseNotifier } from '#core/base/notifier.ts';
import { BaseText } from '../package/base_text.ts';
import { BaseTrans } from '../package/base_trans.ts';
import styles from './search_box_view.module.css';
import { BounceTap } from './square_button.tsx';
import { TextInput } from './text_field.tsx';
import { TintedIcon } from './tinted_icon.tsx';

interface SearchBoxViewProps {
  value: BaseNotifier<string>;
  hint: string;
  /** Every edit is reported at once; a `SearchProvider` waits for a pause in typing by itself. */
  onChange?: (text: string) => unknown;
  onSubmit?: (text: string) => unknown;
  /** Runs alone: it empties the text itself. */
  onClear?: () => unknown;
  ref?: Ref<HTMLInputElement | HTMLTextAreaElement>;
  /** Of the band around the box. */
  background?: string;
  /** Of the box in its pill form. */
  boxColor?: string;
  pill?: boolean;
  padding?: string;
  /** Stands before the text. */
  icon?: ReactNode;
}

/** The search field over a list. */
export function SearchBoxView({
  value,
  hint,
  onClear,
  background,
  boxColor,
  pill,
  padding,
  icon,
  ...typed
}: SearchBoxViewProps) {
  const hasText = useNotifier(value) !== '';
  return (
    <search className={styles.band} style={{ background, padding }}>
      <div className={`${styles.box} ${pill ? styles.pill : ''}`} style={pill ? { background: boxColor } : undefined}>
        {icon}
        <TextInput
          {...typed}
          value={value}
          type="search"
          enterKeyHint="search"
          placeholder={hint}
          label={hint}
          className={BaseText.smallNormal}
        />
        <BounceTap
          className={`${styles.clear} ${hasText ? '' : styles.nothing}`}
          label={BaseTrans.$clear}
          onTap={onClear}
        >
          <TintedIcon asset="lib/special/base/asset/image/close.svg" size={12} />
        </BounceTap>
      </div>
    </search>
  );
}
