/*
 * Checks what the platform's monthly invoices contain, whom they bill and what pays them. Each
 * test builds its own `World`, edits the tables directly to set the scene, and then calls the
 * billing functions. The results are read back from the tables, so a test sees what was stored.
 * Where dates matter, the clock is set by hand, and setting it forward before `issueInvoices` is
 * what makes further months due.
 */
import { expect, test } from 'vitest';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { balanceOf, writeEntry } from '#sandbox/engines/wallets/wallets.ts';
import { World } from '#sandbox/world/World.ts';
import { NO_BILLING_DETAILS } from '#src/settings/wire.ts';
import {
  billingRecordOf,
  issueInvoices,
  itemsOfThisMonth,
  NAME_OF_PLAN,
  planIsFreeUntil,
  rememberTeam,
} from './platformBilling.ts';
import { totalOf } from './invoiceAmounts.ts';
import { isUnpaid, payOpenInvoices } from './payInvoices.ts';
import { creditsId, creditsOf } from './payers.ts';
import { choose, chooseWallet, putOnFile } from './platformMethods.ts';
import { writerOf } from '#sandbox/world/author.ts';

test('an invoice counts the team of its day, whenever somebody first opens it', () => {
  const world = new World('invoices');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  world.open('main');
  const { tables } = world;
  const business = tables.businesses.need('7');
  const [member] = tables.employeesOf(business.id);
  rememberTeam(world, business.id);
  // Joins after the team was remembered in March, so only the April record includes this person.
  tables.employees.add({ ...member!, id: 'new', accountId: null, roleId: 'none' });
  world.clock.set(Temporal.Instant.from('2026-04-04T11:00:00Z'));
  rememberTeam(world, business.id);
  // Changes the team once more after both records. An invoice that counted the people of the
  // moment it is issued would now find nobody who provides services.
  for (const { id } of tables.employeesOf(business.id))
    tables.employees.change(id, { providesServices: false });

  issueInvoices(world, business);
  const plans = tables
    .platformInvoicesOf(business.id)
    .slice(-2)
    .map(({ month, items }) => [month, items.find(({ text }) => text === NAME_OF_PLAN)?.amount]);
  // One person costs 14.95: February's invoice counts the three people remembered on 19 March (3 ×
  // 14.95 = 44.85), March's the four of 4 April (4 × 14.95 = 59.80).
  expect(plans).toEqual([
    [2, '44.85'],
    [3, '59.80'],
  ]);
});

test('what is given back after its invoice is credited on the next one, once', () => {
  const world = new World('credits');
  const at = (moment: string) => world.clock.set(Temporal.Instant.from(moment));
  at('2026-03-19T11:00:00Z');
  world.open('main');
  const { tables } = world;
  const business = tables.businesses.need('7');
  tables.platformCharges.add({
    id: 'c',
    businessId: business.id,
    purpose: 'campaign',
    subjectId: 'spring',
    subtotal: '12.00',
    tax: '2.40',
    method: { variant: 'visa', label: '•••• 4242' },
    paidAt: '2026-03-20T10:00:00Z',
    refundedAt: null,
  });
  at('2026-04-10T11:00:00Z');
  issueInvoices(world, business);
  // March's invoice was issued two days earlier with this charge on it, so the refund can't simply
  // drop the item there.
  tables.platformCharges.change('c', { refundedAt: '2026-04-12T10:00:00Z' });
  // Two months later, one call issues the invoices for both April and May.
  at('2026-06-10T11:00:00Z');
  issueInvoices(world, business);
  const texts = tables
    .platformInvoicesOf(business.id)
    .slice(-3)
    .map(({ items }) => items.filter(({ text }) => text === 'Text messages').map(({ amount }) => amount));
  // March, April and May in order. The items carry the subtotal without its tax of 2.40, and the
  // empty last list shows that the credit isn't repeated.
  expect(texts).toEqual([['12.00'], ['-12.00'], []]);
});

test('what is bought in the first hour of a month is on that month’s invoice', () => {
  const world = new World('midnight');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  world.open('main');
  const { tables } = world;
  // It is 0:30 in the salon, and 22:30 in Greenwich.
  const business = tables.businesses.change('7', { timeZone: 'Europe/Prague' });
  // Prague has been on summer time, two hours ahead of UTC, since 29 March. An hour less would
  // leave the purchase in March.
  const paidAt = '2026-03-31T22:30:00Z';
  const method = { variant: 'visa', label: '•••• 4242' };
  const bought = { purpose: 'campaign', subjectId: 'april', subtotal: '12.00', tax: '2.40' } as const;
  tables.platformCharges.add({ ...bought, id: 'c', businessId: '7', method, paidAt, refundedAt: null });
  world.clock.set(Temporal.Instant.from('2026-05-10T11:00:00Z'));
  issueInvoices(world, business);
  // Searches every invoice of the business, so a charge billed in both March and April would show
  // up as two months.
  const months = tables
    .platformInvoicesOf('7')
    .filter(({ items }) => items.some(({ text, amount }) => text === 'Text messages' && amount === '12.00'))
    .map(({ month }) => month);
  expect(months).toEqual([4]);
});

test('an invoice without a payment method waits for one, and is paid by it', () => {
  const world = new World('unpaid');
  world.clock.set(Temporal.Instant.from('2026-04-10T11:00:00Z'));
  world.open('main');
  const { tables } = world;
  // Without a sign-up date `isUnpaid` is false for any invoice, and there would be nothing to wait
  // for.
  const business = tables.businesses.change('7', { signedUpOn: '2026-02-10' });
  for (const { id } of tables.platformPaymentMethodsOf(business.id)) tables.platformPaymentMethods.remove(id);
  issueInvoices(world, business);
  // A function, so that each expectation reads the table again and sees the invoice as it is by
  // then.
  const latest = () => tables.platformInvoicesOf(business.id).at(-1)!;
  expect(isUnpaid(business, latest())).toBe(true);

  const adding = tables.tokenizations.add({
    id: 't',
    businessId: business.id,
    type: 'BANK_CARD',
    paymentId: 'p',
    status: 'PENDING',
    card: { brand: 'visa', last4: '1111', expiresOn: '2030-01-01' },
  });
  // Nothing else asks for payment here: putting the card on file has to settle the open invoice by
  // itself.
  putOnFile(world, adding);
  expect(latest()).toMatchObject({ paidBy: 'Visa •••• 1111', paidOn: '2026-04-10' });
});

/**
 * A card counts as expired from its `expiresOn` day onwards, so this one can't pay on 1 April or
 * later.
 */
const DEAD = { expiresOn: '2026-04-01' };
const VALID = { expiresOn: '2030-01-01' };

// Each row gives the card's state in words, its expiry, what else there is to pay with, how the
// bank answers, and the expected `paidBy`. Null means that nothing could pay and the invoice stays
// open.
test.each<[string, object, string[], string, string | null]>([
  ['has expired', DEAD, [], '', null],
  ['is declined', VALID, [], 'decline', null],
  ['has expired, with a bank account beside it', DEAD, ['bank'], '', 'Abn •••• 7788'],
  ['has expired, with enough credits chosen', DEAD, ['credits 900'], '', 'Credits'],
  ['is valid, with too few credits chosen', VALID, ['credits 1'], '', 'Visa •••• 4242'],
  ['is valid, with an empty wallet chosen', VALID, ['wallet'], '', 'Visa •••• 4242'],
])('where the card %s, the invoice is paid by what can pay', (_, card, others, platformCard, paidBy) => {
  const world = new World('what pays');
  world.clock.set(Temporal.Instant.from('2026-04-03T11:00:00Z'));
  world.open('main');
  const { tables, outside } = world;
  const business = tables.businesses.change('7', { signedUpOn: '2026-02-10' });
  const { id: businessId } = business;
  // Only what the row itself adds may pay, so the methods that the business already has are
  // removed.
  for (const { id } of tables.platformPaymentMethodsOf(businessId)) tables.platformPaymentMethods.remove(id);
  const method = { businessId, type: 'BANK_CARD', brand: 'visa', last4: '4242' } as const;
  // This method has no `expiresOn`, and `hasExpired` is false for such a method on any day.
  if (others.includes('bank'))
    tables.platformPaymentMethods.add({ ...method, id: 'bank', type: 'IDEAL', brand: 'abn', last4: '7788' });
  tables.platformPaymentMethods.add({ ...method, ...card, id: 'card' });
  Object.assign(outside, { platformCard });
  // 'credits 900' yields '900'. Any other entry, or none, leaves `granted` undefined and skips the
  // credits.
  const [, granted] = /^credits (.*)/.exec(others[0] ?? '') ?? [];
  if (granted) {
    // `payForMessages` matters for message top-ups only, so credits can pay an invoice although it
    // is false.
    tables.businessCredits.add({ id: businessId, granted, payForMessages: false });
    choose(world, { id: creditsId(businessId), businessId });
  }
  if (others.includes('wallet')) {
    const wallet = keepWallets(writerOf(world), business).find(({ kind }) => kind === 'location')!;
    const { settled } = balanceOf(writerOf(world), wallet);
    const sourceId = 'emptied';
    // Pays out exactly what is settled. The chosen wallet then can't cover the invoice, and
    // `payInvoice` goes on to the card.
    writeEntry(writerOf(world), {
      walletId: wallet.id,
      type: 'payout',
      amount: `-${settled}`,
      party: '',
      sourceId,
    });
    chooseWallet(world, wallet);
  }

  issueInvoices(world, business);
  const invoice = tables.platformInvoicesOf(businessId).at(-1)!;
  expect([invoice.paidBy, isUnpaid(business, invoice)]).toEqual([paidBy, paidBy === null]);
  // The invoice must also use up credits: `creditsOf` subtracts what the invoices marked as paid
  // with credits came to.
  if (paidBy === 'Credits') expect(Number(creditsOf(tables, businessId))).toBeLessThan(900);
});

test('the chosen wallet pays an invoice once it has enough, and the owner hears of it', () => {
  const world = new World('paid by wallet');
  world.clock.set(Temporal.Instant.from('2026-04-03T11:00:00Z'));
  world.open('main');
  const { tables } = world;
  const business = tables.businesses.change('7', { signedUpOn: '2026-02-10' });
  for (const { id } of tables.platformPaymentMethodsOf(business.id)) tables.platformPaymentMethods.remove(id);
  const wallet = keepWallets(writerOf(world), business).find(({ kind }) => kind === 'location')!;
  const balance = () => Number(balanceOf(writerOf(world), wallet).settled);
  // The amount doubles as the source id, which gives the two movements of this test different ids.
  const move = (amount: string) =>
    writeEntry(writerOf(world), {
      walletId: wallet.id,
      type: 'top_up',
      amount,
      party: 'Bank',
      sourceId: amount,
    });
  move(String(-balance()));
  chooseWallet(world, wallet);
  issueInvoices(world, business);
  const latest = () => tables.platformInvoicesOf(business.id).at(-1)!;
  expect(isUnpaid(business, latest())).toBe(true);

  move('500');
  payOpenInvoices(world, business.id);
  // The second call must change nothing. Paid invoices are skipped, and booking one again would
  // push the balance below the sum expected further down.
  payOpenInvoices(world, business.id);
  // Several invoices may have been waiting since the sign-up in February, and the 500 pays them
  // all, so all of them are added up.
  const owed = tables.platformInvoicesOf(business.id).filter(({ paidBy }) => paidBy === 'Wallet balance');
  expect(owed.at(-1)).toEqual(latest());
  expect(balance()).toBeCloseTo(500 - owed.reduce((sum, invoice) => sum + Number(totalOf(invoice)), 0));
  // The mail is in Czech, and gives both the day of payment and the wallet as what paid.
  expect(world.outbox.at(-1)!.text).toContain('Zaplaceno 3. dubna 2026: Zůstatek v peněžence.');
});

test('who has entered a VAT number for their location is billed with it', () => {
  const world = new World('billed as the location');
  world.open('main');
  const { tables } = world;
  const business = tables.businesses.change('5', { signedUpOn: '2026-02-10' });
  // With no billing information of its own, the business has to be billed with the details of its
  // location.
  tables.billingInformation.remove(business.id);
  const [location] = tables.locationsOf(business.id);
  tables.locations.change(location!.id, { billing: { ...NO_BILLING_DETAILS, vatNumber: 'GB123456789' } });
  expect(billingRecordOf(world, business)).toMatchObject({ vatNumber: 'GB123456789' });
});

test.each([
  ['FR', [['Chez Zoé', '0.2']]],
  ['US', []],
])('without any address, a new business in %s gets the invoices %j', (countryCode, expected) => {
  const world = new World('no address');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  world.open('main');
  const { tables } = world;
  const business = tables.businesses.change('7', { signedUpOn: '2026-03-10', countryCode, name: 'Chez Zoé' });
  tables.billingInformation.remove(business.id);
  tables.billingMigrations.remove(business.id);
  // Together with the removed billing information, this leaves no address to bill, so the country
  // code of the business has to decide.
  for (const { id } of tables.locationsOf(business.id))
    tables.locations.change(id, { address: '', city: '' });
  world.clock.set(Temporal.Instant.from('2026-04-10T11:00:00Z'));
  issueInvoices(world, business);
  // Looks at March 2026 alone, the month of the sign-up, so that invoices of other months can't
  // affect the result.
  const invoices = tables
    .platformInvoicesOf(business.id)
    .filter(({ year, month }) => year === 2026 && month === 3);
  // In France the invoice falls back on the name of the business and is taxed at 20%, while in the
  // United States none is issued.
  expect(invoices.map(({ billedTo, tax }) => [billedTo.companyName, tax.rate])).toEqual(expected);
});

// The plan is free for the rest of the calendar month of the sign-up, not for a number of days:
// who joins on 10 February pays from 1 March.
test.each([
  ['2026-02-10T11:00:00Z', '2026-02-28', false],
  ['2026-03-01T11:00:00Z', null, true],
])('on %s, a business of February reads that its plan is free until %s', (now, freeUntil, isCharged) => {
  const world = new World('free month');
  world.clock.set(Temporal.Instant.from(now));
  world.open('main');
  const business = world.tables.businesses.change('7', { signedUpOn: '2026-02-10' });
  expect(planIsFreeUntil(world, business)).toBe(freeUntil);
  // The item for the plan has to be missing for as long as a free period is announced, so both
  // answers are checked on the same day.
  expect(itemsOfThisMonth(world, business).some(({ text }) => text === NAME_OF_PLAN)).toBe(isCharged);
});
