/*
 * Reads what the business can borrow and boils it down to an amount for cards and headings. There
 * are two sources: grant offers, which can be accepted, and dynamic offers, which only give a
 * maximum. Both hooks stay idle when paused or when the user may not view loans, and then give
 * empty lists. The summary joins the two, while getBestOfferAmount relies on the order of the
 * grant offers alone.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { GrantOfferFragment, LoanMoneyFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { payments_dynamicOffers, payments_grantOffers } from './businessLoans.graphql.ts';

export type GrantOffer = GrantOfferFragment;

export const formatLoanMoney = ({ value, currency }: LoanMoneyFragment) =>
  formatMoney(value, { currencyCode: currency });

/** What the business can borrow now, for those who may see its loans. The largest comes last. */
export function useGrantOffers({ pause = false } = {}) {
  const { viewBusinessLoans } = usePermissions();
  // An undefined input holds the read back; the empty object starts it, as the query has no
  // variables.
  const { data, error, isLoading, retry, reload } = useNewestRead(
    pause || !viewBusinessLoans ? undefined : {},
    async () => (await readOrThrow(payments_grantOffers, {})).grantOffers,
  );
  // An empty list can mean idle, loading, failed or really no offers. Callers have to look at
  // isLoading and hasError before they say that there is nothing.
  return { grantOffers: data ?? [], isLoading, hasError: Boolean(error), error, retry, reload };
}

/** Up to how much the business may ask for. */
export function useDynamicOffers({ pause = false } = {}) {
  const { viewBusinessLoans } = usePermissions();
  const { data, error, isLoading } = useNewestRead(
    pause || !viewBusinessLoans ? undefined : {},
    async () => (await readOrThrow(payments_dynamicOffers, {})).dynamicOffers,
  );
  return { dynamicOffers: data ?? [], isLoading, hasError: Boolean(error), error };
}

interface Offers {
  grantOffers: readonly Pick<GrantOffer, 'amount'>[];
  dynamicOffers: readonly { maximumAmount: LoanMoneyFragment }[];
}

/** The currency is that of the first, whichever is the best. */
export function summarizeOffers({ grantOffers, dynamicOffers }: Offers) {
  // Grant offers go first, so their currency is used whenever there is at least one.
  const amounts = [
    ...grantOffers.map(({ amount }) => amount),
    ...dynamicOffers.map(({ maximumAmount }) => maximumAmount),
  ];
  // The 0 matters for an empty list, where Math.max alone would give -Infinity. Values are strings
  // and are converted before they are compared.
  return {
    bestAmount: Math.max(0, ...amounts.map(({ value }) => Number(value))),
    bestCurrency: amounts[0]?.currency ?? '',
    hasOffers: amounts.length > 0,
  };
}

export function useCapitalOffersSummary({ pause = false, dynamicOffersEnabled = false } = {}) {
  const grants = useGrantOffers({ pause });
  // Hooks can't be called conditionally, so dynamic offers that aren't enabled are paused instead
  // of skipped.
  const dynamic = useDynamicOffers({ pause: pause || !dynamicOffersEnabled });
  // The second spread overwrites the flags of the first, but summarizeOffers reads only the two
  // lists. isLoading is therefore worked out again from both.
  return { ...summarizeOffers({ ...grants, ...dynamic }), isLoading: grants.isLoading || dynamic.isLoading };
}

/**
 * Gives null for an unknown id as well as for a list or an id that isn't there yet.
 */
export const findOfferById = (offers: readonly GrantOffer[] | undefined, id: string | undefined) =>
  offers?.find((offer) => offer.id === id) ?? null;

/**
 * Takes the last offer without comparing, so the list must be in ascending order: 500, 900 gives
 * 900. An empty list gives undefined.
 */
export const getBestOfferAmount = (offers: readonly Pick<GrantOffer, 'amount'>[]) => offers.at(-1)?.amount;

/**
 * Without an amount the heading is empty, so no sentence with a gap is shown while offers load.
 */
export const getLoanOfferHeading = (amount: LoanMoneyFragment | undefined) =>
  amount
    ? __('Get up to a %{loanAmount} loan to support your business', { loanAmount: formatLoanMoney(amount) })
    : '';
