import { host } from '../host.ts';
import { PackageManager } from '../package_manager.ts';
import { StateView } from './state_view.tsx';
import type { BaseView } from './view.ts';

/** Stands in place of what only customers have: who isn't signed in can do so, and then finds it here. */
export function CustomersOnlyView({ view }: { view: BaseView }) {
  if (PackageManager.isLoginWithAccount) return <StateView state="nothing" text={host.text('customers_only')} />;
  const signIn = () => host.signIn(view);
  return <StateView state="nothing" text={host.text('must_login')} label={host.text('login')} onTap={signIn} />;
}
