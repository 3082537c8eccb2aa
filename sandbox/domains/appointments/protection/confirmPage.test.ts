/*
 * Opens the page behind a confirmation link by calling its route handlers directly, and checks
 * what it shows, charges and sends. Each test makes its own world, sets the clock, and picks a
 * coming unconfirmed visit. It then has `protect` ask for a deposit or a card, which gives the
 * link its token. Requests are new Visit objects with the same address, so they reach the same
 * world as the test’s own tables. Results are read from the page’s text, the tables and the
 * outbox.
 */
import { expect, test } from 'vitest';
import fees from '#sandbox/domains/appointments/fees/graphql.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { addCardOnFile, cardsOnFileOf, TEST_CARDS } from '#sandbox/engines/payments/cards.ts';
import { electronicMethodsOf } from '#sandbox/engines/payments/methods.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { protect } from '#sandbox/engines/protection/protect.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { CardOnFile } from '#sandbox/model/cards.ts';
import confirming from './rest.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { withoutBooker } from '#sandbox/engines/calendar/withoutBooker.ts';

/** As booked online: the browser comes here from its page of the visit. */
function nextUnconfirmed({ world, tables, workspace }: Visit) {
  // Takes the first match in the table, which needn’t be the soonest. The clock must be set
  // beforehand, because the visit has to start after it, and the client must be known for messages
  // and cards.
  const { id } = tables.appointments.find(
    (one) =>
      one.businessId === workspace.id &&
      one.status === 'UNCONFIRMED' &&
      one.clientId !== null &&
      startOf(tables, one).epochMilliseconds > world.clock.milliseconds,
  )!;
  return tables.appointments.change(id, { channel: 'book_now_link', saveKey: 'page' });
}

test('a client pays the deposit that the page names, and reads there whether it is refunded', async () => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { id } = nextUnconfirmed(visit);
  // May be called repeatedly: each call adds further settings on top of the policy in force and
  // protects the visit again under them.
  const askFor = (value: string, lateCancellationAndRescheduleWindowInMinutes: number) => {
    tables.protectionSettings.add({
      ...policyOf(tables, workspace.id),
      strategy: 'DEPOSIT',
      isPrepaymentsEnabled: true,
      depositFee: { type: 'FIXED', value },
      noShowFeePercentage: '100',
      lateCancellationAndRescheduleWindowInMinutes,
    });
    protect(visit.world, id, { strategy: 'DEPOSIT' }, false);
  };
  const open = async (method: 'GET' | 'POST', body?: object) => {
    // The token is looked up for each request, as the visit is protected several times in this
    // test.
    const params = { token: tables.appliedProtections.need(id).token };
    const request = Object.assign(new Visit(address, {}), { params, body });
    return String(Object(await confirming.routes[`${method} /:token`]!(request)).body);
  };
  // Pays on the terms of the page that is passed in, which may be out of date by then. The value
  // is cut out of HTML, so its ampersands have to be unescaped before it is sent back.
  const pay = (page: string) => {
    const [, terms] = /name="terms" value="([^"]+)"/.exec(page)!;
    return open('POST', { answer: 'confirm', card: '4242', terms: terms!.replaceAll('&amp;', '&') });
  };

  // It could be refunded until a year before the visit, which is over.
  askFor('5', 365 * 1440);
  expect(await open('GET')).toContain('Your deposit won’t be refunded if you cancel.');
  // 1440 minutes are the 24 hours that the page names.
  askFor('5', 1440);
  const first = await open('GET');
  expect(first).toContain('You’ll get your deposit back if you cancel at least 24 hours before');
  askFor('9', 0);
  // The first page promised £5.00 and a refund, but the salon now asks for £9.00 without one.
  // Paying on the old terms must take nothing and show the new ones.
  const second = await pay(first);
  expect(tables.depositsOf(id)).toEqual([]);
  expect(second).toContain('Your deposit won’t be refunded if you cancel.');
  expect(second).toContain('Pay £9.00 deposit');
  // As when the visit is dragged away from its deal.
  for (const booking of tables.bookingsOf(id)) tables.bookings.change(booking.id, { price: '400' });
  // The price has changed since the second page was shown, so these terms are outdated too,
  // although the deposit is the same. The £9.00 and the further £21.00 make £30.00, so the no-show
  // charge doesn’t follow the price of 400.
  const third = await pay(second);
  expect(third).toContain('Pay £400.00 in full');
  expect(third).toContain(
    'If you don’t show up, your deposit won’t be refunded, and you’ll be charged another £21.00.',
  );
  // The page escapes the ampersand in the salon’s name, whereas the text message below has it
  // plain.
  expect(await pay(third)).toContain(`You paid £9.00 to ${workspace.name.replace('&', '&amp;')}`);
  expect(tables.depositsOf(id)).toMatchObject([{ amount: '9.00' }]);
  // Confirming again after payment must not send a second receipt: the list below has room for
  // exactly one.
  await open('POST', { answer: 'confirm', card: '4242' });
  const arrived = world.outbox.filter(({ text }) => text.includes('we’ve received'));
  expect(arrived.map(({ text }) => text)).toEqual([
    expect.stringMatching(/your £9\.00 deposit for your appointment on .* Fern & Fold$/),
  ]);
});

test.each(['stops asking for deposits', 'asks this client for none'])(
  'when the salon %s, the link says so',
  async (how) => {
    const address = `/?sandbox-world=${crypto.randomUUID()}`;
    const visit = new Visit(address, {});
    const { world, tables, workspace } = visit;
    world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
    const policy = policyOf(tables, workspace.id);
    const depositFee = { type: 'FIXED', value: '5' } as const;
    // Kept apart from `policy`, which is added again later to bring back the settings from before.
    tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT', depositFee });
    const { id } = nextUnconfirmed(visit);
    protect(visit.world, id, { strategy: 'DEPOSIT' }, false);
    // Read once, before anything changes, so that the same link is opened both times.
    const params = { token: tables.appliedProtections.need(id).token };
    const open = async () => {
      const request = Object.assign(new Visit(address, {}), { params, body: undefined });
      return String(Object(await confirming.routes['GET /:token']!(request)).body);
    };
    // Shows first that the link did ask for a deposit; otherwise the last check would prove
    // little.
    expect(await open()).toContain('Pay £5.00 deposit');
    // The first case restores the salon’s settings and protects with null, the second names
    // NO_PROTECTION for this visit alone. The page must say the same for both.
    if (how.startsWith('stops')) {
      tables.protectionSettings.add(policy);
      protect(visit.world, id, null, false);
    } else protect(visit.world, id, { strategy: 'NO_PROTECTION' }, false);
    expect(await open()).toContain('You no longer need to confirm this appointment.');
  },
);

test('when a client’s number is corrected, her link by email goes on working, and whoever has the wrong number sees nothing', async () => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const depositFee = { type: 'FIXED', value: '5' } as const;
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), strategy: 'DEPOSIT', depositFee });
  const { id, clientId } = nextUnconfirmed(visit);
  const [email, wrong, right] = ['hers@mail.example', '+44 7700 900555', '+44 7700 900556'];
  // Both addresses have to be there before `protect`, which sends the links to them.
  changeClients(visit, [clientId!], () => ({ email, mobileNumber: wrong }));
  protect(world, id, { strategy: 'DEPOSIT' }, false);
  // The correction itself makes a new link go out to the right number. No further call to
  // `protect` is needed.
  changeClients(visit, [clientId!], () => ({ mobileNumber: right }));

  // Collects every message with a link, in the order of sending. Texts without one yield no token
  // and are dropped.
  const requests = world.outbox.flatMap(({ to, text }) => {
    const [, token] = /\/confirm\/([\w-]+)/.exec(text) ?? [];
    return token ? [{ to, token }] : [];
  });
  // All links are opened after the correction, each with the token from its own message and not
  // the one in the table.
  const opened = requests.map(async ({ to, token }) => {
    const request = Object.assign(new Visit(address, {}), { params: { token }, body: undefined });
    const page = String(Object(await confirming.routes['GET /:token']!(request)).body);
    return [to, page.includes('Pay £5.00 deposit')];
  });
  // Promise.all keeps the order of the outbox, so this also shows that exactly three links were
  // sent and that the email address got no second one.
  expect(await Promise.all(opened)).toEqual([
    [email, true],
    [wrong, false],
    [right, true],
  ]);
});

test('whoever has booked in a client’s name neither confirms with her card nor leaves her the fee', async () => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  tables.protectionSettings.add({
    ...policyOf(tables, workspace.id),
    strategy: 'CARD_CONFIRMATION',
    noShowFeePercentage: '100',
  });
  const appointment = nextUnconfirmed(visit);
  // Marks the visit as booked by somebody who only gave the client’s name. It has to be set before
  // the card is sent.
  const { id } = tables.appointments.change(appointment.id, { isClaimed: true });
  const client = tables.clients.need(appointment.clientId);
  const hers = addCardOnFile(tables, client, TEST_CARDS.succeeds, '2026-03-01T10:00:00Z');
  protect(world, id, { strategy: 'CARD_CONFIRMATION' }, false);
  const params = { token: tables.appliedProtections.need(id).token };
  // The digits are those of the card she has on file, to see whether typing them is enough to use
  // it.
  const body = { answer: 'confirm', card: hers.last4 };
  await confirming.routes['POST /:token']!(Object.assign(new Visit(address, {}), { params, body }));
  const { card } = tables.appliedProtections.need(id);
  // A card was stored with the visit, but as a new one and not as hers.
  expect([card !== null, card?.id === hers.id]).toEqual([true, false]);

  // Theirs is for this visit only, unless she says that it was she.
  const listed = () => cardsOnFileOf(tables, { clientId: client.id }).map((one) => one.id);
  // Taken while the visit is still claimed, to compare with the list after the mark is removed.
  const own = listed();
  expect(own).toContain(hers.id);
  expect(own).not.toContain(card!.id);
  tables.appointments.change(id, { isClaimed: undefined });
  // Without the mark, the same stored card joins her list at its end. Nothing is copied or added
  // by the test.
  expect(listed()).toEqual([...own, card!.id]);
  // Put back, because the fee below must be tried for a visit that is still claimed.
  tables.appointments.change(id, { isClaimed: true });

  // Three hours after the start, so that a no-show can be charged at all.
  world.clock.set(startOf(tables, appointment).add({ hours: 3 }).toInstant());
  const begin = fees.Mutation.AppointmentProtection_initializeAppointmentProtectionEnforcement;
  const chargedWith = () =>
    begin(null as never, { input: { appointmentId: id, feeType: 'NO_SHOW' } }, visit).intendedTransaction;
  expect(chargedWith()).toMatchObject({ instrumentId: card!.id });
  tables.cardsOnFile.remove(card!.id);
  // Her own card is still on file, yet with the other one gone there is nothing to charge: it must
  // not step in.
  expect(chargedWith()).toBeNull();
});

test.each([
  ['a browser that may be anybody’s, a card with the same digits is another one', false],
  ['the client’s own browser, her card is recognised', true],
])('behind the link to a deposit, in %s, and the checkout offers it once', async (_, isHers) => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const depositFee = { type: 'FIXED', value: '5' } as const;
  tables.protectionSettings.add({ ...policyOf(tables, workspace.id), strategy: 'DEPOSIT', depositFee });
  const { id, clientId, locationId } = nextUnconfirmed(visit);
  const email = 'hers@mail.example';
  // Without a mobile number the link goes out by email only, so the last message in the outbox is
  // the one to read it from.
  changeClients(visit, [clientId!], () => ({ email, mobileNumber: null }));
  const { id: known, last4 } = addCardOnFile(
    tables,
    tables.clients.need(clientId),
    TEST_CARDS.succeeds,
    '2026-03-01T10:00:00Z',
  );
  protect(world, id, { strategy: 'DEPOSIT' }, false);

  const cookie = 'client-browser=phone';
  // Ties the cookie’s browser to the client. This must happen before the request below, which
  // sends the same cookie in both cases, so that the proof is the only difference.
  if (isHers) noteProof({ tables, headers: { cookie } }, { clientId: clientId!, sentTo: email });
  const params = { token: /\/confirm\/([\w-]+)/.exec(world.outbox.at(-1)!.text)![1]! };
  const body = { answer: 'confirm', card: last4 };
  await confirming.routes['POST /:token']!(Object.assign(new Visit(address, { cookie }), { params, body }));
  // One element in the list also means that one deposit was paid. It was paid with her known card
  // only if the browser was proven to be hers.
  expect(tables.depositsOf(id).map(({ paymentMethodId }) => paymentMethodId === known)).toEqual([isHers]);

  const sold = { businessId: workspace.id, locationId, clientId };
  const offered = electronicMethodsOf({ tables, today: '2026-03-19' }, sold);
  const { cards } = offered.find(({ type }) => type === 'QUORVEL_PAY')!.metadata as { cards: CardOnFile[] };
  // In the first case a second card with the same digits exists by now. The checkout must still
  // list only the one she had before.
  expect(cards.filter((card) => card.last4 === last4)).toMatchObject([{ id: known }]);
});

test('once a client has come, whoever has booked in her name pays the deposit, and reads nowhere what she pays', async () => {
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const depositFee = { type: 'FIXED', value: '5' } as const;
  const policy = { ...policyOf(tables, workspace.id), depositFee, isPrepaymentsEnabled: true };
  tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT' });
  const { id, clientId } = nextUnconfirmed(visit);
  const [hers, typed] = ['hers@mail.example', 'typed@mail.example'];
  changeClients(visit, [clientId!], () => ({ email: hers, mobileNumber: null }));
  const client = tables.clients.need(clientId);
  const card = addCardOnFile(tables, client, TEST_CARDS.succeeds, '2026-03-01T10:00:00Z');
  // Has to come before `protect`, so that a link goes to the typed address as well as to hers.
  tables.appointments.change(id, { typedEmail: typed, isClaimed: true });
  protect(world, id, { strategy: 'DEPOSIT' }, false);
  // Set only once both links are out, as they were sent before she came.
  tables.appointments.change(id, { hasCome: true });

  const textsTo = (reader: string) => world.outbox.flatMap(({ to, text }) => (to === reader ? text : []));
  const open = async (reader: string, body?: object) => {
    // Takes the first link that this reader was ever sent, so later messages don’t change which
    // page is opened.
    const params = { token: /\/confirm\/([\w-]+)/.exec(textsTo(reader).join(' '))![1]! };
    const request = Object.assign(new Visit(address, {}), { params, body });
    return String(Object(await confirming.routes[`${body ? 'POST' : 'GET'} /:token`]!(request)).body);
  };
  expect(await open(hers)).toMatch(/Pay £5\.00 deposit.*in full/s);
  // The lookahead at the start rules out “in full” anywhere on the page. The `s` flag lets the dot
  // cross line breaks, without which only the first line would be searched.
  expect(await open(typed)).toMatch(/^(?!.*in full).*Pay £5\.00 deposit/s);
  // Asks to pay everything, though this page never offered it. The check below shows that only the
  // £5.00 was taken, and not from her card despite the same digits.
  expect(await open(typed, { answer: 'prepay', card: card.last4 })).not.toContain('£');
  const [deposit] = tables.depositsOf(id);
  expect([deposit!.amount, deposit!.paymentMethodId === card.id]).toEqual(['5.00', false]);
  expect(await open(hers)).toContain('You paid £5.00');
  tellOfMove(world, id, 'on_date', undefined, { from: '12', to: '10' });
  expect(textsTo(hers).at(-1)).toContain('It will cost £10.00 instead of £12.00.');
  // Exactly two messages went to the typed address: one names the deposit, the other no amount,
  // for which `match` gives null. The pattern ends in a digit so that a full stop after an amount
  // isn’t taken along.
  expect(textsTo(typed).map((text) => text.match(/£[\d.]+\d/g))).toEqual([['£5.00'], null]);

  // She has said that it was she, in another browser.
  tables.appointments.change(id, withoutBooker(tables.appointments.need(id)));
  // With the booker’s details removed from the visit, her link goes on working and the other one
  // ends.
  expect(await open(hers)).toContain('You paid £5.00');
  expect(await open(typed)).toContain('This link isn’t valid');
});
