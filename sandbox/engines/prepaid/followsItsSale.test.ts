/*
 * Checks that what a sale sold ahead keeps the terms of its purchase, and loses or regains its
 * worth as the sale is refunded and the refunds are voided. Each test opens a till in a world of
 * its own, sells and refunds through the engines, and then reads from the tables what is left. The
 * steps of a test build on each other, so an expectation holds only after the sales, refunds and
 * voids above it. Pauses of memberships and online orders are tested in the same way.
 */
import { expect, test } from 'vitest';
import { newOrder, saveCart } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { chooseDiscounts, withItem } from '#sandbox/engines/prices/discounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { partsOfAmount, partsOfChoice, refund, waysBack } from '#sandbox/engines/refunds/refund.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { membershipStatusOf, setMembershipStatus } from './memberships.ts';
import { packageStateOf, usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { redeemedValueOf, remainingValueOf, valuableStatusOf } from './valuables.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * The random name gives each test a separate world, so that changed templates and a moved clock
 * don't reach the other tests.
 */
function openTill() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  // The dates that the test of the pause expects are counted from this day.
  world.clock.set(Temporal.Instant.from('2026-03-19T09:00:00Z'));
  const [location] = tables.locationsOf(workspace.id);
  const author = () => authorOf(visit);
  const seeded = (name: string) => world.cases[name] as Record<string, string>;
  const { clientId } = seeded('a sold package');
  const newCart = () => newOrder(author(), location!.id, clientId!);
  const pay = (orderId: string, amount: string) =>
    takePayments(
      author(),
      lineUp(author(), tables.orders.need(orderId), { paymentMethodType: 'CASH', amount }),
    );
  /** Paid in two parts. In between, somebody changes the catalog. */
  function sell(wanted: [itemType: string, itemId: string][], meanwhile = () => {}) {
    // `addItem` returns a new order each time, so the cart is handed from one item to the next and
    // saved once at the end.
    const cart = wanted.reduce(
      (order, [itemType, itemId]) => addItem(author(), order, { itemType, itemId }),
      newCart(),
    );
    const { orderId } = saveCart(author(), cart);
    // The total is read before the catalog changes. Of 50.00, 5 is paid before the change and
    // 45.00 after it, and the second payment yields the sale.
    const { total } = priceCart(tables.orders.need(orderId));
    pay(orderId, '5');
    meanwhile();
    return tables.sales.need(pay(orderId, subtractAmounts(total, 5)).saleId);
  }
  // Refunds an amount, chosen units of the sale's first item or, without `what`, everything that
  // is left.
  function giveBack(saleId: string, what?: string | { units: number[] }) {
    const sale = tables.sales.need(saleId);
    // Worked out anew each time, so that earlier refunds are already taken off.
    const left = refundableOf(tables, sale);
    const methodId = methodIdOf(waysBack(author(), sale, left)[0]!);
    const details = { reason: 'other', merchantId: null, key: null, methodId };
    const parts =
      typeof what === 'object'
        ? partsOfChoice(sale, left, {
            items: [{ id: sale.items[0]!.id, ...what }],
            serviceChargeIds: [],
            withTips: false,
          })
        : partsOfAmount(tables, sale, left, what ?? left.amount);
    return refund(author(), sale, left, parts, details);
  }
  // A refund is a row among the sales too, so its id is enough to void it.
  const cancel = ({ id }: { id: string }) => voidSale(author(), tables.sales.need(id), visit.employee.id);
  return { world, tables, seeded, author, newCart, pay, sell, giveBack, cancel, businessId: workspace.id };
}

type Till = ReturnType<typeof openTill>;

/**
 * Each kind prepares its template and returns a `change` to run between the two payments. If the
 * sale read the template again at the end, the numbers expected below would differ.
 */
const KINDS = {
  // A gift card has no template here: its item id is its value, and there is nothing to change.
  GIFT_CARD: () => ({ itemId: '50', change() {} }),
  VOUCHER({ tables, businessId }: Till) {
    const { id: itemId } = tables.voucherTemplatesOf(businessId)[0]!;
    // Worth more than it costs, so that the test can tell a share of the price from a share of the
    // value.
    tables.voucherTemplates.change(itemId, { value: '50.00', retailPrice: '40.00' });
    return { itemId, change: () => tables.voucherTemplates.change(itemId, { value: '30.00' }) };
  },
  PACKAGE({ tables, seeded }: Till) {
    const itemId = seeded('a sold package').templateId!;
    const [benefit] = tables.packageTemplates.need(itemId).benefits;
    const benefits = [{ ...benefit!, quantity: 3 }];
    return { itemId, change: () => tables.packageTemplates.change(itemId, { benefits }) };
  },
  MEMBERSHIP({ tables, businessId }: Till) {
    const { id: itemId } = tables.membershipTemplateList(businessId, { limit: 1 }).rows[0]!;
    tables.membershipTemplates.change(itemId, { sessions: 6 });
    return { itemId, change: () => tables.membershipTemplates.change(itemId, { sessions: 2 }) };
  },
};

/** What is left of everything that this sale sold ahead, and its status. */
function leftOf({ tables, author }: Till, saleId: string) {
  // Gives two entries for each thing sold, in one flat list, such as `50.00` and `active` for a
  // single gift card. Of a package, only the first benefit is read.
  return [
    ...[...tables.giftCardsOfSale(saleId), ...tables.vouchersOfSale(saleId)].map((one) => [
      remainingValueOf(tables, one),
      valuableStatusOf(author(), one),
    ]),
    ...tables
      .packagesOfSale(saleId)
      .map((one) => [usesLeftOf(tables, one, one.benefits[0]!), packageStateOf(author(), one)]),
    ...tables
      .membershipsOfSale(saleId)
      .map((one) => [sessionsOf(tables, one), membershipStatusOf(author(), one)]),
  ].flat();
}

// The three lists are what is left after the sale, after a refund of 20 and after a full refund.
// Packages and memberships keep their count throughout, and only their status tells that the money
// went back.
test.each([
  ['GIFT_CARD', ['50.00', 'active'], ['30.00', 'active'], ['0.00', 'refunded']],
  ['VOUCHER', ['50.00', 'active'], ['25.00', 'active'], ['0.00', 'refunded']],
  ['PACKAGE', [5, 'ACTIVE'], [5, 'ACTIVE'], [5, 'CANCELLED']],
  ['MEMBERSHIP', [6, 'active'], [6, 'active'], [6, 'refunded_sale']],
] as const)('a %s keeps its terms, and follows the refunds of its sale', (kind, whole, inPart, gone) => {
  const till = openTill();
  const { itemId, change } = KINDS[kind](till);
  const { id } = till.sell([[kind, itemId]], change);
  expect(leftOf(till, id)).toEqual(whole);
  // The gift card loses the 20 itself and keeps 30.00. For the voucher, 20 is half of the price of
  // 40.00, so it loses half of its value of 50.00 and keeps 25.00.
  const part = till.giveBack(id, '20');
  expect(leftOf(till, id)).toEqual(inPart);
  const rest = till.giveBack(id);
  expect(leftOf(till, id)).toEqual(gone);
  // Only the second refund is voided, so the first still counts and the middle state returns.
  till.cancel(rest);
  expect(leftOf(till, id)).toEqual(inPart);
  till.cancel(part);
  expect(leftOf(till, id)).toEqual(whole);
});

test('money back for a bad facial doesn’t shrink the gift card beside it', () => {
  const till = openTill();
  const { tables, sell, giveBack, businessId } = till;
  const facial = tables.servicesOf(businessId).find(({ name }) => name === 'Express facial')!;
  const { id } = sell([
    ['GIFT_CARD', '50'],
    ['SERVICE_PRICING_LEVEL', tables.pricingLevelsOf(facial.id)[0]!.id],
  ]);
  // The facial can bear the whole 10, so the refund has no line for the gift card.
  const early = giveBack(id, '10');
  expect([early.items.map(({ type }) => type), leftOf(till, id)]).toEqual([
    ['SERVICE_PRICING_LEVEL'],
    ['50.00', 'active'],
  ]);
  // Refunds were once shared out over everything.
  const [card] = tables.sales.need(id).items;
  const [own] = early.items;
  // Rewrites the refund as a shared one, with 6.00 on the card and 4.00 on the facial. The card's
  // line names no units, and the card must still be worth 50.00.
  tables.sales.change(early.id, {
    items: [
      { ...card!, gross: '-6.00', units: [] },
      { ...own!, gross: '-4.00' },
    ],
  });
  expect(leftOf(till, id)).toEqual(['50.00', 'active']);
  // This is more than the facial has left, so the remainder falls to the card, which drops by 8.00
  // to 42.00.
  giveBack(id, '53');
  expect(leftOf(till, id)).toEqual(['42.00', 'active']);
  // Money given back isn't money spent, so nothing counts as redeemed.
  expect(redeemedValueOf(tables, tables.giftCardsOfSale(id)[0]!)).toBe('0.00');
});

test('of two packages that pay for pieces of one line, each gets its own use back', () => {
  const { tables, seeded, author, newCart, pay, sell, giveBack, cancel, businessId } = openTill();
  const templateId = seeded('a sold package').templateId!;
  const [benefit] = tables.packageTemplates.need(templateId).benefits;
  // Two uses for each package, good for any product, which is why no ids are listed.
  const products = { ...benefit!, type: 'PRODUCTS' as const, quantity: 2, allSelected: true, ids: [] };
  tables.packageTemplates.change(templateId, { benefits: [products] });
  const { id: soldIn } = sell([
    ['PACKAGE', templateId],
    ['PACKAGE', templateId],
  ]);
  const packages = tables.packagesOfSale(soldIn);
  // Counts the uses anew at each call, in the order in which the packages were sold.
  const left = () => packages.map((one) => usesLeftOf(tables, one, one.benefits[0]!));
  const both = packages.map(({ benefits }) => ({ id: benefits[0]!.id, type: 'PACKAGE_BENEFIT' as const }));

  const { id: itemId } = tables.products.find((one) => one.businessId === businessId && !one.deletedAt)!;
  const cart = addItem(author(), newCart(), { itemType: 'PRODUCT', itemId, quantity: 3 });
  const covered = withItem(cart, chooseDiscounts(author(), cart, cart.items[0]!, both));
  const { orderId } = saveCart(author(), covered);
  const saleId = pay(orderId, priceCart(tables.orders.need(orderId)).total).saleId!;
  // Each package paid for one of the three pieces, so both went from 2 uses to 1.
  expect(left()).toEqual([1, 1]);
  // The first piece was covered by the first package, and only that one gets its use back.
  const first = giveBack(saleId, { units: [0] });
  expect(left()).toEqual([2, 1]);
  // One of these two pieces belongs to the second package. The other used up nothing, so just one
  // use returns.
  const rest = giveBack(saleId, { units: [1, 2] });
  expect(left()).toEqual([2, 2]);
  // Voided in the order of the refunds, not backwards: each void takes back only the use that its
  // own refund returned.
  cancel(first);
  expect(left()).toEqual([1, 2]);
  cancel(rest);
  expect(left()).toEqual([1, 1]);

  // The new cart's fields replace those of the order already paid, and the item keeps both
  // discounts. One piece has room for only one package, so one discount is left after saving.
  const single = { ...covered, ...newCart(), items: [{ ...covered.items[0]!, quantity: 1 }] };
  const { discounts } = tables.orders.need(saveCart(author(), single).orderId).items[0]!;
  expect(discounts).toHaveLength(1);
});

test('a membership doesn’t end during a pause, and lasts as much longer', () => {
  const { world, tables, seeded, author } = openTill();
  const id = seeded('a sold membership').membershipId!;
  const turnTo = (status: 'PAUSED' | 'ACTIVE') =>
    setMembershipStatus(author(), tables.memberships.need(id), status, '');
  // Six days after the clock's present day, so the end falls within the pause.
  tables.memberships.change(id, { validUntil: '2026-03-25' });
  turnTo('PAUSED');
  world.clock.set(Temporal.Instant.from('2026-04-18T09:00:00Z'));
  // The end date has passed by now, but a paused membership must not count as ended.
  expect(membershipStatusOf(author(), tables.memberships.need(id))).toBe('paused');
  // The pause lasted 30 days, from 19 March to 18 April, which moves the end from 25 March to 24
  // April.
  expect(turnTo('ACTIVE').validUntil).toBe('2026-04-24');
  expect(membershipStatusOf(author(), tables.memberships.need(id))).toBe('active');
});

test('an online order ends with the refund of its sale, and goes on when that is voided', () => {
  const { tables, giveBack, cancel, businessId } = openTill();
  const order = tables.storeOrdersOf(businessId).find(({ status }) => status === 'ready_for_pickup')!;
  const statusNow = () => tables.storeOrders.need(order.id).status;
  // A refund of a part leaves the order waiting to be picked up.
  giveBack(order.saleId, '1');
  expect(statusNow()).toBe('ready_for_pickup');
  const rest = giveBack(order.saleId);
  expect(statusNow()).toBe('cancelled');
  // The refund of 1 still stands after this, and the order goes on all the same.
  cancel(rest);
  expect(statusNow()).toBe('ready_for_pickup');
});
