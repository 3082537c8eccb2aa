/*
 * Works out where a dropped booking belongs and shows it there before the server's data is read
 * again. getDroppedRecord applies the drop's new start, length, employee and rooms to the record,
 * and placesOf turns a record into the column and day pairs that show it. placeDrop combines the
 * two: it changes the store at the old and the new places, taking the event out of the former and
 * adding it to the latter.
 */
import { Temporal } from '#src/core/dates/temporal.ts';
import { createBookingColors } from '#src/calendar/data/bookingColors.ts';
import type { BookingRecord } from '#src/calendar/data/bookingsQuery.ts';
import { calendarBookingsStore } from '#src/calendar/data/calendarBookingsStore.ts';
import { toCalendarEvent } from '#src/calendar/data/calendarEvents.ts';
import { stretchSegments } from '#src/calendar/rules/bookingSegments.ts';
import { addDays } from '#src/calendar/rules/calendarDays.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { getStartOf, movedEventResourceIds, type Drop } from '#src/calendar/rules/dragRules.ts';
import { getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { BOOKABLE_ASSET_TYPE, NOBODY } from '#src/calendar/wire.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;

/**
 * Undefined for a column of the other type and for the NOBODY column, so a drop on either leaves
 * the booking's employee as it was.
 */
const idOf = ({ timeline }: DraggedEvent, type: BookableAsset['type']) =>
  timeline.type === type && timeline.id !== NOBODY ? timeline.id : undefined;

/** The booking as the server will send it after the drop. */
export function getDroppedRecord(record: BookingRecord, { from, to }: Drop): BookingRecord {
  const { date, seconds } = getStartOf(to);
  // The seconds are added before the time zone applies, so 32,400 means 09:00 even on a day when
  // the clocks change. The length is added afterwards and counts elapsed time.
  const clock = Temporal.PlainDateTime.from(date).add({ seconds });
  const start = clock.toZonedDateTime(getCalendarTimeZone());
  const length = to.end - to.start;
  const { employeeId, resourceIds } = record.details;
  return {
    ...record,
    start: start.toString(),
    end: start.add({ seconds: length }).toString(),
    bookingTimeSegments: stretchSegments(record.bookingTimeSegments, length),
    details: {
      ...record.details,
      employeeId: idOf(to, EMPLOYEE) ?? employeeId,
      resourceIds: movedEventResourceIds({
        resourceIds,
        initialRoomId: idOf(from, RESOURCE),
        roomId: idOf(to, RESOURCE),
      }),
    },
  };
}

/** The columns and days on which a booking can appear. */
function placesOf(
  { details: { employeeId, resourceIds } }: BookingRecord,
  dragged: DraggedEvent,
  locationId: string,
) {
  const { date, seconds } = getStartOf(dragged);
  // A booking from 23:00 that lasts two hours also needs the next day's columns; one that ends
  // exactly at midnight doesn't.
  const isOvernight = seconds + dragged.end - dragged.start > DAY_SECONDS;
  const columns: BookableAsset[] = resourceIds.map((id) => ({ type: RESOURCE, id }));
  // A booking with a room but no employee appears only under its room. With neither, it goes to
  // the NOBODY column.
  if (employeeId || !columns.length) columns.push({ type: EMPLOYEE, id: employeeId ?? NOBODY });
  return (isOvernight ? [date, addDays(date, 1)] : [date]).flatMap((day) =>
    columns.map((bookableAsset) => ({ locationId, date: day, bookableAsset })),
  );
}

/** Puts a booking where it was dropped, without waiting for the day to be read again. */
export function placeDrop(drop: Drop, locationId: string) {
  const { event } = drop.to;
  if (event.type !== 'booking') return;
  const record = getDroppedRecord(event.record, drop);
  const colorOf = createBookingColors();
  const after = placesOf(record, drop.to, locationId);

  calendarBookingsStore.change(
    [...placesOf(event.record, drop.from, locationId), ...after],
    (events, day) => {
      const place = { columnKey: calendarColumnToken(day.bookableAsset), dayKey: day.date, colorOf };
      // This compares object identity, so it relies on getting back the very objects passed in
      // above. A move within one column lists that place twice: the old entry only removes the
      // event, the new one adds it.
      const placed = after.includes(day) ? toCalendarEvent(record, place) : undefined;
      const others = events.filter(({ key }) => key !== event.key);
      if (placed) return [...others, placed];
      // The same array goes back if the booking wasn't in it, so nothing looks changed.
      return others.length < events.length ? others : events;
    },
  );
}
