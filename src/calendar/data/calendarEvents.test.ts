/*
 * Tests how server records become calendar events: their place on the clock, their division at
 * midnight, the segments shown and the reuse of unchanged objects. The helper record builds a
 * complete booking and make turns it into an event for one day. Settings live in shared stores
 * that aren't reset between tests, so order matters: the midnight test needs processing time to be
 * shown, and a later test switches it off.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import type { BookingRecord } from './bookingsQuery.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';
import { keepUnchangedEvents, toCalendarEvent } from './calendarEvents.ts';

// Fixes the zone and format, so that the results don't depend on the machine that runs the tests.
beforeAll(() => calendarSettingsStore.setState({ timeZone: 'Europe/London', timeFormat: '24h' }));

type Segment = BookingRecord['bookingTimeSegments'][number];

const segment = (type: Segment['type'], seconds: number): Segment => ({
  type,
  totalDurationInSeconds: seconds,
  baseDurationInSeconds: seconds,
  sortingId: 1,
  isMainServicingTime: type === 'SERVICING',
});

/**
 * Overrides replace whole top-level members: passing details means passing all of them.
 */
const record = (start: string, end: string, more: Partial<BookingRecord> = {}): BookingRecord => ({
  id: '42',
  type: 'booking',
  start,
  end,
  indicatorKind: null,
  isHiddenByVisibilityFilters: false,
  bookingTimeSegments: [segment('SERVICING', 3600)],
  details: {
    __typename: 'CalendarBookingEvent',
    appointmentId: '9',
    parentBookingId: null,
    relatedBookingIds: [],
    appointmentGroupId: null,
    packageInstanceId: null,
    isRecurring: false,
    status: 'ARRIVED',
    statusLabelId: '1',
    notes: 'Allergic to nuts',
    customerId: '3',
    customerName: 'Hannah Weiss',
    isNewCustomer: false,
    employeeId: '7',
    employeeRequested: false,
    resourceIds: [],
    hasSale: false,
    hasDraftSale: false,
    saleOrderId: null,
    salePaymentStatus: null,
    service: {
      id: '1',
      name: 'Restyle',
      pricingLevelId: '1',
      pricingLevelName: '',
      serviceGroup: { appointmentColor: 'TEAL' },
    },
    legacyCompatibility: {
      servicePricingLevelId: '1',
      servicePricingLevelName: '',
      serviceGroupColor: 'TEAL',
    },
  },
  ...more,
});

/**
 * Gives undefined when no part of the booking falls on dayKey.
 */
const make = (booking: BookingRecord, dayKey: string) =>
  toCalendarEvent(booking, { columnKey: 'e-7', dayKey, colorOf: () => 'teal' });

/**
 * The default accepts the undefined times of a missing event, which then read as 0 and fail the
 * comparison.
 */
const hours = (seconds = 0) => seconds / 3600;

describe('a booking stands where the business’s clock shows it', () => {
  // Positions follow the clock, not the time elapsed since midnight: on 29 March, 14:00 is only 13
  // hours into the day but still expected at 14. In Tokyo 22:00 is 13:00 UTC, so 14:00 in London.
  // In the last case the clock reads 01:30 and then 01:15, yet 45 minutes pass, so the end is
  // expected at 1.5 + 0.75 = 2.25.
  test.each([
    [
      'in winter',
      '2026-03-19',
      '2026-03-19T14:00:00+00:00[Europe/London]',
      '2026-03-19T15:00:00+00:00[Europe/London]',
      14,
      15,
    ],
    [
      'after the clocks went forward',
      '2026-03-29',
      '2026-03-29T14:00:00+01:00[Europe/London]',
      '2026-03-29T15:00:00+01:00[Europe/London]',
      14,
      15,
    ],
    [
      'after they went back',
      '2026-10-25',
      '2026-10-25T14:00:00+00:00[Europe/London]',
      '2026-10-25T15:00:00+00:00[Europe/London]',
      14,
      15,
    ],
    [
      'written in another zone',
      '2026-03-29',
      '2026-03-29T22:00:00+09:00[Asia/Tokyo]',
      '2026-03-29T14:00:00Z',
      14,
      15,
    ],
    [
      'through the hour that is read twice',
      '2026-10-25',
      '2026-10-25T01:30:00+01:00[Europe/London]',
      '2026-10-25T01:15:00+00:00[Europe/London]',
      1.5,
      2.25,
    ],
  ])('%s', (_, day, start, end, from, to) => {
    const event = make(record(start, end), day);
    expect([hours(event?.startSeconds), hours(event?.endSeconds)]).toEqual([from, to]);
  });

  test('and reads the same', () => {
    const start = '2026-03-29T14:00:00+01:00[Europe/London]';
    const event = make(record(start, '2026-03-29T15:05:00+01:00[Europe/London]'), '2026-03-29');
    // Date.UTC counts months from 0, so 2 is March, and 14:00 in British summer time is 13:00 UTC.
    expect(event).toMatchObject({
      key: 'booking-42',
      timeLabel: '14:00 – 15:05',
      client: 'Hannah Weiss',
      service: 'Restyle',
      icons: ['arrived', 'note'],
      startEpoch: Date.UTC(2026, 2, 29, 13),
    });
  });
});

describe('over midnight', () => {
  // The parts last 1.5, 1 and 1.5 hours, so the processing time runs from 23:30 to 00:30 and is
  // itself cut by midnight.
  const night = record(
    '2026-03-19T22:00:00+00:00[Europe/London]',
    '2026-03-20T02:00:00+00:00[Europe/London]',
    {
      bookingTimeSegments: [
        segment('SERVICING', 5400),
        segment('PROCESSING', 3600),
        segment('SERVICING', 5400),
      ],
    },
  );

  // On the second day the booking starts at -7200 seconds and processing runs from -1800 to 1800,
  // of which 0 to 1800 remains.
  test.each([
    ['2026-03-19', [22, 24, true, false], [23.5, 24]],
    ['2026-03-20', [0, 2, false, true], [0, 0.5]],
  ])('%s has its own part', (day, expected, processing) => {
    const event = make(night, day);
    // Narrows the type, since only bookings have segments.
    if (event?.type !== 'booking') throw new Error('It is a booking.');
    const { startSeconds, endSeconds, startsHere, endsHere, segments, timeLabel } = event;
    expect([hours(startSeconds), hours(endSeconds), startsHere, endsHere]).toEqual(expected);
    expect(segments.map((part) => [hours(part.startSeconds), hours(part.endSeconds)])).toEqual([processing]);
    // Both days show the times of the whole booking, not of their own part.
    expect(timeLabel).toBe('22:00 – 02:00');
  });

  test('an end at midnight leaves nothing for the next day', () => {
    const evening = record(
      '2026-03-19T22:00:00+00:00[Europe/London]',
      '2026-03-20T00:00:00+00:00[Europe/London]',
    );
    // Midnight counts as 24:00 of the day that ends, so the next day gets no box without height.
    expect(make(evening, '2026-03-19')).toMatchObject({ endSeconds: 86_400, endsHere: true });
    expect(make(evening, '2026-03-20')).toBeUndefined();
  });
});

test.each([
  ['both', true, true, ['PROCESSING', 'BLOCKED']],
  ['processing time', true, false, ['PROCESSING']],
  ['neither', false, false, []],
])('the business chooses which parts it sees apart: %s', (_, processing, blocked, shown) => {
  calendarProviderSettingsStore.setState({
    displayProcessingTimeSegments: processing,
    highlightBlockedTimeSegments: blocked,
  });
  // Three parts of 1200 seconds fill the hour exactly. Servicing is never expected among the
  // segments, whatever the settings.
  const parts = (['SERVICING', 'PROCESSING', 'BLOCKED'] as const).map((type) => segment(type, 1200));
  const event = make(
    record('2026-03-19T14:00:00Z', '2026-03-19T15:00:00Z', { bookingTimeSegments: parts }),
    '2026-03-19',
  );
  expect(event?.type === 'booking' && event.segments.map(({ type }) => type)).toEqual(shown);
});

test('only what has changed is a new object', () => {
  // Each call builds new objects, so equal identity can only come from reuse. The keys are
  // replaced because every record has the id 42, and events with the same key would overwrite each
  // other in the lookup.
  const list = () =>
    ['09', '10', '11'].map((hour) => ({
      ...make(record(`2026-03-19T${hour}:00:00Z`, `2026-03-19T${hour}:30:00Z`), '2026-03-19')!,
      key: hour,
    }));
  const before = list();
  // Checks identity: with nothing changed, the old list itself must come back.
  expect(keepUnchangedEvents(before, list())).toBe(before);

  const moved = list().map((event) => (event.key === '10' ? { ...event, startSeconds: 1 } : event));
  const after = keepUnchangedEvents(before, moved);
  // Only the moved event may be a new object; its neighbours must be the old ones.
  expect(after.map((event, index) => event === before[index])).toEqual([true, false, true]);
});
