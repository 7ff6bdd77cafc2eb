import { BasePKG, DashboardData } from '../../base/package/base_package.ts';
import { BottomButtonView } from '../../base/view/square_button.tsx';
import { ProductTrans } from '../product_trans.ts';

/** For what can't be bought in the app: opens the ways to reach the brand. */
export const ContactButtonView = ({ padding = '17px 0 12px' }: { padding?: string }) => (
  <BottomButtonView
    text={ProductTrans.$contact}
    padding={padding}
    onTap={() => BasePKG.bus.fire(new DashboardData('dashboard_action', { action: 'contact' }))}
  />
);
