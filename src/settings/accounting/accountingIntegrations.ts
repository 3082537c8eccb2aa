import { useRef } from 'react';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { integrationProfileQuery } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import { disconnectAccountingIntegration, integrationProfile } from './accounting.graphql.ts';
import { accountingErrorText } from './accountingErrors.ts';
import type { AccountingServiceKey, AccountingStatus } from './wire.ts';

export type AccountingIntegrationProfile = integrationProfileQuery['integrationProfile'];
export type AccountingIntegration = AccountingIntegrationProfile['integrations'][number];

/** The business's connections. The list follows other windows and the services. */
export function useIntegrationProfile() {
  const { data, error, isLoading, reload, retry } = useNewestQuery(integrationProfile, {});
  return {
    data: data?.integrationProfile,
    fetching: isLoading,
    error,
    retry,
    refetchIntegrationProfile: reload,
  };
}

// An unfinished set-up does nothing yet: its page offers to continue.
const STATUSES: Record<AccountingStatus, AddOnStatus> = {
  SETUP: 'disabled',
  ACTIVE: 'enabled',
  AWAITING_RECONNECTION: 'attention',
};

/** For the card and the page among the add-ons. */
export async function readAccountingStatus(service: AccountingServiceKey): Promise<AddOnStatus> {
  const { integrations } = (await readOrThrow(integrationProfile, {})).integrationProfile;
  const status = integrations.find((one) => one.service === service)?.status;
  return status ? STATUSES[status as AccountingStatus] : 'disabled';
}

interface DisconnectFlow {
  integrationName: string;
  clearIntegrationId: () => void;
  refetchIntegrationProfile: () => Promise<unknown>;
}

/** Returns a function that ends a connection and resolves to whether that worked. Only one call runs at a time. */
export function useAccountingDisconnectFlow({
  integrationName,
  clearIntegrationId,
  refetchIntegrationProfile,
}: DisconnectFlow) {
  const isRunning = useRef(false);
  return useStableCallback(async (integrationId: string): Promise<boolean> => {
    if (isRunning.current) return false;
    isRunning.current = true;
    try {
      const input = { integrationId };
      await orFail(mainGraphqlClient.mutation(disconnectAccountingIntegration, { input }).toPromise());
      clearIntegrationId();
      // The connection has ended, even if the page can't read what is left.
      await refetchIntegrationProfile().catch(() => {});
      return true;
    } catch (error) {
      reportAndToastError(error, accountingErrorText(error, integrationName));
      return false;
    } finally {
      isRunning.current = false;
    }
  });
}
