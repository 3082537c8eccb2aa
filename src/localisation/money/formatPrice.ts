/*
 * Turns a price and its type into display text. The cases are tried in order: the free type, a
 * missing price, a zero that may read as free, and last a real amount, which is shifted out of
 * subunits if needed and passed to `formatMoney`.
 */
import { __ } from '#src/core/texts.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import type { Numeric } from '#src/localisation/numbers/formatNumber.ts';
import { formatMoney, getMoneyFormat, type MoneyOptions } from './formatMoney.ts';

export interface Price extends MoneyOptions {
  price?: Numeric | null;
  priceType?: PriceType | null;
  /** Shows a price of 0 as "Free". */
  enableFromFree?: boolean;
  /** The price is in pence or cents. */
  subunit?: boolean;
}

function fromSubunits(price: Numeric, currencyCode: string | null | undefined): string {
  // Asks with the currency alone, so that a caller's `precision` can't change the shift. 1999 in
  // GBP becomes the text "1999e-2", without a binary division.
  const digits = getMoneyFormat({ currencyCode }).resolvedOptions().maximumFractionDigits!;
  return `${price}e-${digits}`;
}

/** Returns a business's price formatter: prices without a currency of their own are in `businessCurrency`. */
export function createPriceFormatter(businessCurrency: string | null | undefined) {
  return ({ price, priceType, enableFromFree, subunit, ...options }: Price): string => {
    if (priceType === PRICE_TYPE.FREE) return __('Free');
    // Has to precede the check for zero, because `Number('')` is 0.
    if (price === undefined || price === null || price === '') return '';

    const startsAt = priceType === PRICE_TYPE.STARTS_AT;
    if (enableFromFree && Number(price) === 0) return startsAt ? __('Free and up') : __('Free');

    const currencyCode = options.currencyCode ?? businessCurrency;
    const amount = subunit ? fromSubunits(price, currencyCode) : price;
    // `currencyCode` follows the spread, or an undefined one in `options` would undo the fallback.
    const text = formatMoney(amount, { ...options, currencyCode });
    return startsAt ? __('From %{price}', { price: text }) : text;
  };
}
