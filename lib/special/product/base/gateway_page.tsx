import { useProvider } from '#core/base/use_provider.ts';
import type { BaseView } from '#core/base/view.ts';
import { WebPageView } from '../../base/view/web_page_view.tsx';
import { ProductTrans } from '../product_trans.ts';
import type { PayWebviewBaseProvider, PayWebviewProps } from './pay_webview_base_provider.ts';

/** The whole screen of a gateway, which reads the customer's return in its own way. */
export const gatewayPage = (Provider: new (view: BaseView<PayWebviewProps>) => PayWebviewBaseProvider) =>
  function GatewayPage(props: PayWebviewProps) {
    const provider = useProvider((view) => new Provider(view), props);
    return <WebPageView provider={provider} title={ProductTrans.$paid} />;
  };
