/*
 * Turns the fees of an agreement into short texts. A missing value and a zero are kept apart: the
 * first gives an error text, the second "Free". The caller supplies the price formatter.
 */
import type { FormattedPrice } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { __ } from '#src/team/texts.ts';

type FormatPrice = (price: FormattedPrice) => string;

interface AgreementFee {
  /** A percentage. */
  percentageRate?: number | null;
  /** In the smallest unit of the currency. */
  fixedRate?: number | null;
  formatPrice: FormatPrice;
}

const unknown = () => __('Oops, something went wrong');

export function formatAgreementFee({ percentageRate, fixedRate, formatPrice }: AgreementFee): string {
  // The fee is unknown only if both rates are missing; `??` treats undefined like null.
  if ((percentageRate ?? null) === null && (fixedRate ?? null) === null) return unknown();
  // Zero and missing rates are falsy and drop out. 1.4 and 25 give two parts joined by a plus,
  // while 0 and null leave an empty string, which becomes "Free".
  const parts = [
    percentageRate && formatPercentage({ percentage: percentageRate }),
    fixedRate && formatPrice({ price: fixedRate, subunit: true }),
  ].filter(Boolean);
  return parts.join(' + ') || __('Free');
}

export function formatTapToPayFee({
  basePrice,
  formatPrice,
}: {
  basePrice: number | null | undefined;
  formatPrice: FormatPrice;
}): string {
  if (basePrice === null || basePrice === undefined) return unknown();
  const tapToPayFeePrice = formatPrice({ price: basePrice, subunit: true });
  return basePrice ? __('Additional %{tapToPayFeePrice}', { tapToPayFeePrice }) : __('Free');
}
