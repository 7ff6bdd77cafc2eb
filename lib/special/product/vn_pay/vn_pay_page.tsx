import { gatewayPage } from '../base/gateway_page.tsx';
import { VnPayProvider } from './vn_pay_provider.ts';

export const VnPayPage = gatewayPage(VnPayProvider);
