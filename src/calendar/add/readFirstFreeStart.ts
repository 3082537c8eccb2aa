/*
 * Loads one day for the columns on the screen, builds a timeline for each from the calendar's
 * stores and searches these for a free start.
 */
import { calendarBookingsStore } from '#src/calendar/data/calendarBookingsStore.ts';
import { readDays } from '#src/calendar/data/loadCalendar.ts';
import { createTimelineMaker } from '#src/calendar/data/timelines.ts';
import { workingDaysStore } from '#src/calendar/data/workingDaysStore.ts';
import { firstFreeStart } from '#src/calendar/rules/firstFreeStart.ts';
import type { OpenCalendar } from '#src/calendar/rules/openCalendar.ts';

/** The first free slot of a day whose hours aren't on the screen. Days read lately need no new request. */
export async function readFirstFreeStart(shown: OpenCalendar, date: string, slotSeconds: number) {
  const locationId = shown.calendarLocationId;
  const columns = shown.columns.filter(({ isFormer }) => !isFormer);
  // With former columns left out there may be none. Then nothing is requested, and `findSlotToAdd`
  // keeps the time it already had.
  if (!columns.length) return undefined;
  // This has to finish first: the bookings and hours below come from the stores, not from its
  // result.
  await readDays({ locationId, dates: [date], columns }, { silent: true });
  const { make } = createTimelineMaker();
  const timelines = columns.map((column) => {
    const day = { locationId, date, bookableAsset: column };
    return make({ column, date, bookings: calendarBookingsStore.get(day), hours: workingDaysStore.get(day) });
  });
  return firstFreeStart(timelines, slotSeconds);
}
