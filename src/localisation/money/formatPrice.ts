import { __ } from '#src/core/texts.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import type { Numeric } from '#src/localisation/numbers/formatNumber.ts';
import { formatMoney, getMoneyFormat, type MoneyOptions } from './formatMoney.ts';

export interface Price extends MoneyOptions {
  price?: Numeric | null;
  priceType?: PriceType | null;
  /** A price of 0 reads "Free". */
  enableFromFree?: boolean;
  /** The price counts pence or cents. */
  subunit?: boolean;
}

function fromSubunits(price: Numeric, currencyCode: string | null | undefined): string {
  const digits = getMoneyFormat({ currencyCode }).resolvedOptions().maximumFractionDigits!;
  return `${price}e-${digits}`;
}

/** Gives the price formatter of a business: each price without a currency of its own is in `businessCurrency`. */
export function createPriceFormatter(businessCurrency: string | null | undefined) {
  return ({ price, priceType, enableFromFree, subunit, ...options }: Price): string => {
    if (priceType === PRICE_TYPE.FREE) return __('Free');
    if (price === undefined || price === null || price === '') return '';

    const startsAt = priceType === PRICE_TYPE.STARTS_AT;
    if (enableFromFree && Number(price) === 0) return startsAt ? __('From free') : __('Free');

    const currencyCode = options.currencyCode ?? businessCurrency;
    const amount = subunit ? fromSubunits(price, currencyCode) : price;
    const text = formatMoney(amount, { ...options, currencyCode });
    return startsAt ? __('From %{price}', { price: text }) : text;
  };
}
