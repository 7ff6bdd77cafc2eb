import { GatewayPage } from '../base/gateway_page.tsx';
import { PayByAddressProvider, type PayWebviewProps } from '../base/pay_webview_base_provider.ts';

export const PayPalPage = ({ url }: PayWebviewProps) => <GatewayPage url={url} Provider={PayByAddressProvider} />;
