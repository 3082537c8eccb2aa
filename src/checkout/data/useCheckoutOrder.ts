import { useMemo } from 'react';
import { useQuery } from 'urql';
import { mapCheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { order as orderQuery } from './checkoutOrder.graphql.ts';

/**
 * Loads an order through the nearest GraphQL client. If that fails, the error is returned even if the cache has the
 * order.
 */
export function useCheckoutOrder({ orderId, pause = false }: { orderId?: string | null; pause?: boolean }) {
  const paymentInstrumentInOrderEnabled = useFlag('ZARVO_PAYMENT_INSTRUMENT_IN_ORDER');
  const [{ data, error, fetching, stale }, refetchOrder] = useQuery({
    query: orderQuery,
    variables: { id: orderId ?? '' },
    pause: pause || !orderId,
  });
  // While another order loads, the query still returns the previous one.
  const delivered = !error && data?.order?.id === orderId ? data?.order : null;
  const order = useMemo(
    () => (delivered ? mapCheckoutOrder(delivered, { paymentInstrumentInOrderEnabled }) : null),
    [delivered, paymentInstrumentInOrderEnabled],
  );
  return { order, orderError: error ?? null, refetchOrder, orderFetching: !error && (fetching || stale) };
}
