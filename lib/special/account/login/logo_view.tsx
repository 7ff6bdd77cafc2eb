import { type SyntheticEvent, useEffect, useState } from 'react';
import { asset, assetExists } from '#core/asset.ts';
import { screenSize } from '#core/base/view.ts';
import { Config } from '#global/config.ts';
import styles from './logo_view.module.css';

type LogoType = 'Login' | 'LoginPhone';

const folder = 'lib/special/modify/asset/image/logo/';
/** Widths on a phone of 375 by 812. */
const widths = { Login: { wide: 250, square: 150 }, LoginPhone: { wide: 150, square: 100 } };

/** The edition's logo over the sign-in pages, as large as its own shape and the screen ask for. */
export function LogoView({ type }: { type: LogoType }) {
  const [path, setPath] = useState(type === 'Login' ? `${folder}logo_login.png` : undefined);
  const [size, setSize] = useState<{ width: number; height: number }>();

  useEffect(() => {
    if (type === 'Login') return;
    void assetExists(`${folder}logo_phone.png`).then((own) => setPath(`${folder}${own ? 'logo_phone' : 'logo'}.png`));
  }, [type]);

  const measure = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
    const { naturalWidth, naturalHeight } = currentTarget;
    setSize(logoSize(type, naturalWidth, naturalHeight, screenSize()));
  };

  if (!path) return null;
  return (
    <img
      className={`${styles.logo} ${size ? '' : styles.unmeasured}`}
      style={size}
      src={asset(path)}
      alt={Config.title}
      onLoad={measure}
    />
  );
}

export function logoSize(type: LogoType, width: number, height: number, screen: { width: number; height: number }) {
  const { wide, square } = widths[type];
  const across = screen.width / 375;
  if (width <= height + 2) return { width: square * across, height: (square * screen.height) / 812 };
  return { width: wide * across, height: (wide * across * (height + 2)) / width };
}
