import { many, model, real, text } from '#core/base/model.ts';

/** An amount that the brand offers for the wallet, often with something on top. */
export class TopupPackage extends model({
  id: text('id'),
  name: text('name'),
  /** What the customer pays. */
  prePayAmount: real('prePayAmount'),
  /** What the wallet gets. */
  getAmount: real('getAmount'),
}) {}

export class ListTopupPackage extends model({ data: many('data', () => TopupPackage) }) {}
