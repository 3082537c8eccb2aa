// Which membership covers which item.
import { isBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { purchaseOrderStore } from './purchaseOrderStore.ts';
import type { PriceModifier } from './priceModifiers.ts';
import { priceModifierStore } from './priceModifierStore.ts';

export const isItemLevelPaidPlanModifier = ({ type, level }: PriceModifier) =>
  type === 'PAID_PLAN_INSTANCE' && level === 'ITEM';

/**
 * Null for metadata of any other kind; the callers treat that as no membership.
 */
export const getPaidPlanInstanceId = ({ metadata }: PriceModifier) =>
  metadata?.__typename === 'Checkout_PriceModifierPaidPlanInstanceMetadata' ? metadata.id : null;

function findPaidPlan(modifiers: readonly PriceModifier[], isWanted: (ref: string) => boolean) {
  // Only the first plan with a selected, wanted item counts. If it lacks an id or a name the
  // result is null, even when a later plan has both.
  const plan = modifiers
    .filter(isItemLevelPaidPlanModifier)
    .find(({ items }) => items.some(({ ref, selected }) => selected && isWanted(ref)));
  const paidPlanInstanceId = plan && getPaidPlanInstanceId(plan);
  return paidPlanInstanceId && plan.name ? { paidPlanInstanceId, paidPlanInstanceName: plan.name } : null;
}

export const getPaidPlanInstanceForRef = (modifiers: readonly PriceModifier[], wanted: string) =>
  findPaidPlan(modifiers, (ref) => ref === wanted);

/**
 * Modifier refs may differ from the drawer's keys, so each is translated through the store's
 * dictionary first; a ref without an entry is compared as it stands. The store is read once per
 * call, without subscribing to it.
 */
export const getPaidPlanInstanceForBookingItem = (modifiers: readonly PriceModifier[], key: string) =>
  findPaidPlan(
    modifiers,
    (ref) => (priceModifierStore.getState().refToBookingItemKeyDict[ref] ?? ref) === key,
  );

export function countPaidPlanUsage(
  modifiers: readonly PriceModifier[],
  bookingItems: readonly BookingItem[],
) {
  // An item is new while it has no `bookingId`. Refs of add-ons are never counted.
  const isNew = (ref: string) =>
    !isBookingItemAddOnRef(ref) && bookingItems.some(({ key, bookingId }) => key === ref && !bookingId);
  const usage = new Map<string, number>();
  for (const plan of modifiers.filter(isItemLevelPaidPlanModifier)) {
    const id = getPaidPlanInstanceId(plan);
    const count = plan.items.filter(({ ref, selected }) => selected && isNew(ref)).length;
    // Several modifiers may belong to one membership, so their counts are added: 1 and 2 new items
    // under the same id give 3. A membership that covers no new item gets no entry, so reading it
    // yields undefined rather than 0.
    if (id && count) usage.set(id, (usage.get(id) ?? 0) + count);
  }
  return usage;
}

/** How many items that aren't saved yet each membership covers. */
export function usePaidPlanUsageByInstance(bookingItems: readonly BookingItem[]) {
  // Selecting just the preview makes the component render again when a new answer is stored.
  // Before the first answer the result is an empty map.
  const preview = purchaseOrderStore(({ purchaseOrderPreviewV2 }) => purchaseOrderPreviewV2);
  return countPaidPlanUsage(preview?.priceModifiers ?? [], bookingItems);
}

interface Release {
  bookingItem: BookingItem;
  recalculateCustomerPaidPlanUsageCount: (change: { paidPlanInstance: string; addValue: number }) => void;
}

/** Call it when an item loses the membership that was its discount. */
export function releasePaidPlanUsage({ bookingItem, recalculateCustomerPaidPlanUsageCount }: Release) {
  const { discountDetails, paidPlanInstanceId: paidPlanInstance } = bookingItem;
  // Both are needed: the id says which membership to credit, and the origin confirms that it was
  // the discount. The item itself is not changed here, so call this with the item as it was before
  // the discount is replaced.
  if (discountDetails?.origin === 'paid_plan_instance' && paidPlanInstance)
    recalculateCustomerPaidPlanUsageCount({ paidPlanInstance, addValue: -1 });
}
