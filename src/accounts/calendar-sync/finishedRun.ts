import { array, string } from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { type CalendarSyncSetting, isCustomExport } from './CalendarSyncSetting.ts';

// The wizard's result for its success page, stored so that it survives a reload. The secret addresses are never stored.
export const CALENDAR_SYNC_STORAGE_KEYS = {
  /** The text begins with the workspace's id. */
  WIZARD_SESSION_ID: 'quorvelPartners.calendarSync.wizardSessionId',
  /** The settings with an address to subscribe to. */
  EXTERNAL_CALENDAR_ID: 'quorvelPartners.calendarSync.externalCalendarId',
  SYNCED_CALENDAR_NAMES: 'quorvelPartners.calendarSync.syncedCalendarNames',
} as const;

const { WIZARD_SESSION_ID, EXTERNAL_CALENDAR_ID, SYNCED_CALENDAR_NAMES } = CALENDAR_SYNC_STORAGE_KEYS;

export function rememberRun(providerId: string, made: readonly CalendarSyncSetting[]) {
  safeSessionStorage.set(WIZARD_SESSION_ID, `${providerId}:${generateId()}`);
  safeSessionStorage.set(
    EXTERNAL_CALENDAR_ID,
    JSON.stringify(made.filter(isCustomExport).map(({ id }) => id)),
  );
  safeSessionStorage.set(SYNCED_CALENDAR_NAMES, JSON.stringify(made.flatMap(({ name }) => name ?? [])));
}

export function recallRun(providerId: string) {
  if (!safeSessionStorage.get(WIZARD_SESSION_ID).startsWith(`${providerId}:`)) return undefined;
  const texts = (key: string) => readStoredJson(key, array(string()), safeSessionStorage) ?? [];
  return { names: texts(SYNCED_CALENDAR_NAMES), feedIds: texts(EXTERNAL_CALENDAR_ID) };
}

export function forgetRun() {
  for (const key of Object.values(CALENDAR_SYNC_STORAGE_KEYS)) safeSessionStorage.remove(key);
}
