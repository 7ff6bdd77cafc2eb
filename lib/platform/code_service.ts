import type { PhoneError } from './phone_error.ts';

export interface PhoneUser {
  uid: string;
}

export interface PhoneNews {
  codeSent(verificationId: string): void;
  /** The phone read the message by itself, before or after `codeSent`. */
  verified(user: PhoneUser): void;
  failed(error: PhoneError): void;
}

/** Sends codes by SMS and checks them. Both calls reject when they fail. */
export interface CodeService {
  send(phoneNumber: string, news: PhoneNews): Promise<void>;
  confirm(verificationId: string, code: string): Promise<PhoneUser>;
}
