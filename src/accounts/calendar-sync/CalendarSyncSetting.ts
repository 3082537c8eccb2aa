/*
 * Describes a calendar sync setting and builds it from loosely typed resources. Each attribute is
 * checked by itself: unknown choices get a default or are left out, and text that is neither a
 * string nor a number becomes null. The result therefore fits the declared type even if attributes
 * are missing altogether.
 */
import {
  SYNC_DIRECTIONS,
  SYNC_STATUSES,
  SYNCED_CALENDAR_TYPES,
  type SyncDirection,
  type SyncedCalendarType,
  type SyncStatus,
} from '#src/accounts/calendar-sync/wire.ts';

/** Links a team member's calendar with an external one. */
export interface CalendarSyncSetting {
  id: string;
  employeeId: string | null;
  name: string | null;
  authId: string | null;
  externalAccountName: string | null;
  syncDirection: SyncDirection;
  type: SyncedCalendarType;
  /**
   * Absent if the given status isn't one of the known ones.
   */
  status?: SyncStatus;
  lastSync: string | null;
  /** For a custom calendar: the address to subscribe to, or the one to read from. */
  url?: string;
  showsClientNames?: boolean;
}

export interface SettingResource {
  id: string;
  attributes?: Record<string, unknown>;
}

/**
 * Returns the entry from the list, not the given value, so the result has the list's type without
 * a cast. Anything unknown gives undefined.
 */
const oneOf = <Value>(values: readonly Value[], given: unknown) => values.find((value) => value === given);
/**
 * Numbers become text, so an id given as 7 is kept as '7'.
 */
const textOrNull = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : null;

export function normaliseCalendarSyncSetting({ id, attributes = {} }: SettingResource): CalendarSyncSetting {
  const status = oneOf(SYNC_STATUSES, attributes.status);
  const url = textOrNull(attributes.url);
  return {
    id,
    employeeId: textOrNull(attributes.employeeId),
    name: textOrNull(attributes.name),
    authId: textOrNull(attributes.authId),
    externalAccountName: textOrNull(attributes.externalAccountName),
    syncDirection: oneOf(SYNC_DIRECTIONS, attributes.syncDirection) ?? 'export',
    type: oneOf(SYNCED_CALENDAR_TYPES, attributes.type) ?? 'google',
    lastSync: textOrNull(attributes.lastSync),
    ...(status && { status }),
    ...(url && { url }),
    ...(attributes.showsClientNames === true && { showsClientNames: true }),
  };
}

export const normaliseCalendarSyncSettings = (resources: readonly SettingResource[]) =>
  resources.map(normaliseCalendarSyncSetting);

export const isCustomExport = ({ type, syncDirection }: CalendarSyncSetting) =>
  type === 'custom' && syncDirection === 'export';
