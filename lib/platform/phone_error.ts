export interface PhoneError {
  /** Firebase's own code without "auth/". */
  code: string;
  message: string;
}

/** Phones report a failed start by its words alone. */
const codeByWords: [RegExp, string][] = [
  [/TOO_SHORT|TOO_LONG|format of the phone number|invalid format/i, 'invalid-phone-number'],
  [/unusual activity|too many/i, 'too-many-requests'],
  [/quota/i, 'quota-exceeded'],
  [/not authorized/i, 'app-not-authorized'],
  [/network error/i, 'network-request-failed'],
];

/** The texts know a failure without a code by this name. */
const unknownFailure = 'verifyhoneNumberError';

export function phoneError(error: unknown): PhoneError {
  const { code, message = '' } = (error ?? {}) as { code?: unknown; message?: string };
  const named = typeof code === 'string' && code ? code : /\((auth\/[\w-]+)\)/.exec(message)?.[1];
  return {
    code: named?.replace('auth/', '') ?? codeByWords.find(([words]) => words.test(message))?.[1] ?? unknownFailure,
    message: /TOO_SHORT|TOO_LONG/.exec(message)?.[0] ?? message,
  };
}
