/*
 * Checks what saving, moving, repeating and cancelling appointments leaves behind in the tables,
 * the prices and the outbox. Each test opens its own salon in a new world with a fixed clock,
 * books through the same reading and writing steps as a request, and then reads the tables again.
 * Much of it concerns series: which visits follow a change to one of them, and which keep their
 * own date, client, person or price. Results are often joined into one line of text, so a failure
 * shows the whole series at once. Time passes only when a test moves the clock.
 */
import { expect, test } from 'vitest';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { bookForClient } from '#sandbox/engines/visits/bookForClient.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { keepSeries } from '#sandbox/engines/visits/everyMinute.ts';
import { placeVisit, planWish, resourceChoices } from '#sandbox/engines/calendar/freeTimes.ts';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { addAppointment } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { endAppointment } from '#sandbox/engines/protection/endAppointment.ts';
import { moveBooking, type UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import { datesOfSeries, type Rule } from '#sandbox/engines/calendar/series.ts';
import type { Refusal } from '#sandbox/http/answers.ts';
import { browserOf } from '#sandbox/http/cookies.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import { toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import type { TakenDate } from '#src/appointments/wire.ts';
import { readAppointment, type AppointmentInput } from './readAppointment.ts';
import { createAppointment, updateAppointment } from './writeAppointment.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * A Thursday, exactly four weeks after the date to which openSalon sets the clock. The expected
 * dates below are counted from these two days.
 */
const DAY = '2026-04-16';

/**
 * From DAY this gives 16 and 30 April, 14 and 28 May and 11 June, the five dates that most series
 * tests start from.
 */
const FORTNIGHTS: Rule = { intervalBase: 'WEEKLY', intervalMultiplier: 2, occurrences: 5, endsAt: null };

/**
 * With neither a count nor a last day, such a series has to be continued as time goes by.
 */
const ENDLESS: Rule = { intervalBase: 'WEEKLY', intervalMultiplier: 1, occurrences: null, endsAt: null };

/**
 * The helpers returned here share one visit and its tables, so a booking made with one of them is
 * seen by the others.
 */
function openSalon() {
  // The random name gives each call a world of its own, so no test sees the bookings of another.
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables, workspace } = visit;
  const locationId = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!.id;
  const member = (name: string) =>
    tables.employeesOf(workspace.id).find(({ firstName }) => firstName === name)!.id;
  const level = (name: string) => tables.pricingLevels.find((one) => one.name === name)!;
  // The key is the name of the service, and price lines refer to it as their `ref`. No room is
  // named, but missing ones are to be assigned, so a service that needs a room gets one when it is
  // saved.
  const item = (service: string, by: string, at: string, segments = level(service).segments) => ({
    key: service,
    servicePricingLevelId: level(service).id,
    employeeId: member(by),
    employeeRequested: false,
    startInSeconds: toSeconds(at),
    segments,
    serviceAddOns: [],
    resourceIds: [],
    assignMissingResources: true,
  });
  // `more` is spread last, so a test can replace the date, the notes or even the location.
  const input = (items: AppointmentInput['items'], more?: Partial<AppointmentInput>) => ({
    locationId,
    date: DAY,
    notes: '',
    items,
    ...more,
  });
  type What = Parameters<typeof input>;
  // By default the save counts as confirmed, so taken dates don't stop it. A test that wants the
  // question passes false.
  const book = (items: What[0], more?: What[1], isConfirmed = true) =>
    createAppointment(visit, readAppointment(visit, input(items, more)), 'key', isConfirmed);
  /** Saves a visit that exists, as its drawer does. */
  function change(
    { id }: Appointment,
    reach: UpdateType,
    items: What[0],
    more?: What[1],
    isConfirmed = true,
  ) {
    // Items are matched to the existing bookings by position: the first item takes the first
    // booking's id, and an item beyond the last booking has none and counts as new. A test must
    // therefore list services in the order in which they were booked.
    const bookings = tables.bookingsOf(id);
    const sent = items.map((one, index) => ({ ...one, bookingId: bookings[index]?.id }));
    const wanted = readAppointment(visit, input(sent, more), bookings);
    updateAppointment(visit, tables.appointments.need(id), wanted, reach, isConfirmed);
  }
  // The day is opened anew on each call, so the answer reflects the bookings and cancellations
  // made up to then. No placement at exactly this time means undefined, hence false.
  function fits(service: string, by: string, at: string) {
    const plan = planWish(tables, locationId, { level: level(service), employeeId: member(by) }, () => true);
    return placeVisit(openDay(tables, { locationId, date: DAY }), [plan], toSeconds(at)) !== undefined;
  }
  return { visit, tables, locationId, item, book, change, fits };
}

test.each<[Segment['type'], boolean]>([
  ['PROCESSING', true],
  ['BLOCKED', false],
])('during %s time the person is free: %s', (type, isFree) => {
  const { item, book, fits } = openSalon();
  // The main part takes 1800 seconds, from 10:00 to 10:30, and the second part of the same length
  // runs until 11:00.
  const main = { type: 'SERVICING', durationInSeconds: 1800, isMainServicingTime: true } as const;
  book([item('Cut and finish', 'Priya', '10:00', [main, { ...main, type, isMainServicingTime: false }])]);
  // At 10:15 the trim would run into the main part in both rows, and at 11:00 everything is over.
  // Only the 10:30 start depends on the type of the second part.
  expect(['10:15', '10:30', '11:00'].map((at) => fits('Fringe trim', 'Priya', at))).toEqual([
    false,
    isFree,
    true,
  ]);
});

test('a canceled visit frees its time; a service keeps to its own hours', () => {
  const { tables, item, book, fits } = openSalon();
  // The status is set straight in the table, so what is tested is how the calendar reads a
  // canceled visit, not the act of canceling.
  tables.appointments.change(book([item('Cut and finish', 'Priya', '10:00')]).id, { status: 'CANCELLED' });
  expect(fits('Fringe trim', 'Priya', '10:00')).toBe(true);
  // A quarter of an hour decides: the colour still fits when it starts at 15:15, but not at 15:30,
  // though nothing else is booked then.
  expect(['15:15', '15:30'].map((at) => fits('Full head colour', 'Priya', at))).toEqual([true, false]);
});

test('two visits at once get two rooms', () => {
  const { tables, item, book } = openSalon();
  // Both visits start at the same hour with different people, so the room is the only thing they
  // could compete for.
  const rooms = ['Mei', 'Dayo'].flatMap(
    (by) => tables.bookingsOf(book([item('Body wrap', by, '14:00')]).id)[0]!.resourceIds,
  );
  expect(new Set(rooms).size).toBe(2);
});

test.each<[string, Partial<Rule>, string]>([
  ['one more', { occurrences: 6 }, '04-17 04-30 05-14 05-28 06-11 06-25'],
  ['an end on its last day', { occurrences: null, endsAt: '2026-06-11' }, '04-17 04-30 05-14 05-28 06-11'],
])('a series whose first visit was moved alone keeps its days when it gets %s', (_, end, days) => {
  const { tables, item, book, change } = openSalon();
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const first = book([cut], { recurrence: FORTNIGHTS });
  const visits = () => tables.appointmentsOfSeries(first.seriesId!);
  // Only the first visit leaves its day, from 16 to 17 April. The pace of the others must go on
  // from 16 April.
  change(first, 'on_date', [cut], { date: '2026-04-17', recurrence: FORTNIGHTS });
  // The new end is sent with the second visit, on the date it already has. Six occurrences count
  // the whole series, including the moved first visit, and an end on 11 June still includes 11
  // June.
  change(visits()[1]!, 'on_date', [cut], { date: '2026-04-30', recurrence: { ...FORTNIGHTS, ...end } });
  const dates = visits().map(({ id }) => tables.bookingsOf(id)[0]!.date.slice(5));
  expect(dates.join(' ')).toBe(days);
});

test('a series that never ends is continued every night, without the days on which nobody can come', () => {
  const { visit, tables, locationId, item, book, change } = openSalon();
  const { world, workspace } = visit;
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  // The client needs an address and must accept email, or the confirmation read below would not be
  // in the outbox.
  const client = tables.clientsOf(workspace.id).find((one) => one.email && one.notifications.email)!;
  const details = { customerId: client.id, recurrence: ENDLESS };
  const first = book([cut], details);
  confirmAppointment(world, first.id);
  // The message names the next three dates and then says that it goes on, since there is no last
  // date to give.
  expect(world.outbox.at(-1)!.text).toContain(
    'Then again on 23 April, 30 April and 7 May, and so on. Cut and finish',
  );

  // Start and end are the same, so a single Thursday is closed. It lies beyond the dates that
  // exist so far and is met only when the series is continued.
  const closed = { start: '2027-04-29', end: '2027-04-29', description: '', locationIds: [locationId] };
  tables.closedDates.add({ ...closed, id: 'holiday', businessId: workspace.id });
  const days = () =>
    tables.appointmentsOfSeries(first.seriesId!).map(({ id }) => tables.bookingsOf(id)[0]!.date);
  // The clock goes forward a day at a time instead of in one jump, as the series is continued
  // night by night.
  const passDays = (count: number) => {
    for (let day = 0; day < count; day += 1) world.clock.advance(Temporal.Duration.from({ hours: 24 }));
  };
  const left = () =>
    tables.staffNotificationsOf(workspace.id).filter(({ type }) => type === 'appointment_left_out');
  keepSeries(world);
  // This is 52 weeks after the first visit, so the series has 53 dates at first.
  expect(days().at(-1)).toBe('2027-04-15');
  // After 49 days it is 7 May 2026, three weeks past the first visit, and the series reaches three
  // weeks further: 22 April, the closed 29 April and 6 May 2027. The closed day is skipped without
  // ending the series, and the team is told of that one date.
  passDays(49);
  expect(days().slice(-3)).toEqual(['2027-04-15', '2027-04-22', '2027-05-06']);
  expect(left().map(({ startsAt }) => startsAt?.slice(0, 10))).toEqual(['2027-04-29']);
  // Her membership ends before that.
  const last = tables.appointmentsOfSeries(first.seriesId!).at(-1)!;
  expect(priceCart(cartOfAppointment(tables, last)).total).toBe('58.00');

  // The eleventh visit, ten weeks after the first. Its date is read from its booking and sent back
  // unchanged, so the saves below alter only the rule and not the day.
  const next = tables.appointmentsOfSeries(first.seriesId!)[10]!;
  const date = tables.bookingsOf(next.id)[0]!.date;
  const until = (endsAt: string) =>
    change(next, 'on_date', [cut], { ...details, date, recurrence: { ...ENDLESS, endsAt } });
  // An end one week after the last visit adds that visit, and an earlier end takes it away again.
  // The closed 29 April stays left out in both cases.
  until('2027-05-13');
  expect(days().slice(-3)).toEqual(['2027-04-22', '2027-05-06', '2027-05-13']);
  until('2027-05-06');
  expect(days().slice(-2)).toEqual(['2027-04-22', '2027-05-06']);

  // Nobody comes any more: it has ended, even if it never ends.
  change(next, 'on_date', [cut], { ...details, date });
  for (const { id } of tables.appointmentsOfSeries(first.seriesId!))
    tables.appointments.change(id, { status: 'CANCELLED' });
  // Canceled visits still belong to the series, so the count is taken after canceling and must
  // stay the same for two more weeks.
  const count = days().length;
  passDays(14);
  expect(days()).toHaveLength(count);
});

test.each<[string, (salon: ReturnType<typeof openSalon>, first: Appointment) => void, number]>([
  [
    'its later visits have been canceled',
    ({ visit, tables }, { seriesId }) =>
      endAppointment(authorOf(visit), tables.appointmentsOfSeries(seriesId!)[5]!, {
        status: 'CANCELLED',
        sendNotification: false,
        withLaterRepeats: true,
      }),
    0,
  ],
  [
    'whoever does it has left',
    ({ tables, item }) => {
      // The item isn't booked here; it merely serves to look up the id of the person.
      const { employeeId } = item('Body wrap', 'Mei', '14:00');
      tables.employees.change(employeeId, { deletedAt: '2026-03-19T11:38:00Z' });
    },
    2,
  ],
  [
    'whoever does it will leave before that',
    ({ tables, item }) =>
      void tables.employees.change(item('Body wrap', 'Mei', '14:00').employeeId, {
        worksUntil: '2026-12-31',
      }),
    2,
  ],
  [
    'its service has left the menu',
    ({ tables, item }) => {
      // The way to the service leads over its pricing level, because an item carries only the
      // level's id.
      const { serviceId } = tables.pricingLevels.need(
        item('Body wrap', 'Mei', '14:00').servicePricingLevelId,
      );
      tables.services.change(serviceId, { archived: true });
    },
    2,
  ],
])('a series that never ends gets no more visits once %s', (_, act, leftOut) => {
  // The number in each row is how many notices the team gets. A canceled series is over, so nobody
  // needs to hear of it, while the other three causes leave out dates that somebody expected.
  const salon = openSalon();
  const { visit, tables, item, book } = salon;
  keepSeries(visit.world);
  const first = book([item('Body wrap', 'Mei', '14:00')], { recurrence: ENDLESS });
  const count = tables.appointmentsOfSeries(first.seriesId!).length;
  act(salon, first);
  // Of these 42 days, 28 pass before the first visit is due. The last two weeks would add 22 and
  // 29 April 2027, which is why the rows expect two notices.
  for (let day = 0; day < 42; day += 1) visit.world.clock.advance(Temporal.Duration.from({ hours: 24 }));
  // The series still lists canceled visits, so the length is the same in the row that cancels as
  // in the others.
  expect(tables.appointmentsOfSeries(first.seriesId!)).toHaveLength(count);
  const told = tables
    .staffNotificationsOf(visit.workspace.id)
    .filter(({ type }) => type === 'appointment_left_out');
  expect(told).toHaveLength(leftOut);
});

test('a series that goes on costs what the menu says now, unless the desk has named a price, and its client reads it once', () => {
  const { visit, tables, item, book } = openSalon();
  const { world, workspace } = visit;
  // A membership could change what the client pays, so someone without one is taken. The email is
  // needed for the message that is checked at the end.
  const client = tables
    .clientsOf(workspace.id)
    .find(
      ({ id, email, notifications }) =>
        email && notifications.email && !tables.membershipsOfClient(id).length,
    )!;
  keepSeries(world);
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  // Both series belong to the same client and the same person but start two hours apart. Only the
  // second gets prices, in which the desk has set 50 for the cut.
  const weekly = (at: string, prices?: AppointmentInput['prices']) =>
    book([{ ...cut, startInSeconds: toSeconds(at) }], { customerId: client.id, recurrence: ENDLESS, prices });
  const agreed = { lines: [{ ref: cut.key, manualPrice: '50' }] };
  const series = [weekly('10:00'), weekly('12:00', agreed)].map(({ seriesId }) => seriesId!);
  // The menu changes after both series were booked, so visits that exist keep 58.00 and only those
  // added later can cost 62.00.
  tables.pricingLevels.change(cut.servicePricingLevelId, { price: '62.00' });
  for (let day = 0; day < 42; day += 1) world.clock.advance(Temporal.Duration.from({ hours: 24 }));
  const prices = series.map((id) => {
    const visits = tables.appointmentsOfSeries(id);
    // The second visit stands for those booked at the old price, the last for those added by the
    // passing nights.
    return [visits[1]!, visits.at(-1)!].map((one) => priceCart(cartOfAppointment(tables, one)).total);
  });
  expect(prices).toEqual([
    ['58.00', '62.00'],
    ['50.00', '50.00'],
  ]);
  // Two weeks are added to each series in this time, yet one message is expected: not one for each
  // new visit, and none for the series whose price was agreed.
  const told = world.outbox.filter(({ text }) => text.includes('your regular appointment costs'));
  expect(told.map(({ text }) => text.split('regular')[1])).toEqual([
    ' appointment costs £62.00 instead of £58.00.',
  ]);
});

test('a series that never ends gets a room that is free on its new days', () => {
  const { visit, tables, item, book } = openSalon();
  keepSeries(visit.world);
  // This booking lies a week beyond the last date that the series has at first, so it cannot
  // influence the rooms chosen when the series is saved.
  const other = book([item('Body wrap', 'Dayo', '14:00')], { date: '2027-04-22' });
  const { seriesId } = book([item('Body wrap', 'Mei', '14:00')], { recurrence: ENDLESS });
  // 35 days lead to 23 April 2026, just far enough for the series to gain 22 April 2027, the day
  // on which the other booking may hold the first room.
  for (let day = 0; day < 35; day += 1) visit.world.clock.advance(Temporal.Duration.from({ hours: 24 }));
  const added = tables
    .appointmentsOfSeries(seriesId!)
    .find(({ id }) => tables.bookingsOf(id)[0]!.date === '2027-04-22')!;
  const rooms = [other, added].flatMap(({ id }) => tables.bookingsOf(id)[0]!.resourceIds);
  expect(new Set(rooms).size).toBe(2);
});

test('a visit that moves gives up a room that has been disabled since', () => {
  const { tables, item, book, change } = openSalon();
  const visit = book([item('Body wrap', 'Mei', '14:00')]);
  const { resourceIds } = tables.bookingsOf(visit.id)[0]!;
  tables.resources.change(resourceIds[0]!, { state: 'DISABLED' });
  // The drawer sends the old room along and doesn't ask for missing ones to be assigned. A
  // disabled room must be replaced all the same, and by exactly one other.
  change(visit, 'on_date', [
    { ...item('Body wrap', 'Mei', '15:00'), resourceIds, assignMissingResources: false },
  ]);
  const [moved] = tables.bookingsOf(visit.id);
  expect(moved!.resourceIds).toHaveLength(1);
  expect(moved!.resourceIds).not.toEqual(resourceIds);
});

test('a visit that repeats gets a room that is free on each of its days', () => {
  const { tables, item, book } = openSalon();
  const [date, recurrence] = ['2026-04-30', { ...FORTNIGHTS, occurrences: 2 }];
  // The other visit is on the second date of the series only. A room chosen by looking at the
  // first day alone would clash on 30 April.
  const other = book([item('Body wrap', 'Dayo', '14:00')], { date });
  const { seriesId } = book([item('Body wrap', 'Mei', '14:00')], { recurrence });
  const repeat = tables.appointmentsOfSeries(seriesId!)[1]!;
  const rooms = [other, repeat].flatMap(({ id }) => tables.bookingsOf(id)[0]!.resourceIds);
  expect(new Set(rooms).size).toBe(2);
});

test.each<[string, UpdateType, Rule | null, string]>([
  ['alone', 'on_date', FORTNIGHTS, '04-16 04-30 05-15 05-28 06-11'],
  ['with the later ones', 'future', FORTNIGHTS, '04-16 04-30 05-15 05-29 06-12'],
  ['with all', 'all', FORTNIGHTS, '04-17 05-01 05-15 05-29 06-12'],
  ['and one is added', 'future', { ...FORTNIGHTS, occurrences: 6 }, '04-16 04-30 05-15 05-29 06-12 06-26'],
  [
    'and goes on weekly',
    'on_date',
    { ...FORTNIGHTS, intervalMultiplier: 1, occurrences: 2 },
    '04-16 04-30 05-15 05-22',
  ],
  ['and is the last', 'on_date', null, '04-16 04-30 05-15'],
])('the third of five visits moves by a day, %s', (_, reach, recurrence, days) => {
  // The rows show how far each reach goes: one visit, that visit and those after it, or all five.
  // A count of six at the old pace covers the series from its start, while a count of two at a
  // weekly pace starts from the moved visit, giving 15 and 22 May. Without a rule the later visits
  // go.
  const { tables, item, book, change } = openSalon();
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const { seriesId } = book([cut], { recurrence: FORTNIGHTS, notes: 'ours' });
  const third = tables.appointmentsOfSeries(seriesId!)[2]!;
  change(third, reach, [cut], { date: '2026-05-15', recurrence, notes: 'ours' });
  // The visits are found by their note and not by their series, so they are counted whichever
  // series they belong to after the change.
  const all = tables.appointments
    .where(({ note, status }) => note === 'ours' && status !== 'CANCELLED')
    .flatMap(({ id }) => tables.bookingsOf(id));
  expect(all.map(({ date }) => date.slice(5)).join(' ')).toBe(days);
});

test.each<[string, (salon: ReturnType<typeof openSalon>, visits: Appointment[]) => void, string]>([
  [
    'paid ahead',
    ({ visit }, visits) => {
      // The third visit, on 14 May, gets the deposit. The new pace of four weeks also falls on
      // that day, so the visit must be kept and not doubled.
      const cash = { paymentMethodType: 'CASH', paymentMethodId: 'cash', description: 'Cash' } as const;
      addDeposit(authorOf(visit), visits[2]!, { ...cash, amount: '20' });
    },
    '04-16 05-14 06-11',
  ],
  [
    'over',
    ({ visit }) => visit.world.clock.set(Temporal.Instant.from('2026-05-01T08:00:00Z')),
    '04-16 04-30 05-14 06-11',
  ],
])(
  'a visit that is %s stays when its series gets another pace, and is the only one on its day',
  (_, act, days) => {
    const salon = openSalon();
    const { tables, item, book, change } = salon;
    const cut = item('Cut and finish', 'Tomasz', '10:00');
    const first = book([cut], { recurrence: FORTNIGHTS, notes: 'ours' });
    act(salon, tables.appointmentsOfSeries(first.seriesId!));
    // Three visits at four weeks' distance fall on 16 April, 14 May and 11 June. In the second row
    // 30 April is already over and stays beside them, although it doesn't fit the new pace.
    change(first, 'on_date', [cut], {
      recurrence: { ...FORTNIGHTS, intervalMultiplier: 4, occurrences: 3 },
      notes: 'ours',
    });
    const all = tables.appointments
      .where(({ note, status }) => note === 'ours' && status !== 'CANCELLED')
      .flatMap(({ id }) => tables.bookingsOf(id).map(({ date }) => date.slice(5)));
    // New visits may stand behind older ones in the table, so the dates are sorted first. As month
    // and day have two digits each, sorting them as text is enough.
    expect(all.toSorted().join(' ')).toBe(days);
  },
);

test('who cancels an older visit with the later ones leaves alone what has taken place since', () => {
  const { visit, tables, item, book } = openSalon();
  const first = book([item('Cut and finish', 'Tomasz', '10:00')], { recurrence: FORTNIGHTS });
  visit.world.clock.set(Temporal.Instant.from('2026-05-01T08:00:00Z'));
  const ending = { status: 'CANCELLED', sendNotification: false, withLaterRepeats: true } as const;
  // The first visit is over as well, but it was chosen itself and so is canceled. Of the later
  // ones, 30 April has passed by 1 May and is spared, while the three after it go.
  endAppointment(authorOf(visit), first, ending);
  const left = tables.appointmentsOfSeries(first.seriesId!).filter(({ status }) => status !== 'CANCELLED');
  expect(left.map(({ id }) => tables.bookingsOf(id)[0]!.date)).toEqual(['2026-04-30']);
});

test.each(['dragged', 'edited'])(
  'when a whole series is %s, the visits that have taken place stay, also those that nobody has checked out',
  (way) => {
    const { visit, tables, item, book, change } = openSalon();
    const cut = item('Cut and finish', 'Tomasz', '10:00');
    const { seriesId } = book([cut], { recurrence: FORTNIGHTS });
    const visits = () => tables.appointmentsOfSeries(seriesId!);
    visit.world.clock.set(Temporal.Instant.from('2026-05-01T08:00:00Z'));
    const [next] = tables.bookingsOf(visits()[2]!.id);
    const date = '2026-05-15';
    // Dragging and the drawer take different paths through the code, and both must move the last
    // three visits by a day and leave the first two alone.
    if (way === 'dragged') moveBooking(authorOf(visit), next!, { ...next!, date }, 'all');
    else change(visits()[2]!, 'all', [cut], { date, recurrence: FORTNIGHTS });
    const days = visits().map(({ id }) => tables.bookingsOf(id)[0]!.date.slice(5));
    expect(days.join(' ')).toBe('04-16 04-30 05-15 05-29 06-12');
  },
);

/**
 * The `ref` must equal the key that `item` gives, which is the name of the service.
 */
const priced = (manualPrice: string) => ({ lines: [{ ref: 'Cut and finish', manualPrice }] });

test.each<[string, { at?: string } & Partial<AppointmentInput>, string]>([
  ['the note', { notes: 'Oat milk' }, '15:00 Priya, 15:45 Priya, 50.00, Oat milk'],
  ['the hour', { at: '11:00' }, '11:00 Priya, 11:45 Priya, 50.00, Brings her dog'],
  ['a price', { prices: priced('60') }, '15:00 Priya, 15:45 Priya, 70.00, Brings her dog'],
])('who changes %s of all visits leaves one that differs all the rest', (_, { at, ...changes }, left) => {
  const { tables, item, book, change } = openSalon();
  const first = book([item('Cut and finish', 'Tomasz', '10:00')], { recurrence: FORTNIGHTS });
  const { id } = tables.appointmentsOfSeries(first.seriesId!)[1]!;
  const trim = { ref: 'Fringe trim', manualPrice: '10' };
  // The second visit gets its own person, hour, extra service, note and prices: 40 for the cut and
  // 10 for the trim make 50.00.
  change(
    tables.appointments.need(id),
    'on_date',
    [item('Cut and finish', 'Priya', '15:00'), item('Fringe trim', 'Priya', '15:45')],
    {
      date: '2026-04-30',
      recurrence: FORTNIGHTS,
      notes: 'Brings her dog',
      prices: { lines: [...priced('40').lines, trim] },
    },
  );

  // What a row doesn't name is sent just as the first visit already has it, and so must not count
  // as a change. A new hour moves both services and keeps their 45 minutes apart, from 15:00 and
  // 15:45 to 11:00 and 11:45. A new price of 60 for the cut makes 70.00 with the trim, whose 10
  // stays.
  change(first, 'all', [item('Cut and finish', 'Tomasz', at ?? '10:00')], {
    recurrence: FORTNIGHTS,
    ...changes,
  });
  const visit = tables.appointments.need(id);
  const services = tables
    .bookingsOf(id)
    .map(
      ({ startInSeconds, employeeId }) =>
        `${toTimeText(startInSeconds).slice(0, 5)} ${tables.employees.need(employeeId).firstName}`,
    );
  const { total } = priceCart(cartOfAppointment(tables, visit));
  expect([...services, total, visit.note].join(', ')).toBe(left);
});

test('a series that is given to another client leaves alone the visit that somebody else was given', () => {
  const { visit, tables, item, book, change } = openSalon();
  const [ann, ben, cleo] = tables.clientsOf(visit.workspace.id).map(({ id }) => id);
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const first = book([cut], { recurrence: FORTNIGHTS, customerId: ann });
  const visits = () => tables.appointmentsOfSeries(first.seriesId!);
  change(visits()[1]!, 'on_date', [cut], { date: '2026-04-30', recurrence: FORTNIGHTS, customerId: ben });
  // The whole series changes hands, but the second visit no longer has the client whom the others
  // had, so it stays with its own.
  change(visits()[0]!, 'all', [cut], { recurrence: FORTNIGHTS, customerId: cleo });
  expect(visits().map(({ clientId }) => clientId)).toEqual([cleo, ben, cleo, cleo, cleo]);
});

test('a visit that was moved alone to another location keeps who works there', () => {
  const { visit, tables, item, book, change } = openSalon();
  const first = book([item('Cut and finish', 'Tomasz', '10:00')], { recurrence: FORTNIGHTS });
  const { id } = tables.appointmentsOfSeries(first.seriesId!)[1]!;
  const staffOf = (location: string) =>
    tables.employees.where(({ locationIds }) => locationIds.includes(location)).map((one) => one.id);
  const elsewhere = tables
    .locationsOf(first.businessId)
    .find(({ id: place }) => place !== first.locationId)!.id;
  const [their] = tables.bookingsOf(id);
  const there = staffOf(elsewhere)[0]!;
  // The visit and its booking are moved straight in the tables. Both need the new location, and
  // the booking also somebody who works there.
  tables.appointments.change(id, { locationId: elsewhere });
  tables.bookings.change(their!.id, { locationId: elsewhere, employeeId: there });
  const read = () => {
    const { locationId, employeeId } = tables.bookings.need(their!.id);
    return { locationId, employeeId };
  };

  const services = [item('Restyle', 'Priya', '10:00'), item('Fringe trim', 'Priya', '11:00')];
  // A different service and an additional one are saved for all. The visit elsewhere must keep its
  // person and its single booking, since those chosen here needn't work there.
  change(first, 'all', services, { recurrence: FORTNIGHTS });
  expect(read()).toEqual({ locationId: elsewhere, employeeId: there });
  expect(tables.bookingsOf(id)).toHaveLength(1);
  const [booking] = tables.bookingsOf(first.id);
  // Dragging all visits to no person at all is the second way to change who does it, and it must
  // spare the same visit.
  moveBooking(authorOf(visit), booking!, { ...booking!, employeeId: null }, 'all');
  expect(read()).toEqual({ locationId: elsewhere, employeeId: there });
});

test('a series that moves to another location takes along who does it there', () => {
  const { tables, item, book, change } = openSalon();
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const first = book([cut], { recurrence: FORTNIGHTS });
  const second = tables.appointmentsOfSeries(first.seriesId!)[1]!;
  // The second visit differs in its person, a difference that a change to all visits would
  // otherwise respect.
  change(second, 'on_date', [item('Cut and finish', 'Amara', '10:00')], {
    date: '2026-04-30',
    recurrence: FORTNIGHTS,
  });
  const locationId = tables.locationsOf(first.businessId).find(({ name }) => name === 'Shoreditch')!.id;
  // Here the location itself changes for all, so the second visit loses its own person and takes
  // the one sent along.
  change(first, 'all', [cut], { locationId, recurrence: FORTNIGHTS });
  expect(tables.bookingsOf(second.id)).toMatchObject([{ locationId, employeeId: cut.employeeId }]);
});

type Deed = (salon: ReturnType<typeof openSalon>, hers: Appointment, his: Appointment) => void;

test.each<[string, Deed, string, string[]?]>([
  [
    'she comes weekly from now on',
    ({ item, change }, hers) =>
      change(hers, 'on_date', [item('Cut and finish', 'Tomasz', '10:00')], {
        customerId: hers.clientId,
        recurrence: { ...FORTNIGHTS, intervalMultiplier: 1, occurrences: 2 },
      }),
    '04-16 Anna, 04-23 Anna, 04-30 Ben',
  ],
  [
    'he comes only once',
    ({ tables, item, change }, hers, his) => {
      // No rule is sent, so his visit stands alone from now on. Her series must keep its last day,
      // as its end isn't his to change.
      const once = { date: '2026-04-30', customerId: his.clientId };
      change(his, 'on_date', [item('Cut and finish', 'Tomasz', '10:00')], once);
      expect(tables.appointmentSeries.need(hers.seriesId!).endsAt).toBe('2026-06-11');
    },
    '04-16 Anna, 04-30 Ben, 05-14 Anna, 05-28 Anna, 06-11 Anna',
  ],
  [
    'she cancels all of hers',
    ({ visit }, hers) =>
      endAppointment(authorOf(visit), hers, {
        status: 'CANCELLED',
        sendNotification: true,
        withLaterRepeats: true,
      }),
    '04-30 Ben',
  ],
  [
    'all of hers are dragged',
    ({ visit, tables }, hers) => {
      const [booking] = tables.bookingsOf(hers.id);
      moveBooking(authorOf(visit), booking!, { ...booking!, date: '2026-04-17' }, 'all');
      // Dragging by itself writes to nobody; this call sends the message. It lists the later dates
      // without 30 April, which is no longer hers.
      tellOfMove(visit.world, hers.id, 'all');
    },
    '04-17 Anna, 04-30 Ben, 05-15 Anna, 05-29 Anna, 06-12 Anna',
    [
      'Anna, your appointment is now on Friday, 17 April 2026 at 10:00 am. Then again on 15 May, 29 May and 12 June.',
    ],
  ],
  [
    'all of hers get another day and colleague in the drawer',
    ({ tables, item, change }, hers, his) => {
      // The booking is copied before the save and compared whole afterwards, so a changed hour or
      // person would show as well as a changed date.
      const [before] = tables.bookingsOf(his.id);
      const moved = { date: '2026-04-17', customerId: hers.clientId, recurrence: FORTNIGHTS };
      change(hers, 'all', [item('Cut and finish', 'Priya', '11:00')], moved);
      expect(tables.bookingsOf(his.id)).toEqual([before]);
    },
    '04-17 Anna, 04-30 Ben, 05-15 Anna, 05-29 Anna, 06-12 Anna',
  ],
  [
    'he drags it with all later ones, and hers go on as they were',
    ({ visit, tables }, hers, his) => {
      const [booking] = tables.bookingsOf(his.id);
      // He asks for all later visits too, but those are hers. Only his own date moves, and her
      // series still starts on its first day.
      moveBooking(authorOf(visit), booking!, { ...booking!, date: '2026-05-01' }, 'future');
      expect(tables.appointmentSeries.need(hers.seriesId!).startsAt).toBe(DAY);
    },
    '04-16 Anna, 05-01 Ben, 05-14 Anna, 05-28 Anna, 06-11 Anna',
  ],
  [
    'he moves it in the drawer with all later ones, and hers go on as they were',
    ({ tables, item, change }, hers, his) => {
      const moved = { date: '2026-05-01', customerId: his.clientId, recurrence: FORTNIGHTS };
      change(his, 'future', [item('Cut and finish', 'Tomasz', '10:00')], moved);
      expect(tables.appointmentSeries.need(hers.seriesId!).startsAt).toBe(DAY);
    },
    '04-16 Anna, 05-01 Ben, 05-14 Anna, 05-28 Anna, 06-11 Anna',
  ],
])('a date of Anna’s series that Ben was given is his: %s', (_, act, left, told = []) => {
  const salon = openSalon();
  const { visit, tables, item, book, change } = salon;
  const someone = tables.clients.find((one) => one.businessId === visit.workspace.id && Boolean(one.email))!;
  // Both clients are copies of one who has an email, with the name as the id, so that the results
  // can be read directly.
  for (const name of ['Anna', 'Ben']) tables.clients.add({ ...someone, id: name, firstName: name });
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const hers = book([cut], { customerId: 'Anna', recurrence: FORTNIGHTS });
  const { id } = tables.appointmentsOfSeries(hers.seriesId!)[1]!;
  const given = { date: '2026-04-30', customerId: 'Ben', recurrence: FORTNIGHTS };
  // The second date passes to the other client but is saved with the rule of the series, which is
  // the starting point of every row.
  change(tables.appointments.need(id), 'on_date', [cut], given);

  act(salon, hers, tables.appointments.need(id));
  // Visits are gathered by client rather than by series, so one that has left the series is still
  // found. Canceled ones don't count.
  const visits = ['Anna', 'Ben']
    .flatMap((name) => tables.appointmentsOfClient(name))
    .filter(({ status }) => status !== 'CANCELLED')
    .map((one) => `${tables.bookingsOf(one.id)[0]!.date.slice(5)} ${one.clientId}`);
  expect(visits.toSorted().join(', ')).toBe(left);
  // Rows without a fourth value expect an empty outbox.
  expect(visit.world.outbox.map(({ text }) => text.split(' Cut and finish')[0])).toEqual(told);
});

test('a service that has left its visit for another day no longer follows the series', () => {
  const { visit, tables, item, book, change } = openSalon();
  const services = (at: string) => [
    item('Cut and finish', 'Tomasz', at),
    item('Fringe trim', 'Priya', '12:00'),
  ];
  const first = book(services('10:00'), { recurrence: FORTNIGHTS });
  // The second service of the second visit. The first service stays behind, so the visit itself
  // remains in the series.
  const trim = tables.bookingsOf(tables.appointmentsOfSeries(first.seriesId!)[1]!.id)[1]!;
  const moved = moveBooking(authorOf(visit), trim, { ...trim, date: '2026-05-01' }, 'on_date');
  // The rest of the series changes both day and hour, but the service that left must still equal
  // what the drag returned.
  change(first, 'all', services('11:00'), { date: '2026-04-17', recurrence: FORTNIGHTS });
  expect([tables.bookings.need(trim.id)]).toEqual(moved);
  // The visit that the service now has on 1 May isn't counted as a sixth one of the series.
  expect(tables.appointmentsOfSeries(first.seriesId!)).toHaveLength(5);
});

test('before a series is saved or moved, one question names every date on which something is in the way', () => {
  const { visit, tables, item, book, change } = openSalon();
  const cut = item('Cut and finish', 'Priya', '10:00');
  // Three obstacles are laid on three different dates of the series: a booking at the same hour on
  // 30 April, a day off on 14 May and a closed day on 28 May. The first, second and third reason
  // in the question come from these.
  const { businessId } = book([cut], { date: '2026-04-30' });
  const day = { id: 'own', start: '00:00:00', end: '23:59:59', note: '' };
  const [startDate, endDate] = ['2026-05-14', '2026-05-14'];
  tables.timesOff.add({ ...day, employeeId: cut.employeeId, typeName: 'Vacation', startDate, endDate });
  const [start, end] = ['2026-05-28', '2026-05-28'];
  tables.closedDates.add({ id: 'own', businessId, start, end, description: '', locationIds: [] });

  // A refused save throws, and the dates are read from the body of that refusal. A save that goes
  // through gives an empty list, meaning that nothing was asked.
  function takenDates(save: () => unknown): unknown {
    try {
      save();
      return [];
    } catch (error) {
      const { errors } = (error as Refusal).body as { errors: { meta: TakenDate }[] };
      return errors.map(({ meta }) => `${meta.date} ${meta.reason}`);
    }
  }
  const inTheWay = ['2026-05-14 OFF', '2026-05-28 CLOSED'];
  const series = { recurrence: FORTNIGHTS };
  expect(takenDates(() => book([cut], series, false))).toEqual(['2026-04-30 BUSY', ...inTheWay]);

  // The same series is now saved as confirmed, so it exists in spite of all three obstacles.
  const first = book([cut], series);
  // A new note moves nothing, so the question isn't asked again for dates that were accepted
  // before.
  expect(takenDates(() => change(first, 'all', [cut], { ...series, notes: 'Window seat' }, false))).toEqual(
    [],
  );
  const later = [item('Cut and finish', 'Priya', '11:00')];
  // At 11:00 the visit no longer meets the 10:00 booking on 30 April, so only the two days on
  // which the time makes no difference remain.
  expect(takenDates(() => change(first, 'all', later, series, false))).toEqual(inTheWay);
  // Only 16 April is moved here, and nothing is in the way on that day.
  expect(takenDates(() => change(first, 'on_date', later, series, false))).toEqual([]);
  expect(visit.tables.appointmentsOfSeries(first.seriesId!)).toHaveLength(5);
});

/** 10% off for 30 days ahead. */
function addLastMinuteDeal({ tables, workspace }: Visit) {
  // The copy keeps the terms of an existing deal and gets its own id, so both exist side by side.
  // 30 times 24 gives 720 hours, which from the fixed clock reaches until 18 April.
  const student = tables.dealsOf(workspace.id).find(({ name }) => name === 'Student')!;
  tables.deals.add({ ...student, id: 'soon', dealType: 'last_minute', hoursAhead: 30 * 24 });
}

/**
 * Somebody with a package or a membership might pay less for other reasons, which would hide the
 * effect of the deal.
 */
const clientWithoutPackage = ({ tables, workspace }: Visit) =>
  tables
    .clientsOf(workspace.id)
    .find(({ id }) => !tables.packagesOfClient(id).length && !tables.membershipsOfClient(id).length)!.id;

test.each([
  ['dragged', 'team'],
  ['edited', 'team'],
  ['dragged', 'client'],
  ['edited', 'client'],
])('a last-minute deal goes when its visit is %s to a later week, booked by the %s', (way, by) => {
  const { visit, tables, locationId, item, book, change } = openSalon();
  addLastMinuteDeal(visit);
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  // The two ways of booking go through different functions, and the deal must come and go alike in
  // both.
  const { id, clientId } =
    by === 'team'
      ? book([cut])
      : bookForClient(visit.world, {
          clientId: clientWithoutPackage(visit),
          channel: 'book_now_link',
          locationId,
          date: DAY,
          levels: [tables.pricingLevels.need(cut.servicePricingLevelId)],
          visits: [[cut]],
        });
  const appointment = () => tables.appointments.need(id);
  const author = authorOf(visit);
  // The visit is also put into a saved order, so that the price has two places in which it must
  // change.
  const { id: checkoutId } = saveOrder(
    author,
    addAppointment(author, newOrder(author, locationId, null), appointment()),
  );
  // Each reading also checks that the saved order has the same total as the visit, so an order
  // left at the old price fails the test.
  function price() {
    const { total } = priceCart(cartOfAppointment(tables, appointment()));
    expect(priceCart(tables.orders.need(checkoutId)).total).toBe(total);
    return total;
  }
  // 10% off 58.00 is 5.80, which leaves 52.20.
  expect(price()).toBe('52.20');
  function moveTo(date: string) {
    const [booking] = tables.bookingsOf(id);
    if (way === 'dragged') moveBooking(authorOf(visit), booking!, { ...booking!, date }, 'on_date');
    else change(appointment(), 'on_date', [cut], { date, customerId: clientId });
  }
  // 17 April is 29 days ahead and still within the 30 days of the deal. 23 April is 35 days ahead,
  // so the full price returns.
  moveTo('2026-04-17');
  expect(price()).toBe('52.20');
  moveTo('2026-04-23');
  expect(price()).toBe('58.00');
});

test('once a part has been paid, a visit that is dragged away from its deal keeps its price', () => {
  const { visit, tables, locationId, item, book } = openSalon();
  addLastMinuteDeal(visit);
  const { id } = book([item('Cut and finish', 'Tomasz', '10:00')]);
  const author = authorOf(visit);
  const appointment = () => tables.appointments.need(id);
  const cart = addAppointment(author, newOrder(author, locationId, null), appointment());
  // Five in cash is only a part of 52.20, but it is enough to hold the price on a move that would
  // otherwise bring back 58.00.
  takePayments(author, lineUp(author, saveOrder(author, cart), { paymentMethodType: 'CASH', amount: '5' }));
  const [booking] = tables.bookingsOf(id);
  moveBooking(author, booking!, { ...booking!, date: '2026-04-23' }, 'on_date');
  expect(priceCart(cartOfAppointment(tables, appointment())).total).toBe('52.20');
});

test('a monthly series comes back to the 31st', () => {
  const rule: Rule = {
    intervalBase: 'MONTHLY',
    intervalMultiplier: 1,
    occurrences: null,
    endsAt: '2026-03-31',
  };
  // February has no 31st and gets its last day, but March is counted from the first date and not
  // from 28 February. The end date is itself included.
  expect(datesOfSeries('2026-01-31', rule)).toEqual(['2026-01-31', '2026-02-28', '2026-03-31']);
});

test('a client who has meanwhile been merged into another is refused by name', () => {
  const { visit, tables, item, book } = openSalon();
  const [kept, gone] = tables.clients
    .all()
    .filter(({ businessId, deletedAt }) => businessId === visit.workspace.id && !deletedAt);
  // The order within the pair matters: the first client stays and the second is absorbed, as the
  // two expectations below confirm.
  mergeClients(visit.world, visit.workspace.id, [[kept!, gone!]]);
  const bookFor = (customerId: string) => book([item('Fringe trim', 'Priya', '10:00')], { customerId });
  expect(() => bookFor(gone!.id)).toThrow(expect.objectContaining({ body: { code: 'CUSTOMER_DELETED' } }));
  expect(() => bookFor(kept!.id)).not.toThrow();
});

test('half a bundle is refused, and so is a booking of another appointment', () => {
  const { tables, item, book } = openSalon();
  const bundle = tables.bundles.find(({ name }) => name === 'Colour and cut')!;
  const packageItem = {
    packageInstanceId: 'a',
    packageVersionId: bundle.id,
    packageItemId: bundle.items[0]!.id,
  };
  // Only the first item of the bundle is sent, so the others that belong with it are missing.
  expect(() => book([{ ...item('Roots and gloss', 'Priya', '10:00'), packageItem }])).toThrow(
    'can no longer be booked',
  );
  // The id belongs to a booking that exists, but `book` passes no earlier bookings along, so it
  // cannot be one of this appointment's.
  const bookingId = tables.bookings.all()[0]!.id;
  expect(() => book([{ ...item('Fringe trim', 'Priya', '10:00'), bookingId }])).toThrow(
    'has changed this appointment',
  );
});

test('only with the right to it, somebody books people and rooms that aren’t assigned to a service', () => {
  const { visit, tables, locationId, item } = openSalon();
  const { world } = visit;
  // The level's service must need a resource at this very location, or there would be no assigned
  // rooms to compare with a foreign one.
  const level = tables.pricingLevels.find(({ serviceId }) =>
    tables.services.need(serviceId).resourceNeeds.some((need) => need.locationId === locationId),
  )!;
  const team = tables.employeesOf(visit.workspace.id).filter((one) => one.locationIds.includes(locationId));
  const idOf = (provides: boolean) =>
    team.find(({ serviceIds }) => serviceIds.includes(level.serviceId) === provides)!.id;
  const rooms = resourceChoices(tables, tables.services.need(level.serviceId), locationId).flat();
  const otherRoom = tables.resourcesAt(locationId).find(({ id }) => !rooms.includes(id))!.id;
  // The session is stored under the same word that the cookie carries below. Opening the second
  // visit with the name of the same world lets both people work on the same tables.
  world.sessions.set(browserOf('desk'), {
    accountId: world.person('receptionist')!.id,
    businessId: null,
  });
  const desk = new Visit(`/?sandbox-world=${world.name}`, { cookie: 'sandbox-session=desk' });
  // This returns a function, so that `expect` can catch what it throws. The input is only read,
  // not saved, and so the four tries don't get in each other's way.
  const book = (by: Visit, employeeId: string, resourceIds: string[]) => () => {
    const wanted = { ...item('Fringe trim', 'Priya', '10:00'), servicePricingLevelId: level.id };
    const items = [{ ...wanted, employeeId, resourceIds }];
    readAppointment(by, { locationId, date: DAY, notes: '', items });
  };
  // The receptionist may book a fitting person with a fitting room. Each of the next two tries
  // changes just one of these, so each refusal has a single cause.
  expect(book(desk, idOf(true), rooms.slice(0, 1))).not.toThrow();
  expect(book(desk, idOf(false), [])).toThrow('doesn’t provide');
  expect(book(desk, idOf(true), [otherRoom])).toThrow('This resource isn’t for');
  // The visit from openSalon may do both at once, the wrong person and the wrong room.
  expect(book(visit, idOf(false), [otherRoom])).not.toThrow();
});

test.each<[string, Partial<Deal>, number[]]>([
  ['for visits in April', { appointmentDates: { start: '2026-04-01', end: '2026-04-30' } }, [1, 1, 0, 0, 0]],
  ['once for each client', { oncePerClient: true }, [1, 0, 0, 0, 0]],
])('a series is booked with a deal that is only %s', (_, terms, discounts) => {
  const { visit, tables, item, book } = openSalon();
  const { id } = tables.dealsOf(visit.workspace.id).find(({ name }) => name === 'Student')!;
  // The terms are checked for each date of the series by itself: 16 and 30 April lie within the
  // month and the other three don't. With one use for each client, the first visit takes it.
  tables.deals.change(id, terms);
  const cut = item('Cut and finish', 'Tomasz', '10:00');
  const prices = { lines: [{ ref: cut.key, discounts: [{ id, type: 'PREDEFINED' } as const] }] };
  const { seriesId } = book([cut], { customerId: '5000100', recurrence: FORTNIGHTS, prices });
  // Every visit of the series has its own order, and the number of discounts on its first item
  // tells whether the deal was applied there.
  const given = tables
    .appointmentsOfSeries(seriesId!)
    .map(({ purchaseOrderId }) => tables.orders.need(purchaseOrderId).items[0]!.discounts.length);
  expect(given).toEqual(discounts);
});
