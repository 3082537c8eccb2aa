/*
 * Opens, replaces, returns to or closes the drawer of one sale, given the sale's id. The functions
 * sit in one object built when the module loads, so the hook hands out the same reference on every
 * render and callers may list it as a dependency without extra runs.
 */
import { invoiceUrlBuilder, POINT_OF_SALE_PATHS, withoutCheckoutParams } from '#src/checkout/paths.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const navigation = {
  invoiceUrlBuilder,
  navigateToInvoiceDrawer: (saleId: string, userState?: unknown) =>
    navigateTo(invoiceUrlBuilder(saleId), { userState }),
  redirectToInvoiceDrawer: (saleId: string, userState?: unknown) =>
    redirectTo(withoutCheckoutParams(invoiceUrlBuilder(saleId)), { userState }),
  navigateBackToInvoiceDrawer: (saleId: string, options?: Parameters<typeof navigateBack>[1]) =>
    navigateBack(invoiceUrlBuilder(saleId), options),
  closeInvoiceDrawer(saleId: string) {
    // Cuts the path where this sale's drawer begins. The slash added on both sides lets a drawer
    // at the very end match, and stops a match that ends in the middle of a segment.
    const { pathname, search } = currentHistory().location;
    // Also closes its tab and its modals.
    const at = `${pathname}/`.indexOf(
      `${DRAWER_SEGMENT}${fillPattern(POINT_OF_SALE_PATHS.SALE, { saleId })}/`,
    );
    // Without a match the path stays whole; a match at index 0 leaves an empty string, which
    // becomes '/'. The query string is kept either way.
    navigateBack(`${(at < 0 ? pathname : pathname.slice(0, at)) || '/'}${search}`, { strict: true });
  },
};

export const useInvoiceDrawerNavigation = () => navigation;
