import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { notPastDay } from '#src/calendar/rules/calendarDays.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';
import { getCalendarTimeZone } from './calendarSettingsStore.ts';
import type { BookableAsset } from './CalendarState.ts';
import { calendarStore } from './calendarStore.ts';

// For code outside the views: loaders, handlers of events.

/** Values from the caller, used until the calendar's own state is set. */
interface CallerState {
  calendarDate?: ZonedDateTime;
  calendarView?: CalendarView;
  calendarLocationId?: string;
  calendarLocations?: readonly unknown[];
  bookableAssetsSelectorValues?: readonly BookableAsset[];
  selectedBookableAssets?: readonly BookableAsset[];
}

/** The calendar's day as a moment on the business's clock. */
export const readCalendarDate = (state?: CallerState): ZonedDateTime => {
  const { calendarDate } = calendarStore.getState();
  const own = calendarDate ? momentIn(getCalendarTimeZone(), calendarDate) : state?.calendarDate;
  return own ?? momentIn(getCalendarTimeZone());
};

export const readCalendarView = (state?: CallerState): CalendarView =>
  calendarStore.getState().calendarView ?? state?.calendarView ?? CALENDAR_VIEW.DAY;

export function readCalendarLocationId(state?: CallerState, fallback?: string): string {
  const known = calendarStore.getState().calendarLocationId ?? state?.calendarLocationId ?? fallback;
  if (known) return known;
  if (state?.calendarLocations?.length) reportError(new Error('Missing calendarLocationId'));
  return '';
}

export const readCalendarStoreLocationId = () => calendarStore.getState().calendarLocationId ?? '';
export const readCalendarStoreDay = ({ date }: { date: string }) =>
  calendarStore.getState().calendarDate ?? date;

let lastDay: Temporal.PlainDate | undefined;

/** The same object as long as the day is the same, so that components depending on it aren't rendered again. */
export function readCalendarDay(state?: CallerState): Temporal.PlainDate | undefined {
  const text = calendarStore.getState().calendarDate ?? state?.calendarDate?.toPlainDate().toString();
  if (!text) return undefined;
  if (lastDay?.toString() !== text) lastDay = Temporal.PlainDate.from(text);
  return lastDay;
}

/** The columns as chosen, with "all" and "working" not yet resolved. */
export function readSelectedBookableAssets(state?: CallerState): readonly BookableAsset[] {
  const { calendarDate, calendarBookableAssets = [] } = calendarStore.getState();
  return calendarDate ? calendarBookableAssets : (state?.bookableAssetsSelectorValues ?? []);
}

/** The chosen columns one by one. */
export function readUnwrappedBookableAssets(state?: CallerState): readonly BookableAsset[] {
  const { calendarDate, columns = [] } = calendarStore.getState();
  return calendarDate ? columns : (state?.selectedBookableAssets ?? []);
}

/** The day, or today on the business's clock if the day has passed. */
export const notPastDayInZone = (day: string | undefined) => notPastDay(day, momentIn(getCalendarTimeZone()));

/** The start of the next slot on the business's clock, in seconds after midnight; 0 is midnight of the next day. */
export function nextSlotStartSeconds(slotSeconds: number): number {
  const { hour, minute } = momentIn(getCalendarTimeZone());
  const slotMinutes = slotSeconds / 60;
  const minutes = hour * 60 + minute + slotMinutes - (minute % slotMinutes);
  return (minutes * 60) % DAY_SECONDS;
}
