// Builds the requests for price previews.
import { isPackageBookingItem } from '#src/appointments/booking-items/bookingItems.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import type {
  AppointmentDetails,
  BookingItem,
  BookingItemServiceAddOn,
} from '#src/appointments/booking-items/BookingItem.ts';
import { toRecurrenceInput } from '#src/appointments/recurrence/toRecurrenceInput.ts';
import { type OrderPreviewV2Input, purchaseOrderStore } from './purchaseOrderStore.ts';
import { toDiscountChoice } from './discountDetails.ts';
import {
  buildRefToBookingItemKeyDict,
  type PriceModifier,
  remapItemRefs,
  type SelectedPriceModifier,
  toSelectedPriceModifiers,
} from './priceModifiers.ts';

type Items = readonly BookingItem[];

interface Line {
  ref: string;
  item: BookingItem;
  addOn?: BookingItemServiceAddOn;
}

/** Every item, followed by its add-ons. */
export const linesOf = (items: Items) =>
  items.flatMap((item): Line[] => [
    { ref: item.key, item },
    ...(item.serviceAddOns ?? []).map((addOn) => ({
      ref: getBookingItemAddOnRef(item.key, addOn.id),
      item,
      addOn,
    })),
  ]);

/**
 * An add-on is read for its own price and discount and doesn't take over those of its item.
 */
function choicesOf({ ref, item, addOn }: Line) {
  const { manualPrice = null, discountDetails } = addOn ?? item;
  const own = discountDetails ? [toDiscountChoice(discountDetails)] : [];
  // Three cases stay distinct: undefined details give null, meaning that nobody has chosen; null
  // details give an empty list, meaning that no discount is wanted; anything else gives a list of
  // one. Merging the first two would turn an untouched line into a refusal.
  return { ref, manualPrice, discounts: discountDetails === undefined ? null : own };
}

export const toLineChoices = (items: Items) => linesOf(items).map(choicesOf);

export const toPackageItemInput = (item: BookingItem) =>
  isPackageBookingItem(item)
    ? {
        packageInstanceId: item.packageInstanceId!,
        packageVersionId: item.packageVersionId!,
        packageItemId: item.packageItemId!,
      }
    : null;

function toPreviewItem(line: Line) {
  const { item, addOn } = line;
  if (addOn) {
    // A quantity on the updated add-on wins over the stored one, even when it is 0.
    const quantity = addOn.updatedServiceAddOn?.quantity ?? addOn.quantity;
    return { ...choicesOf(line), catalogId: addOn.id, parentRef: item.key, quantity };
  }
  const { bookingId, employeeId, startInSeconds } = item;
  return {
    ...choicesOf(line),
    catalogId: item.servicePricingLevelId!,
    bookingId,
    employeeId,
    startInSeconds,
    packageItem: toPackageItemInput(item),
  };
}

/**
 * Lines are sent flat, with each add-on pointing to its item by `parentRef`. Unlike a line's
 * discount, a missing discount on the whole and an explicit null are sent alike.
 */
export const toPreviewInput = (
  details: Pick<AppointmentDetails, 'bookingItems' | 'customerId' | 'startDate' | 'discount'> &
    Partial<Pick<AppointmentDetails, 'bookingSequence'>>,
  { locationId, appointmentId }: { locationId: string; appointmentId?: string | null },
) => ({
  appointmentId,
  locationId,
  customerId: details.customerId,
  date: details.startDate,
  items: linesOf(details.bookingItems).map(toPreviewItem),
  discount: details.discount ?? null,
  recurrence: toRecurrenceInput(details),
});

export type AutoApplyScope = { kind: 'omit' } | { kind: 'all' } | { kind: 'specific'; itemRefs: string[] };

function scopeOf(items: Items, isCandidate: (item: BookingItem) => boolean): AutoApplyScope {
  const itemRefs = items.filter(isCandidate).map(({ key }) => key);
  // Checked before the comparison below, because an empty appointment would otherwise pass as
  // 'all' with 0 of 0. With three items, two candidates give 'specific' and three give 'all'.
  if (!itemRefs.length) return { kind: 'omit' };
  return itemRefs.length === items.length ? { kind: 'all' } : { kind: 'specific', itemRefs };
}

interface BundleFacts {
  bookingItems: Items;
  selectedModifiers: readonly SelectedPriceModifier[];
  previousQueryInput?: { items?: readonly { ref: string | number }[] | null };
}

/**
 * Candidates are package items that are not in a stored order, have no selected modifier naming
 * them, and were not in the previous request. The last condition means an item is put forward only
 * when it first appears, so a bundle taken off later is not applied again. A modifier without
 * `itemRefs` doesn't exclude an item.
 */
export const getBundleAutoApplyScope = ({
  bookingItems,
  selectedModifiers,
  previousQueryInput,
}: BundleFacts) =>
  scopeOf(
    bookingItems,
    (item) =>
      isPackageBookingItem(item) &&
      !item.purchaseOrderItemId &&
      !selectedModifiers.some(({ itemRefs }) => itemRefs?.includes(item.key)) &&
      !previousQueryInput?.items?.some(({ ref }) => ref === item.key),
  );

/**
 * An offer of either type counts as a choice the client already had.
 */
const PREPAID = ['PAID_PLAN_INSTANCE', 'PACKAGE_BENEFIT'];

/**
 * A membership is applied automatically only once per client, so that it stays off when somebody removes it. If the last
 * answer offered none, nobody has removed one: the visit may move into its time.
 */
export const getPaidPlanAutoApplyScope = (
  { bookingItems, customerId }: Pick<AppointmentDetails, 'bookingItems' | 'customerId'>,
  decided: OrderPreviewV2Input | undefined,
  offered: readonly Pick<PriceModifier, 'type' | 'items'>[] | null | undefined,
) =>
  scopeOf(bookingItems, ({ key, servicePricingLevelId }) => {
    // The service must match as well as the ref, so an item whose service was changed counts as
    // new and may get a membership again.
    const isKnown = decided?.items?.some(
      ({ ref, catalogId }) => ref === key && catalogId === servicePricingLevelId,
    );
    // Without a last answer, a choice is assumed, which keeps a known item from being applied
    // again. An offer with an `unselectableReason` doesn't count, since nobody could have picked
    // or removed it.
    const hadChoice =
      !offered ||
      offered.some(
        ({ type, items }) =>
          PREPAID.includes(type) &&
          items.some(({ ref, unselectableReason }) => ref === key && !unselectableReason),
      );
    // Without a client there is no membership to apply. Otherwise an item is left out only if all
    // three hold: it was in the last request, it had a choice then, and the client is the same. A
    // change of client therefore makes every item a candidate again.
    return customerId !== null && !(isKnown && hadChoice && decided?.customerId === customerId);
  });

export function buildAutoApplyInput({ paidPlan, bundle }: Record<'paidPlan' | 'bundle', AutoApplyScope>) {
  const entries = (
    [
      ['PAID_PLAN_INSTANCE', paidPlan],
      ['BUNDLE', bundle],
    ] as const
  ).flatMap(([type, scope]) => {
    // The empty array disappears in flatMap, so an omitted type gets no entry. 'all' is sent as
    // the type alone, without `itemRefs`.
    if (scope.kind === 'omit') return [];
    return scope.kind === 'all' ? { type } : { type, itemRefs: scope.itemRefs };
  });
  // Undefined rather than an empty list, so the field drops out when the input is serialised as
  // JSON.
  return entries.length ? entries : undefined;
}

/** The price modifiers of the stored order that apply to items which still exist. */
export function getPreviouslySelectedPriceModifiers({
  isPriceModifiersFlowEnabled,
  bookingItems,
}: {
  isPriceModifiersFlowEnabled: boolean;
  bookingItems: Items;
}): { previouslySelectedPriceModifiers?: SelectedPriceModifier[]; clientPurchaseOrderId?: string } {
  const order = purchaseOrderStore.getState().purchaseOrder;
  if (!isPriceModifiersFlowEnabled || !order) return {};
  // The stored order has refs of its own; this dictionary leads from them to the drawer's keys.
  // Refs missing from it belong to items that are gone, and they are filtered out before the rest
  // are translated.
  const dict = buildRefToBookingItemKeyDict(bookingItems, order);
  const present = (order.priceModifiers ?? []).map((modifier) => ({
    ...modifier,
    items: modifier.items.filter(({ ref }) => ref in dict),
  }));
  const selected = remapItemRefs(toSelectedPriceModifiers(present), dict);
  // The order's id is only sent along with at least one selected modifier.
  return selected.length
    ? { previouslySelectedPriceModifiers: selected, clientPurchaseOrderId: order.id }
    : {};
}
