/*
 * Checks what becomes of sales, people, visits, goods and open forms once a location has closed
 * and another has taken over. The first tests go through requests: `openSalon` gives the callers,
 * and `closeFor` hands over the team and then deletes the location. The later ones call
 * `moveEverything`, `moveWorkingTime` or `openLocation` straight on the tables that `openTables`
 * sets up. Many of them read a state before the closing and compare it afterwards, so the order of
 * reading, closing and reading again matters.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import { openLocation } from '#sandbox/engines/locations/openLocation.ts';
import { isBlockedOn, shiftsOn } from '#sandbox/engines/work/workingDays.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import { moveEverything } from './closeLocation.ts';
import { moveWorkingTime } from './moveWorkingTime.ts';

const [MARYLEBONE, SHOREDITCH, RICHMOND] = ['5000001', '5000002', '5000003'];
/**
 * The same string as Marylebone's id, and as the employee id in the blocked time test: an id is
 * unique only among records of its kind, so the field it is passed to decides what it means.
 */
const SHAMPOO = '5000001';

/** Everybody there goes to the location that takes over. */
async function closeFor(
  heirId: string,
  closingId: string,
  { ask, send }: Pick<Awaited<ReturnType<typeof openSalon>>, 'ask' | 'send'>,
) {
  // The whole team joins the heir before the location is deleted, so nobody who is listed is left
  // with only a closed location.
  const team: { id: string }[] = (await (await ask('/api/employees')).json()).data;
  // The array is put into the mutation as text, which joins its items with commas and so gives a
  // valid GraphQL list. The ids aren't escaped, which works as long as they contain no quotes.
  const assignments = team.map(({ id }) => `{ employeeId: "${id}", locationId: "${heirId}" }`);
  await send(
    `mutation { Partners_assignEmployeesToLocations(input: { assignments: [${assignments}] }) { employees { id } } }`,
  );
  // The confirmation and the heir travel in the address. Expecting 204 makes a refused closing
  // fail right here instead of in some later comparison that would be harder to read.
  const closing = `/api/locations/${closingId}?isConfirmed=true&successorId=${heirId}`;
  expect((await ask(closing, { method: 'DELETE' })).status).toBe(204);
}

test('what clients return to a closed location, and its store orders, go to the one that took over', async () => {
  const { ask, send, write, pay, refund, voidSale } = await openSalon();
  const read = async (path: string) => (await (await ask(`/api/${path}`)).json()).data;
  // Turns the list of quantities into an object keyed by location id, so that a test can pick or
  // match single locations.
  const inStock = async () =>
    Object.fromEntries(
      (await read(`inventory/products/${SHAMPOO}`)).attributes.quantities.map(
        ({ location, quantity }: { location: string; quantity: number }) => [location, quantity],
      ),
    );
  // Sold while Marylebone is still open, so the later refund starts from a sale whose own location
  // is closed.
  const cart = await write('initializeOrder', { locationId: MARYLEBONE });
  const saleId = await pay(
    await write('addItemToOrder', { orderId: cart.id, itemId: SHAMPOO, itemType: 'PRODUCT' }),
  );
  await closeFor(SHOREDITCH!, MARYLEBONE!, { ask, send });

  // Read after the closing, so that the stock brought over from Marylebone is already part of the
  // starting number.
  const { [SHOREDITCH]: held } = await inStock();
  const refundId = await refund(saleId);
  // With 5 held at Shoreditch, the refund makes it 6 and voiding that refund makes it 5 again.
  // Marylebone has to stay at 0 both times, or goods would lie on shelves that no longer exist.
  expect(await inStock()).toMatchObject({ [MARYLEBONE]: 0, [SHOREDITCH]: held + 1 });
  expect(await voidSale(refundId)).toBe('voided');
  expect(await inStock()).toMatchObject({ [MARYLEBONE]: 0, [SHOREDITCH]: held });

  // Reads the location's name as the back office shows it, not the id stored on the order.
  const placeOf = async (order: string) =>
    (await read(`pannock-backoffice-orders/${order}`)).attributes['location-name'];
  // An order that still has steps ahead moves to the heir, while a completed one keeps the place
  // where it was handled.
  const [placed, completed] = [await placeOf('1009'), await placeOf('1005')];
  expect([placed, completed]).toEqual(['Shoreditch', 'Marylebone']);
});

test('whoever had left before their location closed comes back to the one that took over', async () => {
  const { ask, send } = await openSalon();
  const change = async (method: string, path: string, attributes: object) =>
    (await (await ask(`/api/${path}`, { method, body: { data: { attributes } } })).json()).data;
  const shiftsAt = async (locationId: string, employeeId: string) =>
    (
      await send(`{ days: employeeScheduleDays(fromDate: "2026-03-20", toDate: "2026-04-20",
        locationId: "${locationId}", employeeIds: ["${employeeId}"]) { date shifts { startTime endTime } } }`)
    ).days;
  // Ann belongs to Shoreditch alone, the location that closes.
  const { id } = await change('POST', 'v2/employees', { firstName: 'Ann', locationIds: [SHOREDITCH] });
  // A single day with its own hours, so that the comparison covers exceptions as well as the
  // regular week.
  await send(`mutation { setScheduleDayV2(input: { employeeId: "${id}", locationId: "${SHOREDITCH}",
    date: "2026-04-07", shifts: [{ startTime: "12:00:00", endTime: "14:00:00" }] }) { success } }`);
  const planned = await shiftsAt(SHOREDITCH!, id);
  // Guards the last expectation, which would also hold for two empty lists.
  expect(planned.length).toBeGreaterThan(20);

  // She leaves and is archived before the closing and restored after it. Everything planned at
  // Shoreditch must then show up at Marylebone with the same dates and times.
  const leaving = { employmentEndDate: '2026-03-19', isConfirmed: true };
  await change('PATCH', `v2/employees/${id}`, leaving);
  await change('POST', 'employee-archive-requests', { employeeIds: [id], isConfirmed: true });
  await closeFor(MARYLEBONE!, SHOREDITCH!, { ask, send });
  await change('POST', 'employee-restore-requests', { employeeIds: [id] });
  expect(await shiftsAt(MARYLEBONE!, id)).toEqual(planned);
});

test('the front desk opens the receipts of a closed location, and collects what is owed there, at the one that took over', async () => {
  const { ask, query, control, send, write, pay, cases } = await openSalon();
  const { clientId } = cases['test cards']!;
  // Called twice: one cart is paid and gives the receipt, the other is kept unpaid and gives the
  // debt.
  const sellThere = async () => {
    const cart = await write('initializeOrder', { locationId: SHOREDITCH, customerId: clientId });
    return write('addItemToOrder', { orderId: cart.id, itemId: SHAMPOO, itemType: 'PRODUCT' });
  };
  const saleId = await pay(await sellThere());
  const owed = await sellThere();
  await write('keepOrder', { orderId: owed.id });
  const seen = async () => {
    // Missing data and a missing sale both count as not seen.
    const { data } = await query(`{ Partners_sale(id: "${saleId}") { id } }`, '/graphql');
    // The report is searched as raw text, so the match depends on the order of the keys and on
    // there being no spaces in the JSON.
    const list = await (await ask('/services/reports/api/reports/sales_list?limit=100')).text();
    const history = (await (await ask(`/api/customers/${clientId}/sales`)).json()).data;
    const inHistory = history.find(({ id }: { id: string }) => id === saleId);
    return [
      Boolean(data?.Partners_sale),
      list.includes(`"cells":{"id":{"value":"${saleId}"}`),
      inHistory.attributes['can-be-opened'],
    ];
  };
  // The receptionist sees none of the three before the closing. Without this, the later result
  // could come from rights that the role had all along.
  await control('session', { person: 'receptionist' });
  expect(await seen()).toEqual([false, false, false]);

  // The owner does the closing. The session has to go back to the receptionist before `seen` runs
  // again, since it answers for whoever is signed in.
  await control('session', { person: 'owner' });
  // Shoreditch goes to Richmond and then Richmond to Marylebone, so finding the current place of
  // the sale takes two steps from heir to heir.
  await closeFor(RICHMOND!, SHOREDITCH!, { ask, send });
  // The one that took over closes in turn.
  await closeFor(MARYLEBONE!, RICHMOND!, { ask, send });

  await control('session', { person: 'receptionist' });
  expect(await seen()).toEqual([true, true, true]);
  expect(await pay(owed)).toBeTruthy();
});

test('a waitlist form or till that was open when its location closed goes on at the one that took over', async () => {
  const { ask, send, write, pay, cases, tileOf } = await openSalon();
  const services = [
    { servicePricingLevelId: tileOf('Blow-dry').itemId, requestedEmployeeId: null, serviceAddOns: [] },
  ];
  // Without an id this adds an entry, with one it edits that entry. Both send Shoreditch even
  // after the closing, as a form would that was opened earlier.
  const save = async (id?: string) => {
    const input = {
      id,
      idempotencyKey: crypto.randomUUID(),
      locationId: SHOREDITCH,
      customerId: cases['test cards']!.clientId,
      note: id ? 'Any time' : '',
      preferredTimes: [{ date: '2026-04-20' }],
      requestedOfferItems: [{ services }],
    };
    const { result } = await send(
      `mutation ($input: Waitlists_SaveEntryInput!) {
        result: Waitlists_saveWaitlistEntry(input: $input) { waitlistEntry { id locationId } } }`,
      { input },
    );
    return result.waitlistEntry;
  };
  const known = await save();
  await closeFor(MARYLEBONE!, SHOREDITCH!, { ask, send });
  // First the edit of a known entry, then a new one: both name Shoreditch and must end up at
  // Marylebone.
  expect([(await save(known.id)).locationId, (await save()).locationId]).toEqual([MARYLEBONE, MARYLEBONE]);

  // The cart, too, is begun with the closed location's id, and the sale must carry the heir's.
  const cart = await write('initializeOrder', { locationId: SHOREDITCH });
  const saleId = await pay(
    await write('addItemToOrder', { orderId: cart.id, itemId: SHAMPOO, itemType: 'PRODUCT' }),
  );
  const { sale } = await send(`{ sale: Partners_sale(id: "${saleId}") { locationId } }`);
  expect(sale.locationId).toBe(MARYLEBONE);
});

test('a form for blocked time that was open when its location closed saves at the one that took over', async () => {
  const { ask, send } = await openSalon();
  const block = (day: string) =>
    send(`mutation { createBlockedTime(input: { locationId: "${SHOREDITCH}", employeeIds: ["5000001"],
      title: "Test", startDate: "${day}", startTime: "07:00:00", endTime: "08:00:00" }) { success } }`);
  // Only entries with the title used here count, so other blocked time of the same employee can't
  // disturb the result.
  const blockedAt = async (place?: string) => {
    const { all } = await send(`{ all: blockedTimeOccurrences(fromDate: "2026-04-20", toDate: "2026-04-30",
      locationId: "${place}", employeeIds: ["5000001"]) { id date title } }`);
    return all.filter(({ title }: { title: string }) => title === 'Test');
  };
  await block('2026-04-20');
  const [known] = await blockedAt(SHOREDITCH);
  await closeFor(MARYLEBONE!, SHOREDITCH!, { ask, send });

  // `date` names the occurrence and `startDate` its new day, so the entry goes from the 20th to
  // the 21st. The final list would show a 20th if it had been copied instead of moved.
  await send(`mutation { updateBlockedTime(id: "${known.id}",
    input: { date: "2026-04-20", startDate: "2026-04-21" }) { success } }`);
  await block('2026-04-22');
  const days = (await blockedAt(MARYLEBONE)).map(({ date }: { date: string }) => date);
  expect(days).toEqual(['2026-04-21', '2026-04-22']);
});

/**
 * A random world name keeps each call's tables apart from the others. The fixed clock makes 19
 * March 2026 today, which the dates in the tests rely on.
 */
function openTables() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  return { visit, tables: visit.tables };
}

test('from the next day, people have their shifts and breaks where they go when their location closes', () => {
  const { visit, tables } = openTables();
  const { id: employeeId, locationIds } = tables.employees.find(({ firstName }) => firstName === 'Priya')!;
  const atShoreditch = { employeeId, locationId: SHOREDITCH! };
  // The rota below alternates this shift with an empty week from 2 March: Saturdays 7 and 21
  // March, 4 and 18 April and 2 May.
  const shift = [{ start: '10:00:00', end: '14:00:00' }];
  // She is there every other Saturday until May, and once on a Sunday evening.
  tables.schedules.add({
    ...atShoreditch,
    id: 'saturdays',
    startDate: '2026-03-02',
    endDate: '2026-05-03',
    week: { 6: shift },
    rotation: { laterWeeks: [{}], from: '2026-03-02' },
  });
  const evening = [{ start: '18:00:00', end: '20:00:00' }];
  tables.scheduleDays.add({ ...atShoreditch, id: 'sunday', date: '2026-04-12', shifts: evening });
  // Ninety days from the day after the clock's, long enough to pass the end of the rota on 3 May.
  const days = Array.from({ length: 90 }, (_, count) => nextDay('2026-03-20', count));
  // Shifts of one day are listed in the order of `places`. Marylebone comes first below because
  // its hours on the shared Sunday are expected before the evening ones.
  const shiftsAt = (places: string[]) =>
    days.map((date) => places.flatMap((place) => shiftsOn(tables, employeeId, place, date)));
  const breaksAt = (place: string) =>
    days.map(
      (date) =>
        tables
          .blockedTimesAt(place)
          .filter((time) => time.employeeIds.includes(employeeId) && isBlockedOn(time, date)).length,
    );
  // Shifts are read at both locations, since afterwards Shoreditch alone must show the two sets
  // together.
  const [shifts, breaks] = [shiftsAt([MARYLEBONE!, SHOREDITCH!]), breaksAt(MARYLEBONE!)];
  // Proves that one day has a shift at each location, so that merging is really tested, and the
  // next line that there are breaks to move.
  expect(shifts[days.indexOf('2026-04-12')]).toHaveLength(2);
  expect(breaks.some((count) => count > 0)).toBe(true);

  tables.employees.change(employeeId, { locationIds: locationIds.filter((id) => id !== MARYLEBONE) });
  moveWorkingTime(visit, MARYLEBONE!, { employeeIds: [employeeId], heirId: SHOREDITCH! });
  expect([shiftsAt([SHOREDITCH!]), breaksAt(SHOREDITCH!)]).toEqual([shifts, breaks]);
  expect(shiftsAt([MARYLEBONE!]).flat()).toEqual([]);
  // Today's shift stays at Marylebone, because the move begins with the next day.
  expect(shiftsOn(tables, employeeId, MARYLEBONE!, '2026-03-19')).toHaveLength(1);
});

test('visits that move to another location take a room there', () => {
  const { visit, tables } = openTables();
  const wrap = tables.services.find(({ name }) => name === 'Body wrap')!;
  const [need] = wrap.resourceNeeds;
  // Two copies of an existing resource, placed at Shoreditch and given the type that the service
  // needs.
  const rooms = ['Loft', 'Cellar'].map((id) =>
    tables.resources.add({
      ...tables.resources.all()[0]!,
      id,
      locationId: SHOREDITCH!,
      typeId: need!.resourceTypeId,
    }),
  );
  // Each need carries a location, so it is repeated for Shoreditch.
  tables.services.change(wrap.id, { resourceNeeds: [need!, { ...need!, locationId: SHOREDITCH! }] });
  const level = tables.pricingLevelsOf(wrap.id)[0]!;
  // Only appointments with a single booking, so that each of the two needs exactly one room.
  const bookings = tables.bookings
    .where(({ locationId, date }) => locationId === MARYLEBONE && date === '2026-03-24')
    .filter(({ appointmentId }) => tables.bookingsOf(appointmentId).length === 1)
    .slice(0, 2);
  // Both start at 50,400 seconds, which is 14:00, with the same service. They overlap, so one room
  // can't serve both. Empty `resourceIds` ensure that any room found later was assigned by the
  // move.
  for (const { id } of bookings)
    tables.bookings.change(id, {
      pricingLevelId: level.id,
      startInSeconds: 50_400,
      segments: level.segments,
      resourceIds: [],
    });
  moveEverything(visit, tables.locations.need(MARYLEBONE!), SHOREDITCH!);
  // Sorted, because it doesn't matter who gets which room. A shared or missing room would still
  // fail.
  const taken = bookings.flatMap(({ id }) => tables.bookings.need(id).resourceIds);
  expect(taken.toSorted()).toEqual(rooms.map(({ id }) => id).toSorted());
});

test('a new location charges the taxes of an open one, whatever a closed one charged', () => {
  const { visit, tables } = openTables();
  tables.locations.change(MARYLEBONE!, { deletedAt: '2026-03-01T10:00:00Z' });
  const rates = { defaultServiceTaxRateId: null, defaultProductTaxRateId: null };
  const open = tables.locationSelling.need(SHOREDITCH!);
  tables.locationSelling.change(MARYLEBONE!, rates);
  const { id } = openLocation(visit, { name: 'Soho' });
  const { defaultServiceTaxRateId, defaultProductTaxRateId } = tables.locationSelling.need(id);
  // If the open location had no rate, null would match null even when copied from the closed one.
  expect(open.defaultServiceTaxRateId).not.toBeNull();
  expect([defaultServiceTaxRateId, defaultProductTaxRateId]).toEqual([
    open.defaultServiceTaxRateId,
    open.defaultProductTaxRateId,
  ]);
});

test('a service that only the closed location offered is offered at the next one', () => {
  const { visit, tables } = openTables();
  const [first, second, third] = tables.servicesOf('5');
  // Three cases: offered only at the closing location, offered there and at an open one, and no
  // list of locations at all. Only the first list is rewritten.
  const places = [[MARYLEBONE!], [MARYLEBONE!, '5000003'], null];
  for (const [index, { id }] of [first!, second!, third!].entries())
    tables.services.change(id, { locationIds: places[index]! });
  moveEverything(visit, tables.locations.need(MARYLEBONE!), SHOREDITCH!);
  expect([first!, second!, third!].map(({ id }) => tables.services.need(id).locationIds)).toEqual([
    [SHOREDITCH],
    ...places.slice(1),
  ]);
});

test('whoever waits for a time at the closed location waits at the next one', () => {
  const { visit, tables } = openTables();
  // The ids are taken before the move, as the entries can't be found under Marylebone afterwards.
  // Shoreditch may have entries of its own, so the check asks only that these are among them.
  const waiting = tables.waitlistEntriesAt(MARYLEBONE!).map(({ id }) => id);
  expect(waiting.length).toBeGreaterThan(0);
  moveEverything(visit, tables.locations.need(MARYLEBONE!), SHOREDITCH!);
  expect(tables.waitlistEntriesAt(SHOREDITCH!).map(({ id }) => id)).toEqual(expect.arrayContaining(waiting));
});

test('clients who are there while their location closes are checked out at the next one, and get no message', () => {
  const { visit, tables } = openTables();
  // Started visits with every booking today: they have begun, so they move without being among
  // those that clients are told about.
  const begun = tables.appointments.where(
    ({ id, locationId, status }) =>
      locationId === MARYLEBONE &&
      status === 'STARTED' &&
      tables.bookingsOf(id).every(({ date }) => date === '2026-03-19'),
  );
  expect(begun.length).toBeGreaterThan(0);
  moveEverything(visit, tables.locations.need(MARYLEBONE!), SHOREDITCH!);
  for (const { id } of begun) {
    expect(tables.appointments.need(id).locationId).toBe(SHOREDITCH);
    expect(tables.activityOfAppointment(id).map(({ type }) => type)).not.toContain('notification');
  }
});
