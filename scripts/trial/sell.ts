/*
 * Plays the work of one colleague at a till: orders are opened, filled and paid, sales refunded or
 * voided, and loyalty points moved, as a random source decides. What a step should have changed
 * goes into the shared books, with money in pence. Cart sales and visits both end in payAll, which
 * calls take until the order is completed and then has noteSale enter the sale. Refunds work only
 * on sales already entered there, because giveBack looks up what an item was drawn from.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { order as orderById } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { refundable, refundItems } from '#src/checkout/refund/refund.graphql.ts';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { adjustLoyaltyPoints } from '#src/clients/loyalty/loyalty.graphql.ts';
import type { CheckoutOrderFragment as Order, RefundableFragment } from '#src/core/graphql/types.ts';
import { type Books, pence, pounds } from './Books.ts';
import type { Colleague } from './Colleague.ts';

const DOCUMENTS = { ...writes };

/**
 * The union of export names is tested as a whole, and Name becomes the union of what follows the
 * prefix: checkout_setTipAmount gives setTipAmount. One export without the prefix would turn the
 * type into never, and no call of write would compile.
 */
type WriteName = keyof typeof writes extends `checkout_${infer Name}` ? Name : never;

interface Drawn {
  productId?: string;
  appliedMembershipId?: string | null;
}

export const POINTS = 'query ($id: ID!) { summary: Loyalty_customerSummary(customerId: $id) { points } }';

/**
 * What the actions draw from. The list giftCards grows: noteSale adds each card sold at this till,
 * so that later payments can draw it too.
 */
export interface Shop {
  locationId: string;
  clients: readonly string[];
  /** One client for each device, who buys nowhere else. */
  savers: readonly string[];
  employees: readonly string[];
  tiles: readonly { itemId: string; itemType: string }[];
  services: readonly string[];
  memberships: readonly string[];
  /** Codes that anybody may pay with. */
  giftCards: string[];
  /** Only this earns points. */
  earningProduct: string;
}

/**
 * Nothing in here catches an error: a rejected request ends the action before the lines that would
 * enter its result in the books.
 */
export function openTill(colleague: Colleague, shop: Shop, books: Books) {
  const { random } = colleague;
  const write = async (name: WriteName, input: object): Promise<Order> =>
    (await colleague.write(DOCUMENTS[`checkout_${name}`], input)).result.order;

  /** Gift cards in the open carts of this till. */
  const newCards = new Map<string, { code: string; value: number }>();

  async function fillCart() {
    const customerId = random.chance(0.5) ? random.pick(shop.clients) : null;
    let order = await write('initializeOrder', { locationId: shop.locationId, customerId });
    const orderId = order.id;
    for (let left = 1 + random.below(3); left > 0; left--)
      order = await write('addItemToOrder', {
        orderId,
        ...random.pick(shop.tiles),
        quantity: 1 + random.below(2),
      });
    if (order.items.length > 1 && random.chance(0.15))
      order = await write('removeItemFromOrder', { orderId, orderItemId: random.pick(order.items).id });
    return random.chance(0.05) ? addGiftCard(order) : order;
  }

  async function addGiftCard({ id: orderId }: Order) {
    const [code, value] = [`TRIAL-${random.below(1e9)}`, 10 + random.below(90)];
    newCards.set(orderId, { code, value: value * 100 });
    // Half of the cards sell at half their value: one worth 25 then costs 12.5, while newCards
    // still holds its full worth of 2500 pence.
    const listPrice = String(random.chance(0.5) ? value : value / 2);
    const giftCard = {
      value: String(value),
      customCode: code,
      validForType: 'NEVER_ENDING',
      claimByBuyer: false,
      shouldSendEmailToBuyer: false,
    };
    const item = { itemType: 'GIFT_CARD', itemId: 'custom', overrides: { giftCard, listPrice } };
    return write('addItemToOrder', { orderId, ...item });
  }

  async function addExtras(order: Order) {
    const { id: orderId } = order;
    if (random.chance(0.2)) {
      const discount = { type: 'PERCENTAGE', value: String(1 + random.below(33)) };
      order = await write('setOrderDiscount', { orderId, discount });
    }
    const [reward] = order.rewardsAvailableToRedeem;
    if (reward && random.chance(0.1)) await buyReward(order.customerId!, reward);
    if (random.chance(0.25))
      order = await write('setTipAmount', { orderId, amount: pounds(random.below(1000)) });
    return order;
  }

  async function buyReward(
    customerId: string,
    { pointsStoreRewardTemplateId, basePoints }: Order['rewardsAvailableToRedeem'][number],
  ) {
    const wanted = { customerId, pointsStoreRewardTemplateId, pointsAmount: basePoints };
    await colleague.write(writes.checkout_redeemCustomerReward, wanted);
    books.points.add(customerId, -basePoints);
    books.done.add('rewards for points', 1);
  }

  /** Takes one payment, or nothing where nothing is left to pay. */
  async function take(order: Order): Promise<Order> {
    // What a colleague has lined up and not taken makes room for this payment.
    const left = order.intendedTransactions.reduce(
      (sum, { amount }) => sum + pence(amount),
      pence(order.leftToPay),
    );
    // With 1000 left, a draw of 399 pays 400 and leaves 600 for the next round of payAll. Orders
    // with appointments are split three times as often, 0.6 against 0.2.
    const part =
      left > 2 && random.chance(order.appointmentIds.length ? 0.6 : 0.2) ? 1 + random.below(left - 1) : left;
    const type = random.chance(0.04)
      ? 'TERMINAL'
      : random.pick(['CASH', 'CASH', 'CASH', 'OTHER', 'OTHER', 'GIFT_CARD']);
    const code = type === 'GIFT_CARD' ? random.pick(shop.giftCards) : undefined;
    // Only cash that settles the whole rest may be handed over with too much, by a multiple of 500
    // pence.
    const change = type === 'CASH' && part === left ? random.below(3) * 500 : 0;
    let seen = getSeenOrder(order);
    if (left) {
      const linedUp: Order = await write('addOrderIntendedTransaction', {
        orderId: order.id,
        intendedTransaction: {
          amount: pounds(part + change),
          paymentMethodType: type,
          clearIntendedTransactions: true,
          paymentDetails: code && { giftCard: { giftCardCode: code } },
        },
      });
      // The till already shows the amount that this payment leaves. If a second desk has lined up another payment in
      // the meantime, nothing is taken.
      seen = { ...getSeenOrder(linedUp), leftToPay: pounds(left - part - change) };
    }
    // Counting the money takes a moment, in which a second desk may be at the same order.
    await sleep(random.below(40));
    const paid = await write('initializePayment', { orderId: order.id, seen });
    // With nothing left the payment is still sent, so that the order can be completed, but there
    // is no money to enter.
    if (!left) return paid;

    // Money handed back as change wasn't taken. With 1234 left and 1734 handed over,
    // seen.leftToPay is -500, so 1234 + 500 - 500 gives 1234. A part payment of 400 from 1000
    // leaves 600, the minimum is 0, and 400 stays.
    const taken = part + change + Math.min(pence(seen.leftToPay), 0);
    // When the request was repeated after a lost answer, a colleague's payment may have come after this one.
    const isIn = paid.transactions
      .slice(order.transactions.length)
      .some(({ amount, paymentMethodType }) => pence(amount) === taken && paymentMethodType === type);
    if (!isIn)
      books.faults.push(
        `${colleague.name} took £${pounds(taken)} for order ${order.id} and was told that all went well, but that payment is not in it.`,
      );
    const bill = books.billOf(order.id);
    // Gift cards are kept by code and apart from money. The rest all counts as money, and terminal
    // and cash amounts a second time in their own sums: 800 in cash raises both money and cash by
    // 800.
    if (code) bill.cards.add(code, taken);
    else bill.money += taken;
    if (type === 'TERMINAL') bill.cardMoney += taken;
    if (type === 'CASH') bill.cash += taken;
    return waitForTerminal(paid);
  }

  // Asks again every 300 ms until no payment is running, and gives the order as last read, so
  // payAll judges by the status after the terminal has finished.
  async function waitForTerminal(order: Order): Promise<Order> {
    if (!runningPaymentOf(order)) return order;
    await sleep(300);
    return waitForTerminal((await colleague.read(orderById, { id: order.id })).order);
  }

  /** The first device to see the sale records it. */
  function noteSale({ id, saleId, items, totalAmount, totalTipAmount }: Order) {
    const bill = books.billOf(id);
    // Two desks may complete the same order. The sale id marks the bill as entered, and with no
    // await in this function the second caller can't slip in between the check and the mark.
    if (bill.saleId) return;
    bill.saleId = saleId!;
    bill.total = pence(totalAmount) + pence(totalTipAmount);
    books.done.add('sales', 1);
    for (const item of items) {
      const { productId, appliedMembershipId: membershipId } = (item.metadata ?? {}) as Drawn;
      bill.sources.set(item.id, { productId, membershipId });
      if (productId) bill.pieces.add(productId, item.quantity);
      if (membershipId) bill.sessions.add(membershipId, item.quantity);
    }
    const card = newCards.get(id);
    if (!card) return;
    bill.soldCards.add(card.code, card.value);
    // Added only once sold, so no payment draws a card that still lies in an open cart.
    shop.giftCards.push(card.code);
  }

  /** Gives whether it is paid now. A visit to come has no sale before its day. */
  async function payAll(order: Order): Promise<boolean> {
    while (order.status !== 'COMPLETED') {
      order = await take(order);
      // After a part payment nine in ten clients go on paying, and continue leads back to the
      // loop's test; the others cancel.
      if (order.status === 'COMPLETED' || !random.chance(0.1)) continue;
      // The client has changed their mind, and gets back what was paid.
      await write('cancelOrder', { orderId: order.id });
      books.undo(order.id);
      books.done.add('canceled drafts', 1);
      return false;
    }
    if (order.saleId) noteSale(order);
    else books.billOf(order.id).isPaidAhead = true;
    return true;
  }

  async function sell() {
    await payAll(await addExtras(await fillCart()));
  }

  async function sellVisit() {
    // Two desks often have the same visit before them.
    const visit = random.pick([...books.visits.values()].slice(-2));
    if (!visit) return;
    const order = await write('initializeOrder', { appointmentIds: [visit.id] });
    visit.orderIds.add(order.id);
    if (await payAll(order)) books.done.add('visits paid', 1);
  }

  /** Picks a sale without gift cards, which may have been spent since. */
  const pickSale = () =>
    random.pick(
      [...books.bills].filter(
        ([, { saleId, isRefund, isReserved, soldCards }]) =>
          saleId && !isRefund && !isReserved && !soldCards.size,
      ),
    );

  /** Gives the refund's id; nothing where the money can't go back in one piece. */
  async function giveBack(
    orderId: string,
    { amount: seenAmount, paymentMethods }: RefundableFragment,
    itemId: string,
    units: RefundableFragment['items'][number]['units'],
  ) {
    const { saleId, sources } = books.billOf(orderId);
    const amount = units.reduce((sum, unit) => sum + pence(unit.amount), 0);
    // The whole amount must fit one payment method: for 1500, with limits of 1000 for CASH and
    // 2000 for OTHER, the cash is passed over and OTHER is used.
    const way = paymentMethods.find(({ type, limit }) => type !== 'GIFT_CARD' && pence(limit) >= amount);
    if (!way) return undefined;
    const { refundItems: refunded } = await colleague.write(refundItems, {
      details: {
        saleId,
        seenAmount,
        paymentMethodId: way.paymentMethodId,
        employeeId: random.pick(shop.employees),
        reason: 'other',
      },
      items: [{ id: itemId, units: units.map(({ number }) => number) }],
      serviceChargeIds: [],
      withTips: false,
    });
    // A refund gets a bill of its own with negative amounts, so the bill of the sale stays as it
    // was. tryPoints undoes it by the same key, and isRefund keeps pickSale from drawing it.
    const bill = books.billOf(`refund ${refunded.saleId}`);
    const money = { total: -amount, money: -amount, cardMoney: way.type === 'TERMINAL' ? -amount : 0 };
    Object.assign(bill, { ...money, saleId: refunded.saleId, isRefund: true });
    const { productId, membershipId } = sources.get(itemId)!;
    if (productId) bill.pieces.add(productId, -units.length);
    if (membershipId) bill.sessions.add(membershipId, -units.length);
    return String(refunded.saleId);
  }

  /** Takes one kind of item back. */
  async function refund() {
    const [orderId, sold] = pickSale() ?? [];
    if (!sold) return;
    const { saleId } = sold;
    // Read anew, as pickSale also draws sales of which a part has been refunded before.
    const left: RefundableFragment = (await colleague.read(refundable, { saleId })).refundable;
    const item = random.pick(left.items.filter(({ type }) => type !== 'GIFT_CARD'));
    if (!item) return;
    await giveBack(orderId!, left, item.id, item.units);
    books.done.add('refunds', 1);
  }

  async function voidSale() {
    const [orderId, sold] = pickSale() ?? [];
    if (!orderId) return;
    await colleague.remove(`/api/sales/${sold!.saleId}`);
    books.undo(orderId);
    books.done.add('voided sales', 1);
  }

  async function movePoints() {
    const customerId = random.pick(shop.clients);
    const [amount, isAdded] = [1 + random.below(50), random.chance(0.6)];
    const adjustmentType = isAdded ? 'ADD_AMOUNT' : 'DEDUCT_AMOUNT';
    await colleague.write(adjustLoyaltyPoints, { customerId, adjustmentType, amount });
    books.points.add(customerId, isAdded ? amount : -amount);
    books.done.add('changes of points', 1);
  }

  /** Earns points, spends them or not, and takes the sale back piece by piece: the points follow, and never twice. */
  async function tryPoints(customerId: string) {
    // Needs a client with no points whom nobody else serves, because the checks below compare the
    // whole balance. The points moved here aren't entered in books.points.
    let order = await write('initializeOrder', { locationId: shop.locationId, customerId });
    const product = { itemType: 'PRODUCT', itemId: shop.earningProduct, quantity: 2 };
    order = await write('addItemToOrder', { orderId: order.id, ...product });
    const intendedTransaction = {
      amount: order.leftToPay,
      paymentMethodType: 'OTHER',
      clearIntendedTransactions: true,
    };
    const ready = await write('addOrderIntendedTransaction', { orderId: order.id, intendedTransaction });
    const paid = await write('initializePayment', { orderId: order.id, seen: getSeenOrder(ready) });
    // These steps go past take, so the money is entered here. isReserved keeps refund and voidSale
    // from drawing this sale while its points are being checked.
    Object.assign(books.billOf(order.id), { money: pence(order.leftToPay), isReserved: true });
    noteSale(paid);
    // A point for each whole pound: 24.50 earns 24.
    const earned = Math.floor(Number(paid.totalAmount));
    const expectPoints = async (when: string, shouldBe: number) => {
      const { points } = (await colleague.read(POINTS, { id: customerId })).summary;
      if (points !== shouldBe)
        books.faults.push(`${when}, client ${customerId} has ${points} points instead of ${shouldBe}.`);
    };
    await expectPoints('After a sale', earned);

    const isSpent = random.chance(0.5);
    const spend = { customerId, adjustmentType: 'DEDUCT_AMOUNT', amount: earned };
    if (isSpent) await colleague.write(adjustLoyaltyPoints, spend);
    // Each call reads the sale again, so the second one gets a unit that the first has not taken
    // back.
    const refundOne = async () => {
      const left: RefundableFragment = (await colleague.read(refundable, { saleId: paid.saleId })).refundable;
      const { id, units } = left.items[0]!;
      return giveBack(order.id, left, id, units.slice(0, 1));
    };
    const refunds = [await refundOne(), await refundOne()];
    // The same is expected either way: with 24 earned and already spent, the refunds must not push
    // the balance to -24.
    await expectPoints('After two refunds', 0);
    for (const saleId of refunds) {
      await colleague.remove(`/api/sales/${saleId}`);
      books.undo(`refund ${saleId}`);
    }
    await expectPoints('With its refunds voided', isSpent ? 0 : earned);
    // Brings the balance back to 0, so that the same client can be used for another run.
    if (!isSpent) await colleague.write(adjustLoyaltyPoints, spend);
    books.done.add('sales with points', 1);
  }

  return { sell, sellVisit, refund, voidSale, movePoints, tryPoints };
}
