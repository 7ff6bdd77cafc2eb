import { TopUpOptionsView } from '../top_up_page/top_up_options/top_up_options_view.tsx';
import { TopUpPaymentsView } from '../top_up_page/top_up_payments/top_up_payments_view.tsx';
import type { Charging } from './charging.ts';

/** How much to top up, and how it is paid. */
export const ChargeForm = ({ charging }: { charging: Charging }) => (
  <>
    <div>
      <TopUpOptionsView viewKey={charging.optionsKey} wish={charging.wish} />
    </div>
    <div>
      <TopUpPaymentsView viewKey={charging.paymentsKey} wish={charging.wish} />
    </div>
  </>
);
