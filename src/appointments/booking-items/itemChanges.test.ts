// @vitest-environment jsdom
import { expect, test } from 'vitest';
import type { BookingItem, ResourceSelection } from './BookingItem.ts';
import { changeItem, removeItem, startItemsAt } from './itemChanges.ts';
import { resolvePickedItemEmployee } from './itemEmployees.ts';
import { countDeletedResources, getBookingItemResourceLabels } from './itemResources.ts';
import { getWaitlistServiceAddOns, type WaitlistWishes } from './waitlistItems.ts';

/**
 * The single segment counts as servicing and main time alike, so an item's total length is exactly
 * the number passed in.
 */
const lasting = (durationInSeconds: number) => ({
  bookingTimeSegments: [
    { type: 'SERVICING', durationInSeconds, sortingId: 1, isMainServicingTime: true },
  ] as const,
});
/**
 * Every item lasts 30 seconds unless `more`, which is spread last, brings other segments.
 */
const item = (key: string, startInSeconds: number | null, more?: Partial<BookingItem>) => ({
  key,
  startInSeconds,
  ...lasting(30),
  ...more,
});
const starts = (items: readonly BookingItem[]) => items.map(({ startInSeconds }) => startInSeconds);

// Each row gives the starts before and after the first item grows from 30 to 45 seconds. In the
// first row its end moves from 30 to 45, so the item at 30 goes to 45. That one's end moves from
// 60 to 75 and takes the item at 60 along. In the second row 100 is not 60, so the chain stops
// there.
test.each([
  ['what follows without a gap moves along', [0, 30, 60], [0, 45, 75]],
  ['what follows after a gap stays', [0, 30, 100], [0, 45, 100]],
  ['what runs beside it stays', [0, 0, 30], [0, 0, 45]],
])('the first item takes longer: %s', (_, before, after) => {
  const items = before.map((start, index) => item(String(index), start));
  expect(starts(changeItem(items, '0', lasting(45)))).toEqual(after);
});

test('a new start keeps the gaps, and lines up what has no time', () => {
  // The span begins at 10, so both items move back by 10 and keep the distance of 60 between their
  // starts.
  expect(starts(startItemsAt([item('a', 10), item('b', 70)], 0))).toEqual([0, 60]);
  // The first item runs from 0 to 30, the second shares its start, and the third begins at 30,
  // when both have ended.
  expect(
    starts(
      startItemsAt([item('a', null), item('b', null, { startsWithPrevious: true }), item('c', null)], 0),
    ),
  ).toEqual([0, 0, 30]);
});

test('a bundle that loses a service is none; another bundle stays', () => {
  // Items 0 and 1 share the bundle x. Removing 0 clears the bundle fields of both before 0 is
  // dropped, so item 1 stays as a single service.
  const items = ['x', 'x', 'y'].map((packageInstanceId, index) =>
    item(String(index), 0, { packageInstanceId }),
  );
  expect(removeItem(items, '0').map(({ packageInstanceId }) => packageInstanceId)).toEqual([null, 'y']);
});

test.each([
  [['1', '2', null], '2'],
  [[null], '9'],
])('after items by %j a new service goes to %s', (ids, employeeId) => {
  const bookingItems = ids.map((id) => item('a', 0, { employeeId: id }));
  // A Map keeps its insertion order, so '9' is the fallback when no item has a team member.
  const employeeDict = new Map(['9', '2'].map((id) => [id, { name: `No. ${id}` }]));
  expect(resolvePickedItemEmployee({ bookingItems, employeeDict })).toEqual({
    employeeId,
    employeeName: `No. ${employeeId}`,
  });
});

const resourcesDict = { 1: { name: 'Room 1', state: 'DELETED' } };
const row = (resourceId: string | null): ResourceSelection => ({
  requirementId: null,
  resourceTypeId: 't',
  resourceTypeName: 'rooms',
  resourceId,
  resourceName: null,
});

test.each([
  [[null, '1'], ['2 resources']],
  [['1'], ['Room 1']],
  [[null], ['Any rooms']],
  [['no-resource'], []],
])('the resources %j are called %j', (ids, labels) => {
  expect(
    getBookingItemResourceLabels({ resourceSelections: ids.map(row), resourcesDict, showsTypeNames: true }),
  ).toEqual(labels);
});

test('a deleted resource that is named twice counts once', () => {
  // The same id comes in as the item's own resource and as a selection.
  expect(countDeletedResources('1', [row('1')], resourcesDict)).toBe(1);
});

test('two wishes for one service go to two items', () => {
  const wish = (employeeId: string) => ({
    offerItem: {
      __typename: 'Waitlists_ServicePricingLevel',
      id: 's',
      requestedEmployee: { employeeId },
    } as const,
  });
  const entry: WaitlistWishes = { attendees: [{ requestedOfferItems: [wish('7'), wish('9')] }] };
  // The second pass skips position 0 and finds the second wish. The third finds none left.
  const asked = [[], [0], [0, 1]].map(
    (used) => getWaitlistServiceAddOns(entry, 's', used).requestedEmployeeId,
  );
  expect(asked).toEqual(['7', '9', null]);
});
