import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { readOrderInTurn } from './checkoutMutations.ts';

/** Keeps an order up to date with what other windows do, and with a payment that outlived a reload. */
export function useFollowOrder(
  orderId: string | null | undefined,
  order?: Pick<CheckoutOrderFragment, 'appointmentsElsewhere'> | null,
) {
  const others = order?.appointmentsElsewhere.map((elsewhere) => elsewhere.order?.id) ?? [];
  // A read stands in the way of this window's next write, so a run of writes gets one.
  const options = { ids: [orderId, ...others], pause: 400 };
  useTableChanges(['orders'], () => orderId && readOrderInTurn(orderId), options);
}
