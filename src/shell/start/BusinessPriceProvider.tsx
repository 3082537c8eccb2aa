import { type ReactNode, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import {
  type FormattedPrice,
  PriceFormatterContext,
} from '#src/design-system/conventions/PriceFormatterContext.ts';
import { getMoneyFormat } from '#src/localisation/money/formatMoney.ts';
import { createPriceFormatter, type Price } from '#src/localisation/money/formatPrice.ts';

/** Two decimals are what `Price` asks for by itself. A currency without cents has none to show. */
function precisionOf({ precision, currencyCode }: FormattedPrice, businessCurrency: string | undefined) {
  if (precision !== 2) return precision;
  const format = getMoneyFormat({ currencyCode: currencyCode ?? businessCurrency });
  return format.resolvedOptions().maximumFractionDigits === 0 ? 0 : precision;
}

/** Writes prices in the business's currency. */
export function BusinessPriceProvider({ children }: { children: ReactNode }) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const prices = useMemo(() => {
    const formatPrice = createPriceFormatter(currencyCode);
    return {
      formatPrice: (price: FormattedPrice) =>
        formatPrice({ ...price, precision: precisionOf(price, currencyCode) } as Price),
    };
  }, [currencyCode]);
  return <PriceFormatterContext value={prices}>{children}</PriceFormatterContext>;
}
