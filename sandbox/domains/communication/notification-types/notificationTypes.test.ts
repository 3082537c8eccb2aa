import { expect, test } from 'vitest';
import { keepReminding } from '#sandbox/engines/automatedMessages/remind.ts';
import { settingsOf, waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';

test('only the types that both sides know are told, and only to who may see them', async () => {
  const { ask, control } = await openWorld();
  const known = ['NO_SHOW', 'BIRTHDAY', 'PIGEON'].map((type) => `supported_notification_types[]=${type}`);
  const read = () => ask(`/api/${NOTIFICATION_TYPES_RESOURCE}?${known.join('&')}`);
  expect((await (await read()).json()).data).toMatchObject([
    { id: 'NO_SHOW', attributes: { status: 'ENABLED' } },
    { id: 'BIRTHDAY', attributes: { status: 'DISABLED' } },
  ]);
  await control('session', { person: 'stylist' });
  expect((await read()).status).toBe(403);
}, 30_000);

test('whoever comes is reminded once, and nobody whose appointment was canceled', () => {
  const world = new World('reminders');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  const { tables } = world;
  keepReminding(world);
  const client = tables.clients.change('5000100', { email: 'ann@example.com' });
  const [first, second] = tables.appointments.where(
    ({ id, businessId, status }) =>
      businessId === '5' && status === 'CONFIRMED' && tables.bookingsOf(id)[0]!.date > '2026-03-21',
  );
  const { date } = tables.bookingsOf(first!.id)[0]!;
  tables.appointments.change(first!.id, { clientId: client.id });
  tables.appointments.change(second!.id, { clientId: client.id, status: 'CANCELLED' });
  const reminders = () =>
    tables.clientMessages.where(
      ({ appointmentId, type }) =>
        type === 'REMINDER_1' && [first!.id, second!.id].includes(appointmentId ?? ''),
    );
  world.clock.set(Temporal.Instant.from(`${date}T00:00:00Z`));
  expect(reminders()).toMatchObject([{ appointmentId: first!.id, to: 'ann@example.com' }]);
  world.clock.set(Temporal.Instant.from(`${date}T23:00:00Z`));
  expect(reminders()).toHaveLength(1);
}, 30_000);

test.each([
  ['OR', ['EMAIL', 'WHATSAPP']],
  ['AND', ['EMAIL', 'WHATSAPP', 'SMS']],
] as const)(
  'with "%s" between WhatsApp and text, a client hears by %j',
  (textMessageStrategy, expected) => {
    const { tables } = new World('ways');
    const client = {
      ...tables.clients.need('5000100'),
      ...{ email: 'ann@example.com', mobileNumber: '+447700900100' },
      notifications: { email: true, sms: true, whatsapp: true },
    };
    const ways = () => waysTo(tables, client, 'NO_SHOW').map(({ channel }) => channel);
    const settings = settingsOf(tables, '5', 'NO_SHOW');
    tables.notificationSettings.add({
      ...settings,
      channels: ['EMAIL', 'SMS', 'WHATSAPP'],
      textMessageStrategy,
    });
    expect(ways()).toEqual(expected);
    tables.businesses.change('5', { countryCode: 'US' });
    expect(ways()).toEqual(['EMAIL', 'SMS']);
    tables.notificationSettings.change(settings.id, { status: 'DISABLED' });
    expect(ways()).toEqual([]);
  },
  30_000,
);

test('a birthday greeting goes out on its day, to who agrees to marketing', () => {
  const world = new World('birthdays');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  const { tables } = world;
  keepReminding(world);
  const greeted = (marketingConsent: boolean) => {
    const client = tables.clients.need('5000100');
    return tables.clients.add({
      ...client,
      ...{ id: `consent-${marketingConsent}`, email: 'ann@example.com' },
      birthday: { day: 24, month: 3, year: null },
      notifications: { ...client.notifications, email: true },
      marketingConsent: { ...client.marketingConsent, email: marketingConsent },
    });
  };
  const [agrees] = [greeted(true), greeted(false)];
  const settings = settingsOf(tables, '5', 'BIRTHDAY');
  tables.notificationSettings.add({ ...settings, status: 'ENABLED', daysBeforeBirthday: '3' });
  const greetings = () =>
    tables.clientMessages.where(
      ({ type, clientId }) => type === 'BIRTHDAY' && clientId.startsWith('consent'),
    );
  world.clock.set(Temporal.Instant.from('2026-03-21T08:00:00Z'));
  expect(greetings()).toEqual([]);
  world.clock.set(Temporal.Instant.from('2026-03-25T12:00:00Z'));
  expect(greetings()).toMatchObject([{ clientId: agrees!.id, createdAt: '2026-03-21T09:00:00.000Z' }]);
}, 30_000);

test('preview, test mail and mail are the same letter, which runs nothing that somebody typed', async () => {
  const { ask, control } = await openWorld();
  const address = `/api/${NOTIFICATION_TYPES_RESOURCE}/CONFIRMATION`;
  const send = (path: string, attributes: object, method = 'POST') =>
    ask(address + path, { method, body: { data: { attributes } } });
  const body = 'Bring <script>alert(1)</script> & see https://example.com/map';
  const preview = await (await send('/email-preview', { emailSubject: 'See you soon', body })).json();
  const { subject, 'html-body': html } = preview.data.attributes;
  expect(subject).toBe('See you soon');
  expect(html).toContain('Bring &lt;script>alert(1)&lt;/script> &amp; see <a href="https://example.com/map"');

  const test = { email: 'ann@example.com', emailSubject: 'See you soon', body };
  expect((await send('/test-email', test)).status).toBe(204);
  const [sent] = await control('outbox');
  expect(sent).toMatchObject({ to: 'ann@example.com', subject, html });
  for (let count = 1; count < 10; count++) await send('/test-email', test);
  const refused = await send('/test-email', test);
  expect(refused.status).toBe(422);
  expect(await refused.text()).toContain('to-many-test-notifications-sent');

  expect((await send('', { emailContent: { emailSubject: ' ' } }, 'PUT')).status).toBe(422);
}, 30_000);
