import { Clipboard } from '@capacitor/clipboard';

export const clipboard = {
  /** False when the browser refuses, as it does without a tap or on an unsafe address. */
  async write(text: string): Promise<boolean> {
    try {
      await Clipboard.write({ string: text });
      return true;
    } catch {
      return false;
    }
  },
};
