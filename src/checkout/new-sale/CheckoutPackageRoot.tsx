/*
 * Decides what opening the checkout leads to: a refusal, a wait, the blocking modal, an existing
 * sale or the checkout itself. The checks run in that order and the first that applies wins. Only
 * after them is the checkout mounted, inside the GraphQL client and the contexts for order,
 * customer and payments that its parts share.
 */
import { useEffect } from 'react';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CheckoutCustomerProvider } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { CheckoutPaymentsProvider } from '#src/checkout/payment-method/useCheckoutPayments.tsx';
import { useCheckoutBlocked } from '#src/checkout/shared/useCheckoutBlocked.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { CheckoutBlockedModal } from './CheckoutBlockedModal.tsx';
import { CheckoutDrawer } from './CheckoutDrawer.tsx';
import { CheckoutOrderContext } from './CheckoutOrderContext.ts';
import { CheckoutRefused } from './CheckoutRefused.tsx';
import { useOpenedOrder } from './useOpenedOrder.ts';

/** A sale at the counter, from the first item to the payment. */
export default function CheckoutPackageRoot() {
  const { canCheckoutSales } = usePermissions();
  const saleId = useAddressParam(CHECKOUT_PATHS.SALE_ID_PARAM);
  const orderId = useAddressParam(CHECKOUT_PATHS.ORDER_ID_PARAM);
  const { isBlocked, isLoading } = useCheckoutBlocked();

  // Comes before the loading check, so somebody without the permission sees the refusal at once.
  // The hooks stay above these returns because they must run on each render.
  if (!canCheckoutSales) return <CheckoutRefused />;
  // Until loading ends, isBlocked isn't relied on; otherwise the checkout could appear briefly and
  // then be replaced by the modal.
  if (isLoading) return <DrawerWaiting />;
  if (isBlocked) return <CheckoutBlockedModal />;
  // An order id takes precedence: with both ids in the address, the checkout opens.
  if (saleId && !orderId) return <OnToSale saleId={saleId} />;
  return (
    <Provider value={checkoutGraphqlClient}>
      <OpenCheckout />
    </Provider>
  );
}

/**
 * A component of its own, so that useOpenedOrder runs beneath the GraphQL provider and only when
 * the checks above have passed. The order context is outermost, which lets the customer and
 * payment providers read the order.
 */
function OpenCheckout() {
  return (
    <CheckoutOrderContext value={useOpenedOrder()}>
      <CheckoutCustomerProvider>
        <CheckoutPaymentsProvider>
          <CheckoutDrawer />
        </CheckoutPaymentsProvider>
      </CheckoutCustomerProvider>
    </CheckoutOrderContext>
  );
}

/** A sale is made only once it is paid, so there is nothing to check out. */
function OnToSale({ saleId }: { saleId: string }) {
  const { redirectToInvoiceDrawer } = useInvoiceDrawerNavigation();
  // Navigation is a side effect, so it waits until after rendering; the waiting drawer fills the
  // time until the address changes.
  useEffect(() => redirectToInvoiceDrawer(saleId), [saleId, redirectToInvoiceDrawer]);
  return <DrawerWaiting />;
}
