import { int, maybe, model } from '#core/base/model.ts';

/** What the customer's invitations have brought. */
export class InvitationInformation extends model({
  numberOfReferrals: maybe(int('number_of_referrals')),
  points: maybe(int('points')),
}) {
  /** The server has told something. */
  get isKnown() {
    return (this.numberOfReferrals ?? this.points) !== undefined;
  }
}
