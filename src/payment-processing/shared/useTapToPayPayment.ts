import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { TapToPay } from '#src/core/phone/tapToPay.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { reportTapToPayError } from '#src/payment-processing/tap-to-pay/reportTapToPayError.ts';
import { makeReadyFor } from '#src/payment-processing/tap-to-pay/tapToPayDevice.ts';
import {
  keepResponse,
  sendUnsavedResponses,
  unsavedResponses,
} from '#src/payment-processing/tap-to-pay/unsavedResponses.ts';
import { paymentsBegunHere } from './beginTapToPay.ts';
import { useTapToPay } from './useTapToPay.ts';

/** The payment for which the phone waits for a card, and the last one to which it gave no answer. */
const reader = createStore<{ readingId: string | null; silentId: string | null }>(() => ({
  readingId: null,
  silentId: null,
}));

interface TapToPayPayment {
  id: string;
  orderId: string;
  locationId: string;
  amount: string;
  currencyCode?: string;
}

export type TapToPayStage = 'elsewhere' | 'waiting' | 'reading' | 'silent' | 'saving' | 'unsaved';

/** Takes a running payment on this phone, and brings its answer to the payment service. */
export function useTapToPayPayment({ id, orderId, locationId, amount, currencyCode }: TapToPayPayment) {
  const { isAvailable } = useTapToPay();
  const { responses, sending, saved } = useStore(unsavedResponses);
  const isBegun = useStore(paymentsBegunHere, ({ orderIds }) => orderIds.includes(orderId));
  const { readingId, silentId } = useStore(reader);
  // Until it is saved, nothing else is charged for the order.
  const unsaved = responses.find((response) => response.orderId === orderId);

  async function take() {
    if (reader.getState().readingId) return;
    if (unsaved) return sendUnsavedResponses();
    reader.setState({ readingId: id, silentId: null });
    const providerId = getCurrentWorkspaceId() ?? '';
    try {
      await makeReadyFor(locationId);
      const response = await TapToPay.initiatePayment({ transactionId: id, amount, currencyCode });
      keepResponse({ paymentId: id, orderId, providerId, response });
      void sendUnsavedResponses();
    } catch (error) {
      reportTapToPayError(error, 'The phone gave no answer');
      reader.setState({ silentId: id });
    }
    reader.setState({ readingId: null });
  }

  const begin = useEffectEvent(() => {
    paymentsBegunHere.setState(({ orderIds }) => ({ orderIds: orderIds.filter((one) => one !== orderId) }));
    void take();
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
    if (!isAvailable) return 'elsewhere';
    if (readingId === id) return 'reading';
    return silentId === id ? 'silent' : 'waiting';
  }
  return { stage: stage(), take };
}
