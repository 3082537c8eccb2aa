// Where the drawer goes once an order has been paid or saved.
import { orderDrawerUrl, withoutCheckoutParams } from '#src/checkout/paths.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { AfterCheckout } from './afterCheckoutState.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { isInCheckout } from './checkoutPlace.ts';

/**
 * Does nothing once the address has left the checkout, so a late answer can't pull the user off
 * another page.
 */
export function leaveCheckoutFor(url: string, userState?: AfterCheckout) {
  if (isInCheckout()) redirectTo(withoutCheckoutParams(url), { userState });
}

/**
 * A saved order asks for the screen lock but not for printing.
 */
export const navigateAfterOrderCreated = ({ id }: { id: string }) =>
  leaveCheckoutFor(orderDrawerUrl(id), { shouldLockTheScreen: true });

/**
 * Returns the function to call with the finished sale. An override wins over the invoice and is
 * followed without any state, so neither printing nor locking is asked for there.
 */
export function useRedirectAfterPayment() {
  const { onSuccessfulPaymentRedirectUrlOverride: override } = useCheckoutOrderContext();
  const { invoiceUrlBuilder } = useInvoiceDrawerNavigation();
  return ({
    saleId,
    shouldOpenPrintModal,
    shouldLockTheScreen = false,
  }: AfterCheckout & { saleId: string }) =>
    override
      ? leaveCheckoutFor(override)
      : leaveCheckoutFor(invoiceUrlBuilder(saleId), { shouldOpenPrintModal, shouldLockTheScreen });
}
