import { asset } from '#core/asset.ts';
import type { Datum } from '../model/level_information.ts';

/** The level's card picture, or the level's colours where the brand has drawn none. */
export function LevelArtwork({ level, className }: { level: Datum; className?: string }) {
  if (level.assetPath) return <img className={className} src={asset(level.assetPath)} alt="" />;
  return (
    <span className={className} style={{ background: `linear-gradient(120deg, ${level.listColor.join(', ')})` }} />
  );
}
