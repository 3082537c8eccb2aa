// The labels and colours for the statuses of sold items.
import { __ } from '#src/catalog/texts.ts';
import type {
  PackageState,
  SoldMembershipStatus,
  StorefrontOrderStatus,
  ValuableStatus,
} from '#src/checkout/wire.ts';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { CutText } from '#src/design-system/text/CutText.tsx';

/**
 * With a concrete union as `Status`, the compiler demands a label and variant for each status.
 */
export type StatusLooks<Status extends string = string> = Record<
  Status,
  [label: string, variant: TagProps['variant']]
>;

/**
 * A function, like the tables below, so that labels are translated when asked for.
 */
export const valuableStatusLooks = (): StatusLooks<ValuableStatus> => ({
  active: [__('Active'), 'positive'],
  redeemed: [__('Redeemed'), 'neutral'],
  expired: [__('Expired'), 'neutral'],
  refunded: [__('Refunded'), 'danger'],
  voided: [__('Voided'), 'danger'],
});

/**
 * Refunded and voided have the suffix `_sale` here, unlike in the table for valuables, so the
 * tables can't stand in for each other.
 */
export const membershipStatusLooks = (): StatusLooks<SoldMembershipStatus> => ({
  inactive: [__('Inactive'), 'neutral'],
  active: [__('Active'), 'positive'],
  paused: [__('Paused'), 'warning'],
  used: [__('Used'), 'neutral'],
  expired: [__('Expired'), 'neutral'],
  cancelled: [__('Canceled'), 'danger'],
  refunded_sale: [__('Refunded'), 'danger'],
  voided_sale: [__('Voided'), 'danger'],
});

/** In a list. The package's own drawer shows `PackageStateBadge`. */
export const packageStatusLooks = (): StatusLooks<PackageState> => ({
  ACTIVE: [__('Active'), 'positive'],
  PENDING: [__('Pending'), 'warning'],
  PAUSED: [__('Paused'), 'warning'],
  USED: [__('Used'), 'neutral'],
  EXPIRED: [__('Expired'), 'neutral'],
  CANCELLED: [__('Canceled'), 'danger'],
});

/**
 * The key and the label can differ: a `placed` order reads "Paid".
 */
export const storefrontOrderStatusLooks = (): StatusLooks<StorefrontOrderStatus> => ({
  placed: [__('Paid'), 'accent'],
  ready_for_pickup: [__('Ready for pickup'), 'warning'],
  shipped: [__('Shipped'), 'warning'],
  completed: [__('Completed'), 'positive'],
  cancelled: [__('Canceled'), 'danger'],
  refunded: [__('Refunded'), 'danger'],
});

/**
 * The cast to `Partial` admits any string. An unknown status gives an empty label, whereas
 * `StatusTag` shows the raw value.
 */
export const getStorefrontOrderStatusLabel = (status: string) =>
  (storefrontOrderStatusLooks() as Partial<StatusLooks>)[status]?.[0] ?? '';

export function getStorefrontDeliveryTypeLabel(type: string) {
  if (type === 'shipping') return __('Delivery');
  if (type === 'click_and_collect') return __('Pick-up');
  // An empty type stands for no choice and reads "All types"; an unknown one gives an empty label.
  return type ? '' : __('All types');
}

/** An unknown status is shown as it was sent. */
export function StatusTag({
  looks,
  status,
  size,
}: {
  /**
   * `Partial`, because the status is any string and may have no entry.
   */
  looks: Partial<StatusLooks>;
  status: string;
  size?: TagProps['size'];
}) {
  // Without an entry the raw status becomes the label, in the neutral variant.
  const [label, variant] = looks[status] ?? [status, 'neutral'];
  return (
    <Tag size={size} variant={variant} qaType="status" css={{ whiteSpace: 'nowrap' }}>
      <CutText>{label}</CutText>
    </Tag>
  );
}
