import type { CodeService, PhoneNews, PhoneUser } from './code_service.ts';
import { startFirebase } from './firebase.ts';
import { firebaseCodes } from './firebase_codes.ts';
import { type PhoneError, phoneError } from './phone_error.ts';
import { playedCodes } from './played_codes.ts';
import { hasSignInPages } from './sign_in_page.ts';

interface PhoneListeners extends PhoneNews {
  /** Nothing was heard for a minute. */
  timedOut(): void;
}

type PhoneAnswer = { user: PhoneUser; error?: undefined } | { user?: undefined; error: PhoneError };

async function service(): Promise<CodeService> {
  if (hasSignInPages()) return playedCodes;
  if (await startFirebase()) return firebaseCodes;
  throw { code: 'app-not-authorized', message: 'This edition has no phone verification' };
}

let endLast = () => {};

/** Proves that a phone number is the customer's own, by a code that Firebase sends. */
export const phoneVerification = {
  /** The number starts with "+". A new start ends the one before; so does the returned function. */
  start(phoneNumber: string, listeners: PhoneListeners): () => void {
    endLast();
    const timer = setTimeout(() => listeners.timedOut(), 60_000);
    let isOpen = true;
    const end = () => {
      isOpen = false;
      clearTimeout(timer);
    };
    endLast = end;

    const news: PhoneNews = {
      codeSent(verificationId) {
        if (!isOpen) return;
        clearTimeout(timer);
        listeners.codeSent(verificationId);
      },
      verified(user) {
        if (!isOpen) return;
        end();
        listeners.verified(user);
      },
      failed(error) {
        if (!isOpen) return;
        end();
        listeners.failed(error);
      },
    };
    service()
      .then((codes) => codes.send(phoneNumber, news))
      .catch((error) => news.failed(phoneError(error)));
    return end;
  },

  /** Once a typed code is right, the phone's own reading of it no longer counts. */
  async confirm(verificationId: string, code: string): Promise<PhoneAnswer> {
    try {
      const user = await (await service()).confirm(verificationId, code);
      endLast();
      return { user };
    } catch (error) {
      return { error: phoneError(error) };
    }
  },
};
