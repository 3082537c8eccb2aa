/*
 * Gathers settings from the business's record and the signed-in person's into one flat store, so
 * that code without hooks can read them through `getState`. A selector derives them from the
 * central tables, and the mirror copies each result here.
 */
import { create } from 'zustand';
import type { TimeFormat } from '#src/core/dates/temporal.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { currentEmployeeOf } from '#src/core/entities/userAccountSelectors.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { mirrorTables } from './mirrorTables.ts';

/** The settings of the business and of the signed-in person, for calendar code outside the views. */
interface CalendarSettings {
  providerId?: string;
  timeZone?: string;
  /** 0 is Sunday. */
  weekStart?: number;
  timeFormat?: TimeFormat;
  timeSlotMinutes?: number;
  currencyCode?: string;
  countryCode?: string;
  currentEmployeeId?: string;
  currentEmployeeLocationIds?: readonly string[];
}

/**
 * Starts empty, so every reader must cope with undefined.
 */
export const calendarSettingsStore = create<CalendarSettings>(() => ({}));

const settingsOf = createOrmSelector((session): CalendarSettings => {
  const provider = session.first(Provider);
  const employee = currentEmployeeOf(session);
  return {
    providerId: provider?.id,
    timeZone: provider?.timeZone ?? undefined,
    weekStart: provider?.weekStart ?? undefined,
    timeFormat: provider?.timeFormat ?? undefined,
    timeSlotMinutes: (provider as Pick<CalendarSettings, 'timeSlotMinutes'> | undefined)?.timeSlotMinutes,
    currencyCode: provider?.currencyCode,
    countryCode: provider?.countryCode,
    currentEmployeeId: employee?.id,
    currentEmployeeLocationIds: employee?.locations,
  };
});
// `setState` merges, but the selector names every key, so a value that has gone is overwritten
// with undefined.
mirrorTables(settingsOf, (settings) => calendarSettingsStore.setState(settings));

/**
 * Falls back on UTC while the business's time zone is unknown, so callers always get a zone.
 */
export const getCalendarTimeZone = () => calendarSettingsStore.getState().timeZone ?? 'UTC';
