/*
 * Follows the link that a client gets in a message about their visit, from the desk to the page
 * behind it. Each test opens its own salon, books there as the team would, takes the key out of
 * the message and calls the site's routes with it. The clock starts four weeks before the visit,
 * and some tests move it on to see what time does to the page. What a request has changed is read
 * from the same tables that the routes write to, so the order of the steps within a test matters.
 */
import { expect, test } from 'vitest';
import {
  type AppointmentInput,
  readAppointment,
} from '#sandbox/domains/appointments/saving/readAppointment.ts';
import {
  createAppointment,
  updateAppointment,
} from '#sandbox/domains/appointments/saving/writeAppointment.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { leaveClient } from '#sandbox/engines/protection/protect.ts';
import { profileOf } from '#sandbox/engines/calendar/shownTeam.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { newClient } from '#sandbox/model/clients.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import publicSite from './rest.ts';

const DAY = '2026-04-16';

const TEN = toSeconds('10:00:00');

/**
 * Whoever is added here gets this address, so Ann and Dot share a mailbox. A link therefore can't
 * be told apart by where it was sent.
 */
const ANN = 'ann@example.com';

const WEEKLY = { intervalBase: 'WEEKLY', intervalMultiplier: 1 } as const;

function openSalon() {
  // The random id gives each call a world of its own. Requests made later repeat this address,
  // which is how they reach the same tables and clock.
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  visit.world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { world, tables, workspace } = visit;
  const { id: locationId } = tables.locationsOf(workspace.id).find(({ name }) => name === 'Marylebone')!;
  const member = (name: string) =>
    tables.employeesOf(workspace.id).find(({ firstName }) => firstName === name)!.id;
  // The first name serves as the id, too, so a name can be added only once in a salon.
  const addClient = (firstName: string) =>
    tables.clients.add(
      newClient({ id: firstName, businessId: workspace.id, firstName, email: ANN, createdAt: '2026-01-01' }),
    );
  const { id: customerId } = addClient('Ann');

  // Takes the key from the newest message to the shared address. It has to be read before another
  // message goes out, and it throws if none with a link has been sent.
  const latestKey = () => /booked\/([\w-]+)/.exec(world.outbox.findLast(({ to }) => to === ANN)!.text)![1]!;
  // A body makes it a POST, none a GET. The result is the page's HTML or, for an answer without a
  // body, the address that it redirects to, so that a test can compare either as text.
  const bookingPage = async (key: string, query = '', body?: object) => {
    const request = Object.assign(new Visit(`${address}&${query}`, {}), { params: { key }, body });
    const answer = Object(await publicSite.routes[`${body ? 'POST' : 'GET'} /booked/:key`]!(request));
    return String(answer.body ?? answer.headers.Location);
  };

  /** At the desk. The client is sent the link. */
  function book(recurrence: AppointmentInput['recurrence'] = null, by = 'Priya', startInSeconds = TEN) {
    const { id: servicePricingLevelId } = tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!;
    // Goes through the same reading of input as a save from the desk. Without a booking id it
    // describes a new visit; with one, the existing booking is handed over as well, so that the
    // visit is changed instead.
    const write = (rule: AppointmentInput['recurrence'], bookingId: string | null) => {
      const item = {
        key: 'one',
        bookingId,
        servicePricingLevelId,
        employeeId: member(by),
        employeeRequested: false,
        startInSeconds,
        segments: [{ type: 'SERVICING', durationInSeconds: 900, isMainServicingTime: true } as const],
        serviceAddOns: [],
        resourceIds: [],
      };
      const input = { locationId, customerId, date: DAY, items: [item], notes: '', recurrence: rule };
      return readAppointment(visit, input, bookingId ? [tables.bookings.need(bookingId)] : []);
    };
    const { id } = createAppointment(visit, write(recurrence, null), crypto.randomUUID(), true);
    // Sends the message that the key below is taken from. Without it there would be no link to
    // read.
    confirmAppointment(world, id);
    const own = () => tables.appointments.need(id);
    // The key is fixed at this moment, while the visit and its series are functions, so that they
    // show what later requests have changed.
    return {
      id,
      own,
      key: latestKey(),
      series: () => tables.appointmentsOfSeries(own().seriesId ?? 'none'),
      repeat: (rule: AppointmentInput['recurrence']) =>
        updateAppointment(visit, own(), write(rule, tables.bookingsOf(id)[0]!.id), 'future', true),
    };
  }
  return { visit, tables, locationId, member, addClient, latestKey, bookingPage, book };
}

test('who presses “Cancel appointment” twice cancels one visit of a series, and reads so both times', async () => {
  const { tables, addClient, bookingPage, book } = openSalon();
  const { key, own, series } = book({ ...WEEKLY, occurrences: 2 });
  const { id } = series()[1]!;
  // The key came with the message about the first visit, but the id names the second one.
  const cancel = () => bookingPage(key, `cancel=${id}`, { kept: '0' });
  expect(await cancel()).toContain('Your appointment has been cancelled.');
  expect(await cancel()).toContain('Your appointment has been cancelled.');
  // The second press must not move on to the next visit that could still be cancelled.
  expect(own().status).not.toBe('CANCELLED');

  // The salon has given it to somebody else since the page was opened.
  tables.appointments.change(id, { clientId: addClient('Dot').id, status: 'CONFIRMED' });
  await cancel();
  expect([own().status, tables.appointments.need(id).status]).not.toContain('CANCELLED');
});

test('the page shows what is still to come of a series, the next visits first, or that a visit is over', async () => {
  const { visit, tables, bookingPage, book } = openSalon();
  const { key, series } = book(WEEKLY);
  const daysOn = (page: string) => page.match(/\d+ [A-Z][a-z]+ 20\d\d/g);
  // Only what stands before the fold is the first list; the whole page also holds the later
  // visits.
  const [next, all] = [(await bookingPage(key)).split('<details>')[0]!, await bookingPage(key)];
  expect(daysOn(next)).toEqual(['16 April 2026', '23 April 2026', '30 April 2026', '7 May 2026']);
  expect(daysOn(all)).toHaveLength(series().length);

  // A day after the first visit, the list starts with the one a week later.
  visit.world.clock.set(Temporal.Instant.from('2026-04-17T11:00:00Z'));
  expect(daysOn(await bookingPage(key))![0]).toBe('23 April 2026');
  // Leaves only the visit of 16 April, which is past. With nothing to come, the page falls back to
  // it and offers no buttons.
  for (const { id } of series().slice(1)) tables.appointments.change(id, { status: 'CANCELLED' });
  const over = await bookingPage(key);
  expect(over).toContain('Your appointment is over');
  expect(over).not.toMatch(/You’re booked|can’t make it|another time/);
});

test('a link that was passed on opens its visit only, and speaks for the client no longer than two weeks after it', async () => {
  const { visit, tables, latestKey, bookingPage, book } = openSalon();
  const { id, key, own, repeat } = book();
  // The single visit becomes the first of three. The key from before stays bound to that one
  // visit, and only the message sent next has a link to the whole series.
  repeat({ ...WEEKLY, occurrences: 3 });
  confirmAppointment(visit.world, id);
  const daysOn = (page: string) => page.match(/\d+ April/g);
  expect(daysOn(await bookingPage(key))).toEqual(['16 April']);
  expect(daysOn(await bookingPage(latestKey()))).toEqual(['16 April', '23 April', '30 April']);

  // The time doubles as the form's key, so the two messages can't pass for one that was sent
  // twice.
  const write = (at: string) => {
    visit.world.clock.set(Temporal.Instant.from(at));
    return bookingPage(key, '', { message: 'I have a new address.', key: at });
  };
  await write('2026-04-20T11:00:00Z');
  // The visit was on 16 April: four days later a message still arrives, fifteen days later it
  // doesn't. That leaves one in the conversation, and the form is gone as well.
  await write('2026-05-01T11:00:00Z');
  const [conversation] = tables.conversationsOfClient(own().clientId!);
  const said = tables.messagesIn(conversation!.id).filter(({ body }) => body.type === 'content');
  expect(said).toHaveLength(1);
  expect(await bookingPage(key)).not.toContain('Any questions?');
});

test('the link to a later visit still opens it once its series has another pace', async () => {
  const { visit, tables, latestKey, bookingPage, book } = openSalon();
  const { series, repeat } = book({ ...WEEKLY, occurrences: 5 });
  // Weekly from 16 April, the third visit falls on 30 April.
  const { id } = series()[2]!;
  tellOfMove(visit.world, id, 'on_date');
  const key = latestKey();
  // Every two weeks gives 16 April, 30 April and 14 May. The day of the link is still among them,
  // but the appointment that it was sent for has been replaced, as the next line makes sure.
  repeat({ ...WEEKLY, intervalMultiplier: 2, occurrences: 3 });
  expect(tables.appointments.get(id)).toBeUndefined();
  expect(await bookingPage(key)).toContain('Thursday, 30 April 2026');
});

test('the link to a visit from the desk ends when another client gets it, even one with the same mailbox', async () => {
  const { visit, tables, addClient, bookingPage, book } = openSalon();
  const { id, key, own } = book();
  const { saveKey } = own();
  const { id: clientId } = addClient('Dot');
  // Has to run while the visit still belongs to Ann, because it is given the appointment as it was
  // before the change.
  leaveClient(visit, own(), clientId);
  // The save key stays the same, so the link can't have ended merely because that was replaced.
  expect(tables.appointments.change(id, { clientId }).saveKey).toBe(saveKey);
  expect(await bookingPage(key)).toContain('Page not available');
});

test.each([
  ['is free', 'Tomasz'],
  ['isn’t shown online', 'Tomasz'],
  ['serves somebody else', 'Priya'],
])('a client moves a visit from the desk to a time when its team member %s', async (how, name) => {
  const { tables, locationId, member, addClient, bookingPage, book } = openSalon();
  const { id, key } = book(null, 'Tomasz');
  const eleven = `move=${id}&date=${DAY}&time=11:00`;
  // A second visit with Tomasz at 36000 + 3600 seconds, which is 11:00, makes him busy then. It
  // goes to Dot, and the key in use is still that of the first visit.
  if (how === 'serves somebody else')
    tables.appointments.change(book(null, 'Tomasz', TEN + 3600).id, { clientId: addClient('Dot').id });
  if (how === 'isn’t shown online')
    tables.marketplaceProfiles.change(profileOf(tables, tables.locations.need(locationId)).id, {
      hiddenEmployeeIds: [member('Tomasz')],
    });
  // Only a team member who is busy is replaced. One who is merely hidden online keeps a client
  // whom the desk has given them.
  expect((await bookingPage(key, eleven)).includes('Fringe trim with Priya')).toBe(name === 'Priya');
  // Pressed twice.
  for (const _ of [1, 2]) expect(await bookingPage(key, eleven, { price: '' })).toBe(`/booked/${key}`);
  // Two presses leave a single booking at eleven, not a second one or an error.
  expect(tables.bookingsOf(id)).toMatchObject([{ startInSeconds: TEN + 3600, employeeId: member(name) }]);
});
