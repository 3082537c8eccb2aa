/*
 * Tests memberTest on one made-up client with a handful of sales, and on the clients of business
 * 5. All cases share one world whose clock is set once, so the expected totals and periods depend
 * on the sales added at the top: another sale there shifts several cases. Rules in an inner array
 * must all hold, while one fitting group is enough.
 */
import { expect, test } from 'vitest';
import { newClient } from '#sandbox/model/clients.ts';
import type { SegmentRule } from '#sandbox/model/clientSegments.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { memberTest } from './members.ts';

const world = new World('test');
// This is 07:00 in New York, so today is 19 March there as well as in UTC.
world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
const { tables } = world;
/**
 * The workspace is a copy with another time zone; the stored business keeps its own.
 */
const asker = { world, tables, workspace: { ...tables.businesses.all()[0]!, timeZone: 'America/New_York' } };

// Added late on 17 February by the salon's clock.
const client = newClient({
  id: 'c',
  businessId: asker.workspace.id,
  firstName: 'Ada',
  createdAt: '2026-02-18T02:00:00Z',
  birthday: { day: 29, month: 2, year: null },
});

function sell(
  day: string,
  type: SaleItem['type'],
  catalogId: string,
  gross: string,
  changes: Partial<Sale> = {},
) {
  // The day serves as the sale's id, so there can be one sale a day, and a refund names the day of
  // its original. At 15:00 UTC it is the same day in New York.
  const items = [{ type, catalogId, gross }];
  const sale = {
    id: day,
    clientId: client.id,
    createdAt: `${day}T15:00:00Z`,
    items,
    serviceCharges: [],
    tips: [],
    voidance: null,
    originalSaleId: null,
  };
  tables.sales.add({ ...sale, ...changes } as Sale);
}
// Without the voided sale these come to 500 + 100 - 30 + 50 = 620. The last twelve months leave
// out the wax: 100 - 30 + 50 = 120, from two sales and a refund. Products other than wax make 100
// - 30 = 70.
sell('2025-01-10', 'PRODUCT', 'wax', '500');
sell('2025-12-01', 'PRODUCT', 'oil', '100');
sell('2025-12-02', 'PRODUCT', 'oil', '-30', { originalSaleId: '2025-12-01' });
sell('2026-01-05', 'GIFT_CARD', '', '50');
sell('2026-03-18', 'PRODUCT', 'oil', '900', { voidance: { at: '', employeeId: '' } });

const rule = (metricId: string, conditionId: string, value?: string | string[]): SegmentRule =>
  Array.isArray(value) ? { metricId, conditionId, values: value } : { metricId, conditionId, value };
/**
 * Twelve months back from today, not the calendar year: it begins on 19 March 2025.
 */
const thisYear = rule('SALE_DATE', 'IS_IN_THE_LAST_MONTHS', '12');
const spent = (amount: string) => rule('TOTAL_SPENT', 'IS_EXACTLY', amount);

// The client was added at 21:00 on 17 February in New York, so 29 days back from 19 March, to the
// 18th, miss her and 30 reach her; by UTC, 29 would do. Her last sale is that of 5 January, before
// the two months that begin on 19 January. Her next birthday falls on 28 February 2027.
test.each([
  ['a refund lessens the total, and a voided sale is none', [[spent('620')]], true],
  ['a date narrows the total', [[spent('120'), thisYear]], true],
  ['a refund is no sale', [[rule('NUMBER_OF_SALES', 'IS_EXACTLY', '2'), thisYear]], true],
  [
    'all products but one leaves out what is no product',
    [[spent('70'), rule('PURCHASED_PRODUCT', 'IS_NONE_OF', ['wax'])]],
    true,
  ],
  [
    'two items may come from two sales',
    [[rule('PURCHASED_PRODUCT', 'IS_ANY_OF', ['wax']), rule('ITEM_TYPE', 'IS_ANY_OF', ['gift_card'])]],
    true,
  ],
  [
    'but both must have been bought',
    [[rule('PURCHASED_PRODUCT', 'IS_ANY_OF', ['wax']), rule('ITEM_TYPE', 'IS_ANY_OF', ['package'])]],
    false,
  ],
  ['the last sale is not narrowed', [[thisYear, rule('LAST_SALE', 'IS_NOT_IN_THE_LAST_MONTHS', '2')]], true],
  ['one group is enough', [[spent('1')], [spent('620')]], true],
  [
    'a group needs all its rules',
    [[spent('620'), rule('NUMBER_OF_APPOINTMENTS', 'IS_AT_LEAST', '1')]],
    false,
  ],
  ['days are the salon’s', [[rule('DATE_ADDED', 'IS_IN_THE_LAST_DAYS', '29')]], false],
  ['the first day counts', [[rule('DATE_ADDED', 'IS_IN_THE_LAST_DAYS', '30')]], true],
  ['a leap day’s birthday comes every year', [[rule('BIRTHDAY', 'IS_IN_THE_NEXT_MONTHS', '12')]], true],
])('%s', (_, groups, isMember) => expect(memberTest(asker, groups)(client)).toBe(isMember));

test.each([
  [false, true],
  [true, false],
])('with an earlier client (%s), a visit next week is a first one: %s', (wasClientBefore, isFirst) => {
  // An existing booking and its appointment are copied under new ids, one per case, so that
  // neither case sees the other's visit. The newcomer is handed straight to the test and differs
  // only in id and wasClientBefore.
  const { appointmentId, ...booking } = tables.bookings.all()[0]!;
  const id = `first-${wasClientBefore}`;
  tables.appointments.add({
    ...tables.appointments.need(appointmentId),
    id,
    clientId: id,
    status: 'CONFIRMED',
  });
  tables.bookings.add({ ...booking, id, appointmentId: id, date: '2026-03-26' });
  const newcomer = { ...client, id, wasClientBefore };
  expect(memberTest(asker, [[rule('FIRST_VISIT', 'IS_IN_THE_FUTURE')]])(newcomer)).toBe(isFirst);
});

/**
 * Read from the tables as they stand, so the next cases need clients who fit each positive rule.
 */
const everyone = tables.clientsOf('5');
const [stylist] = tables.employeesOf('5').filter(({ providesServices }) => providesServices);
const service = tables.servicesOf('5').find(({ name }) => name === 'Blow-dry')!;

test.each([
  ['APPOINTMENT_DATE', 'IS_NOT_IN_THE_LAST_DAYS', 'IS_IN_THE_LAST_DAYS', '14'],
  ['APPOINTMENT_DATE', 'IS_NOT_IN_THE_LAST_MONTHS', 'IS_IN_THE_LAST_MONTHS', '1'],
  ['BOOKED_SERVICE', 'IS_NONE_OF', 'IS_ANY_OF', [service.id]],
  ['TEAM_MEMBER', 'IS_NONE_OF', 'IS_ANY_OF', [stylist!.id]],
  ['SALE_DATE', 'IS_NOT_IN_THE_LAST_DAYS', 'IS_IN_THE_LAST_DAYS', '30'],
  ['ITEM_TYPE', 'IS_NONE_OF', 'IS_ANY_OF', ['product']],
  ['PURCHASED_SERVICE', 'IS_NONE_OF', 'IS_ANY_OF', [service.id]],
  ['LAST_SALE', 'IS_NOT_IN_THE_LAST_DAYS', 'IS_IN_THE_LAST_DAYS', '30'],
])('%s %s finds exactly the others', (metricId, negative, positive, value) => {
  const has = memberTest(asker, [[rule(metricId, positive, value)]]);
  const hasNot = memberTest(asker, [[rule(metricId, negative, value)]]);
  const found = everyone.filter(has);
  // If nobody fitted, a positive rule that finds no one and a negative one that finds everyone
  // would pass unnoticed.
  expect(found.length).toBeGreaterThan(0);
  expect(everyone.filter(hasNot)).toEqual(everyone.filter((one) => !found.includes(one)));
});

// Oil was bought on 1 December: outside the last month, but within twelve. The voided sale of 18
// March doesn't count as lately. Gel shows that the negated date alone makes nobody a member, as
// the product must have been bought at some time.
test.each([
  ['who had it, and not lately', 'oil', '1', true],
  ['who had it lately', 'oil', '12', false],
  ['who never had it', 'gel', '1', false],
])('a product bought, but not in a period: %s', (_, product, months, isMember) => {
  const rules = [
    rule('PURCHASED_PRODUCT', 'IS_ANY_OF', [product]),
    rule('SALE_DATE', 'IS_NOT_IN_THE_LAST_MONTHS', months),
  ];
  expect(memberTest(asker, [rules])(client)).toBe(isMember);
});

// An unknown metric, an inherited property name as condition, a text for an amount, an empty
// choice and too long a period. The refusal comes while the test is built, before it is given a
// client.
test.each([
  [rule('MOOD', 'IS_AT_LEAST', '1')],
  [rule('TOTAL_SPENT', 'constructor', '1')],
  [rule('TOTAL_SPENT', 'IS_AT_LEAST', 'much')],
  [rule('TAG', 'IS_ANY_OF', [])],
  [rule('DATE_ADDED', 'IS_IN_THE_LAST_DAYS', '99999999')],
])('%o is refused', (bad) =>
  expect(() => memberTest(asker, [[bad]])).toThrow(expect.objectContaining({ status: 422 })),
);
