import { Config } from '#global/config.ts';
import { WebPageProvider } from '../../base/view/web_page_provider.ts';
import { ProductTrans } from '../product_trans.ts';
import { returnPath } from './pay_return.ts';

export interface PayWebviewProps {
  /** Where the order is paid. */
  url: string;
}

/** Where the customer came back to: the address, and its path below the brand's server. */
export interface Return {
  address: URL;
  path: string;
}

/** Shows a gateway's page until it sends the customer back to the brand's server. */
export abstract class PayWebviewBaseProvider extends WebPageProvider<PayWebviewProps, Return> {
  get initUrl() {
    return this.view.props.url;
  }

  get page() {
    if (!/^https?:/.test(this.initUrl)) return undefined;
    return { url: this.initUrl, title: ProductTrans.$paid, userAgent: Config.title, opensApps: true };
  }

  resultOf(address: URL) {
    const path = returnPath(address, this.initUrl);
    return path === undefined ? undefined : { address, path };
  }
}

/** For gateways that tell the outcome by the address alone. */
export class PayByAddressProvider extends PayWebviewBaseProvider {
  onResult({ address }: Return) {
    this.view.route?.close(address.searchParams.get('fail') === 'true' ? 'failed' : 'success');
  }
}
