/*
 * Loads the platform's pricing for card payments, with or without the card present, and turns it
 * into text for the page. A hook starts the request on mount and selects the pricing from the
 * store, so the component renders again when it arrives there. The formatters accept a pricing
 * that is still undefined and return an empty text for it.
 */
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import type { FormattedPrice } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { WalletPricing } from '#src/payment-processing/fees/WalletPricing.ts';

/**
 * Each of these serves both as the item type in the request and as the key of the record in the
 * store.
 */
const CARD_NOT_PRESENT = 'payments_card_not_present';
const CARD_PRESENT = 'payments_card_present';

export const { readWalletPricing } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          walletPricing: {
            url: 'wallet-pricing',
            answers: 'wallet-pricings',
            operations: [['single-read', { queryParams: ['item_type'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'wallet-pricing-api',
  ),
);

const { getWalletPricing } = wrapSelectors({
  getWalletPricing: (session, payment: string) => session.get(WalletPricing, payment),
});

/**
 * The pricing is undefined as long as the store has no record for this key; the loading state from
 * useLoadOnMount is returned beside it.
 */
function usePricing(payment: string) {
  const reading = useLoadOnMount(() => readWalletPricing({ item_type: payment }));
  return { ...reading, pricing: useSelector((state: StoreState) => getWalletPricing(state, payment)) };
}

export const useCardNotPresentPricing = () => usePricing(CARD_NOT_PRESENT);
/** The platform's fee for a payment on a terminal. */
export const useCardPresentPricing = () => usePricing(CARD_PRESENT);

type FormatPrice = (price: FormattedPrice) => string;

/**
 * A rate of 1.5 with a fixed price gives the percentage, " + " and the price; with no fixed price,
 * or 0, only the percentage is left.
 */
export function formatOnlineTransactionFee(
  pricing: WalletPricing | undefined,
  formatPrice: FormatPrice,
): string {
  if (!pricing) return '';
  const { onlineTransactionFeePercentageRate: rate, onlineTransactionFeeFixedRate: price } = pricing;
  const share = formatPercentage({ percentage: Number(rate) });
  return price ? `${share} + ${formatPrice({ price, subunit: true })}` : share;
}

/**
 * A pricing without a commission base is shown as a price of 0, whereas a missing pricing gives an
 * empty text.
 */
export const formatCommissionBase = (pricing: WalletPricing | undefined, formatPrice: FormatPrice) =>
  pricing ? formatPrice({ price: pricing.commissionBase ?? 0, subunit: true }) : '';
