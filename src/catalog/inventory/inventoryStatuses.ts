/*
 * Turns codes for statuses, types and notifications into labels, colours, icons or another code.
 * One curried helper does the work: it takes a table and a fallback, and returns a function that
 * reads one code. A code that is null, undefined, empty or not in the table gets the fallback, so
 * a caller needn't check first. Only a table's own keys match, so a code such as `toString` also
 * gets the fallback.
 */
import { __, p__ } from '#src/catalog/texts.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { CircleHalfIcon } from '#src/design-icons/CircleHalfIcon.tsx';
import { DotsThreeCircleIcon } from '#src/design-icons/DotsThreeCircleIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';

type Sent = string | null | undefined;

/** Looks up a value from the server, which may not be in the table. */
const lookUp =
  <const Entry, const Other>(table: Record<string, Entry>, other: Other) =>
  (key: Sent): Entry | Other =>
    key && Object.hasOwn(table, key) ? table[key]! : other;

/**
 * The table is built inside the function, so `__` runs at each call and not once on import. The
 * colours and icons below hold no texts, so their tables are built only once.
 */
export const getStockOrderStatusLabel = (status: Sent) =>
  lookUp(
    {
      draft: __('Draft'),
      ordered: __('Ordered'),
      partially_received: __('Partial'),
      received: __('Received'),
      cancelled: __('Canceled'),
    },
    '',
  )(status);

export const getStockOrderTypeLabel = (type: Sent) =>
  lookUp({ purchase: __('Purchase'), transfer: __('Transfer') }, '')(type);

/**
 * `draft` has no entry here, so it takes the fallback of whichever getter reads the table.
 */
const STOCK_ORDER_COLORS = {
  ordered: 'warning',
  partially_received: 'accent',
  received: 'positive',
  cancelled: 'danger',
} as const;
/**
 * This getter and the next share a table and differ only in the fallback: a draft is 'disabled' as
 * a badge but 'neutral' as a colour.
 */
export const getStockOrderStatusBadgeVariant = lookUp(STOCK_ORDER_COLORS, 'disabled');
export const getStockOrderStatusColor = lookUp(STOCK_ORDER_COLORS, 'neutral');
export const getStockOrderStatusIcon = lookUp(
  {
    ordered: StackIcon,
    partially_received: CircleHalfIcon,
    received: CheckCircleIcon,
    cancelled: ProhibitIcon,
  },
  DotsThreeCircleIcon,
);

export const getStocktakeStatusLabel = (status: Sent) =>
  lookUp(
    {
      in_progress: __('In progress'),
      review: __('Review'),
      completing: __('Completing'),
      completed: __('Completed'),
      scheduled: __('Scheduled'),
      paused: __('Paused'),
      cancelled: __('Canceled'),
      rolled_back: __('Rolled back'),
    },
    '',
  )(status);

/**
 * `scheduled` and `paused` have labels but no colour of their own, so both give 'disabled', as an
 * unknown status does.
 */
export const getStocktakeStatusColor = lookUp(
  {
    in_progress: 'warning',
    review: 'accent',
    completing: 'accent',
    completed: 'positive',
    cancelled: 'danger',
    rolled_back: 'danger',
  } as const,
  'disabled',
);

export const getStocktakeTypeLabel = (type: Sent) =>
  lookUp({ full: p__('stocktake', 'Full'), partial: p__('stocktake', 'Partial') }, '')(type);

const STOREFRONT_COLORS = {
  placed: 'accent',
  shipped: 'warning',
  ready_for_pickup: 'warning',
  completed: 'positive',
  cancelled: 'danger',
  refunded: 'danger',
} as const;
/**
 * An unlisted status is 'positive' as a badge but 'neutral' as a colour.
 */
export const getStorefrontOrderStatusBadgeVariant = lookUp(STOREFRONT_COLORS, 'positive');
export const getStorefrontOrderStatusColor = lookUp(STOREFRONT_COLORS, 'neutral');
/**
 * `refunded` has a colour but no icon here, so it shows the fallback, `RefreshIcon`.
 */
export const getStorefrontOrderStatusIcon = lookUp(
  {
    placed: CardIcon,
    shipped: ShippedIcon,
    ready_for_pickup: StorefrontIcon,
    completed: CheckCircleIcon,
    cancelled: ProhibitIcon,
  },
  RefreshIcon,
);

/**
 * The results are keys of the storefront tables above, so they can be passed on:
 * `pannock_order_paid` gives 'placed', whose colour is 'accent'. Other notifications give null,
 * which those getters accept.
 */
export const storefrontStatusFromNotification = lookUp(
  {
    pannock_order_paid: 'placed',
    pannock_order_shipped: 'shipped',
    pannock_order_ready_for_pickup: 'ready_for_pickup',
    pannock_order_completed: 'completed',
    pannock_order_refunded: 'refunded',
  } as const,
  null,
);

/**
 * The keys are in capitals and must match exactly. A status outside these four, or none, counts as
 * 'positive'.
 */
export const getSalePaymentStatusColor = lookUp(
  { UNPAID: 'warning', PART_PAID: 'warning', VOIDED: 'danger', REFUND: 'danger' } as const,
  'positive',
);
