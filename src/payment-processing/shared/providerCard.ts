// The card with which the business pays the platform, by the newer API or the older one.
import { useFlag } from '#src/core/flags/useFlag.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { cardExpiryDate, formatCardBrand } from '#src/core/vocabulary/paymentCards.ts';
import { type CardOnFile, isCardOnFile, usePartnerPaymentMethodsOnFile } from './paymentMethodsOnFile.ts';

/**
 * While this flag is on, the card is read through the newer API, and `usePaymentMethodOptions` may
 * offer iDEAL.
 */
const FLAG = 'TALMOR_USE_GRAPHQL_PAYMENT_METHODS_ON_FILE';

/**
 * The card in the field names of the older API. The two converters below translate between it and
 * `CardOnFile`.
 */
export interface ProviderCard {
  id: string;
  cardBrand: string;
  cardLast4: string;
  expired: boolean;
  cardExpiryMonth: number;
  cardExpiryYear: number;
  cardHolderName: string;
  cardToken: string;
}

/** Returns `{ providerCard }`, or an empty object if there is none. */
export const { readProviderCard } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { providerCard: { url: 'provider-card', operations: ['single-read'] } },
        { rootUrl: settings.API_URL, adapter: 'raw' },
      ],
    ],
    'billing-api',
  ),
);

/**
 * Gives a card from the newer API the older field names, so that readers of `ProviderCard` can
 * take it. It adds the formatted brand, an ISO expiry date and an icon name, which is the
 * formatted brand in lower case.
 */
export function toProviderCard({ id, brand, last4, hasExpired, expiryMonth, expiryYear }: CardOnFile) {
  const cardBrandFormatted = formatCardBrand(brand);
  return {
    id,
    cardBrand: brand,
    cardLast4: last4,
    expired: hasExpired,
    cardExpiryMonth: expiryMonth,
    cardExpiryYear: expiryYear,
    cardHolderName: '',
    cardToken: '',
    cardBrandFormatted,
    cardExpiryDateIso: cardExpiryDate(expiryYear, expiryMonth),
    cardIconName: cardBrandFormatted.toLowerCase(),
  };
}

const fromProviderCard = (card: ProviderCard): CardOnFile => ({
  __typename: 'Partners_PartnerCardOnFile',
  id: card.id,
  brand: card.cardBrand,
  last4: card.cardLast4,
  hasExpired: card.expired,
  expiryMonth: card.cardExpiryMonth,
  expiryYear: card.cardExpiryYear,
});

/** The older API, which only knows the card. */
export async function readCardByRest(pid?: string): Promise<CardOnFile[]> {
  // The body is an empty object if the business has no card, so the field has to be tested.
  const { body } = await readProviderCard<{ providerCard?: ProviderCard }>({ __pid: pid });
  // Returns a list, so that callers can treat the answer like the methods on file of the newer
  // API. No card gives an empty list, not null.
  return body.providerCard ? [fromProviderCard(body.providerCard)] : [];
}

export const useReadsMethodsByGraphql = () => useFlag(FLAG);

/** Works only while `isEnabled` says so; otherwise use `readProviderCard`. */
export function useProviderCardOnFile(pid?: string) {
  const isEnabled = useReadsMethodsByGraphql();
  const { data, fetching, refetch } = usePartnerPaymentMethodsOnFile(pid, { skip: !isEnabled });
  // Takes the first card and passes over methods that aren't cards, such as bank accounts.
  const card = data?.find(isCardOnFile);
  // A null card can mean that the query is skipped, still loading or found no card, so look at
  // `isEnabled` and `isLoading` before concluding that there is none.
  return { providerCard: card ? toProviderCard(card) : null, isLoading: fetching, refetch, isEnabled };
}
