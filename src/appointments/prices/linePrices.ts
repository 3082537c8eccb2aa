// The server's amounts, as the lines of a drawer show them.
import type { ManualDiscount } from '#src/appointments/booking-items/BookingItem.ts';
import type { PricedOrder } from './purchaseOrderStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import { parsePriceType } from '#src/core/vocabulary/priceTypes.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import type { LinePrice } from './AppointmentPrices.ts';
import type { PriceModifier } from './priceModifiers.ts';

export type PricedItem = PricedOrder['items'][number];

/**
 * Undefined for an item that is not an add-on, which toLinePrice also uses as its test for
 * add-ons.
 */
export const addOnIdOf = ({ metadata }: PricedItem) =>
  metadata?.__typename === 'Checkout_ServiceAddOnOrderItemMetadata' ? metadata.serviceAddOnId : undefined;

export const chosenDiscountsOf = ({ discounts }: PricedItem) =>
  discounts.filter(({ selected, type }) => selected && !isPartOfPrice(type));

export function describeDiscount({ type, value }: ManualDiscount, currencyCode: string) {
  // The sign is dropped because the text already says 'off', and a value that isn't a number
  // counts as 0. So '-10' is shown as 10.
  const amount = Math.abs(Number(value)) || 0;
  return __('%{discountValue} off', {
    discountValue:
      type === 'PERCENTAGE'
        ? formatPercentage({ percentage: amount })
        : formatMoney(amount, { currencyCode }),
  });
}

/**
 * A function rather than a constant, so that the texts are looked up at each call and not once
 * when the module loads.
 */
const rewardLabels = (): Record<string, string | undefined> => ({
  FREE_SERVICE: __('Free service'),
  FREE_PRODUCT: __('Free product'),
  AMOUNT_DISCOUNT: __('Fixed discount'),
  PERCENTAGE_DISCOUNT: __('Percentage discount'),
});

export function getPriceModifierLabel({ type, rewardType, kind }: PriceModifier, currencyCode: string) {
  // A missing or unlisted reward type falls back to the general label.
  if (type === 'REWARD') return rewardLabels()[rewardType ?? ''] ?? __('Reward');
  if (kind && 'percent' in kind)
    return describeDiscount({ type: 'PERCENTAGE', value: kind.percent }, currencyCode);
  // Reached for a fixed amount and also when `kind` is missing, which then reads as 0 off.
  return describeDiscount({ type: 'FIXED', value: kind?.fixed ?? '0' }, currencyCode);
}

export function toLinePrice(item: PricedItem, currencyCode: string): LinePrice {
  const { totalPrice: price, totalPriceBeforeDiscounts, offeredPrice, priceAdjustment, discountName } = item;
  // A price typed by hand replaces the automatic ones: the smart decrease and the smart increase
  // are both left out below, and the price type becomes fixed.
  const isTyped = priceAdjustment?.type === 'MANUAL';
  const ofHour = isTyped ? undefined : item.discounts.find(({ type }) => type === 'SMART_DECREASE');
  // The smart decrease comes first, then the chosen discounts. Manual ones are described by their
  // amount, the others by their short name.
  const names = [...(ofHour ? [ofHour] : []), ...chosenDiscountsOf(item)].map(({ type, shortName, value }) =>
    type === 'MANUAL' ? describeDiscount(value, currencyCode) : shortName,
  );
  // An add-on without discount names of its own shows the item's `discountName` instead.
  const isInherited = addOnIdOf(item) && discountName && !names.length;
  // The server's price type is kept unless the price was typed or a named discount has brought it
  // to 0. A 'from' price that is fully discounted is thus shown as a fixed 0.
  const isOpen = !isTyped && !(discountName && !Number(price));
  return {
    price,
    priceType: isOpen ? parsePriceType(item.priceType) : PRICE_TYPE.FIXED,
    strikeThroughPrice: totalPriceBeforeDiscounts,
    offeredPrice,
    manualAdjustment: isTyped
      ? { signedDelta: Number(subtractAmounts(item.basePrice, offeredPrice)) }
      : undefined,
    smartIncrease: isTyped ? undefined : priceAdjustment?.amount,
    discountNames: isInherited ? [discountName] : names,
  };
}
