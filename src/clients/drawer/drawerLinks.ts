// Links from the client's drawer to other places.
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import {
  type CheckoutOpening,
  CHECKOUT_PATHS,
  type CheckoutTabId,
  checkoutTabPath,
  newSaleUrl,
} from '#src/checkout/paths.ts';
import { CALENDAR_PATHS, DRAWER_STATE_PREFIX } from '#src/calendar/paths.ts';
import { CHECKOUT_STATE_PREFIX, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export const drawerLinkProps = (allowed: boolean | undefined, path: string) =>
  allowed ? { linkTo: path } : { onAction: permittedAction(false, () => {}) };

/** Opens over the calendar. If the calendar is already open, it stays on its day. */
function calendarDrawerPath(target: string, parameters: Record<string, string>) {
  const { pathname, search } = window.location;
  const kept = [...new URLSearchParams(pathname.startsWith(CALENDAR_PATHS.ROOT) ? search : '')].filter(
    ([key]) => !key.startsWith(DRAWER_STATE_PREFIX) && !key.startsWith(CHECKOUT_STATE_PREFIX),
  );
  const query = new URLSearchParams([...kept, ...Object.entries(parameters)]);
  return `${CALENDAR_PATHS.ROOT}${DRAWER_SEGMENT}${target}?${query}`;
}

export const permittedDrawerRedirect = (
  target: string,
  allowed: boolean | undefined,
  parameters: Record<string, string> = {},
) => permittedAction(allowed, () => redirectTo(calendarDrawerPath(target, parameters)));

export const isOutsideMessaging = () => !/^\/messages(\/|$)/.test(window.location.pathname);

/** Whether the client was looked at in the middle of a sale or of a booking. */
export function detectClientPickFlow(openedFrom = ''): 'sell' | 'book' | undefined {
  if (/\/checkout|\/new-sale/.test(openedFrom)) return 'sell';
  return /\/appointments\/new|\/new-appointment|\/appointments\/.*edit/.test(openedFrom) ? 'book' : undefined;
}

/** Opens a new sale over the current page. Its initial content is also in the address, so that it survives a reload. */
export function useCheckoutNavigation() {
  const isMobile = useIsMobile();
  const open = (go: typeof navigateTo, userState: CheckoutOpening, tab?: CheckoutTabId) => {
    const { NEW_SALE_DRAWER } = CHECKOUT_PATHS;
    const subpath = tab && !isMobile ? checkoutTabPath(tab) : '';
    go(newSaleUrl(userState).replace(NEW_SALE_DRAWER, NEW_SALE_DRAWER + subpath), { userState });
  };
  return {
    navigateToCheckout: (userState: CheckoutOpening) => open(navigateTo, userState),
    redirectToCheckout: (userState: CheckoutOpening) => open(redirectTo, userState),
    navigateToCheckoutTab: (tab: CheckoutTabId, userState: CheckoutOpening) =>
      open(navigateTo, userState, tab),
    redirectToCheckoutTab: (tab: CheckoutTabId, userState: CheckoutOpening) =>
      open(redirectTo, userState, tab),
  };
}
