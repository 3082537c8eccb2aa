/*
 * Plays whole checkouts against an open sandbox world, mostly over GraphQL and in places over REST
 * or the client’s payment page. A test opens a till with one item, lines up one or more payments,
 * starts them, and then moves the clock or answers for the client or the phone. What counts in the
 * end is mostly the order’s status together with the amounts and statuses of its payments. The
 * helpers share one order per till, so their order of calls matters: a payment has to be lined up
 * before it can be started, and started before anyone can answer it.
 */
import { expect, test } from 'vitest';
import { openWorld, origin } from '#sandbox/openWorld.ts';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { ordersCount } from '#src/checkout/orders-list/orderList.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { payment as paymentQuery } from '#src/checkout/shared/payments.graphql.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';

const DOCUMENTS = { ...writes };
/**
 * Strips the prefix from the exported names, so send('cancelOrder') finds checkout_cancelOrder and
 * a misspelt name doesn’t compile.
 */
type WriteName = keyof typeof writes extends `checkout_${infer Name}` ? Name : never;

/** "Fringe trim", £12.00, for the client with the test cards. */
async function openTill() {
  const { query, control, ask: request } = await openWorld();
  const ask = (document: unknown, variables: object = {}) => query(document as string, '/graphql', variables);
  const { cases } = await control('seed');
  const { locationId } = cases['a deposit'];
  const begun = await ask(writes.checkout_initializeOrder, {
    input: { locationId, customerId: cases['test cards'].clientId },
  });
  const { id: orderId, paymentMethods }: Order = begun.data.result.order;
  const read = async (): Promise<Order> => (await ask(orderQuery, { id: orderId })).data.order;
  /** Gives the code of a refusal. */
  const send = async (name: WriteName, input: object = {}): Promise<string | undefined> =>
    (await ask(DOCUMENTS[`checkout_${name}`], { input: { orderId, ...input } })).errors?.[0].extensions.code;
  const tiles: { name: string; itemId: string; itemType: string }[] = (
    await ask(quickSaleItems, { locationId })
  ).data.quickSaleItems;
  const { itemId, itemType } = tiles.find(({ name }) => name === 'Fringe trim')!;
  await send('addItemToOrder', { itemId, itemType });
  // Taken from the methods offered when the order was begun. Methods without metadata, or with
  // metadata of another kind, add nothing.
  const cards = paymentMethods.flatMap(({ metadata }) =>
    metadata && 'cards' in metadata ? metadata.cards : [],
  );

  /** By a card's last digits, or by the type of a method. */
  function lineUp(way: string, amount = '12.00') {
    // '3220' finds a card and becomes a QUORVEL_PAY payment with that card’s id; 'CASH' finds none
    // and is itself the type.
    const card = cards.find(({ last4 }) => last4 === way);
    const paymentDetails = card && { quorvelPay: { cardId: card.id, cardBrand: '', last4Digits: way } };
    const intendedTransaction = { amount, paymentMethodType: card ? 'QUORVEL_PAY' : way, paymentDetails };
    return send('addOrderIntendedTransaction', { intendedTransaction });
  }
  return {
    ask,
    request,
    control,
    read,
    send,
    lineUp,
    async pay() {
      // Both requests below carry the same view of the order, read before the first of them has
      // changed anything.
      const seen = getSeenOrder(await read());
      await send('initializePayment', { seen });
      // A second window, or a reload, asks again under another key.
      await send('initializePayment', { seen });
      // The payment just started is the last in the list. With two lined up, that is the first of
      // them, as the second hasn’t begun.
      return (await read()).transactions.at(-1)!.id;
    },
    wait: (seconds: number) => control('clock', { advance: `PT${seconds}S` }),
    // The order’s status comes first, then its payments in their order, for example ['OPEN',
    // '12.00 PROCESSING'].
    state: async () => {
      const { status, transactions } = await read();
      return [status, ...transactions.map((one) => `${one.amount} ${one.status}`)];
    },
    // Posts a form to the payment’s own link, as the client would, and gives the text of the page
    // that comes back.
    async answerOnPage(id: string, answer: string) {
      const { link } = (await ask(paymentQuery, { id })).data.payment.marketplacePaymentToken;
      expect(link).toContain(origin);
      return (await fetch(link, { method: 'POST', body: new URLSearchParams({ answer }) })).text();
    },
  };
}

test.each([
  ['4242', undefined, 5, ['COMPLETED', '12.00 COMPLETED']],
  ['0002', undefined, 5, ['INITIALIZED', '12.00 FAILED']],
  ['3220', undefined, 600, ['OPEN', '12.00 PENDING_AUTHORIZATION']],
  ['2020', undefined, 10, ['OPEN', '12.00 PROCESSING']],
  ['2020', undefined, 20, ['COMPLETED', '12.00 COMPLETED']],
  ['TERMINAL', 'approve', 5, ['COMPLETED', '12.00 COMPLETED']],
  ['TERMINAL', 'decline', 5, ['INITIALIZED', '12.00 FAILED']],
  ['TERMINAL', 'silent', 600, ['OPEN', '12.00 PROCESSING']],
])('%s (%s) after %i s', async (way, terminal, seconds, expected) => {
  const { control, lineUp, pay, wait, state } = await openTill();
  // Has to come before the payment starts, so that the terminal’s answer is settled by the time it
  // is asked for.
  await control('world', { terminal });
  await lineUp(way);
  await pay();
  await wait(seconds);
  expect(await state()).toEqual(expected);
});

test('two cards run one after the other, and the first one’s money stays when the second is declined', async () => {
  const { lineUp, pay, wait, state, read } = await openTill();
  await lineUp('2020', '5');
  await lineUp('0002', '7');
  await pay();
  // The second card isn’t in the list yet: it is charged once the first has ended.
  expect(await state()).toEqual(['OPEN', '5.00 PROCESSING']);
  expect(await lineUp('CASH')).toBe('PAYMENT_RUNNING');
  // These 20 seconds complete the slow card and let the second one start; the next 5 cover the 1.2
  // that its bank needs.
  await wait(20);
  await wait(5);
  expect(await state()).toEqual(['OPEN', '5.00 COMPLETED', '7.00 FAILED']);
  // 12.00 less the 5.00 that went through. The declined 7.00 stays owed.
  expect((await read()).leftToPay).toBe('7.00');
});

test('a cancel and the client’s payment race: the first one holds', async () => {
  const { lineUp, pay, send, state, answerOnPage } = await openTill();
  await lineUp('PAY_BY_LINK');
  const first = await pay();
  await send('cancelPayment', { transactionId: first });
  // The link still opens after the cancel, but paying there has no effect.
  expect(await answerOnPage(first, 'pay')).toContain('Nothing was charged');

  await lineUp('PAY_BY_QR');
  const second = await pay();
  await answerOnPage(second, 'pay');
  // Here the client was first, so the cancel is refused, and the late decline below doesn’t undo
  // the payment either.
  expect(await send('cancelPayment', { transactionId: second })).toBe('ORDER_CHANGED');
  expect(await answerOnPage(second, 'decline')).toContain('Thank you');
  expect(await state()).toEqual(['COMPLETED', '12.00 CANCELLED', '12.00 COMPLETED']);
});

/** A phone takes the payment, and hasn't answered. */
async function openTillWithPhone() {
  const till = await openTill();
  const { lineUp, pay, request } = till;
  await lineUp('TAP_TO_PAY');
  const id = await pay();
  const headers = { 'Content-Type': 'application/vnd.api+json' };
  const tell = async (path: string, body: object) =>
    (await request(`/services/payments/payments/${id}/${path}`, { method: 'POST', headers, body })).status;
  const ask = (phoneId: string) => tell('tap_to_pay_requests', { phone_id: phoneId });
  // From here on phone-1 owes an answer for this payment, which the tests below rely on.
  expect(await ask('phone-1')).toBe(204);
  return {
    ...till,
    id,
    ask,
    answer(Result: 'Success' | 'Failure') {
      const SaleData = { SaleTransactionID: { TransactionID: id } };
      const response = { SaleToPOIResponse: { PaymentResponse: { Response: { Result }, SaleData } } };
      return tell('tap_to_pay_terminal_response', { terminal_response: response });
    },
  };
}

test('while a phone owes an answer, neither its payment nor the draft is canceled unasked', async () => {
  const { id, ask, send, state, request, read } = await openTillWithPhone();
  // A second phone is turned away, or the same payment could be charged on two cards.
  expect(await ask('phone-2')).toBe(422);
  const overRest = await request('/services/checkout/payment-cancellations', {
    method: 'POST',
    body: { data: { attributes: {}, relationships: { payment: { data: { type: 'payments', id } } } } },
  });
  expect(overRest.status).toBe(422);
  // Neither request is confirmed, so both leave the payment and the draft as they were.
  await send('cancelPayment', { transactionId: id });
  await send('cancelOrder');
  expect(await state()).toEqual(['OPEN', '12.00 PROCESSING']);

  await send('cancelPayment', { transactionId: id, isConfirmed: true });
  expect(await state()).toEqual(['OPEN', '12.00 CANCELLED']);
  // The canceled payment still remembers its phone, because that phone may have charged a card
  // already. This is why canceling the draft needs a confirmation of its own below.
  expect((await read()).transactions[0]!.unansweredPhoneId).toBe('phone-1');
  // A phone that was too slow reads no card any more.
  expect(await ask('phone-1')).toBe(422);
  await send('cancelOrder');
  expect((await read()).status).toBe('OPEN');
  await send('cancelOrder', { isConfirmed: true });
  expect((await read()).status).toBe('CANCELLED');
});

type Till = Awaited<ReturnType<typeof openTillWithPhone>>;
const cancelPayment = ({ id, send }: Till) => send('cancelPayment', { transactionId: id, isConfirmed: true });

// Each function runs between the phone’s request and its late success. The expected list shows
// where the money ends up: the late payment turns from CANCELLED to COMPLETED in its old place,
// and a refund is added as a payment of its own with a negative amount.
test.each<[string, (till: Till) => Promise<unknown>, string[]]>([
  ['is the payment after all', cancelPayment, ['COMPLETED', '12.00 COMPLETED']],
  [
    'replaces one that was lined up',
    async (till) => {
      await cancelPayment(till);
      await till.lineUp('CASH');
    },
    ['COMPLETED', '12.00 COMPLETED'],
  ],
  [
    'replaces one for which no phone has read a card yet',
    async (till) => {
      await cancelPayment(till);
      await till.lineUp('TAP_TO_PAY');
      await till.pay();
    },
    ['COMPLETED', '12.00 COMPLETED', '12.00 CANCELLED'],
  ],
  [
    'goes back if the draft is canceled',
    ({ send }) => send('cancelOrder', { isConfirmed: true }),
    ['CANCELLED', '12.00 COMPLETED', '-12.00 COMPLETED'],
  ],
  [
    'goes back if the client has paid another way, as soon as the bank agrees',
    async (till) => {
      await cancelPayment(till);
      await till.lineUp('CASH');
      await till.pay();
      await till.control('world', { cardRefundsFail: true });
      // While the bank refuses refunds, the phone’s answer is refused as a whole and nothing is
      // written, so the same answer can succeed later.
      expect(await till.answer('Success')).toBe(422);
      expect(await till.state()).toEqual(['COMPLETED', '12.00 CANCELLED', '12.00 COMPLETED']);
      await till.control('world', { cardRefundsFail: false });
    },
    ['COMPLETED', '12.00 COMPLETED', '12.00 COMPLETED', '-12.00 COMPLETED'],
  ],
])('a card that was charged before the cancel %s', async (_, cancel, expected) => {
  const till = await openTillWithPhone();
  await cancel(till);
  expect(await till.answer('Success')).toBe(204);
  // A phone may repeat its answer. The second one is accepted as well, but must not add a payment
  // or a refund.
  expect(await till.answer('Success')).toBe(204);
  expect(await till.state()).toEqual(expected);
});

test('after a failed sale nothing can be paid again, and repeating makes one sale', async () => {
  const { lineUp, pay, wait, send, read, state } = await openTill();
  // With this card the money moves and the first try to make the sale fails.
  await lineUp('5000');
  await pay();
  await wait(5);
  expect((await read()).orderSales).toMatchObject([{ isRepeatable: true }]);
  // The money is in already, so another payment would charge the client twice; only the sale may
  // be repeated.
  expect(await lineUp('CASH')).toBe('ORDER_CLOSED');
  await send('repeatSale');
  const { saleId } = await read();
  await send('repeatSale');
  // The sale is still the one made by the first repeat.
  expect((await read()).orderSales).toMatchObject([{ saleId }]);
  expect(await state()).toEqual(['COMPLETED', '12.00 COMPLETED']);
});

test('the code is taken over REST as well, and never on the client’s page', async () => {
  const { lineUp, pay, wait, state, request, ask } = await openTill();
  await lineUp('3220');
  const id = await pay();
  const { token } = (await ask(paymentQuery, { id })).data.payment.marketplacePaymentToken;
  // A charge that waits for a code has a token too, so the page itself has to turn it away, or the
  // code could be skipped.
  expect((await request(`/pay/${token}`, { method: 'POST', body: { answer: 'pay' } })).status).toBe(404);
  const enter = (authorizationCode: string) =>
    request('/services/checkout/payment-authorization-create-requests', {
      method: 'POST',
      body: {
        data: {
          attributes: { authorizationCode },
          relationships: { payment: { data: { type: 'payments', id } } },
        },
      },
    });
  // An expired code leaves the payment waiting, so the right one still works afterwards.
  expect((await (await enter('9999')).json()).errors[0].code).toBe('expired');
  expect((await enter('1234')).status).toBe(204);
  // The code only lets the charge begin; the bank’s answer takes its usual time after that.
  await wait(5);
  expect(await state()).toEqual(['COMPLETED', '12.00 COMPLETED']);
});

test('who pays by a link reads once that the money has arrived', async () => {
  const { lineUp, pay, control, answerOnPage } = await openTill();
  await lineUp('PAY_BY_LINK');
  const id = await pay();
  await answerOnPage(id, 'pay');
  // The second answer finds the payment completed and must not send another email.
  await answerOnPage(id, 'pay');
  const sent: { kind: string; text: string }[] = await control('outbox');
  expect(sent.filter(({ text }) => text.includes('we’ve received'))).toMatchObject([
    { kind: 'email', text: expect.stringContaining('your payment of £12.00 for Fringe trim. Fern & Fold') },
  ]);
});

test('a link is sent again to the number that the client has by then', async () => {
  const { lineUp, pay, request, control, ask } = await openTill();
  const { cases } = await control('seed');
  await lineUp('PAY_BY_LINK');
  const { token } = (await ask(paymentQuery, { id: await pay() })).data.payment.marketplacePaymentToken;
  const change = (path: string, method: string, attributes: object) =>
    request(path, { method, body: { data: { attributes } } });
  const number = '+44 7700 900999';
  await change(`/services/customers/v2/customers/${cases['test cards'].clientId}`, 'PATCH', {
    contactNumber: number,
  });
  // Only the token is sent. The number is read from the client again when the text goes out, which
  // is what this test is about.
  await change('/api/api/payments/pay_by_app/retry', 'PUT', { token });
  const texts: { to: string }[] = await control('outbox');
  // Spaces are ignored, since the stored number may be written differently.
  expect(texts.at(-1)!.to.replaceAll(' ', '')).toBe(number.replaceAll(' ', ''));
});

test('the main salon has 320 drafts', async () => {
  const { ask } = await openTill();
  expect((await ask(ordersCount)).data.ordersCount).toBe(320);
});
