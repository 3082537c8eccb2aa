import { useState } from 'react';
import { useQuery, useSubscription } from 'urql';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { readOrderInTurn } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode, useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { useFollowOrder } from '#src/checkout/data/useFollowOrder.ts';
import { describeRefusal } from '#src/checkout/new-sale/orderRefusals.ts';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { pointOfSalesApi } from '#src/checkout/sale-drawer/pointOfSalesApi.ts';
import { cancelAsking, paymentQuestion } from '#src/checkout/shared/cancelAsking.tsx';
import { deposits_requestDeposit } from '#src/checkout/shared/deposits.graphql.ts';
import { __ } from '#src/checkout/texts.ts';
import type { Deposits_RequestDepositInput, upfrontOrderQuery } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { addAmounts, compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { upfrontOrder, upfrontPaymentDeposits } from './upfrontPayments.graphql.ts';

export type UpfrontOrder = NonNullable<upfrontOrderQuery['order']>;

export function useUpfrontOrder(id: string) {
  const [{ data, error }, read] = useQuery({ query: upfrontOrder, variables: { id } });
  // Its messages reach the query through the cache.
  useSubscription({ query: upfrontPaymentDeposits, variables: { id }, pause: !data });
  useFollowOrder(id);
  // A read that fails in the middle of a payment must not take the drawer away.
  const [order, setOrder] = useState<UpfrontOrder | null>(null);
  if (data?.order && data.order !== order) setOrder(data.order);
  return { order, error, retry: () => read({ requestPolicy: 'network-only' }) };
}

/** From the deposits alone, since they arrive before the order's own sums do. */
export function amountsOf({ deposits, totalAmount, requestedDepositAmount }: UpfrontOrder) {
  const paid = addAmounts(...deposits.map(({ amount }) => amount));
  const leftOf = (amount: string) => (compareAmounts(amount, paid) > 0 ? subtractAmounts(amount, paid) : '0');
  return { paid, leftOfRequest: leftOf(requestedDepositAmount), leftOfTotal: leftOf(totalAmount) };
}

type WantedDeposit = Pick<Deposits_RequestDepositInput, 'amount' | 'paymentMethodId' | 'paymentDetails'>;

/**
 * The order's state afterwards decides whether it worked, since an answer may be lost. If it failed, an error has been
 * shown.
 */
export function useTakeDeposit(order: UpfrontOrder) {
  const { handleError } = useCheckoutErrorHandler();
  return async (wanted: WantedDeposit): Promise<'paid' | 'running' | 'failed'> => {
    // Naming the deposits seen so far keeps a repeated request from taking the money twice, whichever window sends it.
    const seenDepositIds = order.deposits.map(({ id }) => id);
    const input = { ...wanted, appointmentId: order.appointmentIds[0]!, seenDepositIds };
    const { error } = await checkoutGraphqlClient.mutation(deposits_requestDeposit, { input }).toPromise();
    const after = (await readOrderInTurn(order.id)).data?.order;
    const refusal =
      getOrderErrorCode(error) === 'ORDER_CHANGED'
        ? __('A deposit has already been paid, so we didn’t take another one.')
        : describeRefusal(error);
    if (!refusal && after && runningPaymentOf(after)) return 'running';
    if (!refusal && after?.deposits.some(({ id }) => !seenDepositIds.includes(id))) return 'paid';
    const unexplained = after
      ? __('The deposit couldn’t be taken. Nothing was charged. Please try again.')
      : __('The connection was lost. Check the deposits before taking the payment again.');
    handleError(
      { error: error ?? new Error('No deposit') },
      { defaultToast: refusal ?? unexplained, sentryMessage: 'Failed to take the deposit' },
    );
    return 'failed';
  };
}

/**
 * Resolves with the payment's current status, or null if the person keeps it. Even if the cancellation was accepted, the
 * payment may have gone through.
 */
export async function cancelUpfrontPayment(orderId: string, paymentId: string, amount: string) {
  const relationships = { payment: { data: { type: 'payments', id: paymentId } } };
  const cancel = (isConfirmed: boolean) =>
    pointOfSalesApi
      .createPaymentCancellation({
        data: { type: 'payment-cancellations', attributes: { isConfirmed }, relationships },
      })
      .then(
        () => ({ error: null }),
        (error: unknown) => ({ error }),
      );
  const result = await cancelAsking(cancel, () => paymentQuestion(amount));
  if (!result) return null;
  if (result.error)
    reportError(result.error, { message: 'Failed to cancel the payment' }, { area: 'checkout' });
  const { data } = await readOrderInTurn(orderId);
  return data?.order?.transactions.find(({ id }) => id === paymentId)?.status;
}
