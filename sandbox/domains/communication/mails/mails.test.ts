/*
 * Checks what automated mails promise, who answers them and when a mail in the business's own
 * words is held back. Some tests build a World or a Visit and call the engines directly, then read
 * world.outbox; others open a whole world and go through its HTTP interface, moving the clock to
 * make mails fall due. The direct tests address business '5' or the visit's own workspace. Order
 * matters within a test: settings, deals and addresses are changed between two sendings, and the
 * later mail has to show the change.
 */
import { ownerOf } from '#sandbox/engines/messages/ownersWords.ts';
import { expect, test } from 'vitest';
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { promisesEarlierDeal, settingsOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { tellClient } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';
import { checkedMail, mailOnWire } from './written.ts';

test('a deal becomes a reward of who gets the mail, and of nobody else', () => {
  const world = new World('deals');
  const { tables } = world;
  const template = tables.clients.need('5000100');
  // Both clients consent to marketing by mail and text and share one address. They differ only in
  // id and in notifications.email, so a difference in rewards can only come from that preference.
  const [mailed, texted] = [true, false].map((email) =>
    tables.clients.add({
      ...template,
      id: `mailed-${email}`,
      email: 'ann@example.com',
      mobileNumber: '+447700900100',
      notifications: { email, sms: true, whatsapp: false },
      marketingConsent: { ...template.marketingConsent, email: true, sms: true },
    }),
  );
  tables.notificationSettings.add({
    ...settingsOf(tables, '5', 'BIRTHDAY'),
    status: 'ENABLED',
    channels: ['EMAIL', 'SMS'],
    deal: {
      discountType: 'percentage',
      discountValue: '20',
      allServices: true,
      includedServicePricingLevelIds: [],
      includedPackageIds: [],
    },
  });
  // Both calls return true, since the second client can still be reached by text. The mailed
  // client goes first, which is why outbox[0] below is their mail.
  for (const client of [mailed, texted])
    expect(sendAutomated(world, client, 'BIRTHDAY', { text: () => 'we wish you a wonderful day.' })).toBe(
      true,
    );
  // The reward has the deal's value and no sales yet, while the client who got only a text has
  // none at all.
  expect(tables.rewardsOfClient(mailed!.id)).toMatchObject([{ value: '20', saleIds: [] }]);
  expect(tables.rewardsOfClient(texted!.id)).toEqual([]);
  expect(world.outbox[0]!.html).toContain('20% off');
  // Programs that show no HTML need a way out, too.
  expect(world.outbox[0]!.text).toMatch(/ Unsubscribe <http\S+\/unsubscribe\/\S+>$/);
  // A booking through the mail's link gets the discount online, too.
  const [{ cause } = {}] = tables.rewardsOfClient(mailed!.id);
  // The reward's cause is what the link carries as its offer, which ties the mail's button to the
  // reward that was given.
  expect(world.outbox[0]!.html).toContain(`/providers/5?offer=${cause}`);
});

test('the button of a mail with a deal leads to a booking with it', async () => {
  const { ask, control } = await openWorld();
  const change = (attributes: object) =>
    ask(`/api/${NOTIFICATION_TYPES_RESOURCE}/BIRTHDAY`, { method: 'PUT', body: { data: { attributes } } });
  const deal = {
    discountType: 'percentage',
    discountValue: '20',
    allServices: true,
    includedServicePricingLevelIds: [],
    includedPackageIds: [],
  };
  await change({ deal });
  await change({ status: 'ENABLED' });
  // Two weeks pass so that birthday mails fall due. The test relies on the opened world having a
  // client whose birthday mail goes out in that time.
  await control('clock', { advance: 'P14D' });
  const sent = (await control('outbox')) as { html?: string }[];
  const mail = sent.find(({ html }) => html?.includes('20% off'))!;
  // Takes the first link that carries an offer. Only path and query are kept, because ask works
  // with paths within the world, and the &amp; of the HTML attribute has to become a plain &
  // before the address can be asked for.
  const { pathname, search } = new URL(/href="([^"]*offer=[^"]*)"/.exec(mail.html!)![1]!);
  const page = await ask(pathname + search.replaceAll('&amp;', '&'));
  // The address at the end is compared too, since the offer has to survive the whole way from the
  // mail's link to the list of services.
  expect([page.status, page.url]).toEqual([200, expect.stringMatching(/\/book-now\/.+\/services\?offer=/)]);
});

test('a mail in the business’s own words waits once its deal gives something else', async () => {
  const { ask, control } = await openWorld();
  const change = (attributes: object) =>
    ask(`/api/${NOTIFICATION_TYPES_RESOURCE}/BIRTHDAY`, { method: 'PUT', body: { data: { attributes } } });
  // The lists of services and packages are left out here, which readDeal accepts because the deal
  // covers all services.
  const deal = { discountType: 'percentage', allServices: true };
  await change({ deal: { ...deal, discountValue: '20' } });
  await change({ status: 'ENABLED' });
  // The order of these changes is the point of the test: the title is written while the deal gives
  // 20 percent, and only then does the deal fall to 5, so the words promise more than the client
  // would get.
  await change({ emailContent: { dealTitle: 'A fifth off, just for you' } });
  await change({ deal: { ...deal, discountValue: '5' } });
  await control('clock', { advance: 'P14D' });
  const subjects = async () =>
    ((await control('outbox')) as { subject?: string }[]).map(({ subject }) => subject);
  expect(await subjects()).toContain('An automated email needs your attention');
  expect(await subjects()).not.toContain('Happy birthday!');

  // Writing the title anew under the deal of 5 percent ties the words to the current deal, so the
  // next two weeks bring the birthday mail again.
  await change({ emailContent: { dealTitle: 'A little off, just for you' } });
  await control('clock', { advance: 'P14D' });
  expect(await subjects()).toContain('Happy birthday!');
});

// Each row has a headline, the value of the present deal (null for no deal) and whether the mail
// is held. The words were written for 20 percent. A deal of 20.00 is the same number and holds
// nothing back, 20:00 is a time and no discount, and the 20% inside 120% is part of another
// number.
test.each([
  ['20% off for your birthday', '5', true],
  ['Ihr Geschenk: 20 % Rabatt', null, true],
  ['20% off for your birthday', '20.00', false],
  ['We’re open until 20:00', '5', false],
  ['120% of our love', null, false],
])('of a mail that says "%s", a deal of %s instead of 20%% holds it back: %s', (headline, value, isHeld) => {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const deal = (discountValue: string) => ({
    discountType: 'percentage' as const,
    discountValue,
    allServices: true,
    includedServicePricingLevelIds: [],
    includedPackageIds: [],
  });
  // writtenFor is the deal that stood when the words were written, deal the one that stands now.
  // promisesEarlierDeal is given both along with the wording.
  const settings = {
    ...settingsOf(visit.tables, visit.workspace.id, 'BIRTHDAY'),
    emailContent: checkedMail(visit, 'BIRTHDAY', { headline }),
    writtenFor: deal('20'),
    deal: value === null ? null : deal(value),
  };
  expect(promisesEarlierDeal(visit.tables, settings)).toBe(isHeld);
});

// The rows write 2000 with a space, a dot or a comma between the thousands, and with the currency
// before or after it. The last row makes sure that 2 000 isn't found within 12 000.
test.each([
  ['HUF', 'Your gift: 2 000 Ft', true],
  ['CZK', '2.000 Kč for your birthday', true],
  ['BRL', 'R$2,000 for your birthday', true],
  ['AED', 'هديتك: 2,000 د.إ.', true],
  ['HUF', 'Your gift: 12 000 Ft', false],
])('an earlier discount of 2000 is found in each currency (%s): %s', (currencyCode, headline, isHeld) => {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { tables, workspace } = visit;
  tables.businesses.change(workspace.id, { currencyCode });
  const emailContent = checkedMail(visit, 'BIRTHDAY', { headline });
  const off = { discountType: 'fixed', discountValue: '2000', allServices: true } as const;
  const writtenFor = { ...off, includedServicePricingLevelIds: [], includedPackageIds: [] };
  // With no present deal, a mention of the earlier discount is enough to hold the mail back.
  const settings = { ...settingsOf(tables, workspace.id, 'BIRTHDAY'), emailContent, writtenFor, deal: null };
  expect(promisesEarlierDeal(tables, settings)).toBe(isHeld);
});

test('a mail names no deal for a service that has left the menu', () => {
  const world = new World('off the menu');
  const { tables } = world;
  const level = tables.pricingLevels.find(({ name }) => name === 'Fringe trim')!;
  const off = { discountType: 'percentage', discountValue: '20', allServices: false } as const;
  // The deal covers this one service only, so once the service is archived there is nothing left
  // that it could be used for.
  const deal = { ...off, includedServicePricingLevelIds: [level.id], includedPackageIds: [] };
  tables.notificationSettings.add({ ...settingsOf(tables, '5', 'BIRTHDAY'), status: 'ENABLED', deal });
  // The client needs an address, consent to marketing mails and mails switched on. Without one of
  // these no mail might go out, and greet would have no text to read.
  const client = tables
    .clientsOf('5')
    .find(
      ({ email, marketingConsent, notifications }) => email && marketingConsent.email && notifications.email,
    );
  // Each call sends another mail and reads the newest one, so the two checks below compare the
  // wording before and after the service is archived.
  const greet = () => {
    sendAutomated(world, client, 'BIRTHDAY', { text: () => 'we wish you a wonderful day.' });
    return world.outbox.at(-1)!.text;
  };
  expect(greet()).toContain('20% off');
  tables.services.change(level.serviceId, { archived: true });
  expect(greet()).not.toContain('20% off');
});

test('replies go to the location of the visit', () => {
  const world = new World('replies');
  const { tables } = world;
  const email = 'second@example.com';
  // The second location gets an address of its own, so that a reply address taken from the first
  // one would show up as wrong.
  const { id: locationId } = tables.locations.change(tables.locationsOf('5')[1]!.id, { email });
  tables.notificationSettings.add({ ...settingsOf(tables, '5', 'NO_SHOW'), status: 'ENABLED' });
  // This is a changed copy; the client in the table keeps the old address. sendAutomated is handed
  // the copy itself.
  const client = { ...tables.clients.need('5000100'), email: 'ann@example.com' };
  sendAutomated(world, client, 'NO_SHOW', { text: () => 'we missed you.', locationId });
  const visit = tables.appointments.find((one) => one.locationId === locationId && one.clientId !== null)!;
  // tellClient is given only the visit, so here the address has to be stored with the visit's
  // client.
  tables.clients.change(visit.clientId!, { email: client.email });
  tellClient(world, visit, 'Confirm your appointment', () => 'please pay a deposit.');
  expect(world.outbox).toMatchObject([{ replyTo: email }, { replyTo: email }]);

  // Messages that are about no visit are answered by a location that is open.
  tables.locations.change(tables.locationsOf('5')[0]!.id, { deletedAt: world.clock.now().toString() });
  sendAutomated(world, client, 'NO_SHOW', { text: () => 'we missed you.' });
  expect(world.outbox.at(-1)).toMatchObject({ replyTo: email });

  // With no address at any location, replies are expected to go to the owner.
  for (const { id } of tables.locationsOf('5')) tables.locations.change(id, { email: '' });
  sendAutomated(world, client, 'NO_SHOW', { text: () => 'we missed you.' });
  expect(world.outbox.at(-1)).toMatchObject({ replyTo: ownerOf(tables, '5')!.email });
});

test('a mail in the business’s own words is still from the business when that gets another name and address', () => {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  // The mail as the settings page would get it, with the sender's name and reply address filled
  // in. Sending it back with nothing but a new headline is what somebody does who leaves the
  // sender alone.
  const shown = mailOnWire(visit, 'REMINDER_1').emailContent;
  // checkedMail finds the sender equal to the business's own and stores empty strings for it. If
  // it stored the filled-in values, the mail would keep the old name and address after the changes
  // below.
  const emailContent = checkedMail(visit, 'REMINDER_1', { ...shown, headline: 'See you soon' });
  tables.notificationSettings.add({ ...settingsOf(tables, workspace.id, 'REMINDER_1'), emailContent });
  tables.businesses.change(workspace.id, { name: 'Fern Studio' });
  tables.locations.change(tables.locationsOf(workspace.id)[0]!.id, { email: 'hello@studio.example' });
  const client = { ...tables.clientsOf(workspace.id)[0]!, email: 'ann@example.com' };
  sendAutomated(world, client, 'REMINDER_1', { text: () => 'see you soon.' });
  expect(world.outbox).toMatchObject([{ senderName: 'Fern Studio', replyTo: 'hello@studio.example' }]);
});

test('at the head of a mail stands only what the gallery has', async () => {
  const { ask } = await openWorld();
  const address = `/api/${NOTIFICATION_TYPES_RESOURCE}/REMINDER_1`;
  const send = (path: string, attributes: object, method = 'POST') =>
    ask(address + path, { method, body: { data: { attributes } } });
  // A valid icon together with a foreign src: pictureFrom keeps only the icon's id, so the preview
  // has to show the gallery's picture and no trace of the other address.
  const headerImage = { iconId: 'gift', src: 'https://elsewhere.example/spy.png' };
  const preview = await (await send('/email-preview', { headerImage })).text();
  expect(preview).toContain('/mail-pictures/icons/gift');
  expect(preview).not.toContain('elsewhere');
  // An image id counts only if it names a crop that belongs to this business. Otherwise
  // pictureFrom turns it into null, and saving is expected to be refused.
  const refused = await send('', { emailContent: { headerImage: { imageId: '1' } } }, 'PUT');
  expect(refused.status).toBe(422);
});
