import type { BaseView } from '#core/base/view.ts';
import { type Route, router } from '#core/navigator.ts';
import { PackageManager } from '#core/package_manager.ts';
import { ConfirmDialog } from '../dialog/confirm_dialog.tsx';
import { MessageDialog } from '../dialog/message_dialog.tsx';
import { BaseTrans } from '../package/base_trans.ts';
import { GalleryConfig } from '../package/gallery_config.ts';
import { clearPrf } from './log_out.ts';
import { ProfileMix } from './profile_mix.ts';

type Action<T> = ((view: BaseView) => T | Promise<T>) | undefined;

/** What the next person who signs in goes on with. */
let wanted: Action<unknown>;

const ask = (view: BaseView, question: string) => ConfirmDialog.show(view, question, { barrierDismissible: false });

/**
 * Runs the action for who has an account. A guest is asked to sign in first, keeps the cart, and then it goes on. An action
 * that needs its page has `reopen` for that, which opens the page again.
 */
export async function loginAuthentic<T>(
  view: BaseView,
  action?: Action<T>,
  reopen: Action<unknown> = action,
): Promise<T | undefined> {
  if (ProfileMix.personId) return action?.(view);
  if (await ask(view, BaseTrans.$mustLogin)) await signInFirst(reopen);
  return undefined;
}

async function signInFirst(action: Action<unknown>) {
  await clearPrf({ keep: ['PRODUCT_CART'] });
  wanted = action;
  router.popUntil('login');
}

/** Opens the page as it was opened before. The dashboard opens by itself. */
const openAgain = (route: Route | undefined) => () => {
  const { name = '', args } = route ?? {};
  if (name && name !== GalleryConfig.getRouteName()) router.pushUnchecked(name, args).route.before = route;
};

/** For a guest who has chosen to sign in on a page, and finds it again. */
export const signInHere = (view: BaseView) => signInFirst(openAgain(view.route));

/** Runs the action for customers. Guests sign in first, likewise, and staff read for whom it is, before anything is sent. */
export async function asCustomer<T>(
  view: BaseView,
  action: Action<T>,
  reopen: Action<unknown> = action,
): Promise<T | undefined> {
  if (!ProfileMix.personId) return loginAuthentic<T>(view, undefined, (here) => asCustomer(here, reopen));
  if (ProfileMix.customerId) return action?.(view);
  await MessageDialog.show(view, BaseTrans.$customersOnly);
  return undefined;
}

/** How to open pages anew. */
const reopenings = new WeakMap<Route, () => unknown>();

/**
 * Who is signed out by the server while the page is open comes back to it after signing in. `reopen` is for pages that give
 * back what was typed.
 */
export function comeBackTo(view: BaseView, reopen: () => unknown = openAgain(view.route)) {
  if (view.route) reopenings.set(view.route, reopen);
}

/** The page that the customer has opened from the dashboard. It needs no other one, unless it answers to its opener. */
function findEntry() {
  const pages = router.stack.filter(({ kind }) => kind === 'page');
  const dashboard = pages.findIndex(({ name }) => name === GalleryConfig.getRouteName());
  const entry = dashboard < 0 ? undefined : pages[dashboard + 1];
  const answers = Object.values(Object(entry?.args)).some((value) => typeof value === 'function');
  return answers ? undefined : entry;
}

/** A page that ends the session this soon after coming back to it would do so each time. */
const soon = 30_000;
const none = { name: '', at: 0 };
let lastReturn = none;

/** The server is ending the session. Nobody else goes on with what its owner was about to do. */
export function comeBackLater() {
  const page = router.stack.findLast((route) => reopenings.has(route)) ?? findEntry();
  const { personId } = ProfileMix;
  if (!page || !personId) return;
  if (lastReturn.name === page.name && performance.now() - lastReturn.at < soon) return;
  wanted = () => {
    if (ProfileMix.personId !== personId) return;
    lastReturn = { name: page.name, at: performance.now() };
    void (reopenings.get(page) ?? openAgain(page))();
  };
}

/** The dashboard is open: who has signed in on the way, or again, goes on from there, once. */
export function goOn(view: BaseView) {
  const action = wanted;
  wanted = undefined;
  if (!action) lastReturn = none;
  if (!ProfileMix.isGuest) void action?.(view);
}

/**
 * Runs the action for customers with a verified phone number. Others verify one first, and then it goes on: it decides what
 * becomes of the page that has asked for the number. Staff have none to verify, so the server says what they may do.
 */
export async function phoneAuthentic<T>(
  view: BaseView,
  action?: Action<T>,
  { canSkip = true } = {},
): Promise<T | undefined> {
  if (!ProfileMix.personId) return loginAuthentic(view, (here) => phoneAuthentic(here, action, { canSkip }));
  if (ProfileMix.profile.isVerifiedPhone) return action?.(view);
  if (PackageManager.isLoginWithAccount) {
    if (action) return action(view);
    await MessageDialog.show(view, BaseTrans.$customersOnly);
    return undefined;
  }
  if (!(await ask(view, BaseTrans.$mustPhoneAuthentic))) return undefined;
  const onSuccess = async (_uid: string, phone: string, countryCode: string) => {
    const { onAuthenSuccess } = await import('./merge_social_mix.ts');
    if (!(await onAuthenSuccess(view, phone, countryCode)) || !page.route.isOpen) return;
    if (action) void action(view);
    else router.popUntil('dash_board');
  };
  const page = router.pushNamed('phone_authentic', { onSuccess, can_skip: canSkip });
  return undefined;
}

/** For actions that need both. */
export const authentic = <T>(view: BaseView, action?: Action<T>) =>
  loginAuthentic(view, (here) => phoneAuthentic(here, action));

/**
 * Lets only customers stay on a page, whatever has opened it. Guests are asked to sign in and come back to it, and so do
 * customers whose session ends meanwhile; it closes for everybody else.
 */
export async function customersOnly(view: BaseView, reopen: () => unknown = openAgain(view.route)) {
  if (ProfileMix.customerId) {
    comeBackTo(view, reopen);
    return true;
  }
  await asCustomer(view, reopen);
  view.route?.close();
  return false;
}
