import { useEffect, useState } from 'react';
import { generateQRCode } from '../util/utils.ts';
import styles from './qr_code_view.module.css';

/** A text as a code that another phone's camera reads. */
export function QRCodeView({ text }: { text: string }) {
  const [drawing, setDrawing] = useState<string>();

  useEffect(() => {
    let isWanted = true;
    void generateQRCode(text).then((svg) => isWanted && setDrawing(`data:image/svg+xml,${encodeURIComponent(svg)}`));
    return () => {
      isWanted = false;
    };
  }, [text]);

  return <span className={styles.code}>{drawing && <img src={drawing} width="100" height="100" alt={text} />}</span>;
}
