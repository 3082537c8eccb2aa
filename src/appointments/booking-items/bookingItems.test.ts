/*
 * Checks how booking items are ordered, measured, picked for scheduling and labelled, together
 * with the helpers for add-ons and for the choices of length and id. Small builders make items
 * with a single main segment, so each case states only what matters to it. The list `lengthened`
 * is shared by the test of the last end and the test of repeated changes, which both count on its
 * 50 minutes.
 */
import { expect, test } from 'vitest';
import type { BookingItem, BookingItemServiceAddOn } from './BookingItem.ts';
import {
  compareBookingItemsByStart,
  getLastBookingItemEndInSeconds,
  getSchedulableBookingItems,
} from './bookingItems.ts';
import { formatServicingDurationWithAddOns, getBookingItemLabel } from './itemDurations.ts';
import { describeServiceOption, getServiceDurationOptions, withEffectiveId } from './itemOptions.ts';
import { applyServiceAddOnOverrides, sumServiceAddOnDurations } from './serviceAddOns.ts';

/**
 * The length is fixed unless a second, longer number is given.
 */
const servicing = (minutes: number, longest = minutes) => [
  {
    type: 'SERVICING',
    durationInSeconds: minutes * 60,
    maxDurationInSeconds: longest * 60,
    sortingId: 1,
    isMainServicingTime: true,
  } as const,
];
/**
 * Null means no start, whereas 0 is midnight. `more` comes last and can replace any field.
 */
const item = (hour: number | null, minutes: number, more: Partial<BookingItem> = {}): BookingItem => ({
  key: '1',
  startInSeconds: hour === null ? null : hour * 3600,
  bookingTimeSegments: servicing(minutes),
  ...more,
});
const addOn = (id: string, minutes: number, quantity = 1): BookingItemServiceAddOn => ({
  id,
  name: id,
  price: '5.00',
  quantity,
  durationInSeconds: minutes * 60,
});
/**
 * Two masks of 15 minutes and a massage raised from 10 to 20 make 50 minutes.
 */
const lengthened = applyServiceAddOnOverrides({
  serviceAddOns: [addOn('mask', 15, 2), addOn('massage', 10)],
  serviceAddOnId: 'massage',
  overrides: { durationInSeconds: 1200 },
});

// Expected ends are in minutes after midnight. Of two items at 10:00 the one ending at 11:00
// counts; an item from 9:00 to 13:00 loses to one that starts at 10:00 and ends at 10:30. 23:30
// plus 45 minutes passes midnight and is held at 23:55. One item without a start makes the whole
// result 0. With the changed add-ons, 10:00 plus 30 and 50 minutes is 11:20.
test.each([
  ['nothing', [], 0],
  ['the longer of two that start together', [item(10, 60), item(10, 30)], 11 * 60],
  ['the one that starts last, though another ends later', [item(10, 30), item(9, 240)], 10 * 60 + 30],
  ['23:55 at the latest', [item(23.5, 45)], 23 * 60 + 55],
  ['one without a start', [item(10, 30), item(null, 30)], 0],
  ['midnight is a start', [item(0, 30)], 30],
  ['add-ons as they were changed', [item(10, 30, { serviceAddOns: lengthened })], 11 * 60 + 20],
])('the end of the last item: %s', (_, items, minute) => {
  expect(getLastBookingItemEndInSeconds(items)).toBe(minute * 60);
});

// An item needs a start, and then a team member or a resource unless `employeeRequired` is false.
// "no-resource" is a non-empty id that must still not count as a room.
test.each([
  ['a team member without a start', item(null, 30, { employeeId: '1' }), false],
  ['a team member at midnight', item(0, 30, { employeeId: '1' }), true],
  ['a service that needs nobody', item(10, 30, { employeeRequired: false }), true],
  ['a room', item(10, 30, { resourceId: '3' }), true],
  ['the choice of no room', item(10, 30, { resourceId: 'no-resource' }), false],
])('can be scheduled: %s', (_, one, isKept) => {
  expect(getSchedulableBookingItems([one])).toEqual(isKept ? [one] : []);
});

// As text "12" would come before "3". The item "20" leads because it starts an hour earlier; the
// number decides only between equal starts.
test("a bundle's items that start together are ordered by number, not by text", () => {
  const items = [
    item(10, 5, { packageItemId: '12' }),
    item(10, 5, { packageItemId: '3' }),
    item(9, 5, { packageItemId: '20' }),
  ];
  expect(items.toSorted(compareBookingItemsByStart).map(({ packageItemId }) => packageItemId)).toEqual([
    '20',
    '3',
    '12',
  ]);
});

test('a second change of an add-on keeps the first, and what the catalog said', () => {
  const serviceAddOns = applyServiceAddOnOverrides({
    serviceAddOns: lengthened,
    serviceAddOnId: 'massage',
    overrides: { price: '0.00' },
  });
  // 50 minutes shows that the earlier change to 20 minutes survived the change of price; had it
  // been lost, the sum would be 40.
  expect(sumServiceAddOnDurations(serviceAddOns)).toBe(50 * 60);
  // The add-on's own fields keep the catalog's values, and changes gather in
  // `updatedServiceAddOn`. `toMatchObject` ignores further keys there, so the sum above is what
  // covers the kept duration.
  expect(serviceAddOns[1]).toMatchObject({
    price: '5.00',
    durationInSeconds: 600,
    updatedServiceAddOn: { price: '0.00' },
  });
});

test('labels name bundle, variant, length and price', () => {
  const serviceAddOns = [addOn('massage', 10)];
  const bookingItem = item(10, 30, {
    serviceName: 'Cut',
    servicePricingLevelName: 'Long',
    packageInstanceName: 'Fresh',
    serviceAddOns,
  });
  // The add-on's 10 minutes count in the first label only, 40 against 30, because the second
  // doesn't ask for them. A segment of 30 to 45 minutes becomes a range of 40 to 55, and equal
  // ends collapse into one length.
  expect([
    getBookingItemLabel({ bookingItem, shouldAddServiceAddOnDuration: true }),
    getBookingItemLabel({ bookingItem: item(10, 30, { serviceName: 'Cut', serviceAddOns }) }),
    formatServicingDurationWithAddOns({ serviceAddOns, timeSegments: servicing(30, 45) }),
    formatServicingDurationWithAddOns({ serviceAddOns, timeSegments: servicing(30) }),
    describeServiceOption({ durationInSeconds: 900, retailPrice: '0', currencyCode: 'GBP' }),
  ]).toEqual(['Fresh: Cut, Long, 40 min', 'Cut, 30 min', '40 min - 55 min', '40 min', '15 min, Free']);
});

// 2700 seconds is among the 45 standard choices, so nothing is added. 1000 isn't, and is inserted
// in order between 900 and 1200, which makes 46.
test('an odd length can always be chosen', () => {
  expect(getServiceDurationOptions(2700)).toHaveLength(45);
  const values = getServiceDurationOptions(1000).map(({ value }) => value);
  expect([values.length, ...values.slice(2, 5), values.at(-1)]).toEqual([46, '900', '1000', '1200', '46800']);
});

// A later id that isn't blank replaces the object's own, so "2" wins over "1"; if all are blank
// the result is null, not an object with a blank id.
test('blanks are no id', () => {
  expect(withEffectiveId({ id: '' }, '  ', '')).toBeNull();
  expect(withEffectiveId({ id: '1' }, '', '2')).toEqual({ id: '2' });
});
