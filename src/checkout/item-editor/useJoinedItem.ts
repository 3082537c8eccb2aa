/*
 * Merges the editor's changes with the item as it is stored at the moment of saving. Three states
 * are compared: the item when the editor opened, the same item with this person's changes, and a
 * fresh read from the service. The fields are described in words for the person to check, and the
 * result is cut down to the overrides that the editor had.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { orderItemDetails } from '#src/checkout/data/orderItems.graphql.ts';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { pick } from '#src/core/values/records.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import {
  type DiscountChoice,
  type ItemDetails,
  type Overrides,
  pickKeys,
  storedGiftCard,
} from './itemOverrides.ts';

/** A manual discount has no id, so its value is compared instead. */
const chosenDiscounts = ({ discounts }: ItemDetails): DiscountChoice[] =>
  discounts
    .filter(({ selected }) => selected)
    .map(({ id, type, value }) =>
      type === 'MANUAL' && value ? { id, type, value: pickKeys(['type', 'value'], value) } : { id, type },
    );

/** Converts an item from the cart to overrides. */
const toOverrides = (details: ItemDetails): Overrides => ({
  quantity: details.quantity,
  basePrice: details.basePrice,
  listPrice: details.listPrice,
  employeeId: details.employeeId ?? undefined,
  merchantId: details.merchantId ?? undefined,
  discounts: chosenDiscounts(details),
  giftCard: storedGiftCard(details),
});

// Discounts replace each other, and a gift card's terms belong together, so both are compared as a whole.
const isWhole = (name: string) => name === 'discounts' || name === 'giftCard';

interface OpenedItem {
  orderId: string;
  orderItemId: string;
  details: ItemDetails;
  initial: Overrides;
}

/**
 * The same cart may be open at another desk. Returns the overrides to send, or nothing if the person wants to check
 * them first.
 */
export function useJoinedItem({ details, initial, ...variables }: OpenedItem) {
  // Kept from the first render. If it followed later `details`, a change made at the other desk
  // would no longer show up as a difference.
  const [before] = useState(() => toOverrides(details));
  const { formatPrice } = usePriceFormatter();
  const team = useSelector(employeeSelectors.getEmployeeDict);

  // A discount with a value is formatted from it. One without is looked up among the item's
  // discounts by id and type, and gives undefined if it isn't there.
  function describeDiscount({ id, type, value }: DiscountChoice) {
    if (value?.type === 'PERCENTAGE') return formatPercentage({ percentage: Number(value.value) });
    if (value) return formatPrice({ price: value.value });
    return details.discounts.find((one) => one.id === id && one.type === type)?.nameWithValueFormatted;
  }
  const join = useJoinWithStored<Overrides>((name, value) => {
    if (name === 'quantity') return { label: __('Quantity') };
    if (name === 'employeeId') return { label: __('Team member'), words: team[value as string]?.name };
    if (name === 'merchantId') return { label: __('Sold by') };
    if (name === 'giftCard')
      return {
        label: __('Gift card'),
        words: formatPrice({ price: (value as NonNullable<Overrides['giftCard']>).value }),
      };
    // After the cases above, the names left are the base price and the list price, apart from
    // discounts.
    if (name !== 'discounts') return { label: __('Price'), words: formatPrice({ price: value as string }) };
    // Discounts without a description are dropped, so an empty list and a list of unknown ones
    // both read as no discount.
    const given = (value as readonly DiscountChoice[]).map(describeDiscount).filter(Boolean);
    return { label: __('Discount'), words: given.join(comma()) || __('No discount') };
  });

  return async (overrides: Overrides): Promise<Overrides | undefined> => {
    // The flag has no counterpart in the stored item, so it is taken out before the comparison.
    const { isBasePriceDirty: _, ...changes } = changedFields(initial, overrides);
    // Read at the time of saving, since the details on screen may be old by then. A failed read
    // rejects, and nothing is returned to send.
    const stored = toOverrides((await readOrThrow(orderItemDetails, variables)).orderItemDetails);
    // Starting from `before` makes untouched fields equal on both sides, so only real edits count
    // as this person's.
    const joined = await join({ before, mine: { ...before, ...changes }, stored, isWhole });
    // The join works on full items. Picking the editor's own keys keeps fields that it never set
    // from being sent.
    return joined && pick(joined, Object.keys(overrides) as (keyof Overrides)[]);
  };
}
