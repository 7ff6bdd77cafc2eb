import { gatewayPage } from '../base/gateway_page.tsx';
import { PayByAddressProvider } from '../base/pay_webview_base_provider.ts';

export const AlePayPage = gatewayPage(PayByAddressProvider);
