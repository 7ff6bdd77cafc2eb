import type { ReferenceData } from '../../model/references_model.ts';
import { BaseScope } from '../../package/base_scope.ts';
import { BaseTrans } from '../../package/base_trans.ts';

/** Something that customers ask about. The brand names the article, or the category of articles, that answers it. */
export interface SupportTopic {
  title: string;
  image: string;
  /** One article, several of them, or the rewards. */
  opens: 'support_center_detail' | 'support_center_option' | 'reward';
  idOf?: (references: ReferenceData) => number | undefined;
}

/** The newer layout has pictures of its own. */
const picture = (newer: number, older: number) =>
  `lib/special/base/asset/image/menu_support_${BaseScope.useNewSupportCenterPage ? newer : older}.png`;

export function supportTopics(): SupportTopic[] {
  const topics: SupportTopic[] = [
    {
      title: BaseTrans.$companyInfo,
      image: picture(13, 7),
      opens: 'support_center_detail',
      idOf: (references) => references.companyInformationId,
    },
    {
      title: BaseTrans.$serviceManuals,
      image: picture(8, 2),
      opens: 'support_center_option',
      idOf: (references) => references.serviceManualsId,
    },
    {
      title: BaseTrans.$safeSecure,
      image: picture(9, 3),
      opens: 'support_center_detail',
      idOf: (references) => references.safetyAndSecurityId,
    },
    {
      title: BaseTrans.$forBeginners,
      image: picture(10, 4),
      opens: 'support_center_option',
      idOf: (references) => references.forBeginnersId,
    },
    {
      title: BaseTrans.$termsPolicy,
      image: picture(11, 5),
      opens: 'support_center_detail',
      idOf: (references) => references.termsAndConditionId,
    },
  ];
  const rewards: SupportTopic = { title: BaseTrans.$reward, image: picture(12, 1), opens: 'reward' };
  return BaseScope.enableRewardSupportCenter ? [...topics, rewards] : topics;
}
