/*
 * Asks the server for the e-invoicing status of the business and gives it to components through a
 * hook, next to a check of whether a status counts as active.
 */
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { E_INVOICING_STATUS, type EInvoicingStatus } from '#src/settings/wire.ts';
import { settings_eInvoicingStatus } from './business.graphql.ts';

async function readStatus() {
  const { data, error } = await queryAnew(settings_eInvoicingStatus, {});
  if (error) throw error;
  const given = data?.accountConfiguration.eInvoicingConfiguration?.configurationIntegrationStatus;
  // The object around the status keeps two cases apart: an answer with no status, or one not in
  // E_INVOICING_STATUS, gives { status: undefined }, while no answer leaves `data` itself
  // undefined.
  return { status: Object.values(E_INVOICING_STATUS).find((known) => known === given) };
}

/** Pending, failed and revoked count, too. */
export const isEInvoicingActive = (status: EInvoicingStatus | undefined) =>
  status !== undefined && status !== E_INVOICING_STATUS.DISABLED;

/** `hasAnswered` tells a business without e-invoicing from one whose status is not known. */
export function useEInvoicingStatus(skip = false) {
  const { data, loading, retry } = useLoadOnMount(async () => (skip ? undefined : readStatus()));
  return {
    status: data?.status,
    loading: loading && !skip,
    hasAnswered: data !== undefined,
    onboardingStatusQuery: retry,
  };
}
