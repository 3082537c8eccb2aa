// Who can borrow, who signs for them, and the requests that make a loan of an offer.
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { dataOf, orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew, readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type {
  AdyenPlatform_GrantRequestInput,
  AdyenPlatform_TermsOfServiceInput,
  GrantFragment,
  payments_grantQuery,
} from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import {
  payments_createTermsOfServiceDocument,
  payments_grant,
  payments_grants,
  payments_prepareCapital,
  payments_requestGrant,
  payments_signatoryLegalEntities,
} from './businessLoans.graphql.ts';
import { useGrantOffers } from './loanOffers.ts';

export type Loan = GrantFragment;
/**
 * A single loan read by id, with more than the list needs, such as its transactions.
 */
export type LoanDetails = payments_grantQuery['grant'];

/** The offers by who can take them. */
export function useCapitalOffersByAccount() {
  const { grantOffers, isLoading, error, retry } = useGrantOffers();
  const entities = useLegalEntities();
  // Keyed by account holder, the same key as offersByAccount, so an offer's group leads straight
  // to its legal entity. Entities without an account holder are left out, and a missing legal name
  // becomes an empty string.
  const legalEntitiesMap = new Map(
    (entities.data ?? []).flatMap(({ id, accountHolderId, legalName }) =>
      accountHolderId ? [[accountHolderId, { id, accountHolderId, legalName: legalName ?? '' }]] : [],
    ),
  );
  // Offers keep their order within a group, so the last one in each is still the largest. Until
  // the offers are read the map is empty.
  return {
    offersByAccount: Map.groupBy(grantOffers, ({ accountHolderId }) => accountHolderId),
    legalEntitiesMap,
    isLoading: isLoading || entities.isLoading,
    error: error ?? entities.error,
    // Reads both again, even if only one of them failed.
    retry: () => Promise.all([retry(), entities.retry()]),
  };
}

/** The people who may sign for a legal entity. If there is only one, nobody has to choose. */
export function useCapitalSignatories(legalEntityId: string | undefined) {
  // Turns a null account into undefined, the form in which the query options take a missing one.
  const financeAccountId = useSelector(providerSelectors.getProvider)?.financeAccountId ?? undefined;
  // Without a legal entity there is no input and nothing to ask for. The finance account is part
  // of the input though it isn't a query variable: it goes along as the third argument, the
  // options of the query. Null entries in the answer are dropped, so callers can use each
  // signatory as it is.
  const { data, ...read } = useNewestRead(
    legalEntityId ? { legalEntityId, financeAccountId } : undefined,
    async ({ legalEntityId: id, financeAccountId: account }) =>
      dataOf(
        await queryAnew(
          payments_signatoryLegalEntities,
          { legalEntityId: id },
          { financeAccountId: account },
        ),
      ).signatoryLegalEntities.filter((one) => one !== null),
  );
  // While nothing is loaded skipSignatory is false, as it is for an empty list; only exactly one
  // signatory makes it true.
  return { ...read, signatories: data ?? [], skipSignatory: data?.length === 1 };
}

export const createTermsOfServiceDocument = async (input: AdyenPlatform_TermsOfServiceInput) =>
  (await orFail(mainGraphqlClient.mutation(payments_createTermsOfServiceDocument, { input })))
    .createTermsOfServiceDocument;

/** Opens loans to a legal entity. Only `success` says that it worked. */
export async function prepareAdyenCapitalFeature(rootLegalEntityId: string, signatoryId: string) {
  // The two ids are easily swapped: the root is the borrower, the other is the person who signs.
  const input = { rootLegalEntityId, adyenCapitalTermsOfServiceSignatoryLegalEntityId: signatoryId };
  const { prepareAdyenCapitalFeature: answer } = await orFail(
    mainGraphqlClient.mutation(payments_prepareCapital, { input }),
  );
  // A missing success counts as failure. The error is returned and not thrown, so TermsStep can
  // show its text and stop before requesting the loan.
  return { success: answer.success ?? false, error: answer.error };
}

/**
 * The input carries the idempotency key that TermsStep adds, so callers must not invent a new one
 * for each try.
 */
export const requestLoan = async (input: AdyenPlatform_GrantRequestInput): Promise<Loan> =>
  (await orFail(mainGraphqlClient.mutation(payments_requestGrant, { input }))).requested.grant;

/**
 * A plain function and not a hook, because TermsStep calls it from a callback to look for a newly
 * created loan.
 */
export const readLoans = async () => (await readOrThrow(payments_grants, {})).grants;
export const readLoan = async (id: string) => (await readOrThrow(payments_grant, { id })).grant;
