import { parseJson } from '#core/base/data_mix.ts';
import type { BaseView } from '#core/base/view.ts';
import { preferences } from '#platform/preferences.ts';
import { Help } from '../model/help.ts';
import { BasePKG } from '../package/base_package.ts';
import { BaseTrans } from '../package/base_trans.ts';

/** What the brand calls its help, as last received. */
export const helpTitle = () => new Help(parseJson(preferences.getString('HELP'))).title || BaseTrans.$help;

export async function getHelp(view: BaseView) {
  const { body } = await BasePKG.of(view).getHelpPage('1');
  if (body) await preferences.set('HELP', JSON.stringify(body));
}
