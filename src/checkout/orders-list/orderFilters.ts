// Converts the list's filters to the server's.
import type {
  Checkout_ListOrdersFilterInput,
  Checkout_ListOrdersSortInput,
} from '#src/core/graphql/types.ts';

export interface OrderListFilters {
  dateFrom?: string;
  dateTo?: string;
  /**
   * Takes one key or a list of them; entries that are not known keys are dropped by the mapping.
   */
  saleItemType?: string | readonly unknown[];
  locationId?: readonly string[];
  draftSaleDisplayCancelledStatus?: boolean;
  search?: string;
  sortBy?: string;
  sortOrder?: string;
}

/**
 * One filter key can stand for several item types of the server, as "service" does.
 */
const ITEM_TYPES = new Map<unknown, string[]>([
  ['service', ['SERVICE_PACKAGE', 'SERVICE_PRICING_LEVEL']],
  ['product', ['PRODUCT']],
  ['gift-card', ['GIFT_CARD']],
  ['paid-plan', ['PAID_PLAN']],
  ['package', ['PACKAGE']],
  ['no-show', ['APPOINTMENT_NO_SHOW']],
  ['cancellation', ['APPOINTMENT_CANCELLATION']],
]);

/**
 * The keys are the column ids of OrderTable.tsx and the sort keys of sortOptions, so they have to
 * change together.
 */
const SORT_FIELDS = new Map<unknown, Checkout_ListOrdersSortInput['field']>([
  ['client', 'CLIENT'],
  ['orderDate', 'CREATED_AT'],
  ['orderReference', 'ORDER_ID'],
  ['status', 'STATUS'],
  ['tips', 'TIPS'],
  ['totalAmount', 'AMOUNT'],
]);

const DIRECTIONS = new Map<unknown, 'ASC' | 'DESC'>([
  ['asc', 'ASC'],
  ['desc', 'DESC'],
]);

/**
 * An unknown or missing key gives null, not an error.
 */
export const mapOrderSortField = (key?: string) => SORT_FIELDS.get(key) ?? null;
export const mapSortDirection = (order?: string) => DIRECTIONS.get(order) ?? null;

/**
 * Wrapping and flattening treats a single key like a list of one. A missing value gives null, but
 * an empty list stays an empty list, which is a different request.
 */
export const mapSaleItemTypeFilter = (keys: OrderListFilters['saleItemType']) =>
  keys ? [keys].flat().flatMap((key) => ITEM_TYPES.get(key) ?? []) : null;

export const mapDraftSaleStatuses = (withCancelled?: boolean): ('OPEN' | 'CANCELLED')[] =>
  withCancelled ? ['OPEN', 'CANCELLED'] : ['OPEN'];

/**
 * Empty dates, search text and locations become undefined, which JSON leaves out of the request.
 * The location list is copied because the filters hold it as readonly.
 */
export const toOrdersVariables = (
  filters: OrderListFilters,
): { filter: Checkout_ListOrdersFilterInput; sort: Checkout_ListOrdersSortInput } => ({
  filter: {
    fromDate: filters.dateFrom || undefined,
    toDate: filters.dateTo || undefined,
    itemTypes: mapSaleItemTypeFilter(filters.saleItemType),
    locationId: filters.locationId?.length ? [...filters.locationId] : undefined,
    statuses: mapDraftSaleStatuses(filters.draftSaleDisplayCancelledStatus),
    query: filters.search || undefined,
  },
  sort: { field: mapOrderSortField(filters.sortBy), direction: mapSortDirection(filters.sortOrder) },
});
