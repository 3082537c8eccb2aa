import { createContext, type ReactNode, use, useState } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode, useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { navigateAfterOrderCreated } from '#src/checkout/new-sale/afterCheckout.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { describeRefusal } from '#src/checkout/new-sale/orderRefusals.ts';
import { getPaymentOutcome } from '#src/checkout/new-sale/paymentOutcome.ts';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { type CheckoutOrder, getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import type { Checkout_IntendedTransactionInput } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { untilLineDown } from '#src/core/rest/offline.ts';
import { beginTapToPay } from '#src/payment-processing/shared/beginTapToPay.ts';

export type WantedPayment = Checkout_IntendedTransactionInput;
type LinedUpPayment = CheckoutOrder['intendedTransactions'][number];

interface CheckoutPayments {
  /** Adds a planned payment. If that fails, it sets `failedPayment` and rejects. */
  addCustomAmount: (payment: WantedPayment) => Promise<void>;
  /** If this fails, it shows an error and rejects. */
  removePayment: (payment: LinedUpPayment) => Promise<void>;
  failedPayment: { payment: WantedPayment; reason?: string } | null;
  /** A planned payment is on its way to the order. */
  isAdding: boolean;
  /**
   * Takes the planned payments, or the given one instead of them. If that covers everything, it completes the sale;
   * otherwise it saves a draft. Never rejects.
   */
  capturePayments: (payment?: WantedPayment) => Promise<void>;
  isCapturing: boolean;
}

const refuse = () => Promise.reject(new Error('There is no checkout.'));

const CheckoutPaymentsContext = createContext<CheckoutPayments>({
  addCustomAmount: refuse,
  removePayment: refuse,
  failedPayment: null,
  isAdding: false,
  capturePayments: () => Promise.resolve(),
  isCapturing: false,
});

export const useCheckoutPayments = () => use(CheckoutPaymentsContext);

type Written = ReturnType<typeof checkoutMutations.initializePayment>;

export function CheckoutPaymentsProvider({ children }: { children: ReactNode }) {
  const { order } = useCheckoutOrderContext();
  const { handleError } = useCheckoutErrorHandler();
  const { removeOrderIntendedTransaction } = useCheckoutCartActions();
  const [failed, setFailed] = useState<(CheckoutPayments['failedPayment'] & { totalAmount?: string }) | null>(
    null,
  );
  const [isCapturing, setIsCapturing] = useState(false);
  // Kept in state like the order, so that a dialog which calls `capturePayments` later uses the values that belong
  // together.
  const [liningUp, setLiningUp] = useState<Written | null>(null);

  async function addCustomAmount(payment: WantedPayment) {
    if (!order) return;
    setFailed(null);
    const write = checkoutMutations.addOrderIntendedTransaction({
      orderId: order.id,
      intendedTransaction: payment,
    });
    setLiningUp(write);
    const { order: after, error } = await write;
    setLiningUp((latest) => (latest === write ? null : latest));
    if (!error || after?.intendedTransactions.some((one) => isSamePayment(one, payment))) return;
    reportError(error, { message: 'Failed to add the payment' }, { area: 'checkout' });
    setFailed({ payment, reason: describeRefusal(error), totalAmount: order.totalAmount });
    throw error;
  }

  async function removePayment(shown: LinedUpPayment) {
    // If the server hasn't confirmed the payment yet, waits for its id.
    const linedUp = liningUp && (await liningUp).order?.intendedTransactions;
    const named = linedUp ? linedUp.find((one) => isSamePayment(one, shown)) : shown;
    if (named) await removeOrderIntendedTransaction(named.id);
  }

  async function capture(shown: CheckoutOrder, intendedTransaction?: WantedPayment) {
    // A payment is shown before the server has confirmed it. Its amounts are what the person saw; its id arrives now,
    // unless the network is down: then nothing is taken anyway.
    const named = (await Promise.race([liningUp, untilLineDown()]))?.order ?? shown;
    const seen = {
      ...getSeenOrder(shown),
      intendedTransactionIds: getSeenOrder(named).intendedTransactionIds,
    };
    if (shown.intendedTransactions.some(({ paymentMethodType }) => paymentMethodType === 'TAP_TO_PAY'))
      beginTapToPay(shown.id);
    const { order: after, error } = await checkoutMutations.initializePayment({
      orderId: shown.id,
      seen,
      intendedTransaction,
    });
    const outcome = getPaymentOutcome(shown, after, error && { code: getOrderErrorCode(error) });
    if (outcome === 'saved') navigateAfterOrderCreated(shown);
    else if (outcome !== 'sold' && outcome !== 'running') {
      const unexplained =
        outcome === 'unknown'
          ? __('The connection was lost. Check this sale before taking the payment again.')
          : __('The sale couldn’t be completed. No payment was taken. Please try again.');
      const reason = after?.saleId
        ? __('This sale was paid on another device. No payment was taken here.')
        : describeRefusal(error);
      handleError({ error }, { defaultToast: reason ?? unexplained, sentryMessage: 'Failed to pay' });
    }
  }

  async function capturePayments(payment?: WantedPayment) {
    if (!order || isCapturing) return;
    setIsCapturing(true);
    await capture(order, payment).finally(() => setIsCapturing(false));
  }

  // After the total has changed, the failed amount isn't offered again.
  const failedPayment = failed?.totalAmount === order?.totalAmount ? failed : null;
  return (
    <CheckoutPaymentsContext
      value={{
        addCustomAmount,
        removePayment,
        failedPayment,
        isAdding: liningUp !== null,
        capturePayments,
        isCapturing,
      }}
    >
      {children}
    </CheckoutPaymentsContext>
  );
}

const isSamePayment = (linedUp: LinedUpPayment, wanted: WantedPayment | LinedUpPayment) =>
  linedUp.paymentMethodType === wanted.paymentMethodType &&
  linedUp.paymentMethodId === (wanted.paymentMethodId ?? linedUp.paymentMethodId) &&
  Number(linedUp.amount) === Number(wanted.amount);
