import type { BaseView } from '#core/base/view.ts';
import { useRoute } from '#core/navigator_view.tsx';
import { type MenuItem, MenuListView } from '../view/menu_list_view.tsx';
import { BottomDialog } from './bottom_dialog.tsx';

export interface Choice<T> {
  title: string;
  options: readonly T[];
  /** Has the check mark. It is known by its text, as lists come anew. */
  current: T | undefined;
  /** What a row shows of its option. */
  row: (option: T) => Omit<MenuItem, 'onTap'>;
  /** The rows scroll in it. */
  height?: string;
}

/** Offers several things and gives the tapped one. */
export const ChoiceSheet = {
  show: <T,>(view: BaseView, choice: Choice<T>) => BottomDialog.show<T>(view, <Choices {...choice} />),
};

function Choices<T>({ title, options, current, row, height }: Choice<T>) {
  const route = useRoute();
  const chosen = current && row(current).text;
  return (
    <MenuListView
      title={title}
      items={options.map((option) => ({ ...row(option), onTap: () => route?.close(option) }))}
      selectedIndex={options.findIndex((option) => row(option).text === chosen)}
      height={height}
    />
  );
}
