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

/** How often a running payment is read without a live connection. */
export const POLLING_TIMEOUT = 1000;
/** The same with a live connection, which reports each change itself. */
const LIVE_POLLING_TIMEOUT = 10_000;
/** A single failed read must not remove the QR code while the client is scanning it. */
const FAILURES_TOLERATED = 2;

export type OrderTransaction = OrderPaymentStateFragment['transactions'][number];

/** The running payment, or otherwise the last one. */
export const followedTransactionOf = (order: Pick<OrderPaymentStateFragment, 'transactions'>) =>
  runningPaymentOf(order) ??
  order.transactions.findLast(({ electronicPaymentMethodId }) => electronicPaymentMethodId) ??
  null;

/**
 * Follows an order's payment through the nearest GraphQL client: by subscription, and by reading it whenever there has
 * been no news for a while. With a live connection the interval is longer, and only there in case the connection breaks
 * unnoticed.
 */
export function useOrderPaymentData(orderId: string | null | undefined) {
  const request = { variables: { id: orderId ?? '' }, pause: !orderId };
  const [{ data, error, fetching, stale }, read] = useQuery({ query: orderTransactions, ...request });
  // Its messages reach the query through the cache.
  const [{ data: news }] = useSubscription({ query: orderSubscription, ...request });

  const isLive = useStore(liveLineStore, ({ line }) => Boolean(line));

  const [held, setHeld] = useState<OrderPaymentStateFragment | null>(null);
  const delivered = data?.order;
  // A read that started before the sale existed may arrive after the news of the sale.
  if (delivered && delivered !== held && (delivered.saleId || !held?.saleId || delivered.id !== held.id))
    setHeld(delivered);
  const order = held?.id === orderId ? held : null;

  const isReading = fetching || stale;
  const [failures, setFailures] = useState<{ count: number; last?: CombinedError }>({ count: 0 });
  if (!isReading && error !== failures.last)
    setFailures({ count: error ? failures.count + 1 : 0, last: error });

  const isRefused = Boolean(refusalOf(error));
  const isOver =
    Boolean(order?.saleId) ||
    order?.status === 'CANCELLED' ||
    order?.status === 'COMPLETED' ||
    isRefused ||
    !orderId;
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
