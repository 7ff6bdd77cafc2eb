import type { Profile } from '../model/profile.ts';
import { BaseScope } from '../package/base_scope.ts';
import { BaseText } from '../package/base_text.ts';
import { GradientText } from './gradient_text.tsx';
import { LevelArtwork } from './level_artwork.tsx';
import styles from './profile_card.module.css';

/** The customer's membership card: level and points in the level's colours. */
export function CardProfile({ profile: { level, pointUsableFull } }: { profile: Profile }) {
  return (
    <div className={styles.box}>
      <div className={styles.card}>
        <LevelArtwork level={level} className={styles.artwork} />
        <div className={styles.texts}>
          {BaseScope.showLevelCard && (
            <GradientText
              className={`${BaseText.captionNormal} ${styles.gradient} ${styles.level}`}
              colors={level.listColor}
            >
              {level.title.toLocaleUpperCase('vi')}
            </GradientText>
          )}
          <GradientText
            className={`${BaseText.largeNormal} ${styles.gradient} ${styles.points}`}
            colors={level.listTextColor}
          >
            {pointUsableFull}
          </GradientText>
        </div>
      </div>
    </div>
  );
}
