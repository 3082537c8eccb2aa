/*
 * Sends requests to the sandbox server and checks the answers and what the server remembers
 * afterwards. Each test opens a world and works through what that returns: ask sends a plain
 * request, query a GraphQL one, and control changes seed, session or rules and reads the log and
 * the outbox. Tests about visits seed first and take booking ids and dates from the cases in the
 * answer. Steps build on the state that earlier ones left, so their order within a test matters.
 */
import { once } from 'node:events';
import { expect, test } from 'vitest';
import { APP, openWorld, origin, type Init } from './openWorld.ts';

const write: Init = { method: 'POST', body: {} };

// Each row is a name, a path, what to send and the status expected. The key "adress" has to stay
// misspelt: the row shows that a rule with an unknown key is refused.
test.each([
  [
    'a write without X-Requested-With',
    '/api/alerts/read',
    { ...write, headers: { 'X-Requested-With': '' } },
    403,
  ],
  [
    'a write from a foreign page',
    '/api/alerts/read',
    { ...write, headers: { Origin: 'http://evil.example' } },
    403,
  ],
  [
    'control from a foreign page',
    '/__sandbox/seed',
    { ...write, headers: { Origin: 'http://evil.example' } },
    403,
  ],
  ['another business without a place there', '/api/session?__pid=11', {}, 403],
  ['a body that is no JSON', '/api/alerts/read', { ...write, body: '{' }, 400],
  ['an address that nobody answers', '/api/foo', {}, 404],
  ['a misspelt rule', '/__sandbox/rules', { ...write, body: { adress: '/api/foo', status: 500 } }, 400],
  ['a time that is none', '/__sandbox/clock', { ...write, body: { advance: '2 hours' } }, 400],
])('%s is answered with the right status', async (_, path, init: Init, status) => {
  const { ask } = await openWorld();
  expect((await ask(path, init)).status).toBe(status);
});

test('what a page writes lands in the business that it names, wherever the session has gone meanwhile', async () => {
  const { ask, control } = await openWorld();
  // The session now stands in business 7, so a customer that lands in 5 can only have got there by
  // the address.
  await control('session', { person: 'owner', business: '7' });
  const add = (business: string) =>
    ask(`/services/customers/v2/customers${business}`, {
      method: 'POST',
      headers: { Origin: APP, 'Content-Type': 'application/vnd.api+json' },
      body: { data: { type: 'customers', attributes: { 'first-name': 'Zelda' } } },
    });
  // Without a business in the address the write is refused, not put into the session's business;
  // business 11 is one where this person has no place.
  expect([(await add('')).status, (await add('?__pid=11')).status]).toEqual([400, 403]);
  // The new id begins with the business: a 5 and six more digits.
  expect(await (await add('?__pid=5')).json()).toMatchObject({
    data: { id: expect.stringMatching(/^5\d{6}$/) },
  });
});

test('only the application may read answers, update headers included', async () => {
  const { ask } = await openWorld();
  const { headers } = await ask('/api/session', { headers: { Origin: APP } });
  expect(headers.get('access-control-allow-origin')).toBe(APP);
  // A page of another origin can read a header like this one only if the server exposes it.
  expect(headers.get('access-control-expose-headers')).toContain('Maintenance-Mode');
  // The request itself is answered; without the allowing header, the browser keeps the answer from
  // the foreign page.
  const foreign = await ask('/api/session', { headers: { Origin: 'http://evil.example' } });
  expect(foreign.headers.has('access-control-allow-origin')).toBe(false);
});

test('what nobody can answer stands in the log as unknown', async () => {
  const { ask, control, query } = await openWorld();
  await ask('/api/foo');
  // A field that the schema lacks counts as unknown too, and its log entry names the query.
  await query('{ provider { shoeSize } }');
  const unknown = (await control('log')).filter((entry: { unknown?: boolean }) => entry.unknown);
  expect(unknown.map(({ address }: { address: string }) => address)).toEqual([
    '/api/foo',
    expect.stringContaining('shoeSize'),
  ]);
});

test.each(['/socket/websocket', '//'])(
  'what nobody can read on %s ends its connection alone',
  async (path) => {
    const line = new WebSocket(origin.replace('http', 'ws') + path);
    line.onopen = () => line.send('hello?');
    // The close event also comes when the connection never opened, so the test covers both ways of
    // being turned away. The request that follows shows that the server is still running.
    await once(line, 'close');
    const { ask } = await openWorld();
    expect((await ask('/api/session')).status).toBe(200);
  },
);

test('a rule answers, delays or loses the next requests that match', async () => {
  const { ask, control } = await openWorld();
  // A rule is used up by the first request that it matches: the first answer is the 503, the next
  // is an ordinary 200. The address need only be a part of the path.
  await control('rules', {
    address: 'alerts',
    status: 503,
    body: { sorry: true },
    headers: { 'Maintenance-Mode': '1' },
  });
  const failed = await ask('/api/alerts');
  expect([failed.status, await failed.json(), failed.headers.get('maintenance-mode')]).toEqual([
    503,
    { sorry: true },
    '1',
  ]);
  expect((await ask('/api/alerts')).status).toBe(200);

  await control('rules', { address: 'alerts', delay: 150 });
  const asked = performance.now();
  expect((await ask('/api/alerts')).status).toBe(200);
  // Ten milliseconds less than the delay, as timers aren't exact.
  expect(performance.now() - asked).toBeGreaterThan(140);

  await control('rules', { method: 'POST', address: 'alerts/read', lost: true });
  // To the page the request fails, yet the count of unread alerts is 0 afterwards: only the answer
  // is lost, not the write.
  await expect(ask('/api/alerts/read', write)).rejects.toThrow();
  const { data } = await (await ask('/api/unread-alerts-count')).json();
  expect(data.attributes.count).toBe(0);
});

test('people see their own businesses and rights', async () => {
  const { ask, control, query } = await openWorld();
  // Business 11 is asked for as well but is missing from the expected roles, because the owner has
  // no place there.
  const rights = '{ currentEmployeePermissions(providerIds: [5, 7, 9, 11]) { providerId role permissions } }';
  const roles = async () =>
    (await query(rights)).data.currentEmployeePermissions.map(
      ({ providerId, role, permissions }: Record<string, string>) => [providerId, role, permissions!.length],
    );
  // The counts follow the permissions that the roles are given: the role "Low" in business 7 has
  // four, and "none" has none. Adding a permission to a role changes them.
  expect(await roles()).toEqual([
    ['5', 'owner', 92],
    ['7', 'Low', 4],
    ['9', 'none', 0],
  ]);
  await control('session', { person: 'trainee' });
  expect(await roles()).toEqual([['5', 'Trainee', 2]]);
  // No person means signed out, hence the 401.
  await control('session', { person: null });
  expect((await ask('/api/session')).status).toBe(401);
});

test('a reset brings home whoever works in a salon that is gone', async () => {
  const { ask, control } = await openWorld();
  await control('seed', { salon: 'Paris' });
  await control('session', { person: 'owner', business: '21' });
  // The reset removes the salon that the session points to. A session left there would no longer
  // find its business.
  await control('seed', { reset: true });
  expect((await ask('/api/session')).status).toBe(200);
});

/**
 * Makes path and request for changing a booking, ready to be passed to ask. Only the given
 * attributes and relationships are sent.
 */
const patch = (id: string, attributes: Record<string, unknown>, relationships = {}) => ({
  path: `/api/bookings/${id}`,
  init: {
    method: 'PATCH',
    headers: { 'Content-Type': 'application/vnd.api+json' },
    body: { data: { type: 'bookings', id, attributes, relationships } },
  },
});

test('a moved booking stands at its new place, the client hears of it and its story keeps the note', async () => {
  const { ask, control, query } = await openWorld();
  const { cases } = await control('seed');
  const { date, locationId, bookingIds } = cases['two at one time'];
  // The first try leaves out whether the client shall be told. The refusal points to that missing
  // answer and names the client and the conflict, so that a page can ask about both.
  const { path, init } = patch(bookingIds[0], { start: `${date}T18:00` });
  const refused = await (await ask(path, init)).json();
  expect(refused.errors).toEqual([
    {
      code: 'required',
      source: { pointer: '/data/attributes/send-reschedule-notification' },
      meta: { told: 'Marcus Achebe', conflicts: [{ type: 'EMPLOYEE_BOOKED', name: 'Callum Reid' }] },
    },
  ]);

  // The same move again, now with both questions answered and a note.
  const answered = patch(bookingIds[0], {
    start: `${date}T18:00`,
    'send-reschedule-notification': true,
    'is-confirmed': true,
    notes: 'She called',
  });
  const answer = await ask(answered.path, answered.init);
  expect(answer.status).toBe(200);
  const { id: appointmentId } = (await answer.json()).data.relationships.appointment.data;
  const story = await query(`{ Appointments_appointmentActivity(appointmentId: ${appointmentId}) { type } }`);
  expect(story.data.Appointments_appointmentActivity).toEqual(
    expect.arrayContaining([{ type: 'note_changed' }, { type: 'rescheduled' }]),
  );
  const { data } = await query(
    `{ calendarBookings(locationId: ${locationId}, dates: ["${date}"]) { columns { events { id start } } } }`,
  );
  const events: { id: string; start: string }[] = data.calendarBookings[0].columns[0].events;
  expect(events.find(({ id }) => id === bookingIds[0])?.start).toBe(`${date}T18:00:00+00:00[Europe/London]`);
  // Exactly one message: the refused try sent none.
  expect(await control('outbox')).toEqual([
    expect.objectContaining({ subject: 'Your appointment has been moved' }),
  ]);
});

test.each([
  ['on_date', [5]],
  ['future', [5, 6]],
  // The first four have taken place.
  ['all', [4, 5, 6]],
])('a series moves as asked: %s', async (updateType, moved) => {
  const { ask, control } = await openWorld();
  const { cases } = await control('seed');
  const { date, bookingIds } = cases['a weekly series'];
  // The visit at index 5 stands 14 days after the date, so this moves it by one day.
  const fifteenDaysLater = Temporal.PlainDate.from(date).add({ days: 15 });
  const startOf = async (id: string) =>
    (await (await ask(`/api/bookings/${id}`)).json()).data.attributes.start;
  const before = await Promise.all(bookingIds.map(startOf));
  const { path, init } = patch(bookingIds[5], {
    start: `${fifteenDaysLater}T10:00`,
    'update-type': updateType,
    'send-reschedule-notification': false,
    'is-confirmed': true,
  });
  expect((await ask(path, init)).status).toBe(200);
  const after = await Promise.all(bookingIds.map(startOf));
  // Lists the positions whose start has changed, so a visit that moved without being asked to
  // would show up as well.
  expect(after.flatMap((start, index) => (start === before[index] ? [] : [index]))).toEqual(moved);
});

test('a series that moves leaves a visit its own hour, and the client hears of every new time', async () => {
  const { ask, control } = await openWorld();
  const { cases } = await control('seed');
  const { date, bookingIds } = cases['a weekly series'];
  const later = (days: number) => Temporal.PlainDate.from(date).add({ days }).toString();
  async function move(id: string, start: string, updateType: string, isTold: boolean) {
    const answers = {
      'update-type': updateType,
      'send-reschedule-notification': isTold,
      'is-confirmed': true,
    };
    const { path, init } = patch(id, { start, ...answers });
    expect((await ask(path, init)).status).toBe(200);
  }
  // First one visit alone gets another hour on its own day, and nobody is told. The later move of
  // the series must keep that hour.
  await move(bookingIds[6], `${later(21)}T16:00`, 'on_date', false);
  await move(bookingIds[5], `${later(15)}T10:00`, 'all', true);
  const { data } = await (await ask(`/api/bookings/${bookingIds[6]}`)).json();
  // The series moves by a day, so day 21 becomes day 22, while 16:00 stays and doesn't turn into
  // 10:00.
  expect(data.attributes.start).toContain(`${later(22)}T16:00`);
  // The silent first move left no message, so there is one. It lists the later visits, days 15 and
  // 22, each with its own hour.
  expect(await control('outbox')).toEqual([
    expect.objectContaining({
      text: expect.stringContaining('Then again on 3 April at 10:00 am and 10 April at 4:00 pm.'),
    }),
  ]);
});

test('who cancels a canceled visit once more, with its later repeats, cancels those', async () => {
  const { control, query } = await openWorld();
  const { cases } = await control('seed');
  const find = async (index: number) =>
    (
      await query(
        `{ found: Appointments_appointment(bookingId: "${cases['a weekly series'].bookingIds[index]}") { id status } }`,
      )
    ).data.found;
  const { id } = await find(4);
  // The first round cancels the visit alone. The second starts from a visit that is canceled
  // already and must still reach the repeats, so the order of the two values matters.
  for (const withRepeats of [false, true]) {
    const { errors } = await query(`mutation { AppointmentProtection_cancelAppointmentWithNoCharge(
      input: { appointmentId: "${id}", sendNotification: false, cancelFutureBookings: ${withRepeats} }
    ) { appointmentId } }`);
    expect(errors).toBeUndefined();
    expect((await find(4)).status).toBe('CANCELLED');
    expect((await find(5)).status === 'CANCELLED').toBe(withRepeats);
  }
});

test('who cancels a series leaves the visits of colleagues whose appointments they may not change', async () => {
  const { ask, control, query } = await openWorld();
  const { cases } = await control('seed');
  const ids: string[] = cases['a weekly series'].bookingIds;
  const amara = { employee: { data: { type: 'employees', id: '5000003' } } };
  const answers = { 'update-type': 'on_date', 'send-reschedule-notification': false, 'is-confirmed': true };
  // Visits 4 and 6 go to employee 5000003 and visit 5 stays where it was. With "on_date", each
  // change leaves the other repeats alone.
  for (const id of [ids[4]!, ids[6]!]) {
    const { path, init } = patch(id, answers, amara);
    expect((await ask(path, init)).status).toBe(200);
  }
  const find = async (id: string) =>
    (await query(`{ found: Appointments_appointment(bookingId: "${id}") { id status } }`)).data.found;
  const { id } = await find(ids[4]!);
  await control('session', { person: 'stylist' });
  const { errors } = await query(`mutation { AppointmentProtection_cancelAppointmentWithNoCharge(
    input: { appointmentId: "${id}", sendNotification: false, cancelFutureBookings: true }) { appointmentId } }`);
  expect(errors).toBeUndefined();
  // The owner reads the results, so they don't depend on what a stylist may see.
  await control('session', { person: 'owner' });
  const canceled = await Promise.all(ids.map(async (one) => (await find(one)).status === 'CANCELLED'));
  // Visit 5 lies between the two that were canceled and is passed over; it doesn't end the run
  // through the series.
  expect(canceled).toEqual([false, false, false, false, true, false, true]);
});

test('the calendar reads the clock on the wall, also when the clocks change', async () => {
  // Two days before London's clocks go forward, so the offset today is +00:00 and on the day of
  // the visit +01:00.
  const { control, query } = await openWorld('2026-03-27T09:00:00Z');
  const { cases } = await control('seed');
  const { locationId, bookingIds } = cases['the clocks change on 2026-03-29'];
  const { data } = await query(
    `{ calendarBookings(locationId: ${locationId}, dates: ["2026-03-29"]) { columns { events { id start end } } } }`,
  );
  const events: { id: string }[] = data.calendarBookings[0].columns[0].events;
  // Start and end carry the new offset and are 45 minutes apart; with today's offset, the visit
  // would be an hour off.
  expect(events.find(({ id }) => id === bookingIds[0])).toEqual({
    id: bookingIds[0],
    start: '2026-03-29T14:00:00+01:00[Europe/London]',
    end: '2026-03-29T14:45:00+01:00[Europe/London]',
  });
});
