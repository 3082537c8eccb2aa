/*
 * Turns the server's modifiers, which each carry flags for the items they may touch, into the
 * shorter selection that the drawer keeps and sends. A selection entry names its items in
 * `itemRefs`, and leaving that out means the whole appointment, which the functions here treat as
 * the reference `WHOLE`. Selections of a saved order use the order's own references, so these have
 * to be translated into the drawer's before the two can be compared. The functions are pure and
 * return new lists.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { type DiscountType, MANUAL_ITEM_PRICE_MODIFIER_ID } from '#src/appointments/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import type { PricedOrder } from './purchaseOrderStore.ts';

export type PriceModifier = NonNullable<PricedOrder['priceModifiers']>[number];

export interface SelectedPriceModifier {
  id: string;
  type: DiscountType;
  /** Missing for a modifier on the whole appointment. */
  itemRefs?: string[];
  fixed?: number;
  percent?: number;
}

export type RefDict = Readonly<Record<string, string>>;

/** Stands for the whole appointment, beside the references of its items and add-ons. */
export const WHOLE = 'whole';

/**
 * Leaves `itemRefs` out of the result, so that what two selections hold for one reference can be
 * compared whichever other items they cover. An empty `itemRefs` matches nothing, unlike a missing
 * one.
 */
export const modifiersOf = (selected: readonly SelectedPriceModifier[], ref: string) =>
  selected.flatMap(({ itemRefs = [WHOLE], ...modifier }) => (itemRefs.includes(ref) ? modifier : []));

/** The modifiers that somebody else has saved, except for the items whose modifiers were changed here. */
export function followModifiers(
  mine: readonly SelectedPriceModifier[],
  before: readonly SelectedPriceModifier[],
  stored: readonly SelectedPriceModifier[],
): SelectedPriceModifier[] {
  // A reference that only `before` has needs no entry: neither side holds a modifier for it any
  // more.
  const refs = new Set([...mine, ...stored].flatMap(({ itemRefs = [WHOLE] }) => itemRefs));
  return [...refs].flatMap((ref) => {
    const own = modifiersOf(mine, ref);
    // Decided for each reference separately. If an item had 5% before and still has it here, a
    // stored 10% replaces it; if it was set to 50% here, the 50% stays.
    const followed = deepEqual(own, modifiersOf(before, ref)) ? modifiersOf(stored, ref) : own;
    // A modifier on two items comes out as two entries with one reference each. Entries for the
    // whole appointment must stay without `itemRefs`, as `WHOLE` is not an item.
    return ref === WHOLE ? followed : followed.map((modifier) => ({ ...modifier, itemRefs: [ref] }));
  });
}

function typedAmountOf({ id, kind }: PriceModifier) {
  // Other modifiers are identified by their id alone, so their amount is left out.
  if (id !== MANUAL_ITEM_PRICE_MODIFIER_ID || !kind) return {};
  return 'fixed' in kind ? { fixed: Number(kind.fixed) } : { percent: Number(kind.percent) };
}

export const toSelectedPriceModifiers = (modifiers: readonly PriceModifier[]) =>
  modifiers.flatMap((modifier): SelectedPriceModifier[] => {
    const { id, type, level, selected, items } = modifier;
    if (level === 'BASKET') return selected ? [{ id, type }] : [];
    // At item level the flags of the items decide, and the modifier's own `selected` is not read.
    // Without a selected item the modifier is dropped, rather than sent without references, which
    // would mean the whole appointment.
    const itemRefs = items.filter((item) => item.selected).map(({ ref }) => ref);
    return itemRefs.length ? [{ id, type, itemRefs, ...typedAmountOf(modifier) }] : [];
  });

/** Maps the stored order's item references to the drawer's. */
export function buildRefToBookingItemKeyDict(
  bookingItems: readonly BookingItem[],
  order: { items: readonly { id: string; ref?: string | null }[] } | undefined,
): RefDict {
  const entry = (orderItemId: string | null | undefined, name: string) => {
    // An order item that is not found, or has no reference, adds no entry, and `remapItemRefs`
    // then leaves such references as they are.
    const ref = order?.items.find(({ id }) => id === orderItemId)?.ref;
    return ref ? [[ref, name] as const] : [];
  };
  return Object.fromEntries(
    bookingItems
      .filter(({ purchaseOrderItemId }) => purchaseOrderItemId)
      .flatMap(({ key, purchaseOrderItemId, serviceAddOns = [] }) => [
        ...entry(purchaseOrderItemId, key),
        ...serviceAddOns.flatMap((addOn) =>
          entry(addOn.purchaseOrderItemId, getBookingItemAddOnRef(key, addOn.id)),
        ),
      ]),
  );
}

export const remapItemRefs = (modifiers: readonly SelectedPriceModifier[], dict: RefDict) =>
  modifiers.map((modifier) =>
    modifier.itemRefs
      ? { ...modifier, itemRefs: modifier.itemRefs.map((ref) => dict[ref] ?? ref) }
      : modifier,
  );

/** Merges entries with the same key, at the position of the first. */
export const groupPriceModifiers = <Modifier extends Pick<PriceModifier, 'id' | 'groupingKey' | 'delta'>>(
  modifiers: readonly Modifier[],
): Modifier[] =>
  [...Map.groupBy(modifiers, (modifier) => modifier.groupingKey || modifier).values()].map(
    ([first, ...later]) => {
      // Modifiers without a grouping key were grouped by their own identity, so each is alone here
      // and is returned unchanged. A keyed group takes the key as its id, even with one member,
      // and the remaining fields from its first. A missing delta counts as 0 in a sum, but stays
      // null when there is nothing to add.
      const { groupingKey: id, delta } = first!;
      if (!id) return first!;
      return {
        ...first!,
        id,
        delta: later.length ? addAmounts(delta ?? 0, ...later.map((one) => one.delta ?? 0)) : delta,
      };
    },
  );
