import type { JsonMap } from '#core/base/data_mix.ts';
import { BaseScope } from '../base/package/base_scope.ts';
import { LocationScope } from '../location/location_scope.ts';
import { ProductScope } from '../product/product_scope.ts';
import { RewardScope } from '../reward/reward_scope.ts';

/** Hands each feature its part of the brand's record. */
export const LoyaltyScope = {
  set(loyalty: JsonMap) {
    BaseScope.set(loyalty.base);
    RewardScope.set(loyalty.reward);
    LocationScope.set(loyalty.location);
    ProductScope.set(loyalty.product);
  },
};
