import { asset } from '#core/asset.ts';
import type { BaseView } from '#core/base/view.ts';
import { BaseTrans } from '../package/base_trans.ts';
import { openLink } from '../util/utils.ts';
import { AnswerButton, DialogBox, openDialog, type Shown } from './dialog_box.tsx';

let shown: Shown<never> | undefined;

/** Sends the customer to the store. Nothing closes it: the installed app can't be used any more. Several screens may ask. */
export const UpdateVersionDialog = {
  show(view: BaseView | undefined, link: string, version: string) {
    if (shown?.route?.isOpen) return shown;
    shown = openDialog<never>(view, <UpdateVersionView link={link} version={version} />, {
      outside: false,
      back: false,
      label: title(version),
    });
    return shown;
  },
};

const title = (version: string) => `${BaseTrans.$newVesion} ${version}`;

function UpdateVersionView({ link, version }: { link: string; version: string }) {
  const icon = asset('lib/special/modify/asset/image/ic_launcher.png');
  return (
    <DialogBox
      top={<img src={icon} width="72" height="72" style={{ borderRadius: 12 }} alt="" />}
      title={title(version)}
      message={BaseTrans.$newVesionMes}
      actions={<AnswerButton text={BaseTrans.$updateNow} onTap={() => openLink(link)} />}
    />
  );
}
