// Reads the current step of the checkout from the address, and moves to other steps.
import { CHECKOUT_PATHS, type CheckoutTabId, CHECKOUT_TAB_IDS } from '#src/checkout/paths.ts';
import { getDrawerPrefixPath, getDrawerSuffixPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { type NavigationOptions, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

export type CheckoutStepKey = 'addToOrder' | 'tips' | 'paymentMethods';

export const SPLIT_PAYMENT_PATH = CHECKOUT_PATHS.PAYMENT_METHOD + CHECKOUT_PATHS.SPLIT_PAYMENT;

const isAt = (path: string, place: string) => `${path}/`.startsWith(`${place}/`);

export const isCheckoutPath = (pathname: string) =>
  isAt(`/${getDrawerSuffixPath(pathname)}`, CHECKOUT_PATHS.NEW_SALE);

/** The part after "/new-sale", including modals. */
const ownPath = (pathname: string) =>
  `/${getDrawerSuffixPath(pathname)}`.slice(CHECKOUT_PATHS.NEW_SALE.length);

export function getCheckoutStep(pathname: string): CheckoutStepKey {
  if (isAt(ownPath(pathname), CHECKOUT_PATHS.PAYMENT_METHOD)) return 'paymentMethods';
  return isAt(ownPath(pathname), CHECKOUT_PATHS.TIPS) ? 'tips' : 'addToOrder';
}

export const getCheckoutTabId = (pathname: string): CheckoutTabId | undefined =>
  CHECKOUT_TAB_IDS.find((id) => isAt(ownPath(pathname), `/${id}`));

export const isSplitPaymentPath = (pathname: string) => isAt(ownPath(pathname), SPLIT_PAYMENT_PATH);

export const useSelectedStep = () => useLocationValue(({ pathname }) => getCheckoutStep(pathname));

export const useIsSplitPayment = () => ({
  isSplitPayment: useLocationValue(({ pathname }) => isSplitPaymentPath(pathname)),
});

/** False while the checkout is sliding out, when it must no longer change the address. */
export const isInCheckout = () => isCheckoutPath(currentHistory().location.pathname);

export const checkoutPathTo = (path: string) =>
  getDrawerPrefixPath(currentHistory().location.pathname) + CHECKOUT_PATHS.NEW_SALE_DRAWER + path;

/** Steps and tabs share one history entry, which the sale takes in the end: Back never finds a paid checkout. */
export function moveInCheckout(path: string, options?: NavigationOptions) {
  if (isInCheckout()) redirectTo(checkoutPathTo(path), { keepQueryParams: true, ...options });
}

/** Call it before closing the dialog for a partial amount: the next payment must be added to it, not replace it. */
export function goOnAsSplitPayment() {
  const stop = currentHistory().listen(() => {
    stop();
    moveInCheckout(SPLIT_PAYMENT_PATH);
  });
}

/** Changes the query and nothing else. */
export const setCheckoutParams = (queryParams: Record<string, string>) =>
  moveInCheckout(ownPath(currentHistory().location.pathname), { queryParams });
