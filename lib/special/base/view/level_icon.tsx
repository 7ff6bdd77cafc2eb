import type { Datum } from '../model/level_information.ts';
import { FadeInImageView } from './fade_in_image_view.tsx';

interface LevelIconProps {
  level: Datum;
  size: number;
  /** The customer's own level: higher ones are locked. */
  reached?: number;
}

/** Nothing for a level that isn't known, or that the brand has drawn none for. */
export function LevelIcon({ level, size, reached }: LevelIconProps) {
  const icon = level.assetIcon(reached);
  return icon && <FadeInImageView src={icon} width={size} height={size} />;
}
