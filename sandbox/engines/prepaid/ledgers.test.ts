/*
 * Checks that what was paid ahead (gift cards, credit, vouchers, packages and memberships) keeps
 * the right balance and state while sales are refunded and voided. The tests call `open` for a
 * demo world of their own, so what one of them changes can't reach the next. They pick a seeded
 * case by name, act through `giveBack` and `cancel` or change rows directly, and then read
 * balances, states and hindrances again. Many cases involve two sales, the one that sold the
 * prepaid item and the one that it paid for, and it matters which of them is undone.
 */
import { describe, expect, test } from 'vitest';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { membershipsFor, sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { benefitsFor } from '#sandbox/engines/prices/packageBenefits.ts';
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { partsOfAmount, partsOfChoice, refund, waysBack } from '#sandbox/engines/refunds/refund.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { rehearseVoid, voidAsSeen } from '#sandbox/engines/refunds/rehearseVoid.ts';
import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import { Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { hindranceOfVoid, voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { moveStock, stockOf } from '#sandbox/engines/goods/stock.ts';
import type { GiftCard } from '#sandbox/model/soldPrepaid.ts';
import { World } from '#sandbox/world/World.ts';
import { PACKAGE_STATES, SOLD_MEMBERSHIP_STATUSES, VALUABLE_STATUSES } from '#src/checkout/wire.ts';
import { creditLeftOf, prepaidMethodsOf, voucherAtCounter } from './paying.ts';
import { membershipStatusOf } from './memberships.ts';
import { packageStateOf, usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { findByCode, refuseUnlessCovered, remainingValueOf, valuableStatusOf } from './valuables.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import { authorFor } from '#sandbox/world/author.ts';

function open() {
  const world = new World('test');
  const { tables } = world;
  // Everything happens in business 5, in the name of the first employee found there; `cancel`
  // needs that employee's id for the void.
  const author = authorFor(world, '5', tables.employeesOf('5')[0]!.id);
  const seeded = (name: string) => world.cases[name] as Record<string, string>;
  // Without an amount, it refunds unit 0 of the sale's first item, leaving out service charges and
  // tips. With one, it splits that amount over what is still refundable. The money takes the first
  // way that `waysBack` offers, which for the sale paid by gift card is the card itself.
  function giveBack(saleId: string, amount?: string) {
    const sale = tables.sales.need(saleId);
    const left = refundableOf(tables, sale);
    const chosen = { items: [{ id: sale.items[0]!.id, units: [0] }], serviceChargeIds: [], withTips: false };
    const parts = amount ? partsOfAmount(tables, sale, left, amount) : partsOfChoice(sale, left, chosen);
    const methodId = methodIdOf(waysBack(author, sale, left)[0]!);
    return refund(author, sale, left, parts, { reason: 'other', merchantId: null, key: null, methodId });
  }
  // Takes a refund's id as well as a sale's, since a refund is a row in `sales` too.
  const cancel = (saleId: string) => voidSale(author, tables.sales.need(saleId), author.employeeId!);
  return { world, tables, author, seeded, giveBack, cancel };
}

type Over = ReturnType<typeof open> & { card: GiftCard };

test('the demo salon has sold every kind of thing in every state', () => {
  const { tables, author } = open();
  // Comparing sets makes the test fail both for a state that nothing in the demo is in and for one
  // that the list doesn't know.
  const statesOf = <Row>(rows: Row[], stateOf: (at: typeof author, row: Row) => string) =>
    new Set(rows.map((row) => stateOf(author, row)));
  expect(statesOf(tables.giftCards.all(), valuableStatusOf)).toEqual(new Set(VALUABLE_STATUSES));
  expect(statesOf(tables.soldVouchers.all(), valuableStatusOf)).toEqual(new Set(VALUABLE_STATUSES));
  // Nothing was renewed yet.
  const statuses = SOLD_MEMBERSHIP_STATUSES.filter((status) => status !== 'inactive');
  expect(statesOf(tables.memberships.all(), membershipStatusOf)).toEqual(new Set(statuses));
  expect(statesOf(tables.packageInstances.all(), packageStateOf)).toEqual(new Set(PACKAGE_STATES));
});

describe('a gift card', () => {
  test('follows the sale that it paid: back with a refund, off with that refund’s void, back with the sale’s', () => {
    const { tables, seeded, giveBack, cancel } = open();
    const { saleId, giftCardId } = seeded('a sale paid by gift card');
    const balance = () => remainingValueOf(tables, tables.giftCards.need(giftCardId));
    // The card was worth 100.00 and paid 30.00 of this sale. The refund makes it 70.00 + 12.50 =
    // 82.50, its void takes the 12.50 off again, and the sale's own void brings the 30.00 back.
    expect(balance()).toBe('70.00');
    const { id } = giveBack(saleId!, '12.50');
    expect(balance()).toBe('82.50');
    cancel(id);
    expect(balance()).toBe('70.00');
    cancel(saleId!);
    expect(balance()).toBe('100.00');
  });

  // The card cost 25.00. Refunding all of that ends it, whether chosen as a piece or as an amount,
  // while 5.00 leaves it active.
  test.each([
    ['its piece', undefined, 'refunded'],
    ['all its money', '25.00', 'refunded'],
    ['a part of its price', '5.00', 'active'],
  ])('after a refund of %s', (_, amount, status) => {
    const { tables, author, seeded, giveBack, cancel } = open();
    const card = tables.giftCards.need(seeded('an unused gift card').giftCardId);
    const { id } = giveBack(card.saleId, amount);
    expect(valuableStatusOf(author, card)).toBe(status);
    cancel(id);
    expect(valuableStatusOf(author, card)).toBe('active');
  });

  test('that was used keeps its sale from being voided, and takes no refund once it is disabled or has expired', () => {
    const { tables, author, seeded, giveBack } = open();
    const { saleId, giftCardId } = seeded('a sale paid by gift card');
    const card = tables.giftCards.need(giftCardId);
    // `card.saleId` is the sale in which the card was bought, `saleId` the one that it paid for.
    // Spending from the card blocks the void of the first.
    expect(hindranceOfVoid(tables, tables.sales.need(card.saleId))).toBe('prepaid-used');
    // Another `today` can be passed in, to look at the same sale from a later day without changing
    // the world.
    const waysOf = ({ today } = author) => {
      const paid = tables.sales.need(saleId);
      const ways = waysBack({ tables, today }, paid, refundableOf(tables, paid));
      return ways.map(({ paymentMethodType }) => paymentMethodType);
    };
    expect(waysOf()).toEqual(['GIFT_CARD', 'CASH']);
    // The last day still counts: a card that expires today can take the refund.
    tables.giftCards.change(card.id, { expiresOn: author.today });
    expect(waysOf()).toEqual(['GIFT_CARD', 'CASH']);
    expect(waysOf({ ...author, today: '2099-01-01' })).toEqual(['CASH']);
    // Refunding the sale that sold the card disables it, so cash is the one way left even though
    // the card hasn't expired.
    giveBack(card.saleId);
    expect(waysOf()).toEqual(['CASH']);
  });

  // The first two rows find the same card, as the lookup minds neither case nor whether a space or
  // a hyphen is typed. Its 50.00 covers exactly 50.00, and one cent more is refused.
  test.each([
    ['gift 5050', '50.00', null],
    ['GIFT-5050', '50.01', 'Insufficient balance'],
    ['USED-2M9X', '1.00', 'redeemed'],
    ['LATE-6R4V', '1.00', 'expired'],
    ['VOID-7J5N', '1.00', 'voided'],
  ])('%s asked for %s', (code, amount, refusal) => {
    const { tables, author } = open();
    // Cards that are used up, expired or voided are found by code as well, so the refusal has to
    // come from `refuseUnlessCovered`.
    const paymentMethodId = findByCode(tables.giftCardsOf('5'), code)!.id;
    const check = () =>
      refuseUnlessCovered(author, { paymentMethodType: 'GIFT_CARD', paymentMethodId, amount });
    if (refusal) expect(check).toThrow(refusal);
    else expect(check).not.toThrow();
  });
});

// The amount in each row is what the card holds after the void: nothing once it was refunded, and
// an unchanged 70.00 if it expired, because the 30.00 went out in cash.
test.each([
  ['been refunded', '0.00', ({ giveBack, card }: Over) => giveBack(card.saleId)],
  [
    'expired',
    '70.00',
    ({ tables, card }: Over) => tables.giftCards.change(card.id, { expiresOn: '2020-01-01' }),
  ],
])('a voided sale is paid back in cash once its gift card has %s', (_, left, end) => {
  const salon = open();
  const { world, tables, author, seeded, cancel } = salon;
  const { saleId, giftCardId } = seeded('a sale paid by gift card');
  const card = tables.giftCards.need(giftCardId);
  const ask = () => rehearseVoid(world, author, tables.sales.need(saleId));
  // These moves are taken while the card is still good. They no longer match once `end` has run,
  // which is what makes `voidAsSeen` refuse below.
  const { moves } = ask();
  end({ ...salon, card });
  expect(ask()).toMatchObject({ cash: '30.00', goesBackOnto: [] });
  const refuse = () => new Error('The money has changed.');
  const voidIt = () => voidAsSeen(world, author, tables.sales.need(saleId), moves, refuse);
  const send = () => withFootprint(new Footprint(false), () => allOrNothing(world, voidIt));
  expect(send).toThrow('The money has changed.');
  // The refused attempt must leave the sale as it was, or the plain void that follows would meet a
  // sale already voided.
  expect(tables.sales.need(saleId).voidance).toBeNull();
  cancel(saleId!);
  // Payments without a `saleId` are the ones that the void adds to shift money between methods.
  // They add up to zero: 30.00 less goes back onto the card, and 30.00 is paid out in cash.
  const moved = tables
    .paymentsOfOrder(tables.sales.need(saleId).orderId)
    .filter((payment) => !payment.saleId);
  expect(moved.map(({ paymentMethodType, amount }) => `${paymentMethodType} ${amount}`)).toEqual([
    'GIFT_CARD 30.00',
    'CASH -30.00',
  ]);
  // Whoever extends it finds only what was left.
  expect(remainingValueOf(tables, card)).toBe(left);
});

test.each(['gift card', 'credit'])(
  'what a void puts back onto a %s is named before, and only then happens',
  (kind) => {
    const { world, tables, author, seeded, cancel } = open();
    const { saleId, giftCardId } = seeded('a sale paid by gift card');
    const [credit] = tables.platformCreditsOf('5');
    // No seeded sale is used for credit, so this one's payments are turned into credit payments.
    // That has to happen before `before` is read, so that the balance compared already reflects
    // it.
    if (kind === 'credit')
      for (const { id } of tables.paymentsOfSale(saleId!))
        tables.payments.change(id, { paymentMethodType: 'QUORVEL_CREDIT', paymentMethodId: credit!.id });
    const left = () =>
      Number(
        kind === 'credit'
          ? creditLeftOf(tables, credit!)
          : remainingValueOf(tables, tables.giftCards.need(giftCardId)),
      );
    const before = left();
    const { goesBackOnto, cash } = rehearseVoid(world, author, tables.sales.need(saleId));
    // Rehearsing must not move anything, and `cash` is null when all the money can go back where
    // it came from.
    expect([left(), cash]).toEqual([before, null]);
    cancel(saleId!);
    expect(goesBackOnto).toEqual([
      { paymentMethodType: kind === 'credit' ? 'QUORVEL_CREDIT' : 'GIFT_CARD', amount: '30.00' },
    ]);
    expect(left()).toBe(before + 30);
  },
);

// The card holds 70.00 + 12.00 = 82.00 after the refund. Spending 70.00 leaves 12.00, just enough
// to take both parts back. One more leaves 11.00, which would cover either part of 6.00 alone but
// not the two together, so the parts have to be added up.
test('a refund in two parts onto one gift card stands once the client has spent some of it', () => {
  const { tables, seeded, giveBack } = open();
  const { saleId, giftCardId } = seeded('a sale paid by gift card');
  const made = giveBack(saleId!, '12.00');
  const [payment] = tables.paymentsOfSale(made.id);
  tables.payments.change(payment!.id, { amount: '-6.00' });
  tables.payments.add({ ...payment!, id: 'second', amount: '-6.00' });
  // The amount doubles as the movement's id, so two calls need different amounts.
  const spend = (amount: string) =>
    tables.giftCardMovements.add({ ...tables.giftCardMovementsOf(giftCardId!)[0]!, id: amount, amount });
  spend('-70.00');
  expect(hindranceOfVoid(tables, made)).toBe(null);
  spend('-1.00');
  expect(hindranceOfVoid(tables, made)).toBe('prepaid-used');
});

test.each([
  ['refunded', (salon: ReturnType<typeof open>, saleId: string) => salon.giveBack(saleId)],
  ['voided', (salon: ReturnType<typeof open>, saleId: string) => salon.cancel(saleId)],
])('sessions of a package that is over are paid back in cash when their sale is %s', (_, undo) => {
  const salon = open();
  const { tables, seeded, giveBack } = salon;
  const { packageId, saleId } = seeded('a sold package');
  const sold = tables.packageInstances.need(packageId);
  // Adds up what was paid out in all refunds of the sale that sold the package; money paid out is
  // negative.
  const back = () =>
    addUp(
      tables.refundsOf(sold.saleId).flatMap(({ id }) => tables.paymentsOfSale(id)),
      2,
    );
  // A session is worth 260.00 / 5 = 52.00, so the three unused ones give 156.00.
  const ended = giveBack(sold.saleId);
  // Two of its five sessions were used.
  expect(back()).toBe('-156.00');
  // Undoing the sale that used a session frees that session, but the package is over and can't
  // take it back. Its 52.00 is paid out instead, as a further refund of the package's sale: 156.00
  // + 52.00 = 208.00.
  undo(salon, saleId!);
  expect(back()).toBe('-208.00');
  // Voiding the first refund alone doesn't revive the package, as the later one still stands.
  salon.cancel(ended.id);
  expect(withdrawalOf(tables, sold)?.reason).toBe('refunded');
});

test('a package’s benefit comes back with a refund, and goes again when that is voided', () => {
  const { tables, seeded, giveBack, cancel } = open();
  const { packageId, saleId } = seeded('a sold package');
  const sold = tables.packageInstances.need(packageId);
  const left = () => usesLeftOf(tables, sold, sold.benefits[0]!);
  expect(left()).toBe(3);
  const { id } = giveBack(saleId!);
  expect(left()).toBe(4);
  cancel(id);
  expect(left()).toBe(3);
});

test('a package for one location can be used at the others once that has closed', () => {
  const { tables, author, seeded } = open();
  const { packageId } = seeded('a sold package');
  // Locations that are closed already are left out, so that both start open and the later change
  // is what makes the difference.
  const [closing, other] = tables.locationsOf('5').filter(({ deletedAt }) => !deletedAt);
  const { clientId, businessId } = tables.packageInstances.change(packageId!, { locationIds: [closing!.id] });
  const isUsableAt = ({ id: locationId }: { id: string }) =>
    benefitsFor(tables, { id: null, clientId, businessId, locationId }, author.today).length > 0;
  expect([closing!, other!].map(isUsableAt)).toEqual([true, false]);
  // Closing the package's one location lifts its restriction, so the client doesn't lose what was
  // paid for.
  tables.locations.change(closing!.id, { deletedAt: author.now });
  expect(isUsableAt(other!)).toBe(true);
});

test('a refund stands once the product that it returned has been sold again', () => {
  const { tables, author, giveBack } = open();
  // A refund has an `originalSaleId`, so this finds a real sale whose first item is a product.
  const sale = tables
    .salesOf('5')
    .find(({ originalSaleId, items }) => !originalSaleId && items[0]!.type === 'PRODUCT')!;
  const { locationId, items } = sale;
  const productId = items[0]!.catalogId;
  const sell = (count: number) =>
    moveStock(author, [
      { productId, locationId, clientId: null, reason: 'sale', sourceId: sale.id, quantity: -count },
    ]);
  // Empties the shelf first. The piece that the refund returns is then the only one in stock, and
  // selling it leaves none to take back.
  sell(stockOf(tables, productId, locationId));
  const back = giveBack(sale.id);
  expect(hindranceOfVoid(tables, back)).not.toBe('sold-again');
  sell(1);
  expect(hindranceOfVoid(tables, back)).toBe('sold-again');
});

// The package has three of five sessions left, 3 × 52.00 = 156.00, and the membership half of its
// price.
test.each([
  ['a sold package', 'packageId', '260.00', '156.00'],
  ['a sold membership', 'membershipId', '190.00', '95.00'],
])('%s gives back only what hasn’t been used, and ends', (name, key, price, rest) => {
  const { tables, seeded, giveBack } = open();
  const id = seeded(name)[key]!;
  const sold = key === 'packageId' ? tables.packageInstances.need(id) : tables.memberships.need(id);
  const sale = tables.sales.need(sold.saleId);
  expect([sold.price, refundableOf(tables, sale).amount]).toEqual([price, rest]);
  giveBack(sale.id);
  expect(withdrawalOf(tables, sold)).toMatchObject({ reason: 'refunded' });
  // A second refund finds nothing, although the used part of the price was never paid back.
  expect(refundableOf(tables, sale)).toMatchObject({ amount: '0.00', items: [] });
});

test('a membership covers nothing once its sale is refunded', () => {
  const { tables, author, seeded, giveBack } = open();
  const membership = tables.memberships.need(seeded('a sold membership').membershipId);
  expect(sessionsOf(tables, membership)).toBe(3);
  // Asked before the refund as well, so that the empty list below can be put down to the refund.
  expect(membershipsFor(tables, membership, author.today)).toEqual([membership]);
  giveBack(membership.saleId);
  expect(membershipsFor(tables, membership, author.today)).toEqual([]);
});

test('a merged client’s second Quorvel gift card is offered once the first is empty', () => {
  const { tables, author } = open();
  const first = tables.platformCredits.all()[0]!;
  tables.platformCredits.change(first.id, { value: '0.00' });
  // A copy under a new id belongs to the same client as the first, as it would after a merge.
  tables.platformCredits.add({ ...first, id: tables.platformCredits.newId('5'), value: '15.00' });
  expect(prepaidMethodsOf(author, first).at(-1)).toMatchObject({ metadata: { balance: '15.00' } });
});

test('a voucher for all services leaves out those that take no vouchers', () => {
  const { tables, author } = open();
  const [dry, trim] = ['Blow-dry', 'Fringe trim'].map((wanted) =>
    tables.servicesOf('5').find(({ name }) => name === wanted)!,
  );
  const order = [dry!, trim!].reduce(
    (cart, { id }) =>
      addItem(author, cart, {
        itemType: 'SERVICE_PRICING_LEVEL',
        itemId: tables.pricingLevelsOf(id)[0]!.id,
      }),
    newOrder(author, tables.locationsOf('5')[0]!.id, null),
  );
  // Worked out anew at each call, from an order that stays the same. Turning vouchers off for the
  // blow-dry therefore counts even though it was in the cart before, and just the fringe trim's
  // 12.00 remains.
  const redeemable = () =>
    voucherAtCounter(author, order, findByCode(tables.soldVouchersOf('5'), 'FERN-7Q2K')!).redeemableValue;
  expect(redeemable()).toBe('50.00');
  tables.services.change(dry!.id, { voucherEnabled: false });
  expect(redeemable()).toBe('12.00');
});
