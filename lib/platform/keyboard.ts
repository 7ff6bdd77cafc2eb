import { Capacitor } from '@capacitor/core';
import { Keyboard } from '@capacitor/keyboard';
import { all, ending, listen } from './listening.ts';

/** No keyboard is lower, and no toolbar that a browser unfolds is higher. */
const lowestKeyboard = 150;

function isOpen(view: VisualViewport) {
  return window.innerHeight - view.height * view.scale > lowestKeyboard;
}

/** The on-screen keyboard. */
export const keyboard = {
  watch(listener: (open: boolean) => void): () => void {
    if (Capacitor.isNativePlatform()) {
      return all(
        ending(Keyboard.addListener('keyboardDidShow', () => listener(true))),
        ending(Keyboard.addListener('keyboardDidHide', () => listener(false))),
      );
    }
    const view = window.visualViewport;
    if (!view) return () => {};
    let open = isOpen(view);
    return listen(view, 'resize', () => {
      if (isOpen(view) === open) return;
      open = !open;
      listener(open);
    });
  },
};
