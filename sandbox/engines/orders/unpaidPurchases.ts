import { isUnpaidPurchase } from '#sandbox/engines/sales/purchases.ts';
import type { Span } from '#sandbox/world/everyMinute.ts';
import type { World } from '#sandbox/world/World.ts';
import { cancelOrder } from './pay.ts';
import { authorFor } from '#sandbox/world/author.ts';

/** For so long, what somebody wants to buy online is kept for them while they pay. */
export const MINUTES_TO_PAY = 30;

/** Puts back on the shelf what nobody has paid for. */
export function endUnpaidPurchases(world: World, { until }: Span) {
  const { tables } = world;
  for (const { id: businessId } of tables.businesses.all())
    for (const order of [...tables.purchasesBegunAt(businessId)])
      if (Date.parse(order.openedAt) + MINUTES_TO_PAY * 60_000 <= until && isUnpaidPurchase(tables, order))
        world.alone(() => cancelOrder(authorFor(world, businessId, null), order));
}
