import { Consumer } from '#core/base/consumer.tsx';
import { PackageManager } from '#core/package_manager.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import type { BaseHomeProvider } from './base_home_provider.ts';
import { HomeNotice } from './home_notice.tsx';
import { RequestVerifyPhoneView } from './request_verify_phone_view.tsx';

const receipt = 'lib/special/base/asset/image/ic_order_history.svg';

/** What waits for the customer: unused packages, open orders, a phone number to confirm. */
export function HomeNotices({ provider }: { provider: BaseHomeProvider }) {
  return (
    <>
      <Consumer of={provider.spaPackageUnusedNotifier}>
        {(unused) => (
          <HomeNotice
            icon={receipt}
            text={BaseTrans.$haveSpaPackageUnused}
            expand={unused}
            onTap={() => provider.onSpaPackageUnusedPressed()}
          />
        )}
      </Consumer>
      {PackageManager.onlyInLiveVersion() && (
        <>
          <Consumer of={provider.orderUnpaidNotifier}>
            {(orders) => (
              <HomeNotice
                icon={receipt}
                text={BaseTrans.$haveOrderUncompleted([String(orders.length)])}
                expand={orders.length > 0}
                onTap={() => provider.onUnpaidPressed()}
              />
            )}
          </Consumer>
          <RequestVerifyPhoneView firstLook={provider.firstLook} />
        </>
      )}
    </>
  );
}
