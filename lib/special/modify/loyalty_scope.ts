import type { JsonMap } from '#core/base/data_mix.ts';
import { BaseScope } from '../base/package/base_scope.ts';

/** Hands each feature its part of the brand's record. */
export const LoyaltyScope = {
  set(loyalty: JsonMap) {
    BaseScope.set(loyalty.base);
  },
};
