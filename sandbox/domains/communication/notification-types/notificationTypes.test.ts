/*
 * Tests automated client messages from their settings to the outbox, along with the prepaid
 * account that pays for texts. Some tests go through the HTTP interface with `openWorld`, where
 * `control` changes the session, the clock or rows behind the interface's back. Others build a
 * `World` and call the engines directly. In those about timed messages, `keepReminding` comes
 * before the clock moves on, because moving the clock is what makes due messages go out. Business
 * `5` and client `5000100` come from the seeded data and are adjusted for each case.
 */
import { expect, test } from 'vitest';
import { messageAccountOf } from '#sandbox/engines/platform/messageAccount.ts';
import { thankForVisit } from '#sandbox/engines/automatedMessages/afterVisit.ts';
import { payForMessage } from '#sandbox/engines/platform/payForMessage.ts';
import { keepReminding } from '#sandbox/engines/reminders/everyMinute.ts';
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { settingsOf, waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { settleTopUp } from '#sandbox/engines/platform/messageTopUps.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { NOTIFICATION_TYPES_RESOURCE, SENT_MESSAGES_RESOURCE } from '#src/communication/wire.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';

// `PIGEON` stands for a type that only the asking side knows. `toMatchObject` also compares the
// length of an array, so an extra entry for it would fail the test.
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
});

test('whoever turns the pages of sent messages sees each of them once, though more go out meanwhile', async () => {
  const { ask, control } = await openWorld();
  // Hundreds of them are of the same moment.
  await control('seed', { salon: 'main', counts: { clientMessages: 900 } });
  const LIMIT = 100;
  // `lastMessageCreatedAt` ties a page to the one before it. Left empty, it asks for the list as
  // it is now.
  const read = async (offset: number, lastMessageCreatedAt = '') => {
    const query = new URLSearchParams({ offset: `${offset}`, limit: `${LIMIT}`, lastMessageCreatedAt });
    const { data, meta } = await (await ask(`/api/${SENT_MESSAGES_RESOURCE}?${query}`)).json();
    return {
      ...meta,
      ids: data.map(({ id }: { id: string }) => id),
      last: data.at(-1)?.attributes['created-at'],
    };
  };
  const pages = [await read(0)];
  const { total } = pages[0];
  // A day passes between the first page and the second, so new messages go out in the middle of
  // paging. The next line makes sure of that, as the test would prove nothing otherwise.
  await control('clock', { advance: 'P1D' });
  expect((await read(0)).total).toBeGreaterThan(total);
  // Goes on until the pages cover the first total: with 901 messages, the last offset is 900 and
  // there are ten pages.
  while (pages.length * LIMIT < total) pages.push(await read(pages.length * LIMIT, pages.at(-1).last));
  // The set drops repeated ids, so its size falls short of the total if a message is missing from
  // the pages.
  expect(new Set(pages.flatMap(({ ids }) => ids)).size).toBe(total);
  // A read tied to an earlier page still reports the total from the start, though an untied one
  // has already reported more.
  expect(pages.at(-1).total).toBe(total);
  const [, second, third] = pages;
  // Paging back works too: `previous-page` of the third page, sent with the second page's offset,
  // brings the same second page again.
  expect((await read(LIMIT, third['previous-page'])).ids).toEqual(second.ids);
});

test('who sees no last names doesn’t find sent messages by them either', async () => {
  const { ask, control } = await openWorld();
  const found = async (query: string) =>
    (await (await ask(`/api/${SENT_MESSAGES_RESOURCE}?query=${query}`)).json()).data.length;
  // The name needs a space, so that there is a first and a last name to search for separately.
  const { name } = (await control('rows/clientMessages')).find(
    (one: { name: string; businessId: string }) => one.businessId === '5' && one.name.includes(' '),
  );
  const [first, last] = name.split(' ');
  // Shows that the last name can be found at first, so finding nothing later is down to the
  // permissions.
  expect(await found(last)).toBeGreaterThan(0);
  // Each role keeps `NOTIFICATIONS` alone, so the stylist may open the sent messages but no longer
  // has a permission for last names.
  for (const { id } of await control('rows/roles'))
    await control(`rows/roles/${id}`, { permissions: ['NOTIFICATIONS'] });
  await control('session', { person: 'stylist' });
  expect([(await found(first)) > 0, await found(last)]).toEqual([true, 0]);
});

// Both appointments go to the same client and differ in status, so a reminder for the second could
// only come from ignoring the cancellation.
test('whoever comes is reminded once, and nobody whose appointment was canceled', () => {
  const world = new World('reminders');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  const { tables } = world;
  keepReminding(world);
  const client = tables.clients.change('5000100', { email: 'ann@example.com' });
  // Dates in this form sort as text. Starting after 21 March leaves more than a day from the
  // clock's 19 March, so no reminder is due yet.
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
  // By midnight on the day of the visit the reminder has to be out. The match also fixes the
  // number of messages at one, which rules out the canceled visit.
  world.clock.set(Temporal.Instant.from(`${date}T00:00:00Z`));
  expect(reminders()).toMatchObject([{ appointmentId: first!.id, to: 'ann@example.com' }]);
  // The clock runs through the rest of the day, and the reminder must not be sent a second time.
  world.clock.set(Temporal.Instant.from(`${date}T23:00:00Z`));
  expect(reminders()).toHaveLength(1);
});

// With `OR`, WhatsApp takes the place of the text message; with `AND`, the client gets both.
test.each([
  ['OR', ['EMAIL', 'WHATSAPP']],
  ['AND', ['EMAIL', 'WHATSAPP', 'SMS']],
] as const)(
  'with "%s" between WhatsApp and text, a client hears by %j',
  (textMessageStrategy, expected) => {
    const world = new World('ways');
    const { tables } = world;
    // The client allows each channel and has both an address and a number, so the settings and the
    // country alone decide the result.
    const client = {
      ...tables.clients.need('5000100'),
      email: 'ann@example.com',
      mobileNumber: '+447700900100',
      notifications: { email: true, sms: true, whatsapp: true },
    };
    const ways = () => waysTo(world, client, 'NO_SHOW').map(({ channel }) => channel);
    const settings = settingsOf(tables, '5', 'NO_SHOW');
    tables.notificationSettings.add({
      ...settings,
      channels: ['EMAIL', 'SMS', 'WHATSAPP'],
      textMessageStrategy,
    });
    expect(ways()).toEqual(expected);
    // With the business in the US, WhatsApp drops out and the text message is used instead,
    // whichever strategy is set.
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
  // The two clients differ only in their consent to marketing by email. Both allow email as such,
  // so that isn't what holds the greeting back.
  const greeted = (marketingConsent: boolean) => {
    const client = tables.clients.need('5000100');
    return tables.clients.add({
      ...client,
      id: `consent-${marketingConsent}`,
      email: 'ann@example.com',
      birthday: { day: 24, month: 3, year: null },
      notifications: { ...client.notifications, email: true },
      marketingConsent: { ...client.marketingConsent, email: marketingConsent },
    });
  };
  const [agrees] = [greeted(true), greeted(false)];
  const settings = settingsOf(tables, '5', 'BIRTHDAY');
  // Three days before 24 March is 21 March, the day on which the greeting is due.
  tables.notificationSettings.add({ ...settings, status: 'ENABLED', daysBeforeBirthday: '3' });
  const greetings = () =>
    tables.clientMessages.where(
      ({ type, clientId }) => type === 'BIRTHDAY' && clientId.startsWith('consent'),
    );
  world.clock.set(Temporal.Instant.from('2026-03-21T08:00:00Z'));
  expect(greetings()).toEqual([]);
  // The clock jumps four days past the due moment, yet the message must carry 09:00 on 21 March.
  // Work that falls due during a jump is dated to its own moment, not to the end of the jump.
  world.clock.set(Temporal.Instant.from('2026-03-25T12:00:00Z'));
  expect(greetings()).toMatchObject([{ clientId: agrees!.id, createdAt: '2026-03-21T09:00:00.000Z' }]);
});

test('preview, test mail and mail are the same letter, which runs nothing that somebody typed', async () => {
  const { ask, control } = await openWorld();
  const address = `/api/${NOTIFICATION_TYPES_RESOURCE}/CONFIRMATION`;
  // An empty path addresses the notification type itself, as the last request of this test does.
  const send = (path: string, attributes: object, method = 'POST') =>
    ask(address + path, { method, body: { data: { attributes } } });
  const body = 'Bring <script>alert(1)</script> & see https://example.com/map';
  const preview = await (await send('/email-preview', { emailSubject: 'See you soon', body })).json();
  const {
    subject,
    'html-body': html,
    'sender-name': senderName,
    'reply-to': replyTo,
  } = preview.data.attributes;
  expect(subject).toBe('See you soon');
  // Escaping `<` and `&` is enough to turn the script into plain text, so `>` stays as typed. The
  // bare address becomes a link.
  expect(html).toContain('Bring &lt;script>alert(1)&lt;/script> &amp; see <a href="https://example.com/map"');

  const test = { email: 'ann@example.com', emailSubject: 'See you soon', body };
  expect((await send('/test-email', test)).status).toBe(204);
  const [sent] = await control('outbox');
  // `html` is the preview's own output, so the mail sent has to equal it character for character.
  expect(sent).toMatchObject({ to: 'ann@example.com', subject, senderName, replyTo, html });
  // Nine more make ten with the one above, and the eleventh is refused.
  for (let count = 1; count < 10; count++) await send('/test-email', test);
  const refused = await send('/test-email', test);
  expect(refused.status).toBe(422);
  expect(await refused.text()).toContain('to-many-test-notifications-sent');

  // A subject made of nothing but spaces counts as missing.
  expect((await send('', { emailContent: { emailSubject: ' ' } }, 'PUT')).status).toBe(422);
});

test('free messages are used first, then the balance; with nothing left no text goes out', () => {
  const world = new World('account');
  const { tables } = world;
  const { id } = tables.clients.change('5000100', {
    mobileNumber: '+447700900100',
    notifications: { email: true, sms: true, whatsapp: false },
  });
  const settings = settingsOf(tables, '5', 'NO_SHOW');
  tables.notificationSettings.add({ ...settings, channels: ['SMS'] });
  const { account, balance } = messageAccountOf(world, '5');
  const automaticTopUp = { ...account.automaticTopUp, isEnabled: false };
  // The amount doubles as the id of the charge, so each call within the test needs a different
  // amount.
  const spend = (amount: string) =>
    tables.messageCharges.add({ id: amount, businessId: '5', amount, chargedAt: '2026-03-19T09:00:00Z' });
  // With 19 of 20 free messages used, one is left. The charge after it brings the balance down to
  // 0.09, enough for one text at 0.05 but not for two.
  tables.messageAccounts.add({ ...account, automaticTopUp, freeUsed: 19 });
  spend(subtractAmounts(balance, '0.09'));
  const send = () =>
    sendAutomated(world, tables.clients.get(id), 'NO_SHOW', { text: () => 'we missed you.' });
  const left = () => {
    const now = messageAccountOf(world, '5');
    return [now.freeLeft, now.balance];
  };
  // The first text uses the last free message and leaves the balance alone. The second costs 0.05,
  // and the third is refused because 0.04 doesn't cover it.
  expect([send(), left()]).toEqual([true, [0, '0.09']]);
  expect([send(), left()]).toEqual([true, [0, '0.04']]);
  expect([send(), left()]).toEqual([false, [0, '0.04']]);
  expect(world.outbox).toHaveLength(2);
  expect(messageAccountOf(world, '5').account.unpaidAt).toBeGreaterThan(0);

  // A negative charge adds to the balance: 0.04 becomes 10.02, just above the threshold of 10.
  spend('-9.98');
  const fillItself = (didLastTopUpFail = false) =>
    tables.messageAccounts.change('5', {
      automaticTopUp: {
        ...automaticTopUp,
        isEnabled: true,
        topUpAmount: '20',
        topUpThreshold: '10',
        didLastTopUpFail,
      },
    });
  const topUps = (status: string) =>
    tables.messageTopUpsOf('5').filter((entry) => entry.source === 'AUTO_CARD' && entry.status === status)
      .length;
  const before = topUps('FAILED');
  fillItself();
  world.outside.platformCard = 'decline';
  // The first text takes the balance to 9.97, below the threshold, and the top-up is declined. The
  // second still goes out, leaving 9.92, but doesn't try the card again because `didLastTopUpFail`
  // is set.
  expect([send(), send(), left()]).toEqual([true, true, [0, '9.92']]);
  expect(topUps('FAILED')).toBe(before + 1);
  expect(messageAccountOf(world, '5').account.automaticTopUp.didLastTopUpFail).toBe(true);

  // While the bank thinks it over, several texts begin one payment.
  fillItself();
  world.outside.platformCard = 'wait';
  expect([send(), send(), left()]).toEqual([true, true, [0, '9.82']]);
  expect(topUps('PROCESSING')).toBe(1);
  delete world.outside.platformCard;
  // Goes over the finished top-ups as well, yet the balance rises by a single 20, from 9.82 to
  // 29.82, so settling must leave those as they are.
  for (const entry of tables.messageTopUpsOf('5')) settleTopUp(world, entry);
  expect(left()).toEqual([0, '29.82']);
  // No month has more than 31 days, so 32 days always reach a new one. The free messages come back
  // and the balance carries over.
  world.clock.advance(Temporal.Duration.from({ days: 32 }));
  expect(left()).toEqual([20, '29.82']);
});

// What sets off a top-up is the balance crossing the threshold, not merely lying below it.
test('a top-up smaller than its threshold isn’t charged with each text', () => {
  const world = new World('small top-ups');
  const { account } = messageAccountOf(world, '5');
  const fillItself = (topUpThreshold: string) =>
    world.tables.messageAccounts.add({
      ...account,
      freeUsed: 20,
      automaticTopUp: { ...account.automaticTopUp, isEnabled: true, topUpAmount: '5', topUpThreshold },
    });
  const balanceAfter = (texts: number) => {
    for (let count = 0; count < texts; count++) payForMessage(world, '5', '0.05');
    return messageAccountOf(world, '5').balance;
  };
  fillItself('60');
  // From 50, three texts at 0.05 leave 49.85. The balance was under 60 all along, and a top-up
  // with each text would have added 15.
  expect(balanceAfter(3)).toBe('49.85');
  fillItself('49.8');
  // Two texts take 49.85 down to 49.75, past the threshold of 49.80 once, so 5 is added once:
  // 54.75.
  expect(balanceAfter(2)).toBe('54.75');
});

test('whoever has been here is thanked, welcomed, won back, and congratulated on a milestone', async () => {
  const world = new World('visits');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  const { tables } = world;
  keepReminding(world);
  const types = ['WELCOME_NEW_CLIENTS', 'LAPSED_CLIENTS', 'MILESTONE_1', 'THANK_YOU'] as const;
  for (const type of types)
    tables.notificationSettings.add({ ...settingsOf(tables, '5', type), status: 'ENABLED' });
  // A milestone of one visit lets the single completed appointment below reach it.
  tables.notificationSettings.change('5-MILESTONE_1', { numberOfAppointments: '1' });
  const client = tables.clients.add({
    ...tables.clients.need('5000100'),
    id: 'new',
    email: 'new@example.com',
    notifications: { email: true, sms: false, whatsapp: false },
    marketingConsent: { email: true, sms: false, whatsapp: false },
  });
  const appointment = tables.appointments.find(
    ({ id, businessId, status }) =>
      businessId === '5' && status === 'CONFIRMED' && tables.bookingsOf(id)[0]!.date === '2026-03-19',
  )!;
  tables.appointments.change(appointment.id, { clientId: client.id, status: 'COMPLETED' });
  // Messages the client already had are counted here, and `heard` skips that many.
  const earlier = tables.clientMessagesOf(client.id).length;
  const heard = () =>
    tables
      .clientMessagesOf(client.id)
      .slice(earlier)
      .map(({ type }) => type);
  const { pricingLevelId } = tables.bookingsOf(appointment.id)[0]!;
  const { serviceId } = tables.pricingLevels.need(pricingLevelId);
  // The aftercare text has to be in place before `thankForVisit`, which puts it into the letter.
  tables.services.change(serviceId, { aftercare: 'Keep it dry for a day.' });
  thankForVisit(world, {
    businessId: '5',
    locationId: appointment.locationId,
    tips: [],
    appointmentIds: [appointment.id],
  } as never);
  // The thanks come before the milestone, and the welcome isn't sent yet: it follows by the clock,
  // two days later.
  expect(heard()).toEqual(['THANK_YOU', 'MILESTONE_1']);
  const thanks = tables.clientMessagesOf(client.id).find(({ type }) => type === 'THANK_YOU');
  expect(thanks?.content).toContain('Keep it dry for a day.');
  world.clock.set(Temporal.Instant.from('2026-03-21T11:00:00Z'));
  expect(heard()).toEqual(['THANK_YOU', 'MILESTONE_1', 'WELCOME_NEW_CLIENTS']);
  // The clock moves on in two steps, to 88 days after the visit. Four messages in all show that
  // the client is won back only once and that nothing earlier is repeated.
  world.clock.set(Temporal.Instant.from('2026-05-01T11:00:00Z'));
  world.clock.set(Temporal.Instant.from('2026-06-15T11:00:00Z'));
  expect(heard().at(-1)).toBe('LAPSED_CLIENTS');
  expect(heard()).toHaveLength(4);
});
