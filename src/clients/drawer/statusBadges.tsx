/*
 * Translates status strings into a colour and a label, and draws them as a tag. A badge is looked
 * up in the table for its kind of status and handed to `StatusTag`. Statuses that mean the same to
 * the reader share one constant, so a refund looks alike in every table.
 */
import { __, p__ } from '#src/clients/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';

interface StatusBadge {
  color: 'positive' | 'warning' | 'danger' | 'neutral' | 'disabled';
  /**
   * A function, so that the text is looked up when the badge is drawn. A plain string would be
   * fixed once, when the module loads.
   */
  label: () => string;
}
/**
 * `Partial` makes each lookup possibly undefined, so the compiler asks for an answer to unknown
 * statuses.
 */
type Badges = Readonly<Partial<Record<string, StatusBadge>>>;

const REFUNDED = { color: 'danger', label: () => __('Refunded') } as const;
const CANCELED = { color: 'danger', label: () => p__('status', 'Canceled') } as const;
const VOIDED = { color: 'danger', label: () => __('Voided') } as const;
const PAID = { color: 'positive', label: () => __('Paid') } as const;

export const ORDER_STATUS_BADGES: Badges = {
  OPEN: { color: 'disabled', label: () => __('Draft') },
  CANCELLED: CANCELED,
};

export const PAYMENT_STATUS_BADGES: Badges = {
  PAID,
  PART_PAID: { color: 'warning', label: () => __('Part paid') },
  UNPAID: { color: 'warning', label: () => __('Unpaid') },
  REFUNDED,
  EXCHANGED: REFUNDED,
  // The sales service's own words for these two statuses. Without an entry here they would be shown as "Paid".
  REFUND: REFUNDED,
  EXCHANGE: REFUNDED,
  VOIDED,
};

/**
 * `null` finds no entry and, like an unknown status, gets `PAID`.
 */
export const paymentStatusBadge = (status: string | null) => PAYMENT_STATUS_BADGES[status ?? ''] ?? PAID;

/** The statuses of memberships, vouchers and packages. */
export const ITEM_STATUS_BADGES: Badges = {
  refunded_sale: REFUNDED,
  active: { color: 'positive', label: () => __('Active') },
  paused: { color: 'warning', label: () => __('Paused') },
  used: { color: 'danger', label: () => __('Used') },
  expired: { color: 'disabled', label: () => __('Expired') },
  cancelled: CANCELED,
  unavailable: { color: 'danger', label: () => __('Unavailable') },
  redeemed: { color: 'neutral', label: () => __('Redeemed') },
  inactive: { color: 'disabled', label: () => __('Inactive') },
  refunded: REFUNDED,
  voided: VOIDED,
  voided_sale: VOIDED,
};

/**
 * Without a badge nothing is drawn, so the result of a lookup can be passed on unchecked.
 */
export const StatusTag = ({ badge }: { badge: StatusBadge | undefined }) =>
  badge && <Tag variant={badge.color}>{badge.label()}</Tag>;
