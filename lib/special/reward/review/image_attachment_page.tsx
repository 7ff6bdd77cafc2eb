import { BasePage } from '#core/base/base_page.tsx';
import type { ImagesAttachment } from '../../base/model/order.ts';
import { FadeInImageView } from '../../base/view/fade_in_image_view.tsx';
import { RewardTrans } from '../reward_trans.ts';

/** One picture of an order, as large as the screen. */
export function ImageAttachmentDetailPage({ attachment }: { attachment: ImagesAttachment }) {
  return (
    <BasePage appBar={{ text: RewardTrans.$detailImage, backArrow: true }}>
      <FadeInImageView src={attachment.value} fit="contain" alt={attachment.name || RewardTrans.$detailImage} />
    </BasePage>
  );
}
