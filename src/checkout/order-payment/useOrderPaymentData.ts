import type { CombinedError } from '@urql/core';
import { useEffect, useState } from 'react';
import { useQuery, useSubscription } from 'urql';
import { useStore } from 'zustand';
import { orderSubscription, orderTransactions } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { liveLineStore } from '#src/core/graphql/liveCalendarSocket.ts';
import type { OrderPaymentStateFragment } from '#src/core/graphql/types.ts';
import { useAfterReconnect } from '#src/core/graphql/useAfterReconnect.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';

/** Between two reads of a payment in progress, without a live connection. */
export const POLLING_TIMEOUT = 1000;
/** With one, which tells of each change by itself. */
const LIVE_POLLING_TIMEOUT = 10_000;
/** One lost read must not take a QR code away from under the client's camera. */
const FAILURES_TOLERATED = 2;

export type OrderTransaction = OrderPaymentStateFragment['transactions'][number];

/** The one that runs, else the last one that did. */
export const followedTransactionOf = (order: Pick<OrderPaymentStateFragment, 'transactions'>) =>
  runningPaymentOf(order) ??
  order.transactions.findLast(({ electronicPaymentMethodId }) => electronicPaymentMethodId) ??
  null;

/**
 * Follows an order's payment through the nearest client: by subscription, and by a read whenever there has been no news
 * for a while. That is short without a live connection; with one it is there for a line that has died unnoticed.
 */
export function useOrderPaymentData(orderId: string | null | undefined) {
  const request = { variables: { id: orderId ?? '' }, pause: !orderId };
  const [{ data, error, fetching, stale }, read] = useQuery({ query: orderTransactions, ...request });
  // Its messages reach the query through the cache.
  const [{ data: news }] = useSubscription({ query: orderSubscription, ...request });

  const isLive = useStore(liveLineStore, ({ line }) => Boolean(line));

  const [held, setHeld] = useState<OrderPaymentStateFragment | null>(null);
  const delivered = data?.order;
  // A read that set out before the sale was made may arrive after the news of it.
  if (delivered && delivered !== held && (delivered.saleId || !held?.saleId || delivered.id !== held.id))
    setHeld(delivered);
  const order = held?.id === orderId ? held : null;

  const isReading = fetching || stale;
  const [failures, setFailures] = useState<{ count: number; last?: CombinedError }>({ count: 0 });
  if (!isReading && error !== failures.last)
    setFailures({ count: error ? failures.count + 1 : 0, last: error });

  const isRefused = Boolean(refusalOf(error));
  const isOver = Boolean(order?.saleId) || order?.status === 'CANCELLED' || isRefused || !orderId;
  useAfterReconnect(useStableCallback(() => !isOver && read({ requestPolicy: 'network-only' })));
  useEffect(() => {
    if (isOver || isReading) return undefined;
    const timer = setTimeout(
      () => read({ requestPolicy: 'network-only' }),
      isLive && !error ? LIVE_POLLING_TIMEOUT : POLLING_TIMEOUT,
    );
    return () => clearTimeout(timer);
  }, [isOver, isReading, isLive, news, error, read]);

  const isBroken = !order || isRefused || failures.count > FAILURES_TOLERATED;
  return {
    order,
    orderId: order?.id ?? null,
    fetching: !order && !failures.last,
    saleId: order?.saleId ?? null,
    customerId: order?.customerId ?? null,
    transaction: order && followedTransactionOf(order),
    orderSaleError:
      (!order?.saleId && order?.orderSales.findLast((result) => 'isRepeatable' in result)) || null,
    error: (isBroken && !order?.saleId && failures.last) || null,
  };
}
