// The business's e-invoicing status, as far as other pages need it.
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { __ } from '#src/settings/texts.ts';
import { E_INVOICING_ISSUE, E_INVOICING_STATUS, type EInvoicingStatus } from '#src/settings/wire.ts';
import { settings_eInvoicingIssues, settings_eInvoicingStatus } from './eInvoicing.graphql.ts';

const toStatus = (given: string | undefined) =>
  Object.values(E_INVOICING_STATUS).find((known) => known === given);

/** Undefined for a business whose country requires no electronic invoices. */
export async function readEInvoicingStatus() {
  const { accountConfiguration } = await readOrThrow(settings_eInvoicingStatus, {});
  return toStatus(accountConfiguration.eInvoicingConfiguration?.configurationIntegrationStatus);
}

/** Pending, failed and revoked count, too. */
export const isEInvoicingActive = (status: EInvoicingStatus | undefined) =>
  status !== undefined && status !== E_INVOICING_STATUS.DISABLED;

/** `hasAnswered` distinguishes a business without e-invoicing from one whose status isn't known. */
export function useEInvoicingStatus(skip = false) {
  const { data, loading, retry } = useLoadOnMount(async () =>
    skip ? undefined : { status: await readEInvoicingStatus() },
  );
  return {
    status: data?.status,
    loading: loading && !skip,
    hasAnswered: data !== undefined,
    onboardingStatusQuery: retry,
  };
}

export const eInvoicingIssueText = (code: string | undefined) =>
  code === E_INVOICING_ISSUE.NAME_NIF_MISMATCH
    ? __('Missmatch between NIF and Company name')
    : __('Unknown error');

/** The status with what is wrong, in words. While `skip` is set nobody is asked. */
export function useEInvoicingIntegrationState(skip = false) {
  const { data, isLoading } = useNewestQuery(settings_eInvoicingIssues, skip ? undefined : {});
  const configuration = data?.accountConfiguration.eInvoicingConfiguration;
  return {
    status: toStatus(configuration?.configurationIntegrationStatus),
    loading: skip || isLoading,
    integrationIssues: (configuration?.integrationIssues ?? []).map(({ code }) => eInvoicingIssueText(code)),
  };
}
