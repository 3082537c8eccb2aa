import { type ReactNode, useEffect } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { entryIndex } from '#src/core/routing/journal.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { BillingDetailsProvider } from './BillingDetailsProvider.tsx';
import { isEInvoicingActive, useEInvoicingStatus } from './eInvoicing.ts';

interface BillingDetailsEditGuardProps {
  /** Whether the form inside starts with the saved details. */
  withProvider?: boolean;
  children: ReactNode;
}

/**
 * Needed around every form for billing details. While invoices go to the tax office, only people who may edit the
 * details get in; others are led back.
 */
export function BillingDetailsEditGuard({ withProvider = true, children }: BillingDetailsEditGuardProps) {
  const { status, loading } = useEInvoicingStatus();
  const { editBillingInfo } = usePermissions();
  const isOpenToAll = useFlag('PELKAN_CAN_EDIT_BILLING_DETAILS');
  const isRefused = !loading && isEInvoicingActive(status) && !editBillingInfo && !isOpenToAll;
  useEffect(() => {
    if (!isRefused) return;
    // A new tab has no way back.
    if (entryIndex() > 0) navigateBack();
    else redirectTo(BILLING_PATHS.ROOT);
  }, [isRefused]);

  if (loading || isRefused) return null;
  return withProvider ? <BillingDetailsProvider>{children}</BillingDetailsProvider> : children;
}
