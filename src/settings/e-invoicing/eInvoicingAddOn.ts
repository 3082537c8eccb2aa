/*
 * Translates the e-invoicing status into the add-on status shown in settings; a revoked and a
 * failed connection both need attention, and an empty status is passed on unmapped.
 */
import { readEInvoicingStatus } from '#src/settings/shared/eInvoicing.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import type { EInvoicingStatus } from '#src/settings/wire.ts';

const STATUSES: Record<EInvoicingStatus, AddOnStatus> = {
  ENABLED: 'enabled',
  PENDING: 'pending',
  REVOKED: 'attention',
  FAILED: 'attention',
  DISABLED: 'disabled',
};

/** For the card and the page of e-invoicing. */
export async function readEInvoicingAddOnStatus() {
  const status = await readEInvoicingStatus();
  return status && STATUSES[status];
}
