import { useProvider } from '#core/base/use_provider.ts';
import type { BaseView } from '#core/base/view.ts';
import { WebPageView } from '../../base/view/web_page_view.tsx';
import { ProductTrans } from '../product_trans.ts';
import type { PayWebviewBaseProvider, PayWebviewProps } from './pay_webview_base_provider.ts';

interface GatewayPageProps extends PayWebviewProps {
  /** Reads the customer's return in this gateway's way. */
  Provider: new (
    view: BaseView<PayWebviewProps>,
  ) => PayWebviewBaseProvider;
}

/** The whole screen of a gateway. */
export function GatewayPage({ Provider, url }: GatewayPageProps) {
  const provider = useProvider((view) => new Provider(view), { url });
  return <WebPageView provider={provider} title={ProductTrans.$paid} />;
}
