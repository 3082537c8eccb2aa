/*
 * Gives a function that turns a price into formatted text.
 */
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';

export function useMoneyText() {
  const { formatPrice } = usePriceFormatter();
  return (price: string) => formatPrice({ price });
}
