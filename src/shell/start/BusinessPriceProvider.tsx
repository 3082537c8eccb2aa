/*
 * Gives the design system a price formatter and the number of decimals for the business's
 * currency. Both come from the currency code in the store and are rebuilt only when it changes.
 * `precisionOf` corrects the decimals before a price reaches the formatter.
 */
import { type ReactNode, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import {
  type FormattedPrice,
  PriceFormatterContext,
} from '#src/design-system/conventions/PriceFormatterContext.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { createPriceFormatter, type Price } from '#src/localisation/money/formatPrice.ts';

/** `Price` asks for two decimals by default, but each currency has its own number. */
const precisionOf = ({ precision, currencyCode }: FormattedPrice, businessCurrency = '') =>
  precision === 2 ? placesOf(currencyCode ?? businessCurrency) : precision;

/** Formats prices in the business's currency. */
export function BusinessPriceProvider({ children }: { children: ReactNode }) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const prices = useMemo(() => {
    const formatPrice = createPriceFormatter(currencyCode);
    return {
      places: placesOf(currencyCode ?? ''),
      // `precision` comes after the spread, so it replaces the price's own: 2 becomes the
      // currency's number, while 0 stays 0.
      formatPrice: (price: FormattedPrice) =>
        formatPrice({ ...price, precision: precisionOf(price, currencyCode) } as Price),
    };
  }, [currencyCode]);
  return <PriceFormatterContext value={prices}>{children}</PriceFormatterContext>;
}
