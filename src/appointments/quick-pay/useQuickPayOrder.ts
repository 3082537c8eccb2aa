/*
 * Begins an order for the appointment as soon as the component mounts, then lets the caller set a
 * tip and pay. State holds the order or the latest error from beginning it. Failures of setTip and
 * pay go back to the caller instead, so the form can stay on screen.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { CombinedError } from 'urql';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { addQuickPayItemToOrderMutation } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import {
  addQuickPayItemToOrder,
  initializeQuickPayPayment,
  setQuickPayTipAmount,
} from './quickPay.graphql.ts';
import type { QuickPayWay } from './quickPayWays.ts';

/**
 * The tip is kept on this side and added to what the server returns.
 */
type Order = addQuickPayItemToOrderMutation['addItemToOrder']['order'] & { tip: number };

/**
 * An order for one appointment. It isn't listed anywhere until it is paid, so it can simply be abandoned. If another
 * desk has begun a sale for the appointment, that one is used.
 */
export function useQuickPayOrder(appointmentId: string, salesOrderId: string | null) {
  const [{ order, error }, setState] = useState<{ order?: Order; error?: CombinedError }>({});
  // An order can be charged only once, whatever the request's key.
  const withKey = useIdempotencyKey<object>(() => false);

  const begin = () =>
    mainGraphqlClient
      .mutation(addQuickPayItemToOrder, { input: { itemType: 'APPOINTMENT', itemId: appointmentId } })
      .toPromise()
      .then((result) =>
        setState({
          order: result.data && { ...result.data.addItemToOrder.order, tip: 0 },
          error: result.error,
        }),
      );
  const beginOnce = useEffectEvent(begin);
  // Runs again when salesOrderId changes, so that an order begun elsewhere replaces the one held
  // here.
  useEffect(() => void beginOnce(), [appointmentId, salesOrderId]);

  async function setTip(held: Order, tip: number) {
    const result = await mainGraphqlClient
      .mutation(setQuickPayTipAmount, { input: { orderId: held.id, amount: String(tip) } })
      .toPromise();
    // The held order is spread first, so fields that this answer lacks survive. On failure the
    // state isn't touched and the former amounts still apply.
    if (result.data) setState({ order: { ...held, ...result.data.setTipAmount.order, tip } });
    return result.error;
  }

  function pay(
    { id: orderId, totalAmount, leftToPay }: Order,
    { type, paymentMethodId, card, terminal }: QuickPayWay,
  ) {
    // At most one of the two is set. Tap to Pay and credit need neither.
    const paymentDetails = {
      quorvelPay: card && { cardId: card.id, cardBrand: card.brand ?? '', last4Digits: card.last4 },
      terminal: terminal && { id: terminal.id },
    };
    // Sends the amounts that the user saw along with the charge. With a total of 80 and 30 left to
    // pay, 30 is charged.
    const input = {
      orderId,
      seen: { totalAmount, leftToPay, intendedTransactionIds: [] },
      intendedTransaction: { amount: leftToPay, paymentMethodType: type, paymentMethodId, paymentDetails },
    };
    return withKey(input, (idempotencyKey) =>
      mainGraphqlClient
        .mutation(initializeQuickPayPayment, { input: { ...input, idempotencyKey } })
        .toPromise(),
    );
  }

  return { order, error, begin, setTip, pay };
}
