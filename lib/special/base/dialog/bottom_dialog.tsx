import type { ReactNode } from 'react';
import type { BaseView } from '#core/base/view.ts';
import { router } from '#core/navigator.ts';
import styles from './bottom_dialog.module.css';
import type { Shown } from './dialog_box.tsx';

interface PanelOptions {
  padding?: string;
  background?: string;
}

interface SheetOptions extends PanelOptions {
  /** What a screen reader calls it, where no heading of its content has the route's `textId`. */
  label?: string;
}

interface BottomDialogProps extends PanelOptions {
  /** Runs at a tap above the panel. */
  onClose?: () => unknown;
  children: ReactNode;
}

/** The panel of every bottom sheet, here laid over a page without a route of its own. */
export function BottomDialog({ onClose, ...panel }: BottomDialogProps) {
  return (
    <div className={styles.layer}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the panel has a close button of its own */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the panel has a close button of its own */}
      <div className={styles.outside} onClick={onClose} />
      <Panel {...panel} />
    </div>
  );
}

/** Opens a sheet; its content closes it with a value by `useRoute()`. */
BottomDialog.show = <T = unknown>(
  view: BaseView | undefined,
  child: ReactNode,
  { label, ...panel }: SheetOptions = {},
): Shown<T> =>
  view && !view.mounted
    ? Promise.resolve(undefined)
    : router.showSheet<T>(<Panel {...panel}>{child}</Panel>, { label });

function Panel({ padding = '12px 16px', background, children }: PanelOptions & { children: ReactNode }) {
  return (
    <div className={styles.panel} style={{ background }}>
      <div className={styles.content} style={{ padding }}>
        {children}
      </div>
    </div>
  );
}
