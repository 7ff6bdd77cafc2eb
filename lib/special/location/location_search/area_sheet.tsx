import type { BaseView } from '#core/base/view.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { BottomDialog } from '../../base/dialog/bottom_dialog.tsx';
import { MenuListView } from '../../base/view/menu_list_view.tsx';
import { LocationTrans } from '../location_trans.ts';

interface Named {
  name: string;
}

interface AreaMenuProps {
  areas: readonly Named[];
  chosen: Named | undefined;
}

/** Offers the areas with stores, and gives the tapped one. */
export const AreaSheet = {
  show: <T extends Named>(view: BaseView, areas: readonly T[], chosen: T | undefined) =>
    BottomDialog.show<T>(view, <AreaMenu areas={areas} chosen={chosen} />),
};

function AreaMenu({ areas, chosen }: AreaMenuProps) {
  const route = useRoute();
  return (
    <MenuListView
      title={LocationTrans.$provinceHint}
      items={areas.map((area) => ({ text: area.name, onTap: () => route?.close(area) }))}
      selectedIndex={areas.findIndex(({ name }) => name === chosen?.name)}
      height="40vh"
    />
  );
}
