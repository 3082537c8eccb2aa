/*
 * Builds the list of days for a month page by joining the bookings of all columns with, for a
 * single column, its working hours. The hook subscribes to three stores and then reads through
 * their get functions, so a store change redraws the caller and the read finds the new entries. It
 * keeps nothing itself: the list is made anew on each render.
 */
import { asOneColumn, monthBookingsStore } from '#src/calendar/data/monthBookingsStore.ts';
import { getPageDates } from '#src/calendar/data/timelines.ts';
import { workingDaysStore } from '#src/calendar/data/workingDaysStore.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { useCalendar, useCalendarParams } from '#src/calendar/state/useCalendar.ts';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';

/** The 42 days on the screen with their events. Blocked times are listed for one column only: a team's lunches would fill it. */
export function useMonthDays() {
  const { date: calendarDate, locationId } = useCalendarParams();
  const columns = useCalendar('params', (params) => params.columns) ?? [];
  const weekStart = calendarSettingsStore((settings) => settings.weekStart);
  // Subscribes to the stores that the functions below read from.
  monthBookingsStore(({ entries }) => entries);
  workingDaysStore(({ entries }) => entries);
  visibilityFiltersStore(({ visibilityFilters }) => visibilityFilters);
  // The hooks all stand above this return, because React needs the same hooks in the same order on
  // each render.
  if (!calendarDate) return [];

  const [, dates] = getPageDates({ calendarDate, calendarView: CALENDAR_VIEW.MONTH }, weekStart);
  const together = asOneColumn(columns);
  return dates.map((date) => {
    const day = monthBookingsStore.get({ locationId, date, bookableAsset: together });
    // With no column or several, hours stays undefined, so blocked is empty and isDayOff is false.
    // Only an entry whose list of shifts is empty makes a day off; an entry not found doesn't.
    const hours =
      columns.length === 1
        ? workingDaysStore.get({ locationId, date, bookableAsset: columns[0]! })
        : undefined;
    // Blocked times go into both counts: 5 bookings of which 3 match, with 2 blocked times, give 7
    // and 5.
    const blocked = hours?.events.filter(({ type }) => type === 'blocked-time') ?? [];
    return {
      date,
      isOutside: date.slice(0, 7) !== calendarDate.slice(0, 7),
      isDayOff: hours?.shifts.length === 0,
      events: [...(day?.calendarEvents ?? []), ...blocked],
      count: (day?.count ?? 0) + blocked.length,
      matchingCount: (day?.matchingCount ?? 0) + blocked.length,
    };
  });
}
