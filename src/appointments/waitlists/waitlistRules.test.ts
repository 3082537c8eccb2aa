// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { getPreferredTimeLabel, mergePreferredTimeRanges } from './preferredTimes.ts';
import { buildWaitlistAvailabilityInput } from './waitlistAvailability.ts';
import {
  getDeletedOfferItemsState,
  getWaitlistEntryStatusBadge,
  type RequestedOfferItem,
} from './WaitlistEntry.ts';
import { getDefaultWaitlistSort } from './waitlistSort.ts';

/**
 * A preferred range, where null leaves that end of the day open.
 */
type Ends = [from: string | null, to: string | null];

// prettier-ignore
test.each<[string, Ends[], string[]]>([
  ['ranges that overlap', [['14:00', null], ['10:30', '12:00'], ['10:00', '11:00']], ['10:00 - 12:00', '14:00 - 00:00']],
  ['ranges that touch', [['09:00', '12:00'], ['12:00', '15:00']], ['09:00 - 15:00']],
  ['one inside another', [['09:00', '15:00'], ['10:00', '11:00']], ['09:00 - 15:00']],
  ['a whole day', [[null, null]], ['Any time']],
  ['two halves of a day', [[null, '12:00'], ['12:00', '24:00:00']], ['Any time']],
])('%s', (_, ends, labels) => {
  // The cases give ranges as pairs to stay short. Labels are compared after merging, so each case
  // checks the order, the joining and the wording together. In the first, 10:30 to 12:00 and 10:00
  // to 11:00 become one range, which moves ahead of the one from 14:00.
  const ranges = ends.map(([fromTime, toTime]) => ({ fromTime, toTime }));
  expect(mergePreferredTimeRanges(ranges, true).map(getPreferredTimeLabel)).toEqual(labels);
});

// Deletion outweighs the booked status, an entry whose client wasn't notified is waiting, and a
// status the badge doesn't know reads "Unknown".
test.each([
  [true, 'BOOKED', false, 'Booked'],
  [true, 'EXPIRED', false, 'Notified'],
  [true, 'BOOKED', true, 'Deleted'],
  [false, 'REQUESTED', false, 'Waiting'],
  [true, 'PAUSED', false, 'Unknown'],
])('notified %s, %s, deleted %s reads "%s"', (notified, status, deleted, label) =>
  expect(getWaitlistEntryStatusBadge(notified, status, deleted).label).toBe(label),
);

// Without settings there is no default yet. A manual list ignores the priority, and an automatic
// one without a priority opens on the newest entries.
test.each<[Parameters<typeof getDefaultWaitlistSort>[0], string | undefined]>([
  [null, undefined],
  [{ waitlistType: 'MANUAL', waitlistPriority: 'HIGHEST_VALUE' }, 'created-asc'],
  [{ waitlistType: 'AUTOMATIC', waitlistPriority: 'OFFER_TO_ALL' }, 'created-asc'],
  [{ waitlistType: 'AUTOMATIC' }, 'created-desc'],
])('with %j the list opens on %s', (settings, key) => expect(getDefaultWaitlistSort(settings)).toBe(key));

/**
 * The cast lets a case name only the fields that the tested code reads.
 */
const wish = (offerItem: object) => ({ offerItem }) as RequestedOfferItem;
/**
 * Adds 2 × 300 = 600 seconds, the value expected in the request below.
 */
const massage = { quantity: 2, serviceAddOn: { durationInSeconds: 300 } };
const service = (deletedAt: string | null = null) =>
  wish({
    __typename: 'Waitlists_ServicePricingLevel',
    id: 's',
    serviceAddOns: [massage],
    catalogItem: [{ servicePricingLevel: { deletedAt } }],
  });
/**
 * Both services of the bundle have no add-ons, so the request should carry no add-on times for it.
 */
const bundle = (...requestedEmployees: ({ employeeId: string } | null)[]) =>
  wish({ __typename: 'Waitlists_Package', id: 'p', requestedEmployees, packageItemServiceAddOns: [[], []] });

test('free times are asked for with all wishes; an unknown kind leaves a gap', () => {
  // The second wish has no type name and is skipped, yet it uses up number 2, so the ids asked for
  // are 1, 3 and 4.
  const requestedOfferItems = [service(), wish({}), bundle(null, null), bundle(null, { employeeId: '7' })];
  const input = buildWaitlistAvailabilityInput(
    { locationId: '1', attendees: [{ requestedOfferItems }] },
    'a',
    'b',
  );
  const asked = input.attendees[0]!.offerItems.map((item) => [
    item.offerItemId,
    item.package ?? item.servicePricingLevel,
  ]);
  // Strict equality also fails on keys that are present but undefined, so this checks that
  // optional fields are left out altogether.
  expect(asked).toStrictEqual([
    ['1', { servicePricingLevelId: 's', addOnsInSeconds: 600, forceMaxDuration: false }],
    ['3', { packageId: 'p', forceMaxDuration: false }],
    ['4', { packageId: 'p', requestedPerServiceEmployeeIds: [null, '7'], forceMaxDuration: false }],
  ]);
});

// An empty list counts as all deleted but not as some deleted. One live and one deleted service
// give the opposite.
test.each([
  [[], true, false],
  [[service(), service('2026-01-01')], false, true],
])('deleted items, case %#', (items, areAllRequestedOfferItemsDeleted, areSomeOfferItemsDeleted) =>
  expect(getDeletedOfferItemsState(items)).toEqual({
    areAllRequestedOfferItemsDeleted,
    areSomeOfferItemsDeleted,
  }),
);
