import { useEffect } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { readBooking } from '#src/calendar/data/calendarApi.ts';
import { calendarBookingsStore } from '#src/calendar/data/calendarBookingsStore.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

type Answer = JsonApiDocument<JsonApiResource<{ start: string; end: string }>>;

/** Where a booking stands, and its event there; a cancelled one has none. Its day need not be on the screen. */
export async function readPlacedBooking(id: string) {
  const { body } = await readBooking<Answer>(id, { include_origin_specific: 'true', updateStore: false });
  const { attributes, relationships } = body.data;
  const idOf = (name: string) => [relationships?.[name]?.data].flat()[0]?.id;
  const [start, end] = [readClockMoment(attributes!.start), readClockMoment(attributes!.end)];
  const [employeeId, roomId = '', locationId = ''] = ['employee', 'rooms', 'location'].map(idOf);
  const column: BookableAsset = employeeId
    ? { type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id: employeeId }
    : { type: BOOKABLE_ASSET_TYPE.RESOURCE, id: roomId };

  const date = start.dayKey;
  await calendarBookingsStore.fetch({ locationId, dates: [date], columns: [column] }, { silent: true });
  const event = calendarBookingsStore
    .get({ locationId, date, bookableAsset: column })
    ?.find((other): other is BookingEvent => other.type === 'booking' && other.id === id);
  return { length: (end.epoch - start.epoch) / 1000, timeline: { ...column, name: '', date }, event };
}

/** The booking that is booked again, or given a new time. */
export function useBookingForRebook(bookingId: string) {
  const { data, error, isLoading } = useNewestRead(bookingId, readPlacedBooking);
  useEffect(() => {
    if (error) console.error(error);
  }, [error]);
  return { isBookingFetching: isLoading, booking: data };
}
