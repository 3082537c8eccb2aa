import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';

/** How amounts of this order are typed and written. */
export function useOrderMoney() {
  const { order } = useCheckoutOrderContext();
  const { formatPrice } = usePriceFormatter();
  // The server writes totals with the currency's number of decimals.
  const places = order ? (order.totalAmount.split('.')[1]?.length ?? 0) : 2;
  return {
    places,
    currencySymbol: useSelector(providerSelectors.getCurrencySymbol) ?? '',
    format: (price: Amount) => formatPrice({ price, priceType: 'fixed', precision: places }),
  };
}
