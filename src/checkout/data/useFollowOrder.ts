import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { readOrderInTurn } from './checkoutMutations.ts';

/** Keeps an order up to date with changes from other windows, and with payments that continued during a reload. */
export function useFollowOrder(
  orderId: string | null | undefined,
  order?: Pick<CheckoutOrderFragment, 'appointmentsElsewhere'> | null,
) {
  const others = order?.appointmentsElsewhere.map((elsewhere) => elsewhere.order?.id) ?? [];
  // A read delays this window's next write, so several changes in a row cause only one.
  const options = { ids: [orderId, ...others], pause: 400 };
  useTableChanges(['orders'], () => orderId && readOrderInTurn(orderId), options);
}
