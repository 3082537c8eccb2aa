import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { TapToPay } from '#src/core/phone/tapToPay.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { reportTapToPayError } from '#src/payment-processing/tap-to-pay/reportTapToPayError.ts';
import { makeReadyFor } from '#src/payment-processing/tap-to-pay/tapToPayDevice.ts';
import {
  isUnanswered,
  noteAnswered,
  noteUnanswered,
  unansweredPayments,
} from '#src/payment-processing/tap-to-pay/unansweredPayments.ts';
import {
  keepResponse,
  sendUnsavedResponses,
  unsavedResponses,
} from '#src/payment-processing/tap-to-pay/unsavedResponses.ts';
import { paymentsBegunHere } from './beginTapToPay.ts';
import { useTapToPay } from './useTapToPay.ts';

/** The payment for which the phone is waiting for a card, the page where it began, and the last one that it refused. */
const reader = createStore<{ reading: { id: string; address: string } | null; refusedId: string | null }>(
  () => ({ reading: null, refusedId: null }),
);

interface TapToPayPayment {
  id: string;
  orderId: string;
  locationId: string;
  amount: string;
  currencyCode?: string;
}

/**
 * "elsewhere": another phone takes it. "busy": this phone waits for the card of another payment. "refused": the phone
 * asked for no card. "silent": it did, and whether the card was charged isn't known; "unknown" after asking again.
 */
export type TapToPayStage =
  | 'elsewhere'
  | 'waiting'
  | 'busy'
  | 'reading'
  | 'refused'
  | 'silent'
  | 'unknown'
  | 'saving'
  | 'unsaved';

/** Takes a pending payment on this phone, and passes the phone's answer to the payment service. */
export function useTapToPayPayment({ id, orderId, locationId, amount, currencyCode }: TapToPayPayment) {
  const { isAvailable } = useTapToPay();
  const { responses, sending, saved } = useStore(unsavedResponses);
  const isBegun = useStore(paymentsBegunHere, ({ orderIds }) => orderIds.includes(orderId));
  const { reading, refusedId } = useStore(reader);
  const unanswered = useStore(unansweredPayments, ({ payments }) =>
    payments.find(({ paymentId }) => paymentId === id),
  );
  // Until this answer is saved, nothing else may be charged for the order.
  const unsaved = responses.find((response) => response.orderId === orderId);

  async function take() {
    const earlier = reader.getState().reading;
    if (earlier) return navigateTo(earlier.address);
    if (unsaved) return sendUnsavedResponses();
    const { pathname, search } = currentHistory().location;
    reader.setState({ reading: { id, address: pathname + search }, refusedId: null });
    const providerId = getCurrentWorkspaceId() ?? '';
    const isAskedAgain = isUnanswered(id);
    try {
      if (isAskedAgain) noteUnanswered({ paymentId: id, orderId, amount, isAskedAgain });
      await makeReadyFor(locationId);
      // The application may be gone before the answer comes.
      noteUnanswered({ paymentId: id, orderId, amount, isAskedAgain });
      const response = await TapToPay.initiatePayment({ transactionId: id, amount, currencyCode });
      keepResponse({ paymentId: id, orderId, providerId, response });
      noteAnswered(id);
      void sendUnsavedResponses();
    } catch (error) {
      reportTapToPayError(error, 'The phone didn’t respond');
      reader.setState({ refusedId: id });
    }
    reader.setState({ reading: null });
  }

  const begin = useEffectEvent(() => {
    paymentsBegunHere.setState(({ orderIds }) => ({ orderIds: orderIds.filter((one) => one !== orderId) }));
    if (!reader.getState().reading) void take();
  });
  const isDue = isBegun && isAvailable;
  useEffect(() => {
    if (isDue) begin();
  }, [isDue]);
  const hasUnsaved = Boolean(unsaved);
  useEffect(() => {
    if (hasUnsaved) void sendUnsavedResponses();
  }, [hasUnsaved]);

  function stage(): TapToPayStage {
    if (unsaved) return sending.includes(unsaved.paymentId) ? 'saving' : 'unsaved';
    // The order hears of it in a moment.
    if (saved.includes(id)) return 'saving';
    if (reading?.id === id) return 'reading';
    if (unanswered) return unanswered.isAskedAgain ? 'unknown' : 'silent';
    if (!isAvailable) return 'elsewhere';
    if (reading) return 'busy';
    return refusedId === id ? 'refused' : 'waiting';
  }
  return { stage: stage(), take };
}

/** The amounts of an order's payments that have ended without an answer of the phone. */
export const useUnansweredAmounts = (orderId: string) =>
  useStore(unansweredPayments, ({ payments }) => payments)
    .filter((payment) => payment.orderId === orderId)
    .map(({ amount }) => amount);
