import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { TapToPay } from '#src/core/phone/tapToPay.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { reportTapToPayError } from '#src/payment-processing/tap-to-pay/reportTapToPayError.ts';
import { announceCardReading } from '#src/payment-processing/tap-to-pay/saveTapToPayTerminalResponse.ts';
import { makeReadyFor, tapToPayDevice } from '#src/payment-processing/tap-to-pay/tapToPayDevice.ts';
import {
  keepResponse,
  sendUnsavedResponses,
  unsavedResponses,
} from '#src/payment-processing/tap-to-pay/unsavedResponses.ts';
import { paymentsBegunHere } from './beginTapToPay.ts';
import { useTapToPay } from './useTapToPay.ts';

const reader = createStore<{
  /** The payment for which the phone is waiting for a card, and the page where it began. */
  reading: { id: string; address: string } | null;
  /** The last payment that the phone refused. */
  refusedId: string | null;
  /** How often the phone was asked for the card of a payment since the page was opened. */
  asked: Readonly<Record<string, 'once' | 'again'>>;
}>(() => ({ reading: null, refusedId: null, asked: {} }));

interface TapToPayPayment {
  id: string;
  orderId: string;
  locationId: string;
  amount: string;
  currencyCode?: string;
  /** The phone that was asked for the card and hasn't answered. */
  unansweredPhoneId: string | null;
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
export function useTapToPayPayment({
  id,
  orderId,
  locationId,
  amount,
  currencyCode,
  unansweredPhoneId,
}: TapToPayPayment) {
  const { isAvailable } = useTapToPay();
  const { responses, sending, saved } = useStore(unsavedResponses);
  const isBegun = useStore(paymentsBegunHere, ({ orderIds }) => orderIds.includes(orderId));
  const { reading, refusedId, asked } = useStore(reader);
  const { installationId } = useStore(tapToPayDevice);
  const isAskedHere = Boolean(asked[id] || (unansweredPhoneId && unansweredPhoneId === installationId));
  // Until this answer is saved, nothing else may be charged for the order.
  const unsaved = responses.find((response) => response.orderId === orderId);

  async function take() {
    const earlier = reader.getState().reading;
    if (earlier) return navigateTo(earlier.address);
    if (unsaved) return sendUnsavedResponses();
    const { pathname, search } = currentHistory().location;
    reader.setState({ reading: { id, address: pathname + search }, refusedId: null });
    const providerId = getCurrentWorkspaceId() ?? '';
    const noteAsked = (times: 'once' | 'again') =>
      reader.setState((state) => ({ asked: { ...state.asked, [id]: times } }));
    try {
      if (isAskedHere) noteAsked('again');
      await makeReadyFor(locationId);
      await announceCardReading(id, tapToPayDevice.getState().installationId, providerId);
      if (!isAskedHere) noteAsked('once');
      const response = await TapToPay.initiatePayment({ transactionId: id, amount, currencyCode });
      keepResponse({ paymentId: id, orderId, providerId, response });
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
    if (isAskedHere) return asked[id] === 'again' ? 'unknown' : 'silent';
    if (!isAvailable || unansweredPhoneId) return 'elsewhere';
    if (reading) return 'busy';
    return refusedId === id ? 'refused' : 'waiting';
  }
  return { stage: stage(), take };
}
