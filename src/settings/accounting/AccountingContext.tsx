import { createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { AddOnTabProps } from '#src/settings/shared/addOns.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import {
  type AccountingIntegration,
  useAccountingDisconnectFlow,
  useIntegrationProfile,
} from './accountingIntegrations.ts';
import { type AccountingService, SERVICES } from './accountingServices.ts';
import { ACCOUNTING_SERVICES } from './wire.ts';

interface AccountingValue {
  service: AccountingService;
  /** Undefined until the business is connected. */
  integration: AccountingIntegration | undefined;
  /** Ends the connection, and returns whether that worked. */
  disconnect: (integrationId: string) => Promise<boolean>;
  refetchIntegrationProfile: () => Promise<unknown>;
}

const AccountingContext = createContext<AccountingValue | null>(null);

export function useAccounting(): AccountingValue {
  const accounting = use(AccountingContext);
  if (!accounting) throw new Error('useAccounting must be used within an AccountingProvider');
  return accounting;
}

function serviceInAddress() {
  const slug = currentHistory().location.pathname.split('/')[2];
  return SERVICES[ACCOUNTING_SERVICES.find((key) => key === slug) ?? 'xero'];
}

/** Provides each page of a service with the service that the address names and the business's connection to it. */
export function AccountingProvider({ children }: { children: ReactNode }) {
  const [service] = useState(serviceInAddress);
  const [clearedId, setClearedId] = useState<string>();
  const { data, error, retry, refetchIntegrationProfile } = useIntegrationProfile();
  const integration = data?.integrations.find(
    ({ id, service: key }) => key === service.key && id !== clearedId,
  );
  const disconnect = useAccountingDisconnectFlow({
    integrationName: service.name,
    clearIntegrationId: () => setClearedId(integration?.id),
    refetchIntegrationProfile,
  });
  if (!data) return error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <PageSpinner />;
  return (
    <AccountingContext value={{ service, integration, disconnect, refetchIntegrationProfile }}>
      {children}
    </AccountingContext>
  );
}

/** After disconnecting, the add-on's page asks for the new status and then shows how to connect again. */
export function Disconnected({ retryStatus }: AddOnTabProps) {
  const askForStatus = useEffectEvent(retryStatus);
  useEffect(() => void askForStatus(), []);
  return <PageSpinner />;
}
