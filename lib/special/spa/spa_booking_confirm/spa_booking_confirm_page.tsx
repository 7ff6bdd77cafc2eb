import { BasePage } from '#core/base/base_page.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { FormView } from '../../base/view/form_view.tsx';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { chosen, SpaBookingInfoView } from '../child/spa_booking_info_view.tsx';
import { SpaCustomerView } from '../child/spa_customer_view.tsx';
import { SpaTrans } from '../spa_trans.ts';
import { type SpaBookingConfirmProps, SpaBookingConfirmProvider } from './spa_booking_confirm_provider.ts';

/** The last step of a booking: everything once more, and the button that sends it. */
export function SpaBookingConfirmPage(props: SpaBookingConfirmProps) {
  const provider = useProvider((view) => new SpaBookingConfirmProvider(view), props);
  return (
    <BasePage
      provider={provider}
      appBar={{ text: SpaTrans.$spaBookingConfirmText, backArrow: true }}
      bottomNavigationBar={<BottomButtonView text={SpaTrans.$confirm} onTap={provider.confirm} />}
    >
      <FormView header={SpaTrans.$spaBookingReserveInfo}>
        <SpaBookingInfoView info={chosen(props.data)} />
      </FormView>
      <SpaCustomerView {...props.data.orderer} />
    </BasePage>
  );
}
