/*
 * These tests drive a freshly opened sandbox world from outside, through its REST paths, GraphQL
 * queries, booking pages and control calls, and follow team members from being added and invited
 * to being archived and restored. Most create or change somebody with send, then read the person
 * or a page again to see what was really kept. Who is asking matters: a test runs with the world's
 * initial session until become or a sign-out switches it. The control calls also make a service
 * fail, move the clock and show the mails sent.
 */
import { beforeEach, expect, test } from 'vitest';
import { JSON_API_TYPE } from '#sandbox/http/jsonApi.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

const PRIYA = '5000001';
const TOMASZ = '5000002';
const AMARA = '5000003';
const CALLUM = '5000007';
const NELL = '5000013';
const [MARYLEBONE, , RICHMOND] = ['5000001', '5000002', '5000003'];

let world: Awaited<ReturnType<typeof openWorld>>;
// A new world for every test, because they archive people, switch sessions and move the clock, and
// none of that may reach the next test.
beforeEach(async () => {
  world = await openWorld();
});

/**
 * Wraps the attributes in a JSON:API document, or sends no body without them. The code is that of
 * the first error and undefined on success, so a test can compare it directly.
 */
async function send(method: string, path: string, attributes?: object) {
  const response = await world.ask(`/api/${path}`, {
    method,
    headers: { 'Content-Type': JSON_API_TYPE },
    ...(attributes && { body: { data: { type: 'any', attributes } } }),
  });
  const body = await response.json();
  return { status: response.status, body, data: body.data, code: body.errors?.[0].code };
}
const read = async (id: string) => (await send('GET', `v2/employees/${id}`)).data;
const become = (person: string) => world.control('session', { person });

test('a new team member has what was sent, and the default role', async () => {
  const { status, data, body } = await send('POST', 'v2/employees', {
    'first-name': 'Ann',
    'location-ids': [MARYLEBONE],
  });
  // The empty list in meta.errors matters as much as the 201: a person can be created while one
  // section fails, as a later test shows.
  expect([status, data.attributes['invitation-status'], body.meta.errors]).toEqual([201, 'not-invited', []]);
  expect((await read(data.id)).attributes).toMatchObject({ name: 'Ann', role: 'Stylist' });
});

test('somebody new works while the salon is open, and is offered online as long as shifts are planned', async () => {
  // Borrowed from an existing colleague, so that the new person offers a service which the salon
  // already has.
  const [service] = (await read(AMARA)).relationships.services.data;
  const { data } = await send('POST', 'v2/employees', {
    'first-name': 'Ann',
    'location-ids': [MARYLEBONE],
    'service-ids': [service.id],
  });
  // Without an id the page is read for the choice of staff; with one, for the free times of that
  // person.
  const bookingPage = async (staff = '') =>
    (
      await world.ask(
        `/book-now/fern-and-fold/services?location=${MARYLEBONE}&services=${service.id}&staff=${staff}`,
      )
    ).text();
  expect(await bookingPage()).toContain('Choose Ann');
  expect(await bookingPage(data.id)).toMatch(/Friday,? 20 March, \d\d:\d\d/);
  // Takes away all shifts from 19 March on. The change of title that follows must not bring them
  // back just because it repeats the location.
  await world.query(`mutation { deleteRecurringScheduleFromDateV2(input: {
    employeeId: "${data.id}", locationId: "${MARYLEBONE}", date: "2026-03-19" }) { success } }`);
  // The form sends the locations with every change.
  await send('PATCH', `v2/employees/${data.id}`, { title: 'Colourist', 'location-ids': [MARYLEBONE] });
  expect(await bookingPage()).not.toContain('Choose Ann');
});

test('shifts follow the opening hours until somebody plans them, and clients come only while it is open', async () => {
  const [service] = (await read(AMARA)).relationships.services.data;
  const { data } = await send('POST', 'v2/employees', {
    'first-name': 'Ann',
    'location-ids': [MARYLEBONE],
    'service-ids': [service.id],
  });
  // Opens the place on the given days only, from 36,000 seconds (10:00) to 50,400 (14:00).
  const openOn = (...days: string[]) =>
    send('PATCH', `locations/${MARYLEBONE}?isConfirmed=true`, {
      workingHours: days.map((dayOfWeek) => ({ dayOfWeek, startTime: 36_000, endTime: 50_400 })),
    });
  // The position in the week is the weekday, with 0 for Sunday, so [5, 6] stands for Friday and
  // Saturday. Days without shifts are dropped.
  const workdays = async () => {
    const { data: answer } = await world.query(`{ recurringSchedule(
      employeeId: "${data.id}", locationId: "${MARYLEBONE}", date: "2026-03-20") { weeks { startTime } } }`);
    return answer.recurringSchedule.weeks[0].flatMap((shifts: unknown[], day: number) =>
      shifts.length ? [day] : [],
    );
  };
  // Takes only the weekday out of labels that also carry a date and a time. The set folds the many
  // times of one day into a single entry.
  const freeDays = async () => {
    const page = await world.ask(
      `/book-now/fern-and-fold/services?location=${MARYLEBONE}&services=${service.id}&staff=${data.id}`,
    );
    return new Set((await page.text()).match(/(?<=aria-label=")\w+day(?=,? \d+ March, \d\d:\d\d)/g));
  };

  expect(await workdays()).toHaveLength(7);
  await openOn('friday', 'saturday');
  // Nobody has planned shifts yet, so they shrink with the opening hours from seven days to two.
  expect(await workdays()).toEqual([5, 6]);
  expect(await freeDays()).toEqual(new Set(['Friday', 'Saturday']));

  const shift = '[{ startTime: "09:00:00", endTime: "17:00:00" }]';
  // Plans 09:00 to 17:00 on all seven days. From here on the shifts are the person's own.
  await world.query(`mutation { setRecurringScheduleV2(input: { employeeId: "${data.id}",
    locationId: "${MARYLEBONE}", startDate: "2026-03-19",
    weeks: [[${Array.from({ length: 7 }, () => shift)}]] }) { success } }`);
  await openOn('saturday');
  // Still seven although only Saturday is open, while clients are offered Saturday alone: the plan
  // is kept, and the opening hours limit what can be booked.
  expect(await workdays()).toHaveLength(7);
  expect(await freeDays()).toEqual(new Set(['Saturday']));
});

test.each([
  [{ 'first-name': ' ' }, 'blank'],
  [{ email: 'nobody' }, 'invalid'],
  [{ email: 'AMARA@fern-and-fold.example' }, 'email-taken'],
  [{ 'mobile-number': '12' }, 'invalid'],
  [{ 'employment-start-date': '2026-02-01', 'employment-end-date': '2026-01-01' }, 'before-start'],
])('%o is refused as %s, and nothing changes', async (sent, code) => {
  const before = await read(CALLUM);
  // The title is valid by itself and goes along with each bad value. Had it been saved, the
  // comparison with the earlier state would fail.
  expect(await send('PATCH', `v2/employees/${CALLUM}`, { title: 'Lost', ...sent })).toMatchObject({
    status: 422,
    code,
  });
  expect(await read(CALLUM)).toEqual(before);
});

test('the rest is kept while the service behind one section fails', async () => {
  // Makes one section's service fail. The person is still created and has an id, and the answer
  // names the section that wasn't saved.
  await world.control('world', { failingTeamService: 'wagesAndTimesheets' });
  const wages = { 'wages-and-timesheets': { enabled: true, wages: null, timesheets: {} } };
  const { data, body } = await send('POST', 'v2/employees', { 'first-name': 'Ann', ...wages });
  expect(body.meta.errors).toEqual([{ service: 'wagesAndTimesheets' }]);
  await world.control('world', { failingTeamService: null });
  // The same section sent again once the service is back, which shows that nothing of the failed
  // attempt stands in its way.
  const again = await send('PATCH', `v2/employees/${data.id}`, wages);
  expect([again.body.meta.errors, again.data.attributes['wages-and-timesheets'].enabled]).toEqual([[], true]);
});

test('pay and roles are for those who hold the rights', async () => {
  await become('manager');
  expect(JSON.stringify(await read(CALLUM))).not.toMatch(/wages/);
  // Tries null as well, since removing the pay settings needs the same right as setting them.
  for (const pay of [{ enabled: true, wages: null, timesheets: {} }, null])
    expect((await send('PATCH', `v2/employees/${CALLUM}`, { 'wages-and-timesheets': pay })).status).toBe(403);
  await become('stylist');
  expect((await send('PATCH', `v2/employees/${CALLUM}`, { title: 'Boss' })).status).toBe(403);
});

test('nobody reaches further by the locations that they give themselves, or take from others', async () => {
  // The front desk gets the right to edit employees first. Without it the refusals below could
  // come from the missing right and would say nothing about locations.
  const { data } = await world.query('{ Partners_providerRoles { id name } }');
  const { id } = data.Partners_providerRoles.find(({ name }: { name: string }) => name === 'Front desk');
  await world.query(`mutation { Partners_updateProviderRolePermissions(input: {
    roleId: "${id}", permissions: [{ permission: "EMPLOYEES", granted: true }] }) { id } }`);
  await become('receptionist');
  // One case adds a location to a person, the other sends a list that leaves some out. Both are
  // confirmed in advance, so that no question about appointments can come before the refusal.
  for (const [person, locations] of [
    [NELL, [MARYLEBONE, RICHMOND]],
    [TOMASZ, [MARYLEBONE]],
  ] as const)
    expect(
      await send('PATCH', `v2/employees/${person}`, { 'location-ids': locations, 'is-confirmed': true }),
    ).toMatchObject({ status: 403, code: 'no-access-to-locations' });
  // The same reach tried through GraphQL, where the refusal is found in the errors of the answer
  // and not in a status.
  const { errors } = await world.query(`mutation { Partners_assignEmployeesToLocations(input: {
    assignments: [{ employeeId: "${NELL}", locationId: "${RICHMOND}" }] }) { employees { id } } }`);
  expect(errors[0].extensions.code).toBe('FORBIDDEN');
  // The counterpart: within their own location the receptionist may edit, so the right itself does
  // work.
  expect((await send('PATCH', `v2/employees/${CALLUM}`, { 'location-ids': [MARYLEBONE] })).status).toBe(200);
});

test.each([
  ['services', { 'service-ids': [] }],
  ['firstDay', { 'employment-start-date': '2027-03-19' }],
])('a change that upcoming appointments need is asked about first: %s', async (change, attributes) => {
  // Sent without a confirmation first. The answer names the kind of change, and the same
  // attributes pass once is-confirmed is added.
  const asked = await send('PATCH', `v2/employees/${CALLUM}`, attributes);
  expect(asked.code).toBe('unconfirmed');
  expect(asked.body.errors[0].meta).toMatchObject({ change });
  const confirmed = { ...attributes, 'is-confirmed': true };
  expect((await send('PATCH', `v2/employees/${CALLUM}`, confirmed)).status).toBe(200);
});

test('whoever leaves hands over where they are alone, keeps the rest, and can come back', async () => {
  // Adds a second location where nobody else works. Only that one needs a replacement, as the
  // refusal shows by naming Richmond and not Marylebone.
  await send('PATCH', `v2/employees/${CALLUM}`, { 'location-ids': [MARYLEBONE, RICHMOND] });
  const before = await read(CALLUM);
  const leave = (replacements?: object) =>
    send('POST', 'employee-archive-requests', {
      'employee-ids': [CALLUM],
      'is-confirmed': true,
      replacements,
    });
  const refused = await leave();
  expect([refused.code, refused.body.errors[0].meta]).toEqual([
    'replacement-needed',
    { locationIds: [RICHMOND] },
  ]);

  // Replacements go from location to employee. Amara takes over Richmond, and the next check sees
  // it among her locations.
  expect((await leave({ [RICHMOND!]: AMARA })).status).toBe(200);
  expect((await read(AMARA)).relationships.locations.data.map(({ id }: { id: string }) => id)).toContain(
    RICHMOND,
  );
  const { data: team } = await send('GET', 'employees');
  // Whoever was archived is still in the list of the team, along with their last appointments.
  const gone = team.find(({ id }: { id: string }) => id === CALLUM);
  expect(gone.attributes['last-appointments'][0].date).toMatch(/^2026-/);

  await send('POST', 'employee-restore-requests', { 'employee-ids': [CALLUM] });
  // The time of the last update is left out, since archiving and restoring move it. Everything
  // else has to be as before, both locations included.
  const { 'updated-at': _, ...attributes } = before.attributes;
  expect(await read(CALLUM)).toMatchObject({ attributes, relationships: before.relationships });
});

test('whoever was added anew meanwhile keeps their email address', async () => {
  const add = async () =>
    (await send('POST', 'v2/employees', { 'first-name': 'Ann', email: 'ann@bell.example' })).data.id;
  const first = { 'employee-ids': [await add()] };
  await send('POST', 'employee-archive-requests', first);
  // Adding a second person with the same address works only because the first is archived by now.
  // Restoring the first would give two people one address, so it is refused.
  await add();
  expect((await send('POST', 'employee-restore-requests', first)).code).toBe('email-taken');
});

// The two refusals differ: the owner is out of a manager's reach (403), while archiving oneself is
// a request that can't be carried out (422).
test.each([
  ['the owner', PRIYA, 'manager', 403],
  ['oneself', TOMASZ, 'manager', 422],
])('nobody archives %s', async (_, id, person, status) => {
  await become(person);
  expect((await send('POST', 'employee-archive-requests', { 'employee-ids': [id] })).status).toBe(status);
});

test('an invitation goes to an address, again by the same link', async () => {
  const { data } = await send('POST', 'v2/employees', { 'first-name': 'Ann' });
  const invite = () => send('POST', 'employee-invitation-requests', { 'employee-ids': [data.id] });
  expect((await invite()).code).toBe('no-email');
  await send('PATCH', `v2/employees/${data.id}`, { email: 'ann@bell.example' });
  expect((await invite()).data[0].attributes['invitation-status']).toBe('pending');
  await invite();
  const mails = (await world.control('outbox')) as { to: string; text: string }[];
  expect(mails.map(({ to }) => to)).toEqual(['ann@bell.example', 'ann@bell.example']);
  // The link is part of the text, so equal texts mean that the second invitation repeats the first
  // link.
  expect(mails[0]!.text).toBe(mails[1]!.text);
});

// Two ways to end an invitation: eight days pass, or the person is archived and restored.
// Restoring brings the person back but not the old link.
test.each([
  ['has expired', () => world.control('clock', { advance: 'P8D' })],
  [
    'was withdrawn by archiving',
    async (ids: string[]) => {
      await send('POST', 'employee-archive-requests', { 'employee-ids': ids, 'is-confirmed': true });
      await send('POST', 'employee-restore-requests', { 'employee-ids': ids });
    },
  ],
])('an invitation that %s stays so, also once there is another', async (_, end) => {
  const { data } = await send('POST', 'v2/employees', { 'first-name': 'Ann', email: 'ann@bell.example' });
  const ids = [data.id];
  // Reads the token from the newest mail, so it has to follow its own request directly.
  const invite = async () => {
    await send('POST', 'employee-invitation-requests', { 'employee-ids': ids });
    return /token=([\w-]+)/.exec((await world.control('outbox')).at(-1).text)![1];
  };
  const open = async (token: string | undefined) =>
    (await send('POST', 'invitation-details-requests', { token })).status;
  const first = await invite();
  expect(await open(first)).toBe(200);
  await end(ids);
  expect(await open(first)).toBe(400);
  // The entries are evaluated in order: the new invitation exists before the first token is tried
  // again. That proves the new one works without reviving the old.
  expect([await open(await invite()), await open(first)]).toEqual([200, 400]);
});

test('whoever is invited at an address with capital letters joins there, and can sign in again', async () => {
  const email = 'Ann@Bell.example';
  const password = 'scissors42';
  const { data } = await send('POST', 'v2/employees', { 'first-name': 'Ann', email });
  await send('POST', 'employee-invitation-requests', { 'employee-ids': [data.id] });
  const [mail] = (await world.control('outbox')) as { text: string }[];
  const signOut = () => world.control('session', { person: null });
  const signUp = (target: string, proof: object) =>
    send('POST', `external-identity-register-requests/${target}`, {
      ...proof,
      firstName: 'Ann',
      mobileNumber: '+447700900555',
      password,
      countryCode: 'GB',
      currencyCode: 'GBP',
      timeZone: 'Europe/London',
      termsOfServiceAccepted: true,
    });
  await signOut();
  // An ordinary account can't be opened with an invited address. The invitation has to be used
  // instead, with its token and without naming the address again.
  expect((await signUp('user-account', { email })).code).toBe(SIGN_UP_ERRORS.EMAIL_ALREADY_INVITED);
  const confirmationToken = /token=([\w-]+)/.exec(mail!.text)![1];
  expect((await signUp('employee', { confirmationToken })).status).toBe(200);
  await signOut();
  // Signs in with the capital letters as they were first typed, which shows that joining kept an
  // address that still matches.
  expect((await send('POST', 'sign-in-requests', { email, password })).status).toBe(200);
});
