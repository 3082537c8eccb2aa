import { type ReactNode, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import {
  type FormattedPrice,
  PriceFormatterContext,
} from '#src/design-system/conventions/PriceFormatterContext.ts';
import { createPriceFormatter, type Price } from '#src/localisation/money/formatPrice.ts';

/** Writes prices in the business's currency. */
export function BusinessPriceProvider({ children }: { children: ReactNode }) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const prices = useMemo(() => {
    const formatPrice = createPriceFormatter(currencyCode);
    return { formatPrice: (price: FormattedPrice) => formatPrice(price as Price) };
  }, [currencyCode]);
  return <PriceFormatterContext value={prices}>{children}</PriceFormatterContext>;
}
