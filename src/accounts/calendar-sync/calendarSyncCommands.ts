/*
 * Builds the request bodies that create calendar syncs, one for a single setting and two for
 * batches. The name given to command matters beyond the body, because createCalendarSyncSettings
 * picks the endpoint by the request's type.
 */
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import type { SyncDirection } from '#src/accounts/calendar-sync/wire.ts';

export interface GoogleAuth {
  authId: string;
  externalAccountName: string;
}

interface GoogleSync extends GoogleAuth {
  syncDirection: SyncDirection;
}

type Employees = readonly { employeeId: string; name: string }[];

export const buildSyncedCalendarName = (name: string) => `Quorvel - ${name}`;

/** For the person's own calendar. */
export const buildCalendarSyncSettingsRequest = ({
  authId,
  externalAccountName,
  syncDirection,
  name,
}: GoogleSync & { name: string }) =>
  command('calendar-sync-settings', { authId, externalAccountName, syncDirection, type: 'google', name });

/**
 * One Google account serves several team members here; each gets an own calendar name through
 * employees.
 */
export const buildCalendarSyncSettingsBatchRequest = ({
  authId,
  externalAccountName,
  syncDirection,
  employees,
}: GoogleSync & { employees: Employees }) =>
  command('calendar-sync-settings-batch', {
    authId,
    externalAccountName,
    syncDirection,
    type: 'google',
    employees,
  });

/**
 * The union ties each direction to its own field: an export needs showsClientNames, an import
 * needs externalUrl.
 */
export const buildCustomCalendarRequest = (
  sync: { employees: Employees } & (
    | { syncDirection: 'export'; showsClientNames: boolean }
    | { syncDirection: 'import'; externalUrl: string }
  ),
) => command('calendar-sync-settings-batch', { ...sync, type: 'custom' });
