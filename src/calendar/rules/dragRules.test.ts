/*
 * Checks the rules for changing the calendar with the pointer: when a press becomes a drag, where
 * a moved or extended event ends up, which segments give way and which resources it then has. It
 * also covers what else is in the chosen time, how a refused reschedule is read and how a sale is
 * described. Times are seconds from midnight of the column's day, so a negative one lies on the
 * evening before.
 */
import { expect, test } from 'vitest';
import { getFixedLength, getOuterProcessing, stretchSegments } from './bookingSegments.ts';
import { getExtendedEnd, getMovedTimes, isBeyondDragThreshold, movedEventResourceIds } from './dragRules.ts';
import { findTaken, getTimeSelectionFromPointer } from './pickRules.ts';
import { parseRescheduleErrors } from './rescheduleErrors.ts';
import { describeSalePayment, hasDraftSale } from './salePayment.ts';

const at = (hour: number, minute = 0) => hour * 3600 + minute * 60;

// The larger of the two distances counts, not their sum: 9 and 9 stay below the threshold of 10,
// while 10 along one axis reaches it.
test.each([
  [{ clientX: 109, clientY: 91 }, false],
  [{ clientX: 100, clientY: 90 }, true],
  [{ changedTouches: [{ clientX: 110, clientY: 100 }] }, true],
])('%j from 100, 100 is a drag: %s', (pointer, isDrag) =>
  expect(isBeyondDragThreshold(pointer, { x: 100, y: 100 })).toBe(isDrag),
);

// Snapping comes before the limits. 10:06 is less than half a step from the 10:07 where the drag
// began, so the odd minute is kept. A booking may start as late as 23:55 and run past midnight,
// but a blocked hour must end by 23:55 and so starts by 22:55. An hour that began the evening
// before can go back to 300 - 3600 = -3300 seconds, which leaves five minutes on this day.
test.each([
  ['to the nearest step', 'booking', at(10), at(11, 3), at(11, 5)],
  ['back to an odd minute where it began', 'booking', at(10, 7), at(10, 6), at(10, 7)],
  ['not above the day', 'booking', at(10), -at(1), 0],
  ['not below it', 'booking', at(10), at(25), at(23, 55)],
  ['to the last hour of the day', 'blocked-time', at(10), at(25), at(22, 55)],
  ['held after midnight, it still begins the evening before', 'booking', -at(0, 30), -at(0, 20), -at(0, 20)],
  ['but keeps a step on this day', 'booking', -at(0, 30), -at(5), -at(0, 55)],
] as const)('an hour is moved %s (%s)', (_, type, began, wanted, start) =>
  expect(getMovedTimes({ start: began, end: began + at(1), event: { type } }, wanted, began)).toEqual({
    start,
    end: start + at(1),
  }),
);

// The event runs from 10:00 to 11:00. The length is rounded up, so 10:58 gives 11:00 again, which
// is no change. With 25 fixed minutes the shortest length is 25 + 5 = 30 minutes, hence 10:30.
// Exactly twelve hours are accepted; a minute more is refused rather than cut back, whereas
// blocked time is cut to 23:55.
test.each([
  ['in steps, rounded up', 'booking', at(11, 1), 0, at(11, 5)],
  ['not where it is', 'booking', at(10, 58), 0, undefined],
  ['up to its other segments and a step', 'booking', at(8), at(0, 25), at(10, 30)],
  ['to twelve hours', 'booking', at(22), 0, at(22)],
  ['and no further', 'booking', at(22, 1), 0, undefined],
  ['within its day', 'blocked-time', at(24), 0, at(23, 55)],
] as const)('the end is pulled %s', (_, type, wanted, fixed, end) =>
  expect(getExtendedEnd({ start: at(10), end: at(11), event: { type } }, wanted, fixed)).toBe(end),
);

test('only the work itself gives way, not the processing times or the add-ons', () => {
  const segment = (type: string, total: number, base = total) => ({
    type,
    totalDurationInSeconds: total * 60,
    baseDurationInSeconds: base * 60,
    isMainServicingTime: type === 'SERVICING',
  });
  // The main segment's 45 minutes include 15 beyond its base of 30. Together with the processing
  // times, 15 + 10 + 15 = 40 minutes are fixed. Going from 70 minutes to 60 therefore takes 10
  // from both the total and the base: 35 and 20.
  const segments = [segment('PROCESSING', 15), segment('SERVICING', 45, 30), segment('PROCESSING', 10)];
  expect(getOuterProcessing(segments)).toEqual({ leading: 900, trailing: 600 });
  expect(getFixedLength(segments)).toBe(at(0, 40));
  expect(stretchSegments(segments, at(1))).toEqual(segments.with(1, segment('SERVICING', 35, 20)));
});

// The new resource takes the place of the old one, so the order is kept and a duplicate collapses:
// a and b with a moved to b leave just b. An empty list counts as holding the resource of the
// first column. If the old resource isn't in the list, the new one is appended.
test.each([
  [['a', 'b'], 'a', 'c', ['c', 'b']],
  [['a', 'b'], 'a', 'b', ['b']],
  [['b'], 'a', 'c', ['b', 'c']],
  [[], 'a', 'c', ['c']],
  [['a', 'b'], undefined, 'c', ['c']],
  [[], 'a', 'a', ['a']],
  [['a'], 'a', undefined, ['a']],
])('resources %j moved from %s to %s are %j', (resourceIds, initialRoomId, roomId, moved) =>
  expect(movedEventResourceIds({ resourceIds, initialRoomId, roomId })).toEqual(moved),
);

// The notification field decides the kind even when other fields are required as well.
test.each([
  [['send-reschedule-notification', 'notes'], 'reschedule'],
  [['notes'], 'other'],
  [[], undefined],
])('a refusal that requires %j is of the kind %s', (fields, type) => {
  const required = fields.map((field) => ({
    code: 'required',
    source: { pointer: `/data/attributes/${field}` },
  }));
  // This error has another code, so it must show up among the raw errors but not among the
  // required fields.
  const errors = [...required, { code: 'invalid', source: { pointer: '/data/attributes/update-type' } }];
  expect(parseRescheduleErrors({ response: { body: { errors } } })).toEqual({
    ...(type && { type, errors: fields }),
    rawErrors: errors,
  });
});

test('a failure without an answer requires nothing', () =>
  expect(parseRescheduleErrors(new Error('offline'))).toEqual({ rawErrors: [] }));

// Ranges that merely touch don't overlap: 9:00 to 10:00 is free before a booking at 10:00, and
// 12:30 is free once the blocked time ends.
test.each([
  [at(9), at(10), { bookings: 0, isBlocked: false }],
  [at(9, 30), at(10, 15), { bookings: 1, isBlocked: false }],
  [at(9), at(13), { bookings: 2, isBlocked: true }],
  [at(12, 30), at(13), { bookings: 0, isBlocked: false }],
])('from %i to %i is taken by %j', (start, end, taken) => {
  const events = [
    { type: 'booking', startSeconds: at(10), endSeconds: at(11) },
    { type: 'booking', startSeconds: at(10, 30), endSeconds: at(12) },
    { type: 'blocked-time', startSeconds: at(12), endSeconds: at(12, 30) },
  ] as const;
  expect(findTaken(events, start, end)).toEqual(taken);
});

// Centring moves the start to before the pointer, so 00:01 would begin on the day before; it is
// held at midnight.
test.each([
  [at(10, 14), false, at(10)],
  [at(10, 14), true, at(10, 5)],
  [at(0, 1), true, 0],
])('the selection under %i, centred: %s, begins at %i', (seconds, isCentred, start) =>
  expect(getTimeSelectionFromPointer(seconds, 900, isCentred)).toBe(start),
);

// An order id alone is enough for a draft, but an explicit `hasDraftSale: false` or a payment
// status overrides it.
test.each([
  [{ saleOrderId: '1' }, true],
  [{ saleOrderId: '1', hasDraftSale: false }, false],
  [{ saleOrderId: '1', salePaymentStatus: 'unpaid' }, false],
  [{}, false],
])('%j is a draft sale: %s', (sale, isDraft) => expect(hasDraftSale(sale)).toBe(isDraft));

// The status is read regardless of case. A draft hides "unpaid" but not "part_paid".
test.each([
  [{ hasSale: true, hasDraftSale: false, salePaymentStatus: 'PAID' }, 'Fully paid'],
  [{ hasSale: true, hasDraftSale: false, salePaymentStatus: 'unpaid' }, 'Unpaid sale'],
  [{ hasDraftSale: true, salePaymentStatus: 'unpaid' }, 'Draft sale'],
  [{ hasDraftSale: true, salePaymentStatus: 'part_paid' }, 'Part-paid sale'],
  [{ hasSale: true, hasDraftSale: false, salePaymentStatus: 'refunded' }, 'Refunded'],
  [{ hasSale: false, hasDraftSale: false, salePaymentStatus: null }, undefined],
])('%j reads %s', (sale, text) => expect(describeSalePayment(sale)).toBe(text));
