// Who hears of a change that its road tells nobody of.
import { beforeAll, expect, test } from 'vitest';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { endAppointment, tellOfEnding } from '#sandbox/engines/protection/endAppointment.ts';
import { bookForClient } from '#sandbox/engines/visits/bookForClient.ts';
import { moveBooking } from '#sandbox/engines/visits/reschedule.ts';
import { tellUnheard } from '#sandbox/engines/visits/tellUnheard.ts';
import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { Footprint, leaveUntold, withFootprint } from '#sandbox/world/footprint.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { World } from '#sandbox/world/World.ts';
import { readAppointment, type AppointmentInput } from './readAppointment.ts';
import { createAppointment, updateAppointment } from './writeAppointment.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * A Thursday and the Friday after it, both later than the clock that openSalon sets, so visits on
 * them are still to come.
 */
const [DAY, NEXT_DAY] = ['2026-04-16', '2026-04-17'];

beforeAll(() => {
  // Assigned to the class and not to one world, so it holds for the worlds of all cases and has to
  // be set before the first of them writes.
  World.tellUnheard = tellUnheard;
});

/**
 * A random id in the address gives each case a world of its own, so bookings and messages of one
 * case don't show up in another.
 */
function openSalon() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  // The clock is set before anything is booked; the expected messages depend on the April visits
  // lying ahead of it.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const locationId = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!.id;
  const member = (name: string) =>
    tables.employeesOf(workspace.id).find(({ firstName }) => firstName === name)!.id;
  const level = (name: string) => tables.pricingLevels.find((one) => one.name === name)!;
  // A client with an email address serves as the pattern, so the copies bring along whatever other
  // fields a client needs. The copies use the first name as id.
  const [someone] = tables.clientsOf(workspace.id).filter(({ email }) => email);
  const add = (firstName: string) =>
    tables.clients.add({ ...someone!, id: firstName, firstName, email: `${firstName}@example.com` });
  const [anna, ben] = [add('Anna'), add('Ben')];
  // The service name doubles as the key, so one input can't hold the same service twice. Unless
  // the last argument says otherwise, the colleague wasn't asked for by the client.
  const item = (service: string, by: string, at: string, employeeRequested = false) => ({
    key: service,
    servicePricingLevelId: level(service).id,
    employeeId: member(by),
    employeeRequested,
    startInSeconds: toSeconds(at),
    segments: level(service).segments,
    serviceAddOns: [],
    resourceIds: [],
    assignMissingResources: true,
  });
  // Whatever is passed replaces the default field whole: giving items drops the requested Fringe
  // trim with Priya and doesn't add to it.
  const input = (more: Partial<AppointmentInput>) => ({
    locationId,
    date: DAY,
    notes: '',
    customerId: anna.id,
    items: [item('Fringe trim', 'Priya', '10:00', true)],
    ...more,
  });
  // The final true marks the save as confirmed, which skips the check for taken dates.
  const book = (more: Partial<AppointmentInput> = {}) =>
    createAppointment(visit, readAppointment(visit, input(more)), 'key', true);
  // Items are tied to the existing bookings by their position. An item beyond the last booking
  // gets no id and becomes a new booking; a booking beyond the last item is removed. A case that
  // takes out a service must therefore leave out the last one.
  function save(id: string, more: Partial<AppointmentInput>) {
    const bookings = tables.bookingsOf(id);
    const sent = input(more);
    const items = sent.items.map((one, index) => ({ ...one, bookingId: bookings[index]?.id }));
    const wanted = readAppointment(visit, { ...sent, items }, bookings);
    updateAppointment(visit, tables.appointments.need(id), wanted, 'on_date', true);
  }
  /** Anna has booked online for two. Gives her friend’s visit. */
  function bookForFriend() {
    const levels = [level('Fringe trim')];
    const placed = (by: string) => [
      {
        employeeId: member(by),
        startInSeconds: toSeconds('10:00'),
        segments: levels[0]!.segments,
        resourceIds: [],
      },
    ];
    // Two visits at 10:00 in one group: Anna's and one without a client. The missing client id is
    // how the friend's visit is found below.
    const { groupId } = bookForClient(visit.world, {
      locationId,
      levels,
      date: DAY,
      clientId: anna.id,
      channel: 'book_now_link',
      visits: [placed('Priya'), placed('Dayo')],
    });
    return tables.appointmentsOfGroup(groupId!).find(({ clientId }) => clientId === null)!;
  }
  /** What clients read, and which colleagues hear of a visit. */
  function newsOf(write: () => void) {
    // Both lists are measured first and cut there afterwards, so what the preparation of a case
    // sent or noted doesn't count.
    const [sent, noticed] = [world.outbox.length, tables.staffNotifications.size];
    // The results are read after both wrappers have returned, so messages that go out as they
    // close are included.
    withFootprint(new Footprint(false), () => allOrNothing(world, write));
    // Texts are cut at a full stop followed by the service or the location. "10:00 am. Fringe
    // trim" ends at "10:00 am", whereas "10:00 am. Then again on" stays, so the expected texts can
    // still include later dates and refunds.
    return {
      clients: world.outbox.slice(sent).map(({ text }) => text.split(/\. (?=Fringe|Marylebone)/)[0]),
      team: tables.staffNotifications
        .all()
        .slice(noticed)
        .flatMap(({ type, employeeIds }) =>
          employeeIds.map((id) => `${tables.employees.need(id).firstName}: ${type}`),
        ),
    };
  }
  return { visit, tables, workspace, anna, ben, member, item, book, save, bookForFriend, newsOf };
}

type Salon = ReturnType<typeof openSalon>;

/**
 * The three occurrences include the first visit: from 16 April they are 16, 23 and 30 April.
 */
const WEEKLY = { intervalBase: 'WEEKLY', intervalMultiplier: 1, occurrences: 3, endsAt: null } as const;

// Each case first prepares its salon and then returns the write to be observed. A list left out of
// the expectation means that nobody of that kind may hear anything.
test.each<[string, (salon: Salon) => () => void, { clients?: string[]; team?: string[] }]>([
  [
    'a visit that repeats from now on is one message',
    ({ book, save }) => {
      const { id } = book();
      return () => save(id, { recurrence: WEEKLY });
    },
    {
      clients: [
        'Anna, we’ll see you on Thursday, 16 April 2026 at 10:00 am. Then again on 23 April and 30 April',
      ],
      team: ['Priya: appointment_booked'],
    },
  ],
  [
    'a time that was held gets its client',
    ({ book, save }) => {
      // The booking has no client yet; the save that follows uses the default input and so puts
      // Anna in.
      const { id } = book({ customerId: null });
      return () => save(id, {});
    },
    {
      clients: ['Anna, we’ll see you on Thursday, 16 April 2026 at 10:00 am'],
      team: ['Priya: appointment_changed'],
    },
  ],
  [
    'somebody else serves a client who chose Priya',
    ({ book, save, item }) => {
      // Booked with the default item, in which Priya was asked for by the client. The time and the
      // service stay the same below, so the colleague is the one thing that changes for Anna.
      const { id } = book();
      return () => save(id, { items: [item('Fringe trim', 'Dayo', '10:00')] });
    },
    {
      clients: [
        'Anna, your appointment on Thursday, 16 April 2026 at 10:00 am has changed: Fringe trim with Dayo',
      ],
      team: ['Dayo: appointment_changed', 'Priya: appointment_changed'],
    },
  ],
  [
    'a colleague’s service is taken out',
    ({ book, save, item }) => {
      // Here Priya isn't requested, and the removed service comes second, so the first item keeps
      // its booking.
      const first = item('Fringe trim', 'Priya', '10:00');
      const { id } = book({ items: [first, item('Body wrap', 'Dayo', '11:00')] });
      return () => save(id, { items: [first] });
    },
    { team: ['Priya: appointment_changed', 'Dayo: appointment_changed'] },
  ],
  [
    'a friend who comes along is moved',
    ({ visit, tables, bookForFriend }) => {
      const [booking] = tables.bookingsOf(bookForFriend().id);
      // Moving a booking needs the former one and the whole of the new one, so the date is changed
      // in a copy.
      return () => void moveBooking(authorOf(visit), booking!, { ...booking!, date: NEXT_DAY }, 'on_date');
    },
    {
      clients: ['Anna, your friend’s appointment is now on Friday, 17 April 2026 at 10:00 am'],
      team: ['Dayo: appointment_moved'],
    },
  ],
  [
    'a friend is moved, whose booking was given to another client',
    ({ visit, tables, bookForFriend, anna, ben }) => {
      const friend = bookForFriend();
      const own = tables.appointmentsOfGroup(friend.groupId!).find(({ clientId }) => clientId === anna.id)!;
      // The change is made straight in the table during preparation, so it isn't part of the news.
      // The message has to follow whoever holds the group's other visit now, which is Ben.
      tables.appointments.change(own.id, { clientId: ben.id });
      const [booking] = tables.bookingsOf(friend.id);
      return () => void moveBooking(authorOf(visit), booking!, { ...booking!, date: NEXT_DAY }, 'on_date');
    },
    {
      clients: ['Ben, your friend’s appointment is now on Friday, 17 April 2026 at 10:00 am'],
      team: ['Dayo: appointment_moved'],
    },
  ],
  [
    'a friend who comes along is canceled',
    ({ visit, bookForFriend }) => {
      const friend = bookForFriend();
      // Nothing here words a message itself; Anna has to hear although the ended visit carries no
      // client id.
      return () => endAppointment(authorOf(visit), friend, { status: 'CANCELLED', sendNotification: true });
    },
    {
      clients: ['Anna, your friend’s appointment on Thursday, 16 April 2026 at 10:00 am has been cancelled'],
      team: ['Dayo: appointment_canceled'],
    },
  ],
  [
    'a visit that was paid ahead by card is canceled',
    ({ visit, book }) => {
      const appointment = book();
      const card = { paymentMethodType: 'QUORVEL_PAY', paymentMethodId: '1', description: 'Visa' } as const;
      // The deposit is made during preparation; its 9.00 is the sum that the cancellation has to
      // name.
      addDeposit(authorOf(visit), appointment, { ...card, amount: '9.00' });
      const ending = { status: 'CANCELLED', sendNotification: true } as const;
      // The inner call runs first, so the visit has ended by the time its message is worded. One
      // message is expected, which shows that she isn't told a second time.
      return () =>
        tellOfEnding(visit.world, appointment, endAppointment(authorOf(visit), appointment, ending));
    },
    {
      clients: [
        'Anna, your appointment on Thursday, 16 April 2026 at 10:00 am has been cancelled. £9.00 will be refunded to you',
      ],
      team: ['Priya: appointment_canceled'],
    },
  ],
  [
    'the desk has chosen not to tell her',
    ({ book, save }) => {
      const { id } = book();
      return () => {
        // Has to be called within the write, as it applies to the footprint that newsOf opens
        // around it. Colleagues are still told.
        leaveUntold('clients');
        save(id, { recurrence: WEEKLY });
      };
    },
    { team: ['Priya: appointment_booked'] },
  ],
  [
    'two records are merged',
    ({ visit, workspace, book, anna, ben }) => {
      book();
      // A visit is booked first, so the merge has something to carry over; neither clients nor
      // colleagues may hear of that.
      return () => mergeClients(visit.world, workspace.id, [[ben, anna]]);
    },
    {},
  ],
])('%s', (_, prepare, { clients = [], team = [] }) => {
  const salon = openSalon();
  const write = prepare(salon);
  // The lists are compared whole and in order, so an extra or repeated message fails the case too.
  expect(salon.newsOf(write)).toEqual({ clients, team });
});
