import JsBarcode from 'jsbarcode';
import { useMemo } from 'react';
import { AutoSizeText } from './auto_size_text.tsx';
import styles from './barcode_view.module.css';
import { QRCodeView } from './qr_code_view.tsx';

interface BarcodeViewProps {
  code: string | undefined;
  border?: boolean;
  textColor?: string;
  fontSize?: number;
  height?: number | string;
  /** A share of the screen's width. */
  width?: number;
  letterSpacing?: number;
}

/**
 * A member's or reward's code as bars that a till can scan (Code 128), with the code under them. One with letters that no
 * bars can hold is a QR code instead.
 */
export function BarcodeView({ code = '', border = true, height = 60, width = 0.6, ...text }: BarcodeViewProps) {
  const { textColor = 'var(--primary)', fontSize = 16, letterSpacing = 1.4 } = text;
  const bars = useMemo(() => barsOf(code), [code]);
  return (
    <div className={styles.box} style={{ borderColor: border ? '#000' : 'transparent' }}>
      {code && !bars ? (
        <QRCodeView text={code} />
      ) : (
        <svg
          className={styles.bars}
          style={{ width: `calc(var(--screen) * ${width})`, height }}
          viewBox={`0 0 ${bars.length || 1} 1`}
          preserveAspectRatio="none"
          aria-hidden
        >
          <path d={drawing(bars)} />
        </svg>
      )}
      <span className={styles.code} style={{ color: textColor, fontSize: `${fontSize / 16}rem` }}>
        <AutoSizeText minFontSize={9} style={{ letterSpacing: `${letterSpacing / fontSize}em` }}>
          {code}
        </AutoSizeText>
      </span>
    </div>
  );
}

/** One character for each thin line: 1 is black. Empty for what Code 128 can't write, such as "CAFÉ10". */
function barsOf(code: string) {
  if (!/^[ -~]+$/.test(code)) return '';
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, code, { format: 'CODE128' });
  return drawn.encodings?.map(({ data }) => data).join('') ?? '';
}

const drawing = (bars: string) =>
  [...bars.matchAll(/1+/g)].map(({ index, 0: bar }) => `M${index} 0h${bar.length}v1h-${bar.length}z`).join('');
