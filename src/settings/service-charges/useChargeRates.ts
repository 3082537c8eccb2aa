/*
 * Supplies a function that writes the rates of a charge as one text, with prices in the format of
 * the surrounding context.
 */
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import type { ServiceChargeTemplate } from './ServiceChargeTemplate.ts';

/** Writes what a charge comes to, such as "£1.50 + 10%". */
export function useChargeRates() {
  const { formatPrice } = usePriceFormatter();
  // A rate of 0, also as '0.00', is filtered out before joining, so no stray plus sign appears.
  // Two zeros give an empty text.
  return ({ flatRate, percentageRate }: Pick<ServiceChargeTemplate, 'flatRate' | 'percentageRate'>) =>
    [
      Number(flatRate) && formatPrice({ price: flatRate }),
      Number(percentageRate) && formatPercentage({ percentage: Number(percentageRate) }),
    ]
      .filter(Boolean)
      .join(' + ');
}
