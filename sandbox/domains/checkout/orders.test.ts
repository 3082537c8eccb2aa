/*
 * Drives the checkout through its GraphQL operations in a seeded sandbox world and checks what
 * orders, sales and the calendar say afterwards. Each test opens a world of its own, all but the
 * last two through openCounter, whose helpers fill a cart, line up an intended payment and then
 * take it. An order returned by a write is a snapshot: paying sends along what that snapshot
 * showed, so holding on to an older one is how a test plays a desk that is behind. Whoever was
 * named in the latest session call is the person acting.
 */
import { describe, expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { order as orderQuery, refundOrder } from '#src/checkout/data/checkoutOrder.graphql.ts';
import {
  offerCatalogItems,
  orderItemDetails,
  quickSaleItems,
  updateOrderItemsPreview,
} from '#src/checkout/data/orderItems.graphql.ts';
import { merchantAgreements } from '#src/checkout/item-editor/merchantAgreements.graphql.ts';
import { orders } from '#src/checkout/orders-list/orderList.graphql.ts';
import {
  claimableRewardDetailsModalInsideCheckout,
  orderWithDiscountsPreview,
} from '#src/checkout/rewards/orderRewards.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { linkedSalesPaymentsQuery, payment } from '#src/checkout/shared/payments.graphql.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';

/**
 * Spread into a plain object so that send can look an operation up by a key put together at run
 * time, "checkout_" plus the short name.
 */
const DOCUMENTS = { ...writes };

/**
 * The condition looks at the union of export names as a whole, not name by name. A single export
 * of that module without the checkout_ prefix would turn this type into never, and no call to
 * send, write or refusal would compile.
 */
type WriteName = keyof typeof writes extends `checkout_${infer Name}` ? Name : never;
/**
 * The fields the tests read from a seeded case. A case need not have them all, so a test takes
 * only those that belong to the case it names.
 */
type Case = Record<'orderId' | 'clientId' | 'appointmentId' | 'locationId' | 'date', string>;

/**
 * Seeds the world, looks up the sale tiles once and returns helpers that close over both. Since
 * they share one world, an order made through one helper is visible to the others, and a change of
 * session or clock applies to every later call.
 */
async function openCounter() {
  const { query, control } = await openWorld();
  const ask = (document: unknown, variables: object = {}) => query(document as string, '/graphql', variables);
  // Gives back data and errors untouched, for tests that need more of the payload than the order,
  // or expect a refusal.
  const send = (name: WriteName, input: object) => ask(DOCUMENTS[`checkout_${name}`], { input });
  // For writes that must succeed: an error ends the test here instead of surfacing later as a
  // missing order. It relies on the documents naming their payload "result".
  const write = async (name: WriteName, input: object): Promise<Order> => {
    const { data, errors } = await send(name, input);
    expect(errors).toBeUndefined();
    return data.result.order;
  };
  // Seeding has to come before the tile query below, which needs the location of a seeded case.
  // Cases are keyed by a description in words.
  const cases: Record<string, Case> = (await control('seed')).cases;
  const { locationId } = cases['a deposit']!;
  const tiles: { name: string; itemId: string; itemType: string }[] = (
    await ask(quickSaleItems, { locationId })
  ).data.quickSaleItems;
  // Matches by the start of the name and takes the first hit. A name that no tile starts with
  // throws at the destructuring, so a misspelt item fails at once.
  const wanted = (start: string) => {
    const { itemId, itemType } = tiles.find(({ name }) => name.startsWith(start))!;
    return { itemId, itemType };
  };
  const add = ({ id }: Order, name: string) => write('addItemToOrder', { orderId: id, ...wanted(name) });
  // Adds the names one after another, so the lines stand in the order of the names and tests may
  // address them by index. The order returned is the answer to the last write; with no names it is
  // the empty order.
  async function cart(names: string[], customerId?: string) {
    let order = await write('initializeOrder', { locationId, customerId });
    for (const name of names) order = await add(order, name);
    return order;
  }
  return {
    ask,
    control,
    send,
    write,
    cases,
    add,
    wanted,
    read: async (id: string): Promise<Order> => (await ask(orderQuery, { id })).data.order,
    // The code of the first error, or undefined if the write went through. An accepted write has
    // taken effect, so expecting undefined here also changes the order.
    refusal: async (name: WriteName, input: object) => (await send(name, input)).errors?.[0].extensions.code,
    cart,
    /** Without what the client's memberships and packages would cover. */
    async plainCart(names: string[], customerId: string) {
      // An empty discount list is set on each line, so that the total is the sum of list prices
      // even for a client whose membership would cover a service.
      const { id: orderId, items } = await cart(names, customerId);
      return write('updateOrderItems', {
        orderId,
        items: items.map(({ id }) => ({ id, overrides: { discounts: [] } })),
      });
    },
    // Only records the intention to pay. Money moves when pay sends initializePayment, and the
    // order returned here is the one to hand to pay, because it already contains the intended
    // payment.
    lineUp: ({ id }: Order, amount: string, paymentMethodType = 'CASH', paymentDetails?: object) =>
      write('addOrderIntendedTransaction', {
        orderId: id,
        intendedTransaction: { amount, paymentMethodType, paymentDetails },
      }),
    pay: (order: Order) => write('initializePayment', paying(order)),
    // The id goes into the query text without quotes, so it has to be numeric text or null.
    sale: async (id: string | null) =>
      (
        await ask(
          `{ Partners_sale(id: ${id}) { receiptNumber totalGross payments { amount change paymentMethodType } } }`,
        )
      ).data.Partners_sale,
  };
}

/**
 * What was seen is worked out from the order object passed in, not from the stored order. Passing
 * an object from before a change is what brings about ORDER_CHANGED in the tests below.
 */
const paying = (order: Order) => ({ orderId: order.id, seen: getSeenOrder(order) });

describe('paying', () => {
  test('an order paid in full becomes one sale, however often and under whichever key it is paid', async () => {
    const { cart, lineUp, pay, write, sale, ask } = await openCounter();
    // 58 + 12 + 22 makes 92.00. With 100 in cash, leftToPay goes below zero, and the 8.00 is the
    // change to hand back.
    const order = await lineUp(await cart(['Cut and finish', 'Fringe trim', 'Colour shampoo']), '100');
    expect(order).toMatchObject({ totalAmount: '92.00', leftToPay: '-8.00' });

    const paid = await pay(order);
    // Sends the snapshot from before the payment under a new idempotency key. Once the order is
    // completed this answers with the existing sale, so a reloaded page neither pays twice nor
    // meets an error.
    const again = await write('initializePayment', { ...paying(order), idempotencyKey: 'after a reload' });
    expect(again).toMatchObject({ status: 'COMPLETED', saleId: paid.saleId, leftToPay: '0.00' });
    // The sale books the 92.00 that was owed, not the 100 handed over, and keeps the change beside
    // it.
    expect(await sale(paid.saleId)).toEqual({
      receiptNumber: 'MAR-1',
      totalGross: '92.00',
      payments: [{ amount: '92.00', change: '8.00', paymentMethodType: 'CASH' }],
    });
    // The third line is the single Colour shampoo, so one piece of it can be refunded.
    expect((await ask(refundOrder, { id: order.id })).data.order.items[2].metadata.toRefund).toBe(1);
    const next = await pay(await lineUp(await cart(['Fringe trim']), '12'));
    // MAR-2 directly after MAR-1 shows that the repeated payment above used up no receipt number.
    expect((await sale(next.saleId)).receiptNumber).toBe('MAR-2');
  });

  test('nothing is taken for a total that the person has not seen', async () => {
    const { cart, lineUp, send, wanted, refusal, read } = await openCounter();
    const seen = await lineUp(await cart(['Fringe trim']), '12');
    // Adding to the cart drops the lined-up 12 and says so in the payload, since that amount was
    // meant for the old total.
    const { data } = await send('addItemToOrder', { orderId: seen.id, ...wanted('Skin fade') });
    expect(data.result).toMatchObject({
      droppedIntendedTransactions: true,
      order: { intendedTransactions: [] },
    });
    // The order now costs 12 + 34 = 46.00, while the snapshot still says 12. The refusal has to
    // come before anything is taken, which the read afterwards confirms: no transactions, no sale,
    // all 46.00 open.
    expect(await refusal('initializePayment', paying(seen))).toBe('ORDER_CHANGED');
    expect(await read(seen.id)).toMatchObject({ transactions: [], leftToPay: '46.00', saleId: null });
  });

  // The cart costs 58 + 12 = 70, and the 12 is then removed. A payment of exactly 70 shrinks to
  // the remaining 58.00. One of 100 already meant 30 in change, so it is dropped instead of being
  // recalculated.
  test.each([
    ['stays, for what is left', '70', ['58.00']],
    ['goes if there was change', '100', []],
  ])(
    'once something is taken out of the cart, the payment that covered it all %s',
    async (_, amount, left) => {
      const { cart, lineUp, send } = await openCounter();
      const { id: orderId, items } = await lineUp(await cart(['Cut and finish', 'Fringe trim']), amount);
      const { data } = await send('removeItemFromOrder', { orderId, orderItemId: items[1]!.id });
      const { order, droppedIntendedTransactions } = data.result;
      expect(order.intendedTransactions.map((payment: { amount: string }) => payment.amount)).toEqual(left);
      // The flag must be raised exactly when the payment is gone; one that was merely reduced does
      // not count as dropped.
      expect(droppedIntendedTransactions).toBe(!left.length);
    },
  );

  test('of two desks at one draft only the one whose payment is taken hears that it is', async () => {
    const { cart, lineUp, pay, send, read } = await openCounter();
    const draft = await pay(await lineUp(await cart(['Cut and finish']), '20'));
    // The two writes run in turn, so "first" is a snapshot from before the second one and no
    // longer matches the order. Only "second" can be paid.
    const [first, second] = [await lineUp(draft, '38'), await lineUp(draft, '38')];
    const { saleId } = await pay(second);
    expect((await send('initializePayment', paying(first))).errors?.[0].extensions.code).toBe(
      'ORDER_CHANGED',
    );
    // Paying the winning snapshot again returns the same sale, and the transactions below hold the
    // 38.00 just once: 20 + 38 = 58.
    expect((await pay(second)).saleId).toBe(saleId);
    expect((await read(draft.id)).transactions.map(({ amount }) => amount)).toEqual(['20.00', '38.00']);
  });

  test('part-paid it stays a draft with a fixed cart; canceling gives the money back', async () => {
    const { cart, lineUp, pay, refusal, wanted, write, ask } = await openCounter();
    const lined = await lineUp(await cart(['Cut and finish']), '20');
    const draft = await pay(lined);
    expect(draft).toMatchObject({ status: 'OPEN', leftToPay: '38.00', saleId: null });
    // The snapshot predates the 20 that was taken, so sending it again is refused and cannot take
    // a second 20. This differs from a fully paid order, where the repeat is answered with the
    // sale.
    expect(await refusal('initializePayment', paying(lined))).toBe('ORDER_CHANGED');
    expect(await refusal('addItemToOrder', { orderId: draft.id, ...wanted('Skin fade') })).toBe('CART_FIXED');

    // Canceling keeps the original transaction and adds its opposite, so the two sum to zero and
    // the history stays readable.
    const { transactions } = await write('cancelOrder', { orderId: draft.id });
    expect(transactions.map(({ amount }) => amount)).toEqual(['20.00', '-20.00']);
    // A second order is canceled without any money having been taken. The list below must hold
    // exactly one entry, the draft that had a payment, because matching against an array also
    // compares its length.
    await write('cancelOrder', { orderId: (await cart(['Skin fade'])).id });
    const { edges } = (
      await ask(orders, { first: 9, filter: { statuses: ['CANCELLED'], fromDate: '2026-03-19' } })
    ).data.orders;
    expect(edges).toMatchObject([{ node: { id: draft.id } }]);
  });

  test('an appointment brings its deposit, is sold once, and shows it on the calendar', async () => {
    const { write, lineUp, pay, read, refusal, cases, ask, sale, control } = await openCounter();
    const { appointmentId, locationId, date } = cases['a deposit']!;
    // The same call gives different results over the test: an order of its own for the manager and
    // for the owner, and finally the order that was sold.
    const begin = () => write('initializeOrder', { appointmentIds: [appointmentId] });
    const onCalendar = async () => {
      const { data } =
        await ask(`{ calendarBookings(locationId: ${locationId}, dates: ["${date}"], groupByResource: false, withCancelled: false) {
        columns { events { details { ... on CalendarBookingEvent { appointmentId status hasSale hasDraftSale salePaymentStatus } } } } } }`);
      // The query selects fields only for appointment events, so events of other kinds carry no
      // appointmentId and cannot match.
      const events: { details: Case }[] = data.calendarBookings[0].columns[0].events;
      return events.find(({ details }) => details.appointmentId === appointmentId)!.details;
    };
    await control('clock', { at: `${date}T08:00:00Z` });
    await control('session', { person: 'manager' });
    // Opened before the owner's order and left alone, this one plays the second desk holding the
    // same appointment.
    const elsewhere = await begin();
    await control('session', { person: 'owner' });
    const here = await begin();
    // The deposit counts as paid from the start. Comparing total and remainder gives its 20
    // without fixing the price of the visit here.
    expect(Number(here.totalAmount) - Number(here.leftToPay)).toBe(20);

    const draft = await pay(await lineUp(here, '5'));
    expect(await onCalendar()).toMatchObject({
      hasDraftSale: true,
      hasSale: false,
      salePaymentStatus: 'part_paid',
    });
    // Taking 5 on the owner's order ties the appointment to that draft. The manager's order can
    // then no longer be paid; it reads as empty and points to the draft with what is still open
    // there.
    expect(await refusal('initializePayment', paying(elsewhere))).toBe('ORDER_CHANGED');
    expect(await read(elsewhere.id)).toMatchObject({
      items: [],
      appointmentsElsewhere: [{ isOff: false, order: { id: draft.id, leftToPay: draft.leftToPay } }],
    });
    // Pays precisely the remainder the draft reports, which turns it into a sale and moves the
    // calendar from part_paid to paid.
    const { saleId } = await pay(await lineUp(draft, draft.leftToPay, 'OTHER'));
    expect(await onCalendar()).toMatchObject({
      status: 'COMPLETED',
      hasSale: true,
      salePaymentStatus: 'paid',
    });
    // The deposit is listed among the sale's payments under its own type, so the payments add up
    // to the whole price and not just to what was taken at the desk.
    expect((await sale(saleId)).payments).toContainEqual({
      amount: '20.00',
      change: '0.00',
      paymentMethodType: 'DEPOSIT',
    });
    expect((await begin()).saleId).toBe(saleId);
  });

  // Zero, a negative amount, text that is no number, and one cent above the price. Unlike cash,
  // which may exceed the total and yield change, this type is limited to what is owed.
  test.each([['0'], ['-1'], ['abc'], ['12.01']])(
    '%s by a type of the business is refused for 12.00',
    async (amount) => {
      const { cart, refusal } = await openCounter();
      const { id: orderId } = await cart(['Fringe trim']);
      const intendedTransaction = { amount, paymentMethodType: 'OTHER' };
      expect(await refusal('addOrderIntendedTransaction', { orderId, intendedTransaction })).toBe(
        'INVALID_AMOUNT',
      );
    },
  );
});

test('a write sent again takes effect once, and answers with the order as it is by then', async () => {
  const { cart, write, wanted, add } = await openCounter();
  const order = await cart([]);
  // The key sits in the input, so sending the same object twice repeats one request, whereas add
  // sends none and counts as a new press.
  const input = { orderId: order.id, ...wanted('Colour shampoo'), idempotencyKey: 'one press' };
  await write('addItemToOrder', input);
  await add(order, 'Colour shampoo');
  // One keyed write and one without a key make two pieces, 2 × 22 = 44.00, on a single line. Had
  // the repeat taken effect there would be three; had it replayed its first answer there would be
  // one.
  expect((await write('addItemToOrder', input)).items).toMatchObject([{ quantity: 2, totalPrice: '44.00' }]);
});

test('the stylist sells, but neither changes a price nor discounts nor takes tips or cash', async () => {
  const { cart, control, refusal, ask } = await openCounter();
  await control('session', { person: 'stylist' });
  const { id: orderId, items } = await cart(['Cut and finish']);
  const { id } = items[0]!;
  const edit = (overrides: object) => refusal('updateOrderItems', { orderId, items: [{ id, overrides }] });
  const tenth = { type: 'PERCENTAGE', value: '10' };
  // The calls run in turn against the same cart, and each must be refused, so none affects the
  // next. The 6 in the expected value has to follow the number of entries.
  expect([
    await edit({ basePrice: '50' }),
    await edit({ salePrice: '50' }),
    await edit({ discounts: [{ id: 'manual', type: 'MANUAL', value: tenth }] }),
    await refusal('setOrderDiscount', { orderId, discount: tenth }),
    await refusal('setTipAmount', { orderId, amount: '5' }),
    await refusal('addOrderIntendedTransaction', {
      orderId,
      intendedTransaction: { amount: '58', paymentMethodType: 'CASH' },
    }),
  ]).toEqual(Array(6).fill('FORBIDDEN'));
  // Restating the present price is not a change: 58 and 58.00 count as the same amount, and an
  // empty discount list removes nothing. An editor that sends all its fields back therefore still
  // works for the stylist.
  expect(await edit({ basePrice: '58', listPrice: '58.00', discounts: [] })).toBeUndefined();
  const { data } = await ask(orderItemDetails, { orderId, orderItemId: id });
  expect(data.orderItemDetails).toMatchObject({ canEditPrice: false, canSelectDiscount: false });

  // The trainee may not even read the order, so the refusal comes from the query itself.
  await control('session', { person: 'trainee' });
  expect((await ask(orderQuery, { id: orderId })).errors[0].extensions.code).toBe('FORBIDDEN');
});

test('without the right to change prices a gift card costs what it is worth', async () => {
  const { cart, control, send } = await openCounter();
  await control('session', { person: 'stylist' });
  const { id: orderId } = await cart([]);
  // Returns either the refusal code or the new total, so that all outcomes can be compared in one
  // list.
  const sell = async (value: string, listPrice?: string) => {
    const giftCard = {
      value,
      validForType: 'NEVER_ENDING',
      claimByBuyer: true,
      shouldSendEmailToBuyer: false,
    };
    const item = { itemType: 'GIFT_CARD', itemId: 'custom', overrides: { listPrice, giftCard } };
    const { data, errors } = await send('addItemToOrder', { orderId, ...item });
    return errors?.[0].extensions.code ?? data.result.order.totalAmount;
  };
  // A price of 0 is refused, and so is leaving the price out; only a price equal to the value
  // passes. The final 500.00 also shows that the two refused attempts put nothing in the cart.
  expect([await sell('500', '0'), await sell('500'), await sell('500', '500')]).toEqual([
    'FORBIDDEN',
    'FORBIDDEN',
    '500.00',
  ]);
});

test('what a draft has taken, cash too, only leaves the till through somebody who may refund', async () => {
  const { cart, control, lineUp, pay, refusal, write } = await openCounter();
  const draftPaidBy = async (type: string) =>
    (await pay(await lineUp(await cart(['Cut and finish']), '20', type))).id;
  // Both drafts are paid in part, 20 of 58, before the session changes, so the stylist meets money
  // taken by somebody else.
  const drafts = [await draftPaidBy('CASH'), await draftPaidBy('OTHER')];
  await control('session', { person: 'stylist' });
  // Cash and the other type are refused alike. An order without payments can still be canceled by
  // the stylist, as the next line shows, so it is the money taken that requires the right.
  for (const orderId of drafts) expect(await refusal('cancelOrder', { orderId })).toBe('FORBIDDEN');
  expect((await write('cancelOrder', { orderId: (await cart(['Skin fade'])).id })).status).toBe('CANCELLED');
  await control('session', { person: 'manager' });
  for (const orderId of drafts) expect((await write('cancelOrder', { orderId })).status).toBe('CANCELLED');
});

test('the stylist finds every draft, and of the sales only her own, in the list as one by one', async () => {
  const { cart, control, lineUp, pay, ask } = await openCounter();
  // Paid with OTHER because this helper also runs as the stylist, who is refused cash.
  const sell = async () => pay(await lineUp(await cart(['Colour shampoo']), '22', 'OTHER'));
  const theirs = await sell();
  await control('session', { person: 'stylist' });
  const filter = { statuses: ['COMPLETED'], fromDate: '2025-03-19' };
  const listed = async () => (await ask(orders, { first: 9, filter })).data.orders;
  const { totalCount: before } = await listed();
  const own = await sell();
  const { edges, totalCount } = await listed();
  const ids = edges.map(({ node }: { node: Order }) => node.id);
  // Counts are compared with the state before, as the seed may already hold sales of hers. Exactly
  // one is added, and it stands at the top.
  expect([totalCount, ids[0]]).toEqual([before + 1, own.id]);
  // The newest come first.
  expect(ids).not.toContain(theirs.id);
  // The list and the single query must draw the same line: whatever is listed can be opened, and
  // the sale left out of the list is refused when asked for by id.
  for (const id of ids) expect((await ask(orderQuery, { id })).errors).toBeUndefined();
  expect((await ask(orderQuery, { id: theirs.id })).errors[0].extensions.code).toBe('FORBIDDEN');
  expect((await ask(orders, { first: 1 })).data.orders.totalCount).toBeGreaterThan(9);
});

test('a gift card pays with its code, or for the client who owns it', async () => {
  const { cart, plainCart, cases, refusal, lineUp } = await openCounter();
  const { clientId, giftCardId } = cases['a gift card of 50'] as Case & { giftCardId: string };
  // Names the card by id with only the end of its code visible. That is enough on an order of the
  // client who owns it, and refused on the first cart, which has no client.
  const giftCard = { giftCard: { giftCardId, giftCardCode: '•••• 8K3D' } };
  const payment = { amount: '1', paymentMethodType: 'GIFT_CARD', paymentDetails: giftCard };
  const { id: orderId } = await cart(['Fringe trim']);
  expect(await refusal('addOrderIntendedTransaction', { orderId, intendedTransaction: payment })).toBe(
    'PAYMENT_METHOD_UNAVAILABLE',
  );
  await lineUp(await plainCart(['Cut and finish'], clientId), '1', 'GIFT_CARD', giftCard);
});

test('a tip goes by what each has done, or else sold, as the cart changes', async () => {
  const { cart, write, wanted } = await openCounter();
  const { id: orderId } = await cart([]);
  const [ana, ben] = ['5000001', '5000002'];
  const add = (item: object, employeeId: string, quantity?: number) =>
    write('addItemToOrder', { orderId, ...item, employeeId, quantity });
  // Reduces the tips to pairs of employee and amount, so that the split can be compared at a
  // glance.
  const sharesOf = ({ tips }: Order) => tips.map(({ employeeId, amount }) => [employeeId, amount]);
  await add(wanted('Colour shampoo'), ana, 3);
  await add(wanted('Colour shampoo'), ben);
  // With products only, the tip follows sales: 3 × 22 = 66 against 22 is three to one, hence 6.00
  // and 2.00 out of 8.
  expect(sharesOf(await write('setTipAmount', { orderId, amount: '8' }))).toEqual([
    [ana, '6.00'],
    [ben, '2.00'],
  ]);
  const { items } = await add(wanted('Fringe trim'), ben);
  // As soon as the cart holds a service, the whole tip goes to whoever performs it. The gift card
  // sold by the other employee does not alter that.
  expect(sharesOf(await add({ itemType: 'GIFT_CARD', itemId: '25' }, ana))).toEqual([[ben, '8.00']]);
  // These items were read before the gift card was added, so the last one is the Fringe trim.
  // Without it the split goes by sales again, now with the card: 66 + 25 = 91 against 22, so 8 ×
  // 91 / 113 = 6.44 and 1.56 remains.
  const left = await write('removeItemFromOrder', { orderId, orderItemId: items.at(-1)!.id });
  expect(sharesOf(left)).toEqual([
    [ana, '6.44'],
    [ben, '1.56'],
  ]);
});
test('previews show what would be, and store nothing', async () => {
  const { plainCart, cases, ask, read } = await openCounter();
  const order = await plainCart(
    ['Cut and finish', 'Fringe trim'],
    cases['a membership, rewards and points']!.clientId,
  );
  const items = [{ id: order.items[0]!.id, overrides: { basePrice: '100', salePrice: '84.50' } }];
  const edited = await ask(updateOrderItemsPreview, { input: { orderId: order.id, items } });
  // The price rises from 58 to 100, an adjustment of 42.00, and selling at 84.50 appears as a
  // manual discount on top. Only the line that was sent comes back.
  expect(edited.data.updateOrderItemsPreview.items).toMatchObject([
    {
      salePrice: '84.50',
      priceAdjustment: { type: 'MANUAL', amount: '42.00' },
      discount: { type: 'MANUAL' },
    },
  ]);
  // All the free-service rewards are tried on the order. The total falls from 70 to 58.00, the 12
  // of the Fringe trim, and the other reward can then no longer be chosen.
  const rewardIds = order.availableRewards.filter(({ type }) => type === 'FREE_SERVICE').map(({ id }) => id);
  const rewarded = (await ask(orderWithDiscountsPreview, { orderId: order.id, rewardIds })).data
    .orderWithDiscountsPreview;
  expect(rewarded.order).toMatchObject({
    totalAmount: '58.00',
    availableRewards: [{ selected: true }, { selectable: false }],
  });
  // Compares the whole order with the one from before both previews, so any stored trace of them
  // would show up.
  expect(await read(order.id)).toEqual(order);
});

test('the list of drafts goes on behind one that has been paid meanwhile', async () => {
  const { ask, read, pay, lineUp } = await openCounter();
  const page = async (after?: string) =>
    (
      await ask(orders, {
        first: 1,
        after,
        filter: { fromDate: '2026-03-18', query: 'kids' },
        sort: { field: 'AMOUNT', direction: 'ASC' },
      })
    ).data.orders;
  const first = await page();
  expect(first.edges).toMatchObject([{ node: { totalAmount: '20.00' } }]);
  // Pays the very order the cursor points to, so it changes status between two pages. The next
  // page must still go on behind its amount of 20.00 and give the 45.50, neither starting over nor
  // skipping one.
  const { saleId, transactions } = await pay(await lineUp(await read(first.edges[0].node.id), '20'));
  expect((await page(first.pageInfo.endCursor)).edges).toMatchObject([{ node: { totalAmount: '45.50' } }]);

  // The sale id is text on the order, while this query takes a number.
  const linked = await ask(linkedSalesPaymentsQuery, { saleIdOrRefundId: Number(saleId) });
  expect(linked.data.linkedSales).toMatchObject([{ id: saleId, payments: [{ status: 'COMPLETED' }] }]);
  expect((await ask(payment, { id: transactions[0]!.paymentsTransactionId })).data.payment.status).toBe(
    'COMPLETED',
  );
});

test('the checkout’s menu prices its bundles, and knows who sells on their own account', async () => {
  const { ask } = await openCounter();
  // Asks for a large page so that a bundle is among the entries; without one the lookup below
  // would throw.
  const { data, errors } = await ask(offerCatalogItems, { first: 999 });
  expect(errors).toBeUndefined();
  const bundle = data.catalogItems.edges.find(({ node }: { node: { package: unknown } }) => node.package).node
    .package;
  // Prices arrive as text and are converted first, because as text "90.00" would not be less than
  // "100.00".
  expect(Number(bundle.currentVersion.retailPrice)).toBeLessThan(
    Number(bundle.currentVersion.nonDiscountedPrice),
  );
  expect((await ask(merchantAgreements)).data.merchantAgreements).toMatchObject([{ active: true }]);
});

describe('what a client has', () => {
  test('a membership covers services while its sessions last, and each session is spent once', async () => {
    const { cart, cases, pay, lineUp, refusal, write } = await openCounter();
    const { clientId } = cases['a membership, rewards and points']!;
    // Three sessions are left, so the fourth Blow-dry has no discount and costs its full 38, the
    // amount paid below.
    const four = await cart(Array<string>(4).fill('Blow-dry'), clientId);
    expect(four.items.map(({ discountName }) => discountName)).toEqual([
      'Care club',
      'Care club',
      'Care club',
      null,
    ]);

    // Opened while the four are still unpaid. Sessions are spent on payment and not when put in a
    // cart, so both carts may count on them, and the later one to pay is refused. Without the
    // client it costs the normal 38.00.
    const other = await cart(['Blow-dry'], clientId);
    await pay(await lineUp(four, '38'));
    expect(await refusal('initializePayment', paying(other))).toBe('DISCOUNT_UNAVAILABLE');
    expect((await write('updateOrder', { orderId: other.id, customerId: null })).totalAmount).toBe('38.00');
  });

  test('a package covers as many pieces as are left; a part-paid draft keeps its own', async () => {
    const { cart, cases, pay, lineUp, refusal, read } = await openCounter();
    const { clientId } = cases['a sold package']!;
    const four = await cart(Array<string>(4).fill('Cut and finish'), clientId);
    expect(four.items.map(({ totalPrice }) => totalPrice)).toEqual(['0.00', '0.00', '0.00', '58.00']);

    const other = await cart(['Cut and finish'], clientId);
    // Part of the 58 is enough to use up the package for others: the second cart is refused and
    // then reads at full price. The draft keeps its three covered pieces, since 8 + 50 completes
    // it.
    const draft = await pay(await lineUp(four, '8'));
    expect(await refusal('initializePayment', paying(other))).toBe('DISCOUNT_UNAVAILABLE');
    expect((await read(other.id)).leftToPay).toBe('58.00');
    await pay(await lineUp(draft, '50'));
    expect((await cart(['Cut and finish'], clientId)).totalAmount).toBe('58.00');
  });

  test.each([
    ['a gift card of 50', 'GIFT_CARD', { giftCard: { giftCardCode: 'gift 5050' } }, '50'],
    ['a Quorvel gift card', 'QUORVEL_CREDIT', undefined, '30'],
  ])('what a draft took from %s goes back when it is canceled', async (name, type, details, amount) => {
    const { plainCart, cases, pay, lineUp, refusal, write } = await openCounter();
    const newCart = () => plainCart(['Cut and finish'], cases[name]!.clientId);
    // Lines up the entire balance but does not pay yet, so the intention alone reserves nothing.
    const waiting = await lineUp(await newCart(), amount, type, details);
    // Takes a single cent on another order. With a balance of 50 that leaves 49.99, too little for
    // the waiting order. Canceling returns the cent, and the same snapshot then goes through, as
    // its own order has not changed.
    const draft = await pay(await lineUp(await newCart(), '0.01', type, details));
    expect(await refusal('initializePayment', paying(waiting))).toBe('INSUFFICIENT_BALANCE');
    await write('cancelOrder', { orderId: draft.id });
    expect((await pay(waiting)).transactions).toMatchObject([
      { amount: `${amount}.00`, status: 'COMPLETED' },
    ]);
  });

  test('two vouchers never pay for more than their services cost', async () => {
    const { cart, lineUp, refusal } = await openCounter();
    const order = await cart(['Blow-dry', 'Fringe trim', 'Colour shampoo']);
    const voucher = (voucherCode: string) => ({ voucher: { voucherCode } });
    const bySkinVoucher = (amount: string) => ({
      orderId: order.id,
      intendedTransaction: { amount, paymentMethodType: 'VOUCHER', paymentDetails: voucher('SKIN-5D8F') },
    });
    // One cent more than the Blow-dry costs is refused even with no other voucher in play.
    expect(await refusal('addOrderIntendedTransaction', bySkinVoucher('38.01'))).toBe('INSUFFICIENT_BALANCE');
    await lineUp(order, '20', 'VOUCHER', voucher('FERN-7Q2K'));
    // The services come to 38 + 12 = 50, and the other voucher already claims 20, which leaves 30.
    // The shampoo's 22 does not count, or 30.01 would still fit.
    expect(await refusal('addOrderIntendedTransaction', bySkinVoucher('30.01'))).toBe('INSUFFICIENT_BALANCE');
    expect(await refusal('addOrderIntendedTransaction', bySkinVoucher('30'))).toBeUndefined();
  });

  test('points buy a reward in whole steps, and the reward is used once', async () => {
    const { plainCart, cases, send, refusal, write, pay, lineUp, ask } = await openCounter();
    const { clientId: customerId } = cases['a membership, rewards and points']!;
    const { id: orderId, rewardsAvailableToRedeem } = await plainCart(['Cut and finish'], customerId);
    const { pointsStoreRewardTemplateId } = rewardsAvailableToRedeem[0]!;
    const details = await ask(claimableRewardDetailsModalInsideCheckout, {
      orderId,
      pointsStoreRewardTemplateId,
    });
    expect(details.data.loyaltyPointsStoreRewardTemplate.rewardTemplate.amountValue).toBe('5.00');
    const points = (pointsAmount: number) => ({ customerId, pointsStoreRewardTemplateId, pointsAmount });
    // 250 is within the client's balance, so it is refused for not being a whole step. 300 is a
    // whole step but more than there is. The two refusals need different codes.
    for (const odd of [250, 0, -100])
      expect(await refusal('redeemCustomerReward', points(odd))).toBe('INVALID_AMOUNT');
    expect(await refusal('redeemCustomerReward', points(300))).toBe('NOT_ENOUGH_POINTS');

    const { rewardId, customer } = (await send('redeemCustomerReward', points(200))).data.result;
    // 250 − 200 leaves 50, so none of the refused attempts cost any points.
    expect(customer.loyaltyPointsBalance.amount).toBe(50);
    const rewards = [{ id: rewardId }];
    const rewarded = await write('updateOrderRewards', { orderId, rewards });
    // Two steps of a reward worth 5.00 each take 10 off: 58 becomes 48.00.
    expect(rewarded.totalAmount).toBe('48.00');
    await pay(await lineUp(rewarded, '48'));
    const next = await plainCart(['Cut and finish'], customerId);
    // Paying the first order used the reward up, so a new order of the same client cannot take it.
    expect(await refusal('updateOrderRewards', { orderId: next.id, rewards })).toBe('DISCOUNT_UNAVAILABLE');
  });

  test('a reward goes when the cart no longer earns it', async () => {
    const { plainCart, cases, write } = await openCounter();
    const order = await plainCart(
      ['Cut and finish', 'Fringe trim'],
      cases['a membership, rewards and points']!.clientId,
    );
    const { id } = order.availableRewards.find(({ name }) => name === 'Brought a friend')!;
    // The reward takes 10.50 off the 70 of both services. With the Cut and finish gone, the
    // remaining 12.00 is charged in full and no discount stays on the order.
    expect((await write('updateOrderRewards', { orderId: order.id, rewards: [{ id }] })).totalAmount).toBe(
      '59.50',
    );
    const left = await write('removeItemFromOrder', { orderId: order.id, orderItemId: order.items[0]!.id });
    expect(left).toMatchObject({ totalAmount: '12.00', discounts: [] });
  });
});

test('what can be refunded is called as on the sale, in the language of the page', async () => {
  const { ask, control } = await openWorld();
  const { cases } = await control('seed');
  for (const name of ['split tips, by card', 'a gift card of 50']) {
    const id = cases[name].saleId;
    const query = `{
      sale: Partners_sale(id: ${id}) { items { name description } }
      refundable: Checkout_refundable(saleId: ${id}) { items { name description } }
    }`;
    const headers = { 'Accept-Language': 'ar-SA' };
    // This is the world's own ask, which takes a path and request options and returns a response
    // to be parsed, unlike the helper of that name in openCounter.
    const { data } = await (await ask('/graphql', { method: 'POST', headers, body: { query } })).json();
    expect(data.refundable.items).toEqual(data.sale.items);
    // Equal names alone would also pass if both sides ignored the header, so at least one Arabic
    // letter is required.
    expect(Object.values(data.sale.items[0]).join()).toMatch(/\p{Script=Arabic}/u);
  }
});

test('the cart names a deposit in the language of the page', async () => {
  const { ask, control } = await openWorld();
  const { appointmentId } = (await control('seed')).cases['a deposit'];
  const query = `mutation {
    begun: Checkout_initializeOrder(input: { appointmentIds: [${appointmentId}] }) {
      order { deposits { description } }
    }
  }`;
  // The header is the only sign of language here; the expected word is German for a deposit.
  const headers = { 'Accept-Language': 'de-DE' };
  const { data } = await (await ask('/graphql', { method: 'POST', headers, body: { query } })).json();
  expect(data.begun.order.deposits).toEqual([{ description: 'Anzahlung' }]);
});
