/*
 * Reduces an order from the list query to what a table row shows: the status follows the badge
 * rules, the item names become one string and the tips one sum.
 */
import { getOrderBadgeStatus } from '#src/checkout/order/orderStatus.ts';
import type { ordersQuery } from '#src/core/graphql/types.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { comma } from '#src/localisation/texts/comma.ts';

type OrderNode = ordersQuery['orders']['edges'][number]['node'];

/**
 * The mapper's null is excluded here, so callers must drop those results first.
 */
export type OrderRow = NonNullable<ReturnType<typeof mapOrderListNode>>;

/** Returns nothing for an order that has become a sale, which is in another list. */
export function mapOrderListNode(node: OrderNode) {
  const { id, openedAt, locationId, customer, totalAmount, items, tips, saleId } = node;
  if (saleId) return null;
  return {
    id,
    openedAt,
    locationId,
    customer,
    totalAmount,
    status: getOrderBadgeStatus(node),
    itemNames: items.map(({ name }) => name).join(comma()),
    tips: addAmounts(...tips.map(({ amount }) => amount)),
  };
}
