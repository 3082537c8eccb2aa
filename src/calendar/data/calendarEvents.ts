import { BOOKING_STATUS } from '#src/core/wire.ts';
import { getOuterProcessing } from '#src/calendar/rules/bookingSegments.ts';
import {
  isMoneyOwed,
  isSalePaid,
  normaliseSalePaymentStatus,
  VISIT_REFUNDED,
} from '#src/calendar/rules/salePayment.ts';
import { splitEventByDay, type ClockMoment } from '#src/calendar/rules/splitEventByDay.ts';
import type { AppointmentColorKey } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type {
  BookingEvent,
  EventIconName,
  EventSegment,
  IndicatorEvent,
} from '#src/calendar/state/CalendarEvent.ts';
import type { TimeRange } from '#src/calendar/state/Timeline.ts';
import {
  bookingServiceOf,
  isCalendarBookingEvent,
  type BookingRecord,
  type EventRecord,
} from './bookingsQuery.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';
import { clockRangeLabel, readClockMoment } from './clockReading.ts';

const ICONS: readonly [EventIconName, isTrueOf: (booking: BookingRecord['details']) => boolean][] = [
  ['arrived', ({ status }) => status === BOOKING_STATUS.ARRIVED],
  ['unpaid', isMoneyOwed],
  ['paid', ({ salePaymentStatus }) => isSalePaid(normaliseSalePaymentStatus(salePaymentStatus))],
  ['refunded', ({ salePaymentStatus }) => salePaymentStatus === VISIT_REFUNDED],
  ['new-client', ({ isNewCustomer }) => isNewCustomer],
  ['note', ({ notes }) => notes !== ''],
  ['requested', ({ employeeRequested }) => employeeRequested],
  ['group', ({ appointmentGroupId }) => appointmentGroupId !== null],
  ['repeat', ({ isRecurring }) => isRecurring],
];
const NO_SEGMENTS: readonly EventSegment[] = [];

type SegmentType = EventRecord['bookingTimeSegments'][number]['type'];

/** Whether the business wants this part of a booking to look different from the rest. */
function isSegmentShown(type: SegmentType): type is EventSegment['type'] {
  const settings = calendarProviderSettingsStore.getState();
  if (type === 'PROCESSING') return settings.displayProcessingTimeSegments;
  return type === 'BLOCKED' && settings.highlightBlockedTimeSegments;
}

/** The event's place: its column, day and times, and the texts for those times. */
export function placeEvent(start: ClockMoment, end: ClockMoment, columnKey: string, dayKey: string) {
  const part = splitEventByDay(start, end).find((day) => day.dayKey === dayKey);
  return (
    part && {
      ...part,
      columnKey,
      startEpoch: start.epoch,
      endEpoch: end.epoch,
      timeLabel: clockRangeLabel(start.seconds, end.seconds),
    }
  );
}

/** The parts of a booking in which the person is free or otherwise busy, as far as they fall on the day. */
export function readSegments(
  bookingTimeSegments: EventRecord['bookingTimeSegments'],
  start: number,
  day: TimeRange,
): readonly EventSegment[] {
  if (!bookingTimeSegments.some(({ type }) => isSegmentShown(type))) return NO_SEGMENTS;
  let end = start;
  return bookingTimeSegments.flatMap(({ type, totalDurationInSeconds }) => {
    const startSeconds = Math.max(end, day.startSeconds);
    end += totalDurationInSeconds;
    const endSeconds = Math.min(end, day.endSeconds);
    return isSegmentShown(type) && endSeconds > startSeconds ? [{ type, startSeconds, endSeconds }] : [];
  });
}

/** Where processing time is hidden, a box covers only the work itself: the person is free before and after it. */
function withoutHiddenProcessing(
  { bookingTimeSegments }: EventRecord,
  start: number,
  day: TimeRange,
): TimeRange {
  if (bookingTimeSegments.length < 2 || isSegmentShown('PROCESSING')) return day;
  const { leading, trailing } = getOuterProcessing(bookingTimeSegments);
  const end = bookingTimeSegments.reduce((sum, segment) => sum + segment.totalDurationInSeconds, start);
  return {
    startSeconds: leading ? Math.max(day.startSeconds, start + leading) : day.startSeconds,
    endSeconds: trailing ? Math.min(day.endSeconds, end - trailing) : day.endSeconds,
  };
}

/** Makes an event from the server's answer; nothing if it doesn't fall on that day. */
export function toCalendarEvent(
  record: EventRecord,
  {
    columnKey,
    dayKey,
    colorOf,
  }: { columnKey: string; dayKey: string; colorOf: (booking: BookingRecord) => AppointmentColorKey },
): BookingEvent | IndicatorEvent | undefined {
  const start = readClockMoment(record.start);
  const place = placeEvent(start, readClockMoment(record.end), columnKey, dayKey);
  if (!place) return undefined;
  const { id, isHiddenByVisibilityFilters } = record;

  if (!isCalendarBookingEvent(record)) {
    return {
      ...place,
      type: 'unavailability-indicator',
      id,
      key: `unavailability-indicator-${id}`,
      isHiddenByVisibilityFilters,
      indicatorKind: record.indicatorKind ?? '',
      title: 'locationName' in record.details ? record.details.locationName : '',
    };
  }
  const { details } = record;
  const startOnDay =
    start.dayKey === dayKey
      ? start.seconds
      : start.seconds - (Date.parse(dayKey) - Date.parse(start.dayKey)) / 1000;
  const { startSeconds, endSeconds } = withoutHiddenProcessing(record, startOnDay, place);
  if (endSeconds < startSeconds) return undefined;
  return {
    ...place,
    startSeconds,
    endSeconds,
    type: 'booking',
    isRepeated: false,
    id,
    key: `booking-${id}`,
    isHiddenByVisibilityFilters,
    client: details.customerName,
    service: bookingServiceOf(details).name,
    status: details.status,
    color: colorOf(record),
    icons: ICONS.filter(([, isTrueOf]) => isTrueOf(details)).map(([name]) => name),
    segments: readSegments(record.bookingTimeSegments, startOnDay, place),
    record,
  };
}

// Both values were made by this file and have the same members, so thousands are compared in a few milliseconds.
function isSameData(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (Array.isArray(a)) {
    return Array.isArray(b) && a.length === b.length && a.every((item, index) => isSameData(item, b[index]));
  }
  for (const name in a) {
    if (!isSameData(a[name as keyof typeof a], b[name as keyof typeof b])) return false;
  }
  return true;
}

/** Reuses the old objects for everything that has stayed the same, and the old list if nothing has changed. */
export function keepUnchangedEvents<Event extends { key: string }>(
  before: readonly Event[],
  after: readonly Event[],
): readonly Event[] {
  const known = new Map(before.map((event) => [event.key, event]));
  const kept = after.map((event) => {
    const old = known.get(event.key);
    return old && isSameData(old, event) ? old : event;
  });
  const isSame = kept.length === before.length && kept.every((event, index) => event === before[index]);
  return isSame ? before : kept;
}
