// Which items, charges and tips are selected for the refund, and their total.
import { createContext, use, useMemo } from 'react';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';

/**
 * Loosely typed so that items of different shapes fit; the helpers below check the values at run
 * time.
 */
interface SortedItem {
  id?: unknown;
  name?: unknown;
  type?: string | null;
  servicePricingLevel?: unknown;
  serviceAddOnCorrelationId?: string | null;
}

/**
 * Either spelling of the type counts, and so does a filled servicePricingLevel whatever the type
 * is.
 */
const isService = ({ type, servicePricingLevel }: SortedItem) =>
  type === 'ServicePricingLevel' || type === 'SERVICE_PRICING_LEVEL' || Boolean(servicePricingLevel);
/**
 * An empty name is still a string, so the id is used only if the name isn't a string at all.
 */
const nameOf = ({ name, id }: SortedItem) => [name, id].find((text) => typeof text === 'string') ?? '';

/** Each service followed by its add-ons, then the other items. */
export const sortRefundItems = <Item extends SortedItem>(items: readonly Item[] = []) =>
  items.toSorted((a, b) => {
    // An item without a correlation id gets an empty group. Number(!groupA) is then 1 against 0
    // for a grouped item, which puts it last. Within a group the service comes first, then names
    // decide.
    const [groupA, groupB] = [a.serviceAddOnCorrelationId ?? '', b.serviceAddOnCorrelationId ?? ''];
    return (
      Number(!groupA) - Number(!groupB) ||
      groupA.localeCompare(groupB) ||
      Number(isService(b)) - Number(isService(a)) ||
      nameOf(a).localeCompare(nameOf(b))
    );
  });

export const ALL_ITEMS = 'all-items';
export const TIPS = 'tips';
/**
 * The prefix keeps a charge apart from an item with the same id, since both are keys of the same
 * ticks.
 */
export const chargeKey = (id: string) => `charge-${id}`;

/** Initially everything is selected. */
export const useInitialRefundItemSelection = (
  items: readonly { id: string; quantity: number }[],
): Record<string, { id: string; selected: boolean; quantity?: number }> =>
  useMemo(
    () => ({
      [ALL_ITEMS]: { id: ALL_ITEMS, selected: true },
      ...Object.fromEntries(items.map(({ id, quantity }) => [id, { id, quantity, selected: true }])),
    }),
    [items],
  );

/** One checkbox for each unit of an item, for each charge, and for the tips. */
export type Ticks = Readonly<Record<string, readonly boolean[]>>;

/**
 * The quantity is the number of checkboxes that a row needs. Tips of '0.00' become the number 0
 * and get no row.
 */
export const rowsOf = ({ items, serviceCharges, tips }: RefundableFragment) => [
  ...items.map(({ id, units }) => ({ id, quantity: units.length })),
  ...serviceCharges.map(({ id }) => ({ id: chargeKey(id), quantity: 1 })),
  ...(Number(tips) ? [{ id: TIPS, quantity: 1 }] : []),
];

/**
 * The sale as it is refunded with these ticks: a package or membership gives back more, and has been used less, if the
 * services that it has paid for are refunded with it.
 */
export function withTicks(order: RefundableFragment, ticks: Ticks): RefundableFragment {
  // A row without ticks, or with too few, counts as not ticked.
  const isTicked = (id: string, index: number) => ticks[id]?.[index] ?? false;
  const ticked = order.items.filter(({ id, units }) => units.some((_, index) => isTicked(id, index)));
  // Ticks go by a unit's position in the list, while payments name a unit by its number, so both
  // have to be compared here.
  const isEnding = (itemId: string, unit: number) =>
    ticked.some(
      ({ id, units }) =>
        id === itemId && units.some(({ number }, index) => number === unit && isTicked(id, index)),
    );
  // Builds new items and units instead of changing the order. The positions stay the same, so the
  // same ticks still fit the result.
  const items = order.items.map((item) => ({
    ...item,
    returnsTo: item.paidBy.some(({ itemId, unit }) => isEnding(itemId, unit)) ? [] : item.returnsTo,
    units: item.units.map((unit) => {
      // How many of the ticked items were paid for, at least partly, with this unit.
      const count = ticked.filter(({ paidBy }) =>
        paidBy.some((piece) => piece.itemId === item.id && piece.unit === unit.number),
      ).length;
      const { prepaid, amount } = unit;
      // The entry for one ticked item is at index 0, for two at index 1. With none ticked the
      // index is -1, which finds nothing, and the unit stays as it is.
      const more = unit.together[count - 1];
      if (!more || !prepaid) return unit;
      // What comes back in addition is what no longer counts as used. If the amount rises from 40
      // to 60, the difference is 20, and a used amount of 50 falls to 30.
      const unused = subtractAmounts(more.amount, amount);
      return {
        ...unit,
        ...more,
        prepaid: {
          ...prepaid,
          usedAmount: subtractAmounts(prepaid.usedAmount, unused),
          uses: prepaid.uses && prepaid.uses - count,
        },
      };
    }),
  }));
  return { ...order, items };
}

/**
 * Sums up the ticked part of a sale: `parts` names it by ids and unit numbers for the request, the
 * rest is for showing. Tips add to the total but not to the tax, and only units have a cart
 * discount.
 */
export function chosenOf(order: RefundableFragment, ticks: Ticks) {
  // The ticks are matched by position, so this needs the full list of units. Items that have no
  // ticked unit drop out.
  const items = order.items
    .map((item) => ({ ...item, units: item.units.filter((_, index) => ticks[item.id]?.[index]) }))
    .filter(({ units }) => units.length);
  const units = items.flatMap((item) => item.units);
  const charges = order.serviceCharges.filter(({ id }) => ticks[chargeKey(id)]?.[0]);
  const withTips = ticks[TIPS]?.[0] ?? false;
  return {
    parts: {
      items: items.map((item) => ({ id: item.id, units: item.units.map(({ number }) => number) })),
      serviceChargeIds: charges.map(({ id }) => id),
      withTips,
    },
    items,
    isEmpty: !units.length && !charges.length && !withTips,
    total: addAmounts(...[...units, ...charges].map(({ amount }) => amount), withTips ? order.tips : 0),
    tax: addAmounts(...[...units, ...charges].map(({ tax }) => tax)),
    cartDiscount: addAmounts(...units.map(({ cartDiscount }) => cartDiscount)),
  };
}

interface RefundOrder {
  order: RefundableFragment | null;
  ticks: Ticks;
  toggleAllOrderItems: (isChecked: boolean) => unknown;
  toggleOrderItemChange: (isChecked: boolean, itemId: string, index: number) => unknown;
  toggleServiceChargeChange: (isChecked: boolean, chargeId: string) => unknown;
  toggleTipsChange: (isChecked: boolean) => unknown;
}

const doNothing = async () => {};

/**
 * Outside a provider there is no order, nothing is ticked, and the toggles have no effect.
 */
export const RefundOrderContext = createContext<RefundOrder>({
  order: null,
  ticks: {},
  toggleAllOrderItems: doNothing,
  toggleOrderItemChange: doNothing,
  toggleServiceChargeChange: doNothing,
  toggleTipsChange: doNothing,
});

export const useRefundOrderContext = () => use(RefundOrderContext);
