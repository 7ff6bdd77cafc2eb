import { flag, maybe, model } from '#core/base/model.ts';

/** Whether a phone number belongs to a customer of the brand; undefined when the server doesn't say. */
export class CheckUserResponse extends model({ exists: maybe(flag('exists')) }) {}
