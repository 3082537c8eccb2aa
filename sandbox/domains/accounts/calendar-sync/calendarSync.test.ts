/*
 * Tests calendar sync from two sides: over HTTP where it matters who asks, and by calling the
 * engine where it matters which times are blocked or how a calendar file is written. Over HTTP, a
 * request runs as the person of the current session until control switches it, so the order of the
 * steps decides whose rights are tested. One test does the same for the papers of a merchant.
 */
import { expect, test } from 'vitest';
import { writeICalendar } from '#sandbox/engines/calendarSync/iCalendar.ts';
import { endSync, runSync } from '#sandbox/engines/calendarSync/runSync.ts';
import { APP, openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { GOOGLE_CALENDAR_SCOPE } from '#src/accounts/calendar-sync/wire.ts';

const EXPORT = { type: 'custom', syncDirection: 'export', name: 'Mine' };

async function openSalon() {
  const { ask, control, query } = await openWorld();
  const post = (type: string, attributes: object) =>
    ask(`/api/${type}`, { method: 'POST', body: { data: { type, attributes } } });
  return { ask, control, query, post };
}

test("Google's code serves once, and only when it was given for the calendar", async () => {
  const { ask, post } = await openSalon();
  // Opens the grant page as a browser would and picks the code, which has the form of a UUID, out
  // of its HTML.
  async function codeFor(scope: string) {
    const query = { scope, access_type: 'offline', origin: APP, email: 'robin.vale@mail.example' };
    const page = await (await ask(`/google/grant?${new URLSearchParams(query)}`)).text();
    return { serverAuthCode: /[\da-f]{8}-[\da-f-]{27}/.exec(page)![0] };
  }
  expect((await post('calendar-sync-auths', await codeFor('email'))).status).toBe(422);
  const code = await codeFor(GOOGLE_CALENDAR_SCOPE);
  expect((await post('calendar-sync-auths', code)).status).toBe(201);
  // The same code again: the first success has used it up.
  expect((await post('calendar-sync-auths', code)).status).toBe(422);
});

test("a sync reaches neither a colleague's setting nor a calendar that the person may not see", async () => {
  const { ask, control, post } = await openSalon();
  // Made before the session changes, so that the trainee meets a real setting of somebody else.
  const { data: owners } = await (await post('calendar-sync-settings', EXPORT)).json();
  await control('session', { person: 'trainee' });
  const employeeId = owners.attributes['employee-id'];
  expect((await post('calendar-sync-settings', { ...EXPORT, employeeId })).status).toBe(403);
  expect((await (await ask('/api/calendar-sync-settings')).json()).data).toEqual([]);
  // Making a setting for a colleague is forbidden with 403, but an existing one answers 404, as if
  // it weren't there.
  expect((await ask(`/api/calendar-sync-settings/${owners.id}`, { method: 'DELETE' })).status).toBe(404);
});

test('after a PIN, nobody reads the address of a calendar, which opens for longer', async () => {
  const { ask, control, query, post } = await openSalon();
  const read = async () => (await (await ask('/api/calendar-sync-settings')).json()).data;
  // Only a device that several people use opens to any of them.
  await control('session', { person: 'owner' });
  await query(
    `mutation { Auth_pinSwitchingWorkspaceConfigurationUpdate(
      input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename } }`,
    '/graphql?__pid=5',
  );
  // Created and read before the PIN is used, so the full address is known for the comparison
  // below.
  const { data: setting } = await (await post('calendar-sync-settings', EXPORT)).json();
  expect(await read()).toContainEqual(setting);

  const body = ((await control('pins')) as { name: string }[]).find(({ name }) => name.startsWith('Priya'));
  await control('session', { person: 'stylist' });
  expect((await ask('/api/pin-switching-session/unlock', { method: 'POST', body })).status).toBe(200);
  // All other attributes must stay as they were; only the address turns to null.
  const { url: _, ...attributes } = setting.attributes;
  expect(await read()).toContainEqual({ ...setting, attributes: { ...attributes, url: null } });
});

test("a merchant's papers are for that merchant alone", async () => {
  const { ask, query } = await openWorld();
  const { data } = await query('{ all: Merchants_merchantAgreements { merchantProviderId } }');
  // The merchant comes from the query just made, so the 403 isn't about an unknown id.
  const aim = `__pid=${data.all[0].merchantProviderId}`;
  expect((await ask(`/api/monthly-statements?${aim}`)).status).toBe(403);
  expect(
    (await ask(`/api/billings/quorvel-invoice?year=2025&month=6&billing-document-type=invoice&${aim}`))
      .status,
  ).toBe(403);
});

test('an import blocks the times of a feed, once, and frees them when it ends', () => {
  const world = new World('test');
  const { calendarSyncs, blockedTimes } = world.tables;
  // Two syncs of the same world play both parts: the first offers a feed, and the second imports
  // it from the address set below.
  const [feed, reader] = calendarSyncs.all();
  calendarSyncs.change(feed!.id, { feedToken: 'secret' });
  const { id } = calendarSyncs.change(reader!.id, {
    externalUrl: 'http://sandbox/calendar-feeds/secret/calendar.ics',
  });
  const before = blockedTimes.size;
  // The second run, five seconds later, meets the same events. It must end with the same number of
  // blocked times, not twice as many.
  const counts = [1, 2].map(() => {
    runSync(world, id);
    world.clock.advance(Temporal.Duration.from('PT5S'));
    return blockedTimes.size - before;
  });
  expect(calendarSyncs.need(id).status).toBe('synced');
  expect(counts[0]).toBeGreaterThan(0);
  expect(counts[1]).toBe(counts[0]);
  // Ending the sync has to take back exactly what it blocked, so the count returns to where it
  // began.
  endSync(world, calendarSyncs.need(id));
  expect(blockedTimes.size).toBe(before);
});

test("a client's name can't break out of its line, and long lines fold between letters", () => {
  const start = Temporal.ZonedDateTime.from('2026-07-01T09:00[Europe/London]');
  // The line break would start a line of its own if it weren't escaped. Each "ř" takes two bytes,
  // so the 60 of them alone are 120 bytes and must fold.
  const summary = `A, B;\nEND:VEVENT ${'ř'.repeat(60)}`;
  const file = writeICalendar(
    'Mine',
    [{ uid: '1', start, end: start, summary, location: '' }],
    start.toInstant(),
  );
  // The limit of 75 counts bytes, not letters.
  expect(Math.max(...file.split('\r\n').map((line) => Buffer.byteLength(line)))).toBeLessThanOrEqual(75);
  // A line break followed by a space is a fold. Taking these out first gives back the whole lines.
  const lines = file.replaceAll('\r\n ', '').split('\r\n');
  expect(lines).toContain(`SUMMARY:A\\, B\\;\\nEND:VEVENT ${'ř'.repeat(60)}`);
  // London is an hour ahead of UTC in July, so 09:00 is written as 08:00.
  expect(lines).toContain('DTSTART:20260701T080000Z');
});
