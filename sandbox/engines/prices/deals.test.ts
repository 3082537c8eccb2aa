/*
 * Checks which deals a visit is offered, and what deals and busy or quiet hours do to its price
 * when it is booked, moved or paid for. Tests open a new salon, change its Student deal or its
 * peak pricing, and mostly compare totals from priceCart. The usual price here is 30.00, so 27.00
 * means 10 percent off and 33.00 means 10 percent on top. Order counts within a test: changes to
 * the tables add up, and a line previewed before a change stands for a price already agreed. The
 * last test carries a deal on through orders, payment and a voided sale.
 */
import { expect, test } from 'vitest';
import { newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { newClient } from '#sandbox/model/clients.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import { World } from '#sandbox/world/World.ts';
import type { PeakDay, PeakTimeRange } from '#src/marketing/wire.ts';
import { type PlannedService, previewAppointment } from './appointmentCart.ts';
import { movedByClient } from './clientsCart.ts';
import { dealsForVisit, withoutMissedDeals } from './deals.ts';
import { chooseDiscounts, discountOptions, withItem } from './discounts.ts';
import { priceCart } from './priceCart.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * A Thursday, four days before the Monday below, so a visit on that Monday is far outside a
 * last-minute deal of three hours.
 */
const TODAY = '2026-03-19';

/**
 * Its weekday has to be 1, because the off-peak deals and the peak ranges below are set for that
 * weekday.
 */
const MONDAY = '2026-03-23';

/**
 * In seconds, the unit in which visits, deals and peak ranges give their times.
 */
const HOUR = 3600;

/**
 * Opens a new World on each call, because the tests change its tables. The casts don't check
 * anything: the business must come with at least two locations and two employees.
 */
function openSalon() {
  const world = new World('deals');
  const { id: businessId } = world.open('main');
  const { tables } = world;
  const [here, there] = tables.locationsOf(businessId).map(({ id }) => id) as [string, string];
  const [employee, colleague] = tables.employeesOf(businessId).map(({ id }) => id) as [string, string];
  // At 08:00 UTC the default visit at 10:00, if it is put on this day, begins within the three
  // hours of a last-minute deal, and one at 12:00 doesn't.
  const till = { tables, today: TODAY, now: `${TODAY}T08:00:00Z` };
  // Takes the first pricing level of the service with that name. An unknown name fails here at
  // once.
  const levelOf = (wanted: string) =>
    tables.pricingLevelsOf(tables.servicesOf(businessId).find(({ name }) => name === wanted)!.id)[0]!.id;
  // Prices one service at 10:00 with the first employee. Fields in `more` replace these defaults,
  // and without a client no membership can cover it.
  const preview = (more: Partial<PlannedService> = {}, date = MONDAY, clientId: string | null = null) =>
    previewAppointment(till, {
      locationId: here,
      clientId,
      date,
      services: [
        {
          ref: 'a',
          pricingLevelId: levelOf('Classic cut'),
          employeeId: employee,
          startInSeconds: 10 * HOUR,
          ...more,
        },
      ],
    });
  // Finds the deal by its name, so a test that renamed it couldn't change it again. Fields that a
  // call leaves out keep what earlier calls have set.
  const change = (changes: Partial<Deal>) => {
    const student = tables.dealsOf(businessId).find(({ name }) => name === 'Student')!;
    return tables.deals.change(student.id, changes);
  };
  return { tables, businessId, here, there, employee, colleague, till, levelOf, preview, change };
}

/**
 * With `all` set, the ids aren't looked at, so the list can stay empty.
 */
const ALL = { all: true, ids: [] };

// Each change is a function because the ids of places and employees are only known once the salon
// is open. The dates show that the last day still counts, and that a null end leaves the period
// open. A flash sale applies by itself, so it isn't among the options.
test.each<[string, (salon: ReturnType<typeof openSalon>) => Partial<Deal>, boolean]>([
  ['as it comes', () => ({}), true],
  ['switched off', () => ({ active: false }), false],
  ['not begun', () => ({ startDate: '2026-03-20' }), false],
  ['on its last day', () => ({ endDate: TODAY }), true],
  ['over', () => ({ endDate: '2026-03-18' }), false],
  ['for another location', ({ there }) => ({ servicesByLocation: { [there]: { services: ALL } } }), false],
  [
    'for other services',
    ({ here }) => ({ servicesByLocation: { [here]: { services: { all: false, ids: ['1'] } } } }),
    false,
  ],
  ['for who does it', ({ employee }) => ({ employees: { all: false, ids: [employee] } }), true],
  ['for a colleague', ({ colleague }) => ({ employees: { all: false, ids: [colleague] } }), false],
  ['for visits of that week', () => ({ appointmentDates: { start: MONDAY, end: null } }), true],
  ['for later visits', () => ({ appointmentDates: { start: '2026-03-24', end: null } }), false],
  ['not for the team to give', () => ({ dealType: 'flash_sale' }), false],
])('a deal %s', (_, changesOf, isOffered) => {
  const salon = openSalon();
  const { id } = salon.change(changesOf(salon));
  const cart = salon.preview();
  const options = discountOptions(salon.till, cart, cart.items[0]!);
  // Looks for this deal's id only, so other options don't affect the result.
  expect(options.some(({ discount }) => discount.id === id)).toBe(isOffered);
});

test('off-peak and last-minute deals hold for visits at their time', () => {
  const { tables, preview, change } = openSalon();
  const cart = preview();
  // The two differ on purpose: `today` is compared with the period in which the deal runs, `now`
  // with the start of the visit.
  const moment = { today: TODAY, now: Date.parse('2026-03-23T08:00:00Z') };
  const holdsAt = (id: string, startInSeconds: number, date = MONDAY) =>
    dealsForVisit(tables, cart, cart.items[0]!, { date, startInSeconds }, moment).some(
      (one) => one.id === id,
    );

  const hours = { weekdays: [1], fromSeconds: 9 * HOUR, toSeconds: 11 * HOUR };
  const { id } = change({ dealType: 'off_peak', hours });
  // The start of the range belongs to it and the end doesn't: 9:00 holds, 11:00 doesn't. Tuesday
  // the 24th has the wrong weekday.
  expect([holdsAt(id, 9 * HOUR), holdsAt(id, 11 * HOUR), holdsAt(id, 9 * HOUR, '2026-03-24')]).toEqual([
    true,
    false,
    false,
  ]);
  change({ dealType: 'last_minute', hoursAhead: 3 });
  // Counted from 8:00, a visit at 7:00 has already begun and gets nothing, 11:00 is exactly 3
  // hours ahead and still counts, and 12:00 is 4 hours ahead.
  expect([holdsAt(id, 7 * HOUR), holdsAt(id, 11 * HOUR), holdsAt(id, 12 * HOUR)]).toEqual([
    false,
    true,
    false,
  ]);
});

test('a last-minute deal lowers the price by itself, once, and makes room for a deal that is chosen', () => {
  const { tables, preview, change } = openSalon();
  // An empty change just returns the deal. Its other fields then serve as the base for a second
  // deal, which needs an id of its own.
  const { id, ...student } = change({});
  const timely = {
    dealType: 'last_minute',
    hoursAhead: 3,
    name: 'Last minute',
    discountValue: '30',
  } as const;
  tables.deals.add({ ...student, ...timely, id: 'late' });
  const total = (...planned: Parameters<typeof preview>) => priceCart(preview(...planned)).total;
  // Today at 10:00 is 2 hours ahead, so 30 percent comes off: 21.00. Today at 12:00 is 4 hours
  // ahead, and Monday is days away.
  expect([total({}, TODAY), total({ startInSeconds: 12 * HOUR }, TODAY), total()]).toEqual([
    '21.00',
    '30.00',
    '30.00',
  ]);
  const stored = preview({}, TODAY).items[0]!;
  expect(stored.discounts).toMatchObject([{ name: 'Last minute' }]);
  // The stored line keeps its 21.00 even on Monday, where a new booking costs 30.00. The chosen
  // deal replaces the timely one: 10 percent off 30.00 is 27.00, while both together would come to
  // less than 21.00.
  expect([total({ stored }), total({ discounts: [{ id, type: 'PREDEFINED' }] }, TODAY)]).toEqual([
    '21.00',
    '27.00',
  ]);
});

test('an agreed price keeps the deals that are for the time to which the visit moves', () => {
  const { tables, preview, change } = openSalon();
  const cart = preview();
  const now = Date.parse('2026-03-23T08:00:00Z');
  // Puts the deal on the line as a timely one, with the prefixed id by which isOfDeal recognises
  // it, and tells whether the line still has it after the move.
  const keepsAt = (id: string, startInSeconds: number, date = MONDAY) => {
    const agreed: Item = {
      ...cart.items[0]!,
      discounts: [
        { id: `deal-${id}`, type: 'SMART_DECREASE', name: '', valueType: 'PERCENTAGE', value: '5' },
      ],
    };
    return withoutMissedDeals(tables, cart, agreed, { date, startInSeconds }, now).discounts.length === 1;
  };
  const { id } = change({ dealType: 'last_minute', hoursAhead: 3 });
  // Unlike a new booking, an agreed price keeps a last-minute deal at 7:00, although that is an
  // hour before `now`: minus 1 is still within 3 hours.
  expect([keepsAt(id, 7 * HOUR), keepsAt(id, 10 * HOUR), keepsAt(id, 10 * HOUR, '2026-03-28')]).toEqual([
    true,
    true,
    false,
  ]);
  change({ dealType: 'off_peak', hours: { weekdays: [1], fromSeconds: 9 * HOUR, toSeconds: 11 * HOUR } });
  expect([keepsAt(id, 9 * HOUR), keepsAt(id, 11 * HOUR)]).toEqual([true, false]);
  change({ dealType: 'flash_sale' });
  expect(keepsAt(id, 9 * HOUR, '2026-03-28')).toBe(true);
  // This adds to the flash sale set just before. Days for visits only take a deal off a moved
  // visit if it applies by itself; one given by hand would stay.
  change({ appointmentDates: { start: MONDAY, end: '2026-03-27' } });
  expect([keepsAt(id, 9 * HOUR, '2026-03-27'), keepsAt(id, 9 * HOUR, '2026-03-28')]).toEqual([true, false]);
});

/**
 * Times are strings here, and rangeAt turns them into numbers. The range runs from 9:00 up to, but
 * not including, 11:00.
 */
const range = (kind: PeakTimeRange['kind']): PeakTimeRange => ({
  startTimeInSeconds: String(9 * HOUR),
  endTimeInSeconds: String(11 * HOUR),
  kind,
  value: { number: '10', type: 'percentage' },
});

function openQuietMondays(kind: PeakTimeRange['kind'] = 'smart_decrease') {
  const salon = openSalon();
  const { tables, here } = salon;
  const closed: PeakDay = { enabled: false, ranges: [] };
  const timeRanges = Array.from({ length: 7 }, (_, day) =>
    day === 1 ? { enabled: true, ranges: [range(kind)] } : closed,
  );
  const covered = { services: ALL, packages: ALL, applyFor: 'all', employeeIds: [] } as const;
  // The id must be that of the location: atPriceOfHour looks the pricing up by it, and
  // isOfQuietHour recognises the discount by it. An empty list of employees means everybody.
  tables.peakPricings.add({ id: here, businessId: salon.businessId, active: true, timeRanges, ...covered });
  const total = (...planned: Parameters<typeof salon.preview>) => priceCart(salon.preview(...planned)).total;
  return { ...salon, total };
}

test('a quiet hour lowers the price of new bookings, by a discount with a name', () => {
  const { tables, here, colleague, employee, preview, total } = openQuietMondays();
  expect([total(), total({ startInSeconds: 11 * HOUR }), total({}, '2026-03-24')]).toEqual([
    '27.00',
    '30.00',
    '30.00',
  ]);
  expect(preview().items[0]).toMatchObject({ increase: null, discounts: [{ name: 'Peak pricing' }] });
  // An off-peak discount is combined with a chosen one, but not with a typed price.
  const half = [{ id: 'manual', type: 'MANUAL', value: { type: 'PERCENTAGE', value: '50' } }] as const;
  // The percentages are taken one after the other: 30.00 less 10 percent is 27.00, and half of
  // that is 13.50. Added up to 60 percent they would give 12.00.
  expect([total({ discounts: half }), total({ manualPrice: '20' })]).toEqual(['13.50', '20.00']);

  // Has to be previewed before the pricing changes, so that it holds the quiet hour's discount as
  // agreed.
  const stored = preview().items[0]!;
  tables.peakPricings.change(here, { employeeIds: [colleague] });
  expect([total(), total({ employeeId: colleague })]).toEqual(['30.00', '27.00']);
  tables.peakPricings.change(here, { employeeIds: [employee], active: false });
  // Switching the pricing off ends it for new bookings, while the agreed line keeps its 27.00.
  expect([total(), total({ stored })]).toEqual(['30.00', '27.00']);
});

test('a busy hour raises it, and a membership covers it all the same', () => {
  expect(openQuietMondays('smart_increase').total()).toBe('33.00');
  const { tables, levelOf, total } = openQuietMondays();
  // Borrows the client of an existing membership. The expected 0.00 relies on that membership
  // covering Bond repair.
  const { clientId } = tables.memberships.all()[0]!;
  expect(total({ pricingLevelId: levelOf('Bond repair') }, MONDAY, clientId)).toBe('0.00');
});

test.each<[PeakTimeRange['kind'], string[]]>([
  ['smart_decrease', ['27.00', '27.00', '30.00', '30.00']],
  ['smart_increase', ['33.00', '33.00', '30.00', '30.00']],
])('a visit takes the price of its hour along to another such hour only: %s', (kind, totals) => {
  const { tables, till, preview } = openQuietMondays(kind);
  const cart = preview();
  // The first two lie in the Monday range, one of them a week later. The third is at its excluded
  // end, and the 28th is a Saturday.
  const moments = [
    [MONDAY, 9],
    ['2026-03-30', 10],
    [MONDAY, 11],
    ['2026-03-28', 10],
  ] as const;
  const totalAt = ([date, hour]: (typeof moments)[number]) => {
    const visit = { date, startInSeconds: hour * HOUR };
    // Out of the range, a quiet hour's discount moves to the line's `missed` list, and a surcharge
    // becomes null because there is none to compare it with.
    const items = cart.items.map((item) =>
      withoutMissedDeals(tables, cart, item, visit, Date.parse(till.now)),
    );
    return priceCart({ ...cart, items }).total;
  };
  expect(moments.map(totalAt)).toEqual(totals);
});

// A client pays the new hour's price, even if it is dearer. The desk and a colleague keep the
// lower surcharge: from 9:00 to 15:00 that is 10 rather than 50 percent, so 33.00 and not 45.00.
// From a usual hour there is no surcharge to keep, hence 30.00.
test.each([
  ['a dearer hour to a cheaper one', 15, 9, ['33.00', '33.00', '33.00']],
  ['a cheaper hour to a dearer one', 9, 15, ['45.00', '33.00', '33.00']],
  ['a busy hour to a usual one', 15, 12, ['30.00', '30.00', '30.00']],
  ['a usual hour to a busy one', 12, 15, ['45.00', '30.00', '30.00']],
])('moved from %s, a visit costs its client, the desk and a colleague', (_, from, to, prices) => {
  const { tables, here, employee, colleague, levelOf, till, preview } = openQuietMondays('smart_increase');
  // Without prices of their own for employees, the colleague's total differs by the hour alone.
  tables.pricingLevels.change(levelOf('Classic cut'), { employeeOverrides: {} });
  const { timeRanges } = tables.peakPricings.need(here);
  const at = (hour: number, number: string): PeakTimeRange => ({
    ...timeRanges[1]!.ranges[0]!,
    startTimeInSeconds: String(hour * HOUR),
    endTimeInSeconds: String((hour + 1) * HOUR),
    value: { type: 'percentage', number },
  });
  const monday = { enabled: true, ranges: [at(9, '10'), at(15, '50')] };
  // `with` returns a copy of the week in which only Monday is replaced.
  tables.peakPricings.change(here, { timeRanges: timeRanges.with(1, monday) });
  const cart = preview({ startInSeconds: from * HOUR });
  const [item] = cart.items;
  const place = { date: MONDAY, startInSeconds: to * HOUR, locationId: here, employeeId: employee };
  const now = Date.parse(till.now);
  const moved = [
    [movedByClient(tables, cart, item!, place, now)],
    [withoutMissedDeals(tables, cart, item!, place, now)],
  ];
  const { items } = preview({ stored: item!, employeeId: colleague, startInSeconds: to * HOUR });
  expect([...moved, items].map((lines) => priceCart({ ...cart, items: lines }).total)).toEqual(prices);
});

test('a client who moves a visit pays what its new hour costs, and whoever is free then', () => {
  const { tables, here, employee, colleague, levelOf, till, preview } = openQuietMondays('smart_increase');
  // Agreed on a Tuesday, so the line starts at 30.00 without a surcharge.
  const cart = preview({}, '2026-03-24');
  const priceAt = (date: string, employeeId = employee) => {
    const to = { date, startInSeconds: 10 * HOUR, locationId: here, employeeId };
    const items = cart.items.map((item) => movedByClient(tables, cart, item, to, Date.parse(till.now)));
    return priceCart({ ...cart, items }).total;
  };
  expect([priceAt('2026-03-25'), priceAt(MONDAY)]).toEqual(['30.00', '33.00']);
  const id = levelOf('Classic cut');
  tables.pricingLevels.change(id, { price: '34.00', employeeOverrides: {} });
  // The catalogue now says 34.00, but the colleague costs no more than the first employee, so the
  // agreed list price stays.
  expect(priceAt('2026-03-25', colleague)).toBe('30.00');
  tables.pricingLevels.change(id, { employeeOverrides: { [colleague]: { price: '40.00' } } });
  // Now the two differ in price, so the colleague's 40.00 replaces the agreed one, and Monday's 10
  // percent makes it 44.00.
  expect([priceAt('2026-03-25', colleague), priceAt(MONDAY, colleague)]).toEqual(['40.00', '44.00']);
});

test('a deal that each client has once is used up by a sale until that is voided, and not by a cart', () => {
  const { tables, businessId, here, till, levelOf, change } = openSalon();
  const { id } = change({ oncePerClient: true });
  const author: Author = { ...till, employeeId: null, publish() {} };
  const clientId = tables.clients.newId(businessId);
  tables.clients.add(newClient({ id: clientId, businessId, firstName: 'Ida', createdAt: TODAY }));
  const wanted = { itemType: 'SERVICE_PRICING_LEVEL', itemId: levelOf('Classic cut') };
  const withDeal = () => {
    const cart = addItem(author, newOrder(author, here, clientId), wanted);
    const item = chooseDiscounts(author, cart, cart.items[0]!, [{ id, type: 'PREDEFINED' }]);
    return saveOrder(author, withItem(cart, item));
  };
  // Both orders must be saved before either is paid, because afterwards withDeal itself throws.
  // That both can be saved shows that an unpaid cart uses nothing up.
  const [first, second] = [withDeal(), withDeal()];
  const pay = (order: Order) =>
    takePayments(
      author,
      lineUp(author, order, { paymentMethodType: 'CASH', amount: priceCart(order).total }),
    );
  const { status, saleId } = pay(first);
  expect(status).toBe('COMPLETED');
  expect(() => pay(second)).toThrow(expect.objectContaining({ status: 422 }));
  expect(withDeal).toThrow();
  // hasUsed skips voided sales, so the client can have the deal once more.
  voidSale(author, tables.sales.need(saleId), '5000001');
  expect(pay(withDeal()).status).toBe('COMPLETED');
});
