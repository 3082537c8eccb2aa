/*
 * Turns an order's status into a coloured tag. ORDER_STATUS_BADGES gives the tone, label and icon
 * for each status, OrderStatusTag draws them at a given size, and OrderStatusBadge works out the
 * status from an order.
 */
import type { ComponentProps } from 'react';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __, p__ } from '#src/checkout/texts.ts';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { getOrderBadgeStatus, type OrderDisplayStatus } from './orderStatus.ts';

interface StatusBadge {
  tone: 'danger' | 'warning' | 'neutral' | 'positive';
  /**
   * A function, so that the text is looked up when the tag renders and not when the module loads.
   */
  label: () => string;
  icon?: DesignIconComponent;
}

/**
 * The Record type demands an entry for every status, so a new status won't compile without one.
 * UNPAID and DRAFT look alike on purpose of display only: both read as unpaid.
 */
export const ORDER_STATUS_BADGES: Record<OrderDisplayStatus, StatusBadge> = {
  CANCELLED: { tone: 'danger', label: () => p__('order', 'Canceled') },
  PART_PAID: { tone: 'warning', label: () => __('Part-paid') },
  UNPAID: { tone: 'neutral', label: () => __('Unpaid') },
  REFUNDED: { tone: 'neutral', label: () => __('Refunded'), icon: RefreshIcon },
  DRAFT: { tone: 'neutral', label: () => __('Unpaid') },
  FULLY_PAID: { tone: 'positive', label: () => __('Fully Paid') },
};

/** Strong colours only when large, since a list may have hundreds of badges. Never black, which is for buttons. */
export function OrderStatusTag({
  status,
  size,
}: {
  status: OrderDisplayStatus;
  size?: ComponentProps<typeof Tag>['size'];
}) {
  // At size 'l' a 'warning' tone becomes 'warningLoud', while 'neutral' stays the same at every
  // size.
  const { tone, label, icon } = ORDER_STATUS_BADGES[status];
  return (
    <Tag
      qaType="order-status"
      size={size}
      icon={icon}
      variant={size === 'l' && tone !== 'neutral' ? `${tone}Loud` : tone}
    >
      {label()}
    </Tag>
  );
}

/**
 * Draws nothing for a missing order or one without a status, so callers can pass null while it
 * loads.
 */
export const OrderStatusBadge = ({ order }: { order: CheckoutOrder | null }) =>
  order?.status ? <OrderStatusTag size="l" status={getOrderBadgeStatus(order)} /> : null;
