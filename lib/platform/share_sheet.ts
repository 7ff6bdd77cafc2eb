import { Share } from '@capacitor/share';

/** Only what went wrong before the customer saw the sheet counts as a failure. */
const wasLeft = (error: unknown) => error instanceof Error && /cancel|abort/i.test(`${error.name} ${error.message}`);

export const shareSheet = {
  /** False where the device has no such sheet: offer the text in another way then. */
  async open(text: string): Promise<boolean> {
    try {
      if (!(await Share.canShare()).value) return false;
      await Share.share({ text });
      return true;
    } catch (error) {
      return wasLeft(error);
    }
  },
};
