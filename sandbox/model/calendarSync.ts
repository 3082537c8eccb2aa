import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { SyncDirection, SyncedCalendarType, SyncStatus } from '#src/accounts/calendar-sync/wire.ts';

/** A Google account that lets us into its calendars. */
export interface CalendarAuth {
  id: string;
  businessId: string;
  accountId: string;
  email: string;
}

export interface CalendarSync {
  id: string;
  businessId: string;
  /** Whose calendar it is. */
  employeeId: string;
  /** The team member who set it up: it reaches as far as their rights do. */
  createdById: string;
  name: string;
  type: SyncedCalendarType;
  syncDirection: SyncDirection;
  authId: string | null;
  /** The secret in the address of a custom export. */
  feedToken: string | null;
  showsClientNames: boolean;
  /** Where a custom import reads. */
  externalUrl: string | null;
  blockedTimeIds: string[];
  status: SyncStatus;
  lastSync: string | null;
}

export function createTables() {
  const calendarSyncs = new Table<CalendarSync>('calendarSyncs');
  return {
    calendarAuths: new Table<CalendarAuth>('calendarAuths'),
    calendarSyncs,
    calendarSyncsOf: calendarSyncs.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
