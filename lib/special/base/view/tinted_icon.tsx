import { asset as addressOf } from '#core/asset.ts';

interface TintedIconProps {
  asset: string;
  size?: number;
  /** The text's colour when there is none. */
  color?: string;
  /** Says what it shows, where no text beside it does. */
  label?: string;
  className?: string;
}

/** An icon of the app in any colour: its shape is cut from the colour. */
export function TintedIcon({ asset, size = 24, color = 'currentColor', label, className }: TintedIconProps) {
  const mask = `url("${addressOf(asset)}") center / contain no-repeat`;
  const shape = { mask, WebkitMask: mask };
  const style = { display: 'inline-block', flex: 'none', width: size, height: size, background: color, ...shape };
  if (!label) return <span className={className} style={style} aria-hidden />;
  return <span className={className} style={style} role="img" aria-label={label} />;
}
