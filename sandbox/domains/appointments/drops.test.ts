// What a drop on the calendar changes is the same as after a save in the drawer.
import { expect, test } from 'vitest';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { offerOf } from '#sandbox/engines/menu/offers.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { protect } from '#sandbox/engines/protection/protect.ts';
import { lengthenMain } from '#sandbox/engines/calendar/freeTimes.ts';
import { moveBooking, type UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { nextDatesOf } from '#sandbox/engines/calendar/series.ts';
import { tellUnheard } from '#sandbox/engines/visits/tellUnheard.ts';
import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { block } from '#sandbox/salons/blocks.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import type { DropEffects, TakenDate } from '#src/appointments/wire.ts';
import confirming from '#sandbox/domains/appointments/protection/rest.ts';
import calendar from './rest.ts';
import drawer from '#sandbox/domains/appointments/saving/graphql.ts';
import { toItems } from '#sandbox/domains/appointments/saving/inputForRepeat.ts';
import {
  readAppointment,
  type AppointmentInput,
} from '#sandbox/domains/appointments/saving/readAppointment.ts';
import {
  createAppointment,
  updateAppointment,
} from '#sandbox/domains/appointments/saving/writeAppointment.ts';
import { authorOf } from '#sandbox/world/author.ts';
import { Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { World } from '#sandbox/world/World.ts';

/**
 * A Thursday and the Friday after it. The weekday matters below: schedules and quiet hours that
 * are set for weekday 4 hold on DAY and not on NEXT_DAY.
 */
const [DAY, NEXT_DAY] = ['2026-04-16', '2026-04-17'];

/**
 * The occurrences include the first visit. Booked on DAY, weekly(3) gives 16, 23 and 30 April.
 */
const weekly = (occurrences: number) => ({
  intervalBase: 'WEEKLY' as const,
  intervalMultiplier: 1,
  occurrences,
});

// The hook is a static member of World, so setting it once serves every salon that this module
// opens. It has to be in place before the first write.
World.tellUnheard = tellUnheard;

/** Whoever a write concerns hears of it, and what is refused is taken back. */
const asRequest = <Result>({ world }: Visit, write: () => Result) =>
  withFootprint(new Footprint(false), () => allOrNothing(world, write));

/**
 * What a test wants to be different; a field that is left out stays as it is. Person and room are
 * given by name and turned into ids by drop and save, and the time is written as hours and
 * minutes.
 */
interface Change {
  date?: string;
  at?: string;
  by?: string;
  room?: string;
}

/**
 * Opens a salon of its own for one test and returns the helpers that work on it. The random id in
 * the address keeps the tests apart. Every further Visit with the same address reaches the same
 * world, which is how drop can send several requests to it. The helpers close over the tables, so
 * what one writes the next one reads.
 */
function openSalon() {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world } = visit;
  // The salon opens around the current day.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables, workspace } = visit;
  const locationId = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!.id;
  const member = (name: string) =>
    tables.employeesOf(workspace.id).find(({ firstName }) => firstName === name)!.id;
  const level = (name: string) => tables.pricingLevels.find((one) => one.name === name)!;
  const rooms = tables.resourcesAt(locationId);
  // The template needs an email address, or there would be no messages to check. It must have no
  // packages or memberships, because those could pay for a visit and hide the prices that the
  // tests compare.
  const someone = tables
    .clientsOf(workspace.id)
    .find(
      ({ id, email }) =>
        email && !tables.packagesOfClient(id).length && !tables.membershipsOfClient(id).length,
    )!;
  const client = tables.clients.add({
    ...someone,
    id: 'anna',
    firstName: 'Anna',
    lastName: 'Quill',
    email: 'anna@example.com',
  });
  // The segments are those of the pricing level itself, not of the person. A test that needs
  // somebody's own length replaces them with what offerOf gives. The missing room is assigned on
  // saving, so tests needn't name one.
  const item = (service: string, by: string, at: string) => ({
    key: service,
    servicePricingLevelId: level(service).id,
    employeeId: member(by),
    employeeRequested: true,
    startInSeconds: toSeconds(at),
    segments: level(service).segments,
    serviceAddOns: [],
    resourceIds: [],
    assignMissingResources: true,
  });
  // Takes the same way as a real save, first reading the input and then creating. Whatever is in
  // more wins over the defaults, for example another date, a recurrence, or customerId null for a
  // visit without a client.
  const book = (items: AppointmentInput['items'], more?: Partial<AppointmentInput>) =>
    createAppointment(
      visit,
      readAppointment(visit, { locationId, date: DAY, customerId: client.id, notes: '', items, ...more }),
      crypto.randomUUID(),
      true,
    );
  // Finds a booking by its service within one appointment. After a drop has split a visit, the
  // moved booking is no longer found through the old appointment.
  const bookingOf = ({ id }: Appointment, service: string) =>
    tables.bookingsOf(id).find(({ pricingLevelId }) => pricingLevelId === level(service).id)!;

  /** What the questions have named as being in the way. */
  const told: string[] = [];
  /** Answers every question, as its dialog does, and gives what was asked. */
  async function drop(appointment: Appointment, service: string, { date, at, by, room }: Change, more = {}) {
    const booking = bookingOf(appointment, service);
    // A drop sends a full start, so the part that doesn't change is filled in from the booking.
    // The stored 36000 seconds become 10:00:00 and are cut to 10:00.
    const time = at ?? toTimeText(booking.startInSeconds).slice(0, 5);
    const relationships = {
      ...(by && { employee: { data: { id: member(by) } } }),
      ...(room && { rooms: { data: rooms.filter(({ name }) => name === room) } }),
    };
    const asked: string[] = [];
    let answers: object = more;
    // Sends the drop again and again, each time with the answers collected so far, until it goes
    // through. For a colleague who costs more, the first try is refused with 140.00 to 165.00, the
    // second carries 165.00 as the seen price and succeeds, and the function returns that one
    // question. An attempt that is refused is rolled back, so the next one starts from the old
    // state.
    for (;;) {
      const attributes = { start: `${date ?? booking.date}T${time}`, ...answers };
      const body = { data: { attributes, relationships } };
      // Every attempt gets a fresh Visit, as a browser would send a new request. The route reads
      // the id and the body from it, so both are put on by hand.
      const request = Object.assign(new Visit(address, {}), { params: { id: booking.id }, body });
      try {
        await asRequest(visit, () => calendar.routes['PATCH /bookings/:id']!(request));
        return asked;
      } catch (error) {
        // Only refusals are questions. Anything else is a real failure and has to reach the test.
        if (!(error instanceof Refusal)) throw error;
        const { errors } = error.body as { errors: { code: string; meta: DropEffects | TakenDate }[] };
        const [{ code, meta }] = errors as [(typeof errors)[number]];
        // Two kinds of question arrive here, and only the one about a taken date has a reason. It
        // is answered with a plain confirmation, and the name it gives is noted.
        if ('reason' in meta) {
          asked.push(meta.name);
          answers = { ...answers, isConfirmed: true };
        } else {
          const { price, conflicts } = meta;
          // A change of price is noted as a pair of amounts, and without one the code of the
          // refusal is noted. Tests tell the two apart by the word between the amounts.
          asked.push(price ? `${price.from} to ${price.to}` : code);
          told.push(...conflicts.map(({ type, name }) => `${type} ${name}`.trim()));
          // Price and conflicts are replaced by the latest ones, since they have to match what the
          // server finds at the next try. The consent to a notification stays once it has been
          // given.
          answers = {
            ...answers,
            ...(meta.told && { sendRescheduleNotification: true }),
            seenPrice: price?.to,
            seenConflicts: conflicts,
          };
        }
        // Ends the loop when the answers don't settle the matter. The fourth question is thrown as
        // the error that it is.
        if (asked.length > 3) throw error;
      }
    }
  }

  // Makes the same change as drop, but the way the drawer does: it sends the whole visit with all
  // its items and alters just the item of the named service. The remaining items go back as they
  // were read. A new person counts as not requested, and no rooms are assigned on the side.
  function save({ id, version }: Appointment, service: string, { date, at, by, room }: Change) {
    const bookings = tables.bookingsOf(id);
    // The flag about chosen resources is taken out, because it comes with the items that are read
    // but isn't part of what is sent.
    const items = toItems(bookings).map(({ areResourcesChosen: _known, ...sent }) => ({
      ...sent,
      assignMissingResources: false,
      ...(sent.servicePricingLevelId === level(service).id && {
        ...(at && { startInSeconds: toSeconds(at) }),
        ...(by && { employeeId: member(by), employeeRequested: false }),
        ...(room && { resourceIds: rooms.filter(({ name }) => name === room).map((one) => one.id) }),
      }),
    }));
    const appointment = {
      locationId,
      date: date ?? bookings[0]!.date,
      customerId: client.id,
      notes: '',
      items,
    };
    const input = { idempotencyKey: '', appointmentId: id, version, appointment };
    const update = (answers: object) =>
      asRequest(visit, () =>
        drawer.Mutation.Appointments_updateAppointment(
          undefined as never,
          { input: { ...input, ...answers } },
          visit,
        ),
      );
    // The first try carries no answer about telling the client. If it throws, the same input goes
    // out again with a yes, and whatever that second try throws reaches the test.
    try {
      update({});
    } catch {
      update({ shouldNotifyCustomer: true });
    }
  }

  // Reduces a visit to what can be compared between two salons. Ids are left out, because they
  // differ from one world to the next, and rooms are given by name. The message is the first
  // sentence of the first text that starts with Anna's name and appointment, or undefined if there
  // is none.
  function read({ id }: Appointment) {
    const { status } = tables.appointments.need(id);
    const [booking] = tables.bookingsOf(id);
    return {
      price: priceCart(cartOfAppointment(tables, tables.appointments.need(id))).total,
      rooms: tables
        .bookingsOf(id)
        .flatMap(({ resourceIds }) => resourceIds.map((one) => tables.resources.need(one).name)),
      status,
      isRequested: booking!.employeeRequested,
      forms: tables.formRequestsOfAppointment(id).length,
      message: world.outbox
        .find(({ text }) => text.startsWith('Anna, your appointment'))
        ?.text.split('. ')[0],
    };
  }
  return {
    address,
    visit,
    tables,
    client,
    locationId,
    member,
    level,
    item,
    book,
    drop,
    told,
    save,
    read,
    bookingOf,
  };
}

type Salon = ReturnType<typeof openSalon>;

// Each row names a change and only those results that the change is about. The first and last rows
// move an arrived client to another day, which makes the visit CONFIRMED again, while a new person
// on the same day leaves it ARRIVED.
test.each<[string, Change, Partial<ReturnType<Salon['read']>>]>([
  [
    'another day, on which Room 1 is taken',
    { date: NEXT_DAY },
    {
      rooms: ['Room 2'],
      status: 'CONFIRMED',
      message: 'Anna, your appointment is now on Friday, 17 April 2026 at 2:00 pm',
    },
  ],
  [
    'another person',
    { by: 'Dayo' },
    { price: '95.00', rooms: ['Room 1'], status: 'ARRIVED', isRequested: false },
  ],
  ['another room', { room: 'Room 2' }, { price: '64.00', rooms: ['Room 2'], isRequested: true }],
  [
    'all three',
    { date: NEXT_DAY, by: 'Dayo', room: 'Room 1', at: '16:00' },
    { price: '95.00', rooms: ['Room 1'], status: 'CONFIRMED' },
  ],
])('%s: after a drop and after a save in the drawer, all is the same', async (_, change, expected) => {
  const results = [];
  // Each way gets a salon of its own, prepared identically. In a shared one, the first visit would
  // stand in the way of the second.
  for (const way of ['drop', 'save'] as const) {
    const salon = openSalon();
    const { tables, client, member, level, item, book, read } = salon;
    const { businessId } = client;
    const form = tables.formDefinitionsOf(businessId).find(({ name }) => name === 'Photo consent')!;
    // Makes the form go out for every appointment. The final check for exactly one request then
    // shows that moving a visit doesn't ask for it twice.
    tables.formDefinitions.change(form.id, { requestType: 'before_appointment', frequency: 'always' });
    // A fifth off whatever Mei does. Dayo has a price of his own.
    const deal = tables.dealsOf(businessId).find(({ name }) => name === 'Student')!;
    // The deal is limited to Mei, so it falls away when Dayo takes over: 80.00 less a fifth is
    // 64.00 with her, and his own price is 95.00. The visit lies about 28 days or 672 hours ahead,
    // well within the 999 hours of the deal.
    const employees = { all: false, ids: [member('Mei')] };
    tables.deals.add({
      ...deal,
      id: 'quiet',
      dealType: 'last_minute',
      hoursAhead: 999,
      discountValue: '20',
      employees,
    });
    const wrap = level('Body wrap');
    tables.pricingLevels.change(wrap.id, { employeeOverrides: { [member('Dayo')]: { price: '95.00' } } });
    // Occupies Room 1 on the next day at 14:00. A visit that is moved to that time has to go to
    // Room 2, whereas one that is moved to 16:00 can have Room 1.
    book([item('Body wrap', 'Dayo', '14:00')], { date: NEXT_DAY, customerId: null });
    const { id } = book([item('Body wrap', 'Mei', '14:00')]);
    const arrived = { status: 'ARRIVED', statusLabelId: labelFor(tables, businessId, 'ARRIVED') } as const;
    await salon[way](tables.appointments.change(id, arrived), 'Body wrap', change);
    results.push(read(tables.appointments.need(id)));
  }
  // Equality of the two ways comes first. The second check is needed as well, because both could
  // be wrong in the same manner.
  expect(results[0]).toEqual(results[1]);
  expect(results[0]).toMatchObject({ forms: 1, ...expected });
});

test('a drop on a colleague who costs more asks first, and names the price', async () => {
  const { visit, tables, member, item, book, drop, read, bookingOf } = openSalon();
  const { id } = book([item('Keratin smoothing', 'Amara', '10:00')]);
  // Exactly one question may come up. The price and the telling of the client are asked about
  // together, not one after the other.
  expect(await drop(tables.appointments.need(id), 'Keratin smoothing', { by: 'Priya' })).toEqual([
    '140.00 to 165.00',
  ]);
  expect(read(tables.appointments.need(id)).price).toBe('165.00');
  expect(visit.world.outbox.at(-1)?.text).toContain(
    'has changed: Keratin smoothing with Priya. It will cost £165.00 instead of £140.00.',
  );

  // Whoever takes over from somebody who leaves does it at the agreed price.
  const other = book([item('Keratin smoothing', 'Amara', '14:00')]);
  const booking = bookingOf(other, 'Keratin smoothing');
  // Calls the engine directly, past the route that asks about prices. The 140.00 that was agreed
  // with Amara therefore has to survive, although Priya takes 165.00.
  moveBooking(authorOf(visit), booking, { ...booking, employeeId: member('Priya') }, 'on_date');
  expect(read(other).price).toBe('140.00');
});

// The columns are the drop away, the drop back and the services that share the visit. In the
// second row the booking is alone, so the whole visit moves. In the last one the trim stays
// behind, so the visit is split and has to be joined again.
test.each<[string, Change, Change, string[]]>([
  ['a colleague who costs less and needs longer', { by: 'Amara' }, { by: 'Priya' }, ['Fringe trim']],
  ['another day', { date: NEXT_DAY, at: '15:00' }, { date: DAY, at: '10:00' }, []],
  ['a day without the rest of its visit', { date: NEXT_DAY }, { date: DAY }, ['Fringe trim']],
])('dragged straight back from %s, a booking has everything as it was', async (_, there, back, beside) => {
  const { tables, client, level, member, locationId, item, book, drop, read, bookingOf } = openSalon();
  const keratin = level('Keratin smoothing');
  // Priya needs 75 minutes, so a start at 10:00 ends at 11:15, just when the trim begins. Amara
  // needs 90, which pushes the trim to 11:30. Only with Priya's own segments can the way back
  // restore both times.
  const { segments } = offerOf(keratin, { employeeId: member('Priya'), locationId });
  const { id } = book([
    { ...item('Keratin smoothing', 'Priya', '10:00'), segments },
    ...beside.map((service) => item(service, 'Tomasz', '11:15')),
  ]);
  const statusLabelId = labelFor(tables, client.businessId, 'ARRIVED');
  tables.appointments.change(id, { status: 'ARRIVED', statusLabelId });
  // What was agreed stays, whatever the menu says now.
  tables.pricingLevels.change(keratin.id, { price: '200.00', employeeOverrides: {} });
  // Everything that must come back, including the number of visits, which shows whether a split
  // visit has been joined again. The message is left out because the outbox keeps what was sent on
  // the way. Sorting by start makes the order of the rows irrelevant.
  const state = () => {
    const { message: _message, ...visit } = read(tables.appointments.need(id));
    const bookings = tables.bookingsOf(id).toSorted((a, b) => a.startInSeconds - b.startInSeconds);
    return { visit, bookings, visits: tables.appointmentsOfClient(client.id).length };
  };
  const before = state();
  const { id: bookingId } = bookingOf(tables.appointments.need(id), 'Keratin smoothing');
  // Looks the appointment up through the booking each time, since a drop can move the booking into
  // another appointment.
  const dropOn = (change: Change) => {
    const { appointmentId } = tables.bookings.need(bookingId);
    return drop(tables.appointments.need(appointmentId), 'Keratin smoothing', change);
  };
  await dropOn(there);
  // Proves that the first drop changed something. Without this, a drop that does nothing would
  // pass the test.
  expect(state()).not.toEqual(before);
  await dropOn(back);
  expect(state()).toEqual(before);
});

test.each([
  [true, ['required']],
  [false, []],
])(
  'a drop on a colleague asks about telling the client, if she asked for somebody: %s',
  async (employeeRequested, questions) => {
    // When the price doesn't change, drop notes the code of the refusal, which is 'required' here.
    // If nobody in particular was asked for, the first attempt already goes through and the list
    // stays empty. In neither case may a conflict be named.
    const { tables, item, book, drop, told } = openSalon();
    const { id } = book([{ ...item('Cut and finish', 'Tomasz', '10:00'), employeeRequested }]);
    expect(await drop(tables.appointments.need(id), 'Cut and finish', { by: 'Priya' })).toEqual(questions);
    expect(told).toEqual([]);
  },
);

test.each(['drop', 'save'] as const)(
  'a visit that is paid ahead keeps its price with a colleague who costs more, by a %s',
  async (way) => {
    const salon = openSalon();
    const { visit, tables, item, book, read } = salon;
    const { id } = book([item('Keratin smoothing', 'Amara', '10:00')]);
    const cash = { paymentMethodType: 'CASH', paymentMethodId: '1', description: 'Cash' } as const;
    // The deposit covers the full 140.00. Priya's price of 165.00 would leave 25.00 open on a
    // visit that counted as paid, so the agreed price has to hold.
    addDeposit(authorOf(visit), tables.appointments.need(id), { ...cash, amount: '140.00' });
    await salon[way](tables.appointments.need(id), 'Keratin smoothing', { by: 'Priya' });
    expect(read(tables.appointments.need(id)).price).toBe('140.00');
  },
);

// Gives the add-on the same id as the pricing level of the cut. Code that finds prices by id alone
// would mix up the 10.00 of the massage and the price of the cut, and report a change that isn't
// there.
test('a drop that changes no price doesn’t ask about one when an add-on has the id of a service', async () => {
  const { tables, item, book, drop, level } = openSalon();
  const cut = level('Cut and finish');
  const known = tables.addOns.find(({ name }) => name === 'Scalp massage')!;
  // The service has to offer the group of the add-on before it can be booked with it.
  tables.services.change(cut.serviceId, { addOnGroupIds: [known.groupId] });
  const massage = tables.addOns.add({
    ...known,
    id: cut.id,
    name: 'Massage',
    price: '10.00',
  });
  const serviceAddOns = [{ id: massage.id, quantity: 1, durationInSeconds: 600 }];
  const { id } = book([{ ...item('Cut and finish', 'Tomasz', '10:00'), serviceAddOns }]);
  const asked = await drop(tables.appointments.need(id), 'Cut and finish', { at: '11:00' });
  // Other questions may come up, so only those that name two amounts are looked at.
  expect(asked.filter((question) => question.includes(' to '))).toEqual([]);
});

// Each row has a change, the conflict it must name, and a step that puts the obstacle in place.
// The expected text is type and name joined by a space. A closed location has no name, which is
// why drop trims the text. The restricted schedule is for weekday 4 and ends at 13:00, so 10:15 on
// DAY is still inside it and 15:00 is not.
test.each<[string, Change, string, (salon: Salon) => void]>([
  ['after a shift', { at: '22:00' }, 'OUTSIDE_SHIFT Dayo Alabi', () => {}],
  [
    'into a break',
    { at: '15:00' },
    'BLOCKED_TIME Dayo Alabi',
    ({ tables, client: { businessId }, locationId, member }) => {
      // Only the tables and the business are filled in, and the cast makes up for the rest of a
      // Site. The break from 15:15 to 15:45 starts after the drop at 15:00, so it is the length of
      // the service that runs into it.
      const site = { tables, business: tables.businesses.need(businessId) } as Site;
      block(site, '15:15-15:45', { locationId, title: 'Lunch', date: DAY, employeeIds: [member('Dayo')] });
    },
  ],
  [
    'on a closed day',
    { date: NEXT_DAY },
    'LOCATION_CLOSED',
    ({ tables, client: { businessId } }) => {
      // No locations are listed for these closed days, and the test expects the drop to find its
      // location closed all the same.
      const days = { start: NEXT_DAY, end: NEXT_DAY, description: '', locationIds: [] };
      tables.closedDates.add({ ...days, id: 'closed', businessId });
    },
  ],
  [
    'outside the hours of its service',
    { at: '15:00' },
    'OUTSIDE_SERVICE_SCHEDULE Body wrap',
    ({ tables, level }) =>
      void tables.services.change(level('Body wrap').serviceId, {
        weeklySchedule: { 4: [{ start: '09:00:00', end: '13:00:00' }] },
      }),
  ],
  [
    'into a room that is taken',
    { at: '14:00', room: 'Room 1' },
    'RESOURCE_UNAVAILABLE Room 1',
    ({ book, item }) => void book([item('Body wrap', 'Mei', '14:00')], { customerId: null }),
  ],
  [
    'on a time at which he is busy',
    { at: '14:00' },
    'EMPLOYEE_BOOKED Dayo Alabi',
    ({ book, item }) => void book([item('Body wrap', 'Dayo', '14:00')], { customerId: null }),
  ],
  [
    'on a time at which the client sits in another chair',
    { at: '14:00' },
    'CLIENT_BOOKED Anna Quill',
    ({ book, item }) => void book([item('Cut and finish', 'Tomasz', '14:00')]),
  ],
  ['on a colleague who doesn’t do it', { by: 'Tomasz' }, 'SERVICE_NOT_PROVIDED Tomasz Lis', () => {}],
])('a drop %s asks first, and says what is in its way', async (_, change, expected, prepare) => {
  const salon = openSalon();
  // This record is from before the drops, but it can be used for both, because drop reads only the
  // id from it and fetches the booking anew.
  const visit = salon.book([salon.item('Body wrap', 'Dayo', '10:00')]);
  prepare(salon);
  // A harmless move of fifteen minutes as a control. What it reports is taken out of the list with
  // splice, so the list afterwards holds the conflicts of the second drop alone.
  await salon.drop(visit, 'Body wrap', { at: '10:15' });
  const before = salon.told.splice(0);
  await salon.drop(visit, 'Body wrap', change);
  expect(salon.told).toContain(expected);
  // The obstacle must not have been named by the control move. That ties the conflict to the place
  // of the drop and not to the visit as such.
  expect(before).not.toContain(expected);
});

// The trims start at 14:00 and 14:30, and the cut that is dropped on 14:00 overlaps both. The ids
// in view tell the server which of them the person at the calendar could see.
test('whoever sees what is in the way where they drop a booking isn’t asked about it', async () => {
  const { tables, item, book, bookingOf, drop, told } = openSalon();
  const visit = book([item('Cut and finish', 'Tomasz', '10:00')]);
  const [seen, unseen] = ['14:00', '14:30'].map((at) => {
    const other = book([item('Fringe trim', 'Tomasz', at)], { customerId: null });
    return bookingOf(other, 'Fringe trim').id;
  });
  // Both are listed as seen, so neither is asked about.
  await drop(visit, 'Cut and finish', { at: '14:00' }, { bookingIdsInView: [seen, unseen] });
  expect(told).toEqual([]);
  // A colleague may have booked somebody at this moment.
  const moved = tables.appointments.need(visit.id);
  // Now the trim at 14:30 isn't listed. The cut still reaches it from 14:05, and so this one
  // conflict is named.
  await drop(moved, 'Cut and finish', { at: '14:05' }, { bookingIdsInView: [seen] });
  expect(told).toContain('EMPLOYEE_BOOKED Tomasz Lis');
});

test.each(['a drop', 'its drawer'])(
  'by %s, a series goes to a colleague for as long as she needs, except where somebody has set the length',
  async (way) => {
    const { visit, tables, client, member, level, locationId, item, book, drop, bookingOf } = openSalon();
    const recurrence = weekly(3);
    const first = book([item('Keratin smoothing', 'Amara', '10:00')], { recurrence });
    const visits = tables.appointmentsOfSeries(first.seriesId!);
    // Reads the lengths of all three visits in minutes, in the order of the series. It is a
    // function because it has to look again after the change.
    const minutes = () => visits.map((one) => lengthOf(bookingOf(one, 'Keratin smoothing').segments) / 60);
    const { id, segments } = bookingOf(visits[1]!, 'Keratin smoothing');
    // Adds 1800 seconds to the second visit, so that its 90 minutes become 120. That length was
    // set by hand, and a change to the series must leave it alone.
    tables.bookings.change(id, { segments: lengthenMain(segments, 1800) });
    expect(minutes()).toEqual([90, 120, 90]);
    if (way === 'a drop') await drop(first, 'Keratin smoothing', { by: 'Priya' }, { updateType: 'all' });
    else {
      // The drawer sends the new person together with her segments, so the 75 minutes come in with
      // the items. The update is meant for the whole series, and must still not overwrite the 120.
      const bookings = tables.bookingsOf(first.id);
      const hers = { employeeId: member('Priya'), locationId };
      const items = toItems(bookings).map((one) => ({
        ...one,
        ...hers,
        segments: offerOf(level('Keratin smoothing'), hers).segments,
      }));
      const input = { locationId, date: DAY, customerId: client.id, notes: '', items, recurrence };
      updateAppointment(visit, first, readAppointment(visit, input, bookings), 'all', true);
    }
    // The first and third visits follow Priya's 75 minutes, and the second one keeps its own
    // length.
    expect(minutes()).toEqual([75, 120, 75]);
  },
);

test('what follows begins later when somebody takes over who needs longer', async () => {
  const { tables, level, member, locationId, item, book, drop, bookingOf } = openSalon();
  // Starts with Priya's 75 minutes, so the trim at 11:15 follows without a gap. Amara needs 90 and
  // ends at 11:30, where the trim has to go. The blow-dry at 13:00 isn't touched by that and keeps
  // its time.
  const { segments } = offerOf(level('Keratin smoothing'), { employeeId: member('Priya'), locationId });
  const visit = book([
    { ...item('Keratin smoothing', 'Priya', '10:00'), segments },
    item('Fringe trim', 'Tomasz', '11:15'),
    item('Blow-dry', 'Tomasz', '13:00'),
  ]);
  await drop(visit, 'Keratin smoothing', { by: 'Amara' });
  const starts = ['Keratin smoothing', 'Fringe trim', 'Blow-dry'].map((service) =>
    toTimeText(bookingOf(tables.appointments.need(visit.id), service).startInSeconds).slice(0, 5),
  );
  expect(starts).toEqual(['10:00', '11:30', '13:00']);
});

test.each(['drop', 'save'] as const)(
  'an agreed deal stays when a colleague takes over, by a %s',
  async (way) => {
    const salon = openSalon();
    const { tables, client, item, book, read } = salon;
    const student = tables.dealsOf(client.businessId).find(({ name }) => name === 'Student')!;
    // A fifth off 58.00 is 11.60, which leaves 46.40.
    const terms = { discountValue: '20', oncePerClient: true, hoursAhead: 999 };
    const deal = tables.deals.add({ ...student, ...terms, id: 'soon', dealType: 'last_minute' });
    // The deal must be part of the booking before it is ended, because the end date lies one day
    // before the salon's current day. If the change of person looked for deals afresh, it would
    // find none and charge 58.00.
    const { id } = book([item('Cut and finish', 'Tomasz', '10:00')]);
    // It ends before the colleague takes over.
    tables.deals.change(deal.id, { endDate: '2026-03-18' });
    await salon[way](tables.appointments.need(id), 'Cut and finish', { by: 'Priya' });
    expect(read(tables.appointments.need(id)).price).toBe('46.40');
  },
);

test.each(['drop', 'save'] as const)(
  'a membership pays for a visit that moves into its time by a %s, unless somebody has decided against it',
  async (way) => {
    const salon = openSalon();
    const { visit, tables, client, item, level, book, read } = salon;
    const cut = level('Cut and finish');
    const cases = visit.world.cases as Record<string, Record<string, string>>;
    // A membership that the salon already has serves as the template. Its terms are then replaced,
    // so that it belongs to Anna, covers the cut and runs until 10 April.
    const known = tables.memberships.need(cases['a sold membership']!.membershipId);
    const terms = {
      clientId: client.id,
      sessions: null,
      pricingLevelIds: [cut.id],
      validUntil: '2026-04-10',
    };
    const { id } = tables.memberships.add({ ...known, ...terms, id: 'cuts' });
    // Both visits are booked on 16 April, after the membership has run out. It can't pay for them
    // until they are moved to 9 April.
    const [own, declined] = ['10:00', '12:00'].map((at) => book([item('Cut and finish', 'Tomasz', at)]));
    const order = tables.orders.need(tables.appointments.need(declined!.id).purchaseOrderId);
    // Notes on each item of the order that this membership was turned down. The move into its time
    // must respect that, so the second visit goes on costing 58.00 while the first drops to 0.00.
    tables.orders.change(order.id, { items: order.items.map((one) => ({ ...one, declined: [id] })) });
    const prices = [];
    for (const one of [own!, declined!]) {
      await salon[way](tables.appointments.need(one.id), 'Cut and finish', { date: '2026-04-09' });
      prices.push(read(tables.appointments.need(one.id)).price);
    }
    expect(prices).toEqual(['0.00', '58.00']);
  },
);

test.each([
  ['drop', 'by the team'],
  ['save', 'by the team'],
  ['drop', 'online'],
  ['save', 'online'],
] as const)(
  'a visit that leaves a quiet hour by a %s and comes back, booked %s, has its deal again',
  async (way, by) => {
    const salon = openSalon();
    const { tables, client, item, book, read } = salon;
    const student = tables.dealsOf(client.businessId).find(({ name }) => name === 'Student')!;
    // The quiet hours are on Thursdays from 9:00 to 11:00, so DAY has them. A visit at 10:15 is
    // still inside, and 14:00 and 15:00 are outside.
    const hours = { weekdays: [4], fromSeconds: toSeconds('09:00'), toSeconds: toSeconds('11:00') };
    tables.deals.add({ ...student, id: 'quiet', dealType: 'off_peak', hours, discountValue: '20' });
    const { id } = book([item('Cut and finish', 'Tomasz', '10:00')]);
    // For the online case the discount on the order is rewritten to carry the id of the deal and
    // the type PREDEFINED. Moving the visit has to recognise the deal in this form, too.
    if (by === 'online') {
      const order = tables.orders.need(tables.appointments.need(id).purchaseOrderId);
      const items = order.items.map((one) => ({
        ...one,
        discounts: one.discounts.map((given) => ({ ...given, id: 'quiet', type: 'PREDEFINED' as const })),
      }));
      tables.orders.change(order.id, { items });
    }
    const prices = [];
    // The stops check four things in turn: a move within the quiet hours keeps the 46.40, leaving
    // them costs the full 58.00, a second move outside changes nothing, and coming back gives the
    // deal again.
    for (const at of ['10:15', '14:00', '15:00', '10:00']) {
      await salon[way](tables.appointments.need(id), 'Cut and finish', { at });
      prices.push(read(tables.appointments.need(id)).price);
    }
    expect(prices).toEqual(['46.40', '58.00', '58.00', '46.40']);
  },
);

// The amounts are those of the old visit and of the new one, in that order. Half of the highlights
// is 60.00, and half of the trim is 6.00 or, with a fee of 0 percent, nothing. An empty text means
// that no deposit is left there.
test.each([
  ['goes with the highlights that it was for', '0', ['', '60.00']],
  ['is shared by both', '50', ['6.00', '60.00']],
])('highlights leave a trim for another day, and the deposit %s', async (_, percentOfTrim, deposits) => {
  const { visit, tables, client, level, item, book, drop } = openSalon();
  const { businessId } = client;
  const half = { type: 'PERCENTAGE', value: '50' } as const;
  tables.protectionSettings.add({ ...policyOf(tables, businessId), strategy: 'DEPOSIT', depositFee: half });
  const ofTrim = {
    cancellationFee: null,
    noShowFeePercentage: null,
    depositFee: { ...half, value: percentOfTrim },
  };
  // Gives the trim a fee of its own in place of the general half. This is the one setting in which
  // the two cases differ.
  tables.serviceFees.add({ ...ofTrim, id: level('Fringe trim').serviceId, businessId });
  const form = tables.formDefinitionsOf(businessId).find(({ name }) => name === 'Photo consent')!;
  const servicesIds = [level('Half-head highlights').serviceId];
  // The form is asked for the highlights alone, so a request for it has to go with them when they
  // leave the visit.
  const onlyForThem = { allServicesIncluded: false, servicesIds, requestType: 'before_appointment' } as const;
  tables.formDefinitions.change(form.id, onlyForThem);

  const { id } = book([
    item('Fringe trim', 'Priya', '10:00'),
    item('Half-head highlights', 'Priya', '10:15'),
  ]);
  protect(visit.world, id, null, true);
  // Pays exactly what is asked, which is 60.00 in the first case and 66.00 in the second. The
  // whole sum sits on one visit before the drop.
  const amount = tables.appliedProtections.need(id).depositAmount;
  const cash = { paymentMethodType: 'CASH', paymentMethodId: '1', description: 'Cash' } as const;
  addDeposit(authorOf(visit), tables.appointments.need(id), { ...cash, amount });
  const request = {
    id: 'consent',
    businessId,
    definitionId: form.id,
    clientId: client.id,
    appointmentId: id,
  };
  // Any existing request supplies the fields that don't matter here. The completed status stands
  // for a form that the client has already filled in.
  const [known] = tables.formRequests.all();
  tables.formRequests.add({ ...known!, ...request, isAutomatic: true, status: 'completed' });

  await drop(tables.appointments.need(id), 'Half-head highlights', { date: NEXT_DAY });
  // The drop creates a second visit for the highlights. Anna has no others, so it is the one whose
  // id differs.
  const own = tables.appointmentsOfClient(client.id).find((one) => one.id !== id)!;
  expect(
    [id, own.id].map((one) =>
      tables
        .depositsOf(one)
        .map((deposit) => deposit.amount)
        .join(),
    ),
  ).toEqual(deposits);
  // What is asked must be split just like what was paid. Otherwise one visit would owe money that
  // lies on the other.
  expect([id, own.id].map((one) => tables.appliedProtections.get(one)?.depositAmount ?? '')).toEqual(
    deposits,
  );
  expect(tables.formRequests.need('consent').appointmentId).toBe(own.id);
  expect(visit.world.outbox.at(-1)!.text).toContain(
    'your appointment has changed: Half-head highlights with Priya is now on Friday, 17 April 2026 at 10:15 am.',
  );
});

/** Two services, canceled two days before unless half of them is paid. */
function bookWithDeposit() {
  const salon = openSalon();
  const { visit, tables, client, item, book } = salon;
  const autoCancellation = {
    variant: 'BEFORE_APPOINTMENT_START_DATETIME',
    deadlineWindowInHours: 48,
  } as const;
  // Half of every service is asked as a deposit. None is paid here, so the visits that come out of
  // this helper are still waiting for it.
  const depositFee = { type: 'PERCENTAGE', value: '50' } as const;
  const policy = policyOf(tables, client.businessId);
  tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT', depositFee, autoCancellation });
  const { id } = book([
    item('Cut and finish', 'Priya', '10:00'),
    item('Half-head highlights', 'Priya', '11:00'),
  ]);
  protect(visit.world, id, null, true);
  return { ...salon, id };
}

test('a service of an unpaid visit that is dropped on tomorrow isn’t canceled, nor is the rest, and each names its deposit', async () => {
  const { visit, tables, client, id, drop } = bookWithDeposit();
  const { outbox } = visit.world;
  // Remembers where the outbox stood, so that only messages caused by the drop are read
  // afterwards.
  const count = outbox.length;
  await drop(tables.appointments.need(id), 'Half-head highlights', { date: '2026-03-20' });
  const asked = outbox
    .slice(count)
    .flatMap(({ text }) => /pay a deposit of £([\d.]+) /.exec(text)?.[1] ?? []);
  const visits = tables.appointmentsOfClient(client.id);
  // Each visit keeps its own amount after the split. The texts are compared with these as sets of
  // numbers, so neither the order nor a repeated message matters.
  const owed = visits.map((one) => Number(tables.appliedProtections.need(one.id).depositAmount));
  expect(new Set(asked.map(Number))).toEqual(new Set(owed));
  // The drop leaves less than the 48 hours in which the deposit would have been due. Moving the
  // clock on by a minute gives an overdue cancellation the chance to happen, and both visits must
  // still be UNCONFIRMED.
  visit.world.clock.advance(Temporal.Duration.from({ minutes: 1 }));
  expect(visits.map((one) => tables.appointments.need(one.id).status)).toEqual([
    'UNCONFIRMED',
    'UNCONFIRMED',
  ]);
});

test('a service of an unpaid visit that is dropped on a later day names by when its own deposit is due', async () => {
  const { visit, tables, id, drop } = bookWithDeposit();
  await drop(tables.appointments.need(id), 'Half-head highlights', { date: NEXT_DAY });
  const request = visit.world.outbox.findLast(({ text }) => text.includes('/confirm/'))!;
  // The highlights are on 17 April at 11:00, and 48 hours before that is 15 April at 11:00. The
  // deadline therefore comes from the new day and not from the visit that they left.
  expect(request.text).toContain('if you haven’t done so by Wednesday, 15 April 2026 at 11:00');
});

test('a series that is dropped on a day without a free room names the room', async () => {
  const { tables, item, book, drop } = openSalon();
  const recurrence = { intervalBase: 'WEEKLY', intervalMultiplier: 1, occurrences: 2 } as const;
  for (const by of ['Mei', 'Dayo', 'Mei'])
    book([item('Body wrap', by, '14:00')], { date: '2026-04-24', customerId: null });
  const { id } = book([item('Body wrap', 'Dayo', '10:00')], { recurrence });
  const asked = await drop(tables.appointments.need(id), 'Body wrap', { at: '14:00' }, { updateType: 'all' });
  expect(asked.length).toBeGreaterThan(0);
});

test('a series that is dropped on another day takes along what one of its visits has besides, and goes on from there', async () => {
  const { visit, tables, client, locationId, item, book, drop, read } = openSalon();
  const recurrence = { intervalBase: 'WEEKLY', intervalMultiplier: 1 } as const;
  const first = book([item('Cut and finish', 'Tomasz', '10:00')], { recurrence });
  // The second visit of the series, on 23 April. It alone gets a body wrap at 10:45, with
  // 'on_date' keeping the change from the others.
  const longer = tables.appointmentsOfSeries(first.seriesId!)[1]!;
  const bookings = tables.bookingsOf(longer.id);
  const items = [...toItems(bookings), item('Body wrap', 'Mei', '10:45')];
  const details = { locationId, date: '2026-04-23', customerId: client.id, notes: '', recurrence };
  updateAppointment(visit, longer, readAppointment(visit, { ...details, items }, bookings), 'on_date', true);
  // Takes a room at exactly the time at which the wrap will arrive after the move: one day and one
  // hour later than 10:45 on 23 April.
  const other = book([item('Body wrap', 'Dayo', '11:45')], { date: '2026-04-24', customerId: null });
  const { price } = read(longer);

  await drop(first, 'Cut and finish', { date: NEXT_DAY, at: '11:00' }, { updateType: 'all' });
  const times = tables
    .bookingsOf(longer.id)
    .map(({ date, startInSeconds }) => `${date} ${toTimeText(startInSeconds)}`);
  expect(times).toEqual(['2026-04-24 11:00:00', '2026-04-24 11:45:00']);
  // Two different names mean that the moved wrap has switched to a free room and doesn't share the
  // one that is taken.
  expect(new Set([other, longer].flatMap((one) => read(one).rooms)).size).toBe(2);
  expect(read(longer).price).toBe(price);
  const series = tables.appointmentSeries.need(first.seriesId!);
  // The series has no end, so later dates are worked out from its rule. They have to fall on
  // Fridays now, the weekday of the drop, and not on the Thursdays on which it began.
  expect(nextDatesOf(series, '2026-05-01').dates).toEqual(['2027-04-23', '2027-04-30']);
});

test('who may only see her own calendar moves her visits of a series, and not those that were given to a colleague', async () => {
  const { visit, tables, member, item, book, bookingOf } = openSalon();
  const recurrence = { intervalBase: 'WEEKLY', intervalMultiplier: 1, occurrences: 3 } as const;
  const first = book([item('Cut and finish', 'Amara', '10:00')], { recurrence });
  const visits = tables.appointmentsOfSeries(first.seriesId!);
  const his = bookingOf(visits[1]!, 'Cut and finish');
  // Hands the second visit to Tomasz behind the back of the series, so that one of the three isn't
  // Amara's any more.
  tables.bookings.change(his.id, { employeeId: member('Tomasz') });
  // Moves the first visit one hour on from wherever it is now, in the name of the given employee,
  // and returns the times of all three. Calling it twice therefore leads from 10:00 to 11:00 and
  // then to 12:00.
  const move = (employeeId: string, updateType: UpdateType) => {
    const booking = bookingOf(first, 'Cut and finish');
    const start = booking.startInSeconds + 3600;
    moveBooking(
      { ...authorOf(visit), employeeId },
      booking,
      { ...booking, startInSeconds: start },
      updateType,
    );
    return visits.map((one) => toTimeText(bookingOf(one, 'Cut and finish').startInSeconds).slice(0, 5));
  };
  // As Amara, the visit that Tomasz has stays at 10:00. As Priya, it joins the others at 12:00 and
  // so makes up for the hour that it missed.
  expect(move(member('Amara'), 'all')).toEqual(['11:00', '10:00', '11:00']);
  const toldOf = () =>
    tables.staffNotifications
      .where(({ appointmentId }) => visits.some(({ id }) => id === appointmentId))
      .filter(({ employeeIds }) => employeeIds.includes(member('Tomasz')));
  expect(toldOf()).toEqual([]);
  expect(move(member('Priya'), 'all')).toEqual(['12:00', '12:00', '12:00']);
  // Tomasz hears of it once, when his own visit is moved. The earlier move didn't touch him and
  // must not have told him anything.
  expect(toldOf()).toMatchObject([{ type: 'appointment_moved', appointmentId: visits[1]!.id }]);
});

// The five visits are on 16, 23 and 30 April and on 7 and 14 May, and the change is made to the
// second. Ending the repeat cancels the three after it. With three weekly visits, 30 April stays
// and the two in May go. Every two weeks, 7 May stays, while 30 April and 14 May fall out of the
// rhythm.
test.each<[string, AppointmentInput['recurrence'], string[], string]>([
  [
    'no longer repeats',
    null,
    ['2026-04-30', '2026-05-07', '2026-05-14'],
    'your appointment on Thursday, 30 April 2026 at 10:00 am has been cancelled. The later appointments in this series have been cancelled, too.',
  ],
  [
    'is the last but one',
    weekly(3),
    ['2026-05-07', '2026-05-14'],
    'your appointment on Thursday, 7 May 2026 at 10:00 am has been cancelled. The later appointments',
  ],
  [
    'repeats every two weeks',
    { ...weekly(2), intervalMultiplier: 2 },
    ['2026-04-30', '2026-05-14'],
    'your appointment is now on Thursday, 23 April 2026 at 10:00 am. Then again on 7 May.',
  ],
])(
  'the second of five visits %s: one question names those that are canceled, and the client is told',
  (_, recurrence, dates, said) => {
    const { visit, tables, client, item, book } = openSalon();
    const first = book([item('Cut and finish', 'Tomasz', '10:00')], { recurrence: weekly(5) });
    const visits = tables.appointmentsOfSeries(first.seriesId!);
    const { id: appointmentId, version, locationId } = visits[1]!;
    const items = toItems(tables.bookingsOf(appointmentId)).map(
      ({ areResourcesChosen: _known, ...sent }) => sent,
    );
    const appointment = {
      locationId,
      date: '2026-04-23',
      customerId: client.id,
      notes: '',
      items,
      recurrence,
    };
    const input = {
      idempotencyKey: '',
      appointmentId,
      version,
      appointment,
      recurrenceUpdateType: 'on_date',
    };
    const update = (more: object) =>
      drawer.Mutation.Appointments_updateAppointment(
        undefined as never,
        { input: { ...input, ...more } as never },
        visit,
      );
    // Without an answer nothing may be saved: the call throws, and its body lists the dates that
    // would be canceled. The same input with the same version is then sent again, this time with
    // the answer.
    expect(() => update({})).toThrow(
      expect.objectContaining({
        body: expect.objectContaining({ told: { client: 'Anna Quill', former: null, canceled: dates } }),
      }),
    );
    update({ shouldNotifyCustomer: true });
    const canceled = visits.filter(({ id }) => tables.appointments.get(id)?.status === 'CANCELLED');
    expect(canceled.map(({ id }) => tables.bookingsOf(id)[0]!.date)).toEqual(dates);
    // Compares the whole outbox, so the client gets a single message about the series and not one
    // for each canceled visit.
    expect(visit.world.outbox.map(({ text }) => text)).toEqual([expect.stringContaining(said)]);
  },
);

test('a card on file holds for every visit of a series, and the message that confirms them asks for it', async () => {
  const { address, visit, tables, client, locationId, item } = openSalon();
  const cancellationFee = { type: 'PERCENTAGE', value: '50' } as const;
  const policy = policyOf(tables, client.businessId);
  tables.protectionSettings.add({ ...policy, strategy: 'CARD_CONFIRMATION', cancellationFee });
  const appointment = {
    locationId,
    date: DAY,
    customerId: client.id,
    notes: '',
    items: [item('Cut and finish', 'Tomasz', '10:00')],
    recurrence: weekly(3),
  };
  const saved = drawer.Mutation.Appointments_createAppointment(
    undefined as never,
    { input: { idempotencyKey: 'one', appointment, isConfirmed: true } },
    visit,
  );
  // Sums up each visit of the series as its fee and whether a card is there. Half of 58.00 is
  // 29.00.
  const protections = () =>
    tables
      .appointmentsOfSeries(saved.appointment.seriesId!)
      .map(({ id }) => tables.appliedProtections.get(id))
      .map((one) => `${one?.cancellationFeeAmount} ${Boolean(one?.card)}`);
  expect(protections()).toEqual(['29.00 false', '29.00 false', '29.00 false']);
  const mails = visit.world.outbox.filter(({ to }) => to === client.email);
  // One mail covers the whole series. It both confirms the dates and asks for the card, so there
  // must be no second message about either.
  expect(mails).toEqual([
    expect.objectContaining({
      subject: 'Confirm your appointment',
      text: expect.stringMatching(
        /we’ll see you on .* Then again on .* Please add a card to confirm your appointment\. http/,
      ),
    }),
  ]);
  // The link in the mail holds the token that names the request. Taking it from the text also
  // proves that the client could really follow it.
  const params = { token: /confirm\/([\w-]+)/.exec(mails[0]!.text)![1]! };
  const request = Object.assign(new Visit(address, {}), {
    params,
    body: { answer: 'confirm', card: '4242' },
  });
  await confirming.routes['POST /:token']!(request);
  // One answer with a card is enough for all three visits.
  expect(protections()).toEqual(['29.00 true', '29.00 true', '29.00 true']);
});

// The flags say which of the visits end up with a protection in the new client's name. A card is
// asked for the whole series, a deposit for its first visit only.
test.each([
  ['CARD_CONFIRMATION', [true, true, true]],
  ['DEPOSIT', [true, false, false]],
] as const)('whoever gets a whole series is asked for its first visit: %s', (strategy, protectedVisits) => {
  const { visit, tables, client, locationId, item } = openSalon();
  const half = { type: 'PERCENTAGE', value: '50' } as const;
  const policy = policyOf(tables, client.businessId);
  tables.protectionSettings.add({ ...policy, strategy, cancellationFee: half, depositFee: half });
  // A copy of Anna with another first name and address. The last name stays, so the question below
  // speaks of Ben Quill.
  const heir = tables.clients.add({ ...client, id: 'ben', firstName: 'Ben', email: 'ben@example.com' });
  const appointment = {
    locationId,
    date: DAY,
    customerId: client.id,
    notes: '',
    items: [item('Cut and finish', 'Tomasz', '10:00')],
    recurrence: weekly(3),
  };
  const input = { idempotencyKey: '', isConfirmed: true };
  const saved = drawer.Mutation.Appointments_createAppointment(
    undefined as never,
    { input: { ...input, appointment } },
    visit,
  );
  const visits = tables.appointmentsOfSeries(saved.appointment.seriesId!);
  // The change is made from the third visit, but for all of them. That the request later names the
  // first visit is therefore not a matter of which one was opened.
  const { id: appointmentId, version } = visits[2]!;
  const bookings = tables.bookingsOf(appointmentId);
  const given = { ...appointment, customerId: heir.id, date: bookings[0]!.date, items: toItems(bookings) };
  const save = (more: object) =>
    drawer.Mutation.Appointments_updateAppointment(
      undefined as never,
      {
        input: { ...input, recurrenceUpdateType: 'all', appointmentId, version, appointment: given, ...more },
      },
      visit,
    );
  // The question says so, because it happens whatever the answer is.
  const told = expect.objectContaining({ asked: 'Ben Quill' });
  expect(() => save({})).toThrow(expect.objectContaining({ body: expect.objectContaining({ told }) }));
  const sent = visit.world.outbox.length;
  // The answer is not to tell the client. The request for a confirmation goes out nonetheless, and
  // it must be the only kind of message.
  save({ shouldNotifyCustomer: false });
  const subjects = visit.world.outbox.slice(sent).map(({ subject }) => subject);
  expect(new Set(subjects)).toEqual(new Set(['Confirm your appointment']));
  const protections = visits.map(({ id }) => tables.appliedProtections.get(id)?.clientId === heir.id);
  expect(protections).toEqual(protectedVisits);
  const requests = visit.world.outbox.filter(
    ({ to, text }) => to === heir.email && text.includes('/confirm/'),
  );
  // Exactly one request reaches Ben, and it names 16 April, the date of the first visit.
  expect(requests).toEqual([
    expect.objectContaining({ text: expect.stringContaining('Thursday, 16 April 2026') }),
  ]);
});

test('whoever gives a paid visit to another client reads what to hand back to whom, also if nobody is told', () => {
  const { visit, tables, client, item, book } = openSalon();
  // With no address and no number there is nobody to tell, so the question can't come from the
  // notification. The heir is copied after this and has no contact details either.
  tables.clients.change(client.id, { email: '', mobileNumber: '' });
  const heir = tables.clients.add({ ...tables.clients.need(client.id), id: 'ben', firstName: 'Ben' });
  const items = [item('Cut and finish', 'Tomasz', '10:00')];
  const { id: appointmentId, locationId } = book(items);
  const cash = { paymentMethodType: 'CASH', paymentMethodId: '1', description: 'Cash' } as const;
  addDeposit(authorOf(visit), tables.appointments.need(appointmentId), { ...cash, amount: '20.00' });
  // Read after the deposit has been added, so that the version sent along is the current one.
  const { version } = tables.appointments.need(appointmentId);
  const appointment = { locationId, date: DAY, customerId: heir.id, notes: '', items };
  const save = (more: object) =>
    drawer.Mutation.Appointments_updateAppointment(
      undefined as never,
      { input: { idempotencyKey: '', appointmentId, version, appointment, ...more } },
      visit,
    );
  const returned = [{ client: 'Anna Quill', amount: '20.00', method: 'Cash', isHandedBack: true }];
  // No client is named because nobody can be told. What remains in the question is the 20.00 in
  // cash to be handed back to Anna.
  const told = { client: null, former: null, canceled: [], returned, moves: ['CASH 20.00'] };
  const asks = (question: object) =>
    expect.objectContaining({ body: expect.objectContaining({ told: question }) });
  expect(() => save({})).toThrow(asks(told));
  // Another deposit than the one that was read: the question comes again.
  const send = () => save({ shouldNotifyCustomer: false, seenMoves: ['CASH 15.00'] });
  expect(() => withFootprint(new Footprint(false), () => allOrNothing(visit.world, send))).toThrow(
    asks({ ...told, hasChanged: true }),
  );
  // The refused save ran inside allOrNothing, so a refund that it had begun must have been taken
  // back.
  expect(tables.depositsOf(appointmentId)[0]!.refundedAt).toBeFalsy();
  // Without seenMoves there is nothing to compare, so this answer is enough, and the deposit is
  // now marked as refunded.
  save({ shouldNotifyCustomer: false });
  expect(tables.depositsOf(appointmentId)[0]!.refundedAt).toBeTruthy();
});
