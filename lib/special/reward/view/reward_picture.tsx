import type { ReactNode } from 'react';
import { BaseText } from '../../base/package/base_text.ts';
import type { Fit } from '../../base/package/image_fit.ts';
import { numberToDecimal } from '../../base/util/utils.ts';
import { FadeInImageView } from '../../base/view/fade_in_image_view.tsx';
import type { Reward } from '../model/reward.ts';
import { RewardTrans } from '../reward_trans.ts';
import styles from './reward_picture.module.css';

interface RewardPictureProps {
  reward: Reward;
  fit?: Fit;
  children?: ReactNode;
}

/** A catalogue reward's picture, with its brand and its price in points along the lower edge. */
export function RewardPicture({ reward, fit = 'contain', children }: RewardPictureProps) {
  const { imageUrl, rewardBrand, rewardCampaign } = reward;
  return (
    <span className={styles.picture}>
      <FadeInImageView src={imageUrl} fit={fit} />
      {children}
      <span className={styles.foot}>
        <span className={styles.brand}>
          <span className={styles.logo}>
            <FadeInImageView src={rewardBrand.logoUrl} width={37} height={37} fit="contain" borderRadius={3} />
          </span>
          <span className={`${BaseText.normalBold} ${styles.name}`}>{rewardBrand.title}</span>
        </span>
        {rewardCampaign.redeemPoints > 0 && (
          <span className={`${BaseText.point} ${styles.points}`}>
            {numberToDecimal(rewardCampaign.redeemPoints)} {RewardTrans.$point}
          </span>
        )}
      </span>
    </span>
  );
}
