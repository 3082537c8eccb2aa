// The ways to leave a running payment. Each replaces the drawer's history entry, so Back never leads to a finished
// payment.
import { useEffect, useEffectEvent, useRef } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import type { AfterCheckout } from '#src/checkout/new-sale/afterCheckoutState.ts';
import {
  buildNewSaleDrawerUrl,
  buildOrderPaymentUrl,
  invoiceUrlBuilder,
  orderDrawerUrl,
  readCheckoutOpening,
  withCheckoutIds,
  withoutCheckoutParams,
} from '#src/checkout/paths.ts';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { __ } from '#src/checkout/texts.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { getDrawerKey } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useOrderPaymentContext } from './OrderPaymentContext.tsx';
import type { PaymentScreen } from './paymentScreen.ts';
import { useCancelPayment } from './useCancelPayment.ts';

/**
 * The screens of a payment that is still undecided. Leaving one of them keeps the cart and says
 * that the payment goes on.
 */
const RUNNING: PaymentScreen[] = ['qr', 'link', 'code', 'processing'];

export function usePaymentExits(orderId: string, screen: PaymentScreen | null) {
  const { order, saleId } = useOrderPaymentContext();
  const { handleError } = useCheckoutErrorHandler();
  const { cancelPayment } = useCancelPayment();
  // Once one payment has completed, giveUp leads to the draft and no longer to the cart.
  const isPartPaid = Boolean(order?.transactions.some(({ status }) => status === 'COMPLETED'));
  // Turns true once the order has been seen here without a sale. It tells a sale made during this
  // visit from one that was already there when the drawer opened.
  const hasWaitedHere = useRef(false);
  const hasLeft = useRef(false);

  // Reads the address at each call, because the history may have moved on since the last render.
  const isHere = () => getDrawerKey(currentHistory().location.pathname) === `order-payment/${orderId}`;
  function leaveFor(url: string, userState?: AfterCheckout) {
    // A drawer that is sliding out must not lead anywhere any more.
    if (!isHere()) return;
    // Set before the redirect, whose history change would otherwise look to keepOnLeaving like the
    // person closing the drawer.
    hasLeft.current = true;
    redirectTo(url, { userState });
  }
  const toDraft = (userState?: AfterCheckout) =>
    leaveFor(withoutCheckoutParams(orderDrawerUrl(orderId)), userState);
  const toPaymentMethods = () => leaveFor(buildOrderPaymentUrl(orderId));

  // Runs when the screen changes but sees the latest order and sale. From “qr” to “sold”, the
  // first run only sets the flag and the second announces the change with the sale's id.
  const follow = useEffectEvent(() => {
    if (!order) return;
    if (hasWaitedHere.current) {
      orderChanges.emit('changed', { orderId, saleId, appointmentIds: order.appointmentIds });
      orderAppointments.catchUp(order.appointmentIds);
    }
    // Comes after the check above, so that the first screen shown isn't announced as a change.
    if (!saleId) hasWaitedHere.current = true;
    if (screen !== 'nothing') return;
    // A cancelled order leaves only its draft to go to. If just the payment is gone, another
    // method can be chosen.
    if (order.status === 'CANCELLED') toDraft();
    else toPaymentMethods();
  });
  useEffect(() => follow(), [screen]);

  async function keep(isOwed?: boolean) {
    const result = await checkoutMutations.keepOrder({ orderId, isOwed });
    // An error still counts as kept when the returned order has moved past INITIALIZED. An error
    // without an order doesn't.
    const isKept = !result.error || (result.order !== null && result.order.status !== 'INITIALIZED');
    if (!isKept)
      handleError(result, {
        sentryMessage: 'Failed to save the sale',
        defaultToast: __('The sale couldn’t be saved. Please try again.'),
      });
    return isKept;
  }

  // If the person closes the drawer or leaves the page, the cart is kept as a draft, however the payment ends.
  const keepOnLeaving = useEffectEvent(async () => {
    // Both lines run before anything is awaited, so one departure is handled once: the next change
    // of address finds hasLeft already true. Coming back to this drawer sets it to false again.
    const wasHere = !hasLeft.current;
    hasLeft.current = !isHere();
    const isRunning = screen !== null && RUNNING.includes(screen);
    // keep() stands last because it sends a request, which must happen only when the person has
    // just left a running or failed payment. If it fails, its own error is shown and not the toast
    // below.
    if (!wasHere || isHere() || !(isRunning || screen === 'failed') || !(await keep())) return;
    toastService.addInfoToast(
      isRunning
        ? __('The payment is still in progress. The sale will stay a draft until it’s done.')
        : __('Sale saved as a draft'),
    );
  });
  // listen returns the function that stops listening, which the effect passes on as its cleanup.
  useEffect(() => currentHistory().listen(() => void keepOnLeaving()), []);

  return {
    isPartPaid,
    toDraft,
    toPaymentMethods,

    onSuccess() {
      // A payment can succeed without a sale, as for a visit paid ahead, and then there is no
      // invoice to open.
      if (!saleId) return toDraft({ shouldLockTheScreen: true });
      // Opening an order that was sold earlier must not report the sale again, offer to print or
      // lock the screen.
      const isAfterCheckout = hasWaitedHere.current;
      if (isAfterCheckout) orderChanges.emit('sold');
      const { onSuccessfulPaymentRedirectUrlOverride } = readCheckoutOpening(
        currentHistory().location.search,
      );
      // The override comes from the address, so it goes through getSafeRedirectPath first. An
      // empty result falls through to the invoice.
      const override = getSafeRedirectPath(onSuccessfulPaymentRedirectUrlOverride, '');
      if (override) return leaveFor(withoutCheckoutParams(override));
      leaveFor(withoutCheckoutParams(invoiceUrlBuilder(saleId)), {
        shouldOpenPrintModal: isAfterCheckout,
        shouldLockTheScreen: isAfterCheckout,
      });
    },

    // If it failed, an error has been shown.
    cancelPayment: (transactionId: string) => cancelPayment(orderId, transactionId).catch(() => {}),

    /** After a failure: back to the cart, while it can still be changed. */
    giveUp: () => (isPartPaid ? toDraft() : leaveFor(withCheckoutIds(buildNewSaleDrawerUrl(), { orderId }))),

    async onSaveAsUnpaid() {
      // If saving fails, the drawer stays where it is and keep() has shown the error.
      if (await keep(true)) toDraft({ shouldLockTheScreen: true });
    },

    async repeatSale() {
      const result = await checkoutMutations.repeatSale({ orderId });
      // Success is judged by the sale's id, so an answer without an error but also without a sale
      // is still handled as a failure.
      if (!result.order?.saleId)
        handleError(result, {
          sentryMessage: 'Failed to repeat the sale',
          defaultToast: __('The sale still couldn’t be completed'),
        });
    },
  };
}
