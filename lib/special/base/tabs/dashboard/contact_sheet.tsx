import type { BaseView } from '#core/base/view.ts';
import { BottomDialog } from '../../dialog/bottom_dialog.tsx';
import { MessageDialog } from '../../dialog/message_dialog.tsx';
import { BaseTrans } from '../../package/base_trans.ts';
import { BrandSettings } from '../../package/brand_settings.ts';
import { openLink } from '../../util/utils.ts';
import { MenuListView } from '../../view/menu_list_view.tsx';

interface Contact {
  text: string;
  icon: string;
  link: string;
  /** Draws the icon in the brand's colour. */
  tint?: boolean;
}

const folder = 'lib/special/base/asset/image/';

/** The ways to reach the brand, as its server last told them. */
function contacts(): Contact[] {
  const calls = BrandSettings.hotLines.map((number) => ({
    text: BaseTrans.$callNumber([number]),
    icon: `${folder}phone.svg`,
    link: `tel:${number}`,
    tint: true,
  }));
  const networks = [
    { text: 'Fanpage', icon: `${folder}fbIcon.svg`, link: BrandSettings.fanpage },
    { text: 'Messenger', icon: `${folder}ic_Messenger.svg`, link: BrandSettings.messenger },
    { text: 'Zalo', icon: `${folder}zalo.svg`, link: BrandSettings.zalo },
  ];
  return [...calls, ...networks.filter(({ link }) => link)];
}

export const ContactSheet = {
  show(view: BaseView | undefined) {
    const items = contacts().map(({ link, tint = false, ...row }) => ({
      ...row,
      tint,
      onTap: () => {
        sheet.route?.close();
        void openLink(link);
      },
    }));
    if (items.length === 0) return MessageDialog.show(view, BaseTrans.$onlineConsultationError);
    const sheet = BottomDialog.show(view, <MenuListView items={items} />, { label: BaseTrans.$contact });
    return sheet;
  },
};
