/*
 * Finds a booking by id, along with its column, date, length and event, for the tasks that give it
 * a time. The booking itself is read first, because only it tells which day and column to load.
 * The event is then taken from calendarBookingsStore, so it has the same form as those on the
 * grid.
 */
import { useEffect } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import { readBooking } from '#src/calendar/data/calendarApi.ts';
import { calendarBookingsStore } from '#src/calendar/data/calendarBookingsStore.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

/** Where a booking is, and its event there; a cancelled booking has no event. Its day need not be on the screen. */
export async function readPlacedBooking(id: string) {
  const { body } = await readBooking(id, { include_origin_specific: 'true', updateStore: false });
  const { employee, rooms, location: locationId, ...times } = toRow(body.data);
  const [start, end] = [readClockMoment(times.start), readClockMoment(times.end)];
  // The employee decides the column if there is one. Otherwise it is the first room, even if the
  // booking has several.
  const column: BookableAsset = employee
    ? { type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id: employee }
    : { type: BOOKABLE_ASSET_TYPE.RESOURCE, id: rooms[0] ?? '' };

  const date = start.dayKey;
  // Must finish before the store is read below, as the booking's day may not have been loaded yet.
  await calendarBookingsStore.fetch({ locationId, dates: [date], columns: [column] }, { silent: true });
  const event = calendarBookingsStore
    .get({ locationId, date, bookableAsset: column })
    ?.find((other): other is BookingEvent => other.type === 'booking' && other.id === id);
  // Epochs are in milliseconds and the length in seconds: 10:00 to 10:45 is 2,700,000 / 1000 =
  // 2700.
  return { length: (end.epoch - start.epoch) / 1000, timeline: { ...column, name: '', date }, event };
}

/** The booking to book again, or to give a new time. */
export function useBookingForRebook(bookingId: string) {
  const { data, error, isLoading } = useNewestRead(bookingId, readPlacedBooking);
  useEffect(() => {
    // A failure is only logged here. RescheduleTask tells the person, once reading is over and no
    // booking has come.
    if (error) console.error(error);
  }, [error]);
  return { isBookingFetching: isLoading, booking: data };
}
