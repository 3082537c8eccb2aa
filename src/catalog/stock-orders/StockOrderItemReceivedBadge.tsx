/*
 * Shows how much of an order line has arrived, but nothing until the line is processed, since
 * before that it would merely say "Not received".
 */
import type { InventoryOrderItem } from '#src/catalog/shared/InventoryProduct.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { getReceivedState } from './stockOrderRules.ts';

export function StockOrderItemReceivedBadge({ orderItem }: { orderItem: InventoryOrderItem }) {
  if (!orderItem.processed) return null;
  const { label, variant } = getReceivedState(orderItem);
  return (
    <Tag variant={variant} qaType="received-badge" css={{ whiteSpace: 'nowrap' }}>
      {label}
    </Tag>
  );
}
