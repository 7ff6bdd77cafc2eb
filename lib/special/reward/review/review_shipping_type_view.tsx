import type { Location } from '../../base/model/location.ts';
import { FormView } from '../../base/view/form_view.tsx';
import { RewardScope } from '../reward_scope.ts';
import { RewardTrans } from '../reward_trans.ts';
import { LabelRows } from './label_rows.tsx';

/** Where the customer fetches the order. Brands have their own word for their stores. */
export function ReviewShippingTypeView({ location }: { location: Location | undefined }) {
  const store = RewardScope.locationTitle.toLowerCase();
  return (
    <FormView title={RewardTrans.$receivingMethod} margin="0">
      <LabelRows
        rows={[
          [RewardTrans.$formTransportation, `${RewardTrans.$receiveAt} ${store}`],
          [`${RewardTrans.$name} ${store}`, location?.name ?? ''],
          [RewardTrans.$address, location?.fullAddress ?? ''],
        ]}
      />
    </FormView>
  );
}
