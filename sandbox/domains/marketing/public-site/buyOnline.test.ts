// Strangers buy on the salon's page.
import { expect, test } from 'vitest';
import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * `order` lays these over the fields of the page, and `mails` looks for this email address, so a
 * test that orders with another one won't find its mail there.
 */
const GUEST = { firstName: 'Ida', lastName: 'Berg', email: 'ida@mail.example', mobileNumber: '' };

/**
 * Opens a new world for each call, so no test sees another's orders or stock. The cookie ties a
 * stranger's requests to that world.
 */
async function openShop() {
  const world = await openWorld();
  const stranger = { Cookie: `sandbox-world=${world.name}` };
  const visit = async (path: string, form?: Record<string, string>) => {
    const sending = form && { method: 'POST', body: new URLSearchParams(form).toString() };
    const type = { 'Content-Type': 'application/x-www-form-urlencoded' };
    // Without a form, `sending` is undefined and adds nothing, which leaves a plain GET. Redirects
    // aren't followed, so that tests can see the 303 and the address in `next`.
    const answer = await world.ask(path, {
      ...sending,
      redirect: 'manual',
      headers: { ...stranger, ...type },
    });
    return { next: answer.headers.get('location') ?? '', status: answer.status, text: await answer.text() };
  };
  /** The first that the page offers. */
  const offerOn = async (page: string) =>
    /href="(\/buy\/[^"]+)"/.exec((await visit(page)).text)![1]!.replaceAll('&amp;', '&');
  const order = async (path: string, more: Record<string, string> = {}) => {
    const { text } = await visit(path);
    // Of equal names `Object.fromEntries` keeps the last, so the list is reversed to let the first
    // input on the page win, as with the first of several ways to get a product. Only inputs with
    // a name before their value are found.
    const fields = [...text.matchAll(/<input[^>]* name="([^"]+)"[^>]* value="([^"]*)"/g)].toReversed();
    const form = {
      ...Object.fromEntries(fields.map(([, name, value]) => [name!, value!])),
      ...GUEST,
      ...more,
    };
    // The form is handed back too, so that a test can send the very same one again.
    return { ...(await visit(path, form)), form };
  };
  const mails = async () =>
    (await world.control('outbox')).filter(({ to }: { to: string }) => to === GUEST.email) as {
      subject: string;
      text: string;
    }[];
  const notices = async () =>
    (await (await world.ask('/api/staff-notifications?group=online_sales')).json()).data.map(
      ({ attributes }: any) => attributes,
    );
  /** The order page of a product of which one piece is left. */
  const last = async () => {
    const id = /item-(\d+)=1#/.exec((await visit('/store/fern-and-fold')).text)![1]!;
    const path = `/buy/fern-and-fold/products?item-${id}=1`;
    const locationId = /pickup-(\d+)/.exec((await visit(path)).text)![1]!;
    const { quantities } = (await (await world.ask(`/api/inventory/products/${id}`)).json()).data.attributes;
    const seenQuantity = quantities.find((one: any) => String(one.location) === locationId).quantity;
    // A correction takes the difference, not the new count: with 8 pieces seen, 1 - 8 = -7 leaves
    // one.
    const quantity = 1 - seenQuantity;
    const attributes = { productId: id, locationId, quantity, seenQuantity, reason: 'other' };
    await world.ask('/api/inventory/stock-corrections', { method: 'POST', body: { data: { attributes } } });
    return { id, path };
  };
  return { ...world, visit, offerOn, order, mails, notices, last };
}

test.each([
  ['gift-cards', /The code is \S+/],
  ['vouchers', /Voucher code +\S+/],
  ['paid-plans', /Blow-dry club/],
  ['packages', /Five cuts/],
])('whoever buys %s gets them by email once they are paid, and the team is told', async (kind, sent) => {
  const { visit, offerOn, order, mails, notices, control } = await openShop();
  // Only the vouchers run has this flag on; it is set before the page is asked for its offers.
  await control('flags', { KRENDAL_VOUCHERS_ENABLED: kind === 'vouchers' });
  const known = (await notices()).length;
  const { status, next } = await order(await offerOn(`/book-now/fern-and-fold/${kind}`));
  expect([status, next]).toEqual([303, expect.stringMatching(/^\/pay\//)]);
  // Beginning an order only leads to its payment: no mail has gone out and the team has no new
  // notice yet.
  expect([await mails(), (await notices()).length]).toEqual([[], known]);
  expect((await visit(next, { answer: 'pay' })).text).toContain('We’ve sent everything to ida@mail.example');
  expect((await mails()).map(({ text }) => text).join('\n')).toMatch(sent);
  expect((await notices())[0]).toMatchObject({ 'client-name': 'Ida Berg', 'sale-id': expect.any(String) });
});

test('a product is kept for who is paying for it, and is back on the shelf if they don’t', async () => {
  const { visit, order, mails, notices, control, ask, last } = await openShop();
  const { path, id } = await last();
  const first = await order(path);
  // The first order isn't paid, yet it already holds the only piece.
  expect((await visit(path)).text).toContain('There isn’t enough of this in stock');
  expect((await visit('/store/fern-and-fold')).text).toMatch(new RegExp(`item-${id}">.*?Out of stock`));

  // After 31 minutes the first payment has lapsed: its page charges nothing, and the piece can be
  // ordered again.
  for (let minute = 0; minute < 31; minute++) await control('clock', { advance: 'PT1M' });
  expect((await visit(first.next, { answer: 'pay' })).text).toContain('Nothing was charged');
  const second = await order(path, { email: GUEST.email });
  await visit(second.next, { answer: 'pay' });
  // Exactly one receipt is expected, since the lapsed order must not send any.
  expect((await mails()).map(({ subject }) => subject)).toEqual([expect.stringContaining('Receipt')]);
  const [{ 'order-number': orderNumber }] = await notices();
  const { data } = await (await ask(`/api/pannock-backoffice-orders/${orderNumber}`)).json();
  expect(data.attributes).toMatchObject({ status: 'placed', 'delivery-type': 'click_and_collect' });
});

test('whoever goes back pays for what they order by then, and nobody stands in their own way', async () => {
  const { visit, order, last } = await openShop();
  const { path } = await last();
  const key = 'page';
  // A fixed key marks all these forms as coming from one page. `paymentBegun` finds earlier orders
  // by it.
  const first = await order(path, { key });
  // Pressed twice, although the last piece is kept for them by now.
  const send = (more: object) => visit(path, { ...first.form, ...more });
  // The unchanged form gets the payment already begun. Treated as a new order, it would fail for
  // want of stock.
  expect((await send({})).next).toBe(first.next);
  const changed = await send({ note: 'It’s a present' });
  expect(changed.next).toMatch(/^\/pay\//);
  // The note makes it a different form, so `paymentBegun` cancelled the first order, which freed
  // the piece for the second and left the old payment page with nothing to charge.
  expect((await visit(first.next, { answer: 'pay' })).text).toContain('Nothing was charged');
  await visit(changed.next, { answer: 'decline' });
  // A declined payment doesn't end the purchase; the same form still leads to a page where it can
  // be paid.
  const again = await send({ note: 'It’s a present' });
  expect((await visit(again.next, { answer: 'pay' })).text).toContain('Thank you!');
  // Once it is paid, the same form leads back to that payment and begins no second purchase.
  expect((await send({ note: 'It’s a present' })).next).toBe(again.next);
});

test('the page takes neither a price nor more pieces from its address, and shows nothing as HTML', async () => {
  const { visit, last, order } = await openShop();
  // `readBasket` cuts 999 down to `MOST_PIECES`, so 10 cards at £25 make £250. The card for 1.00
  // isn't among those sold and drops out.
  const { text } = await visit('/buy/fern-and-fold/gift-cards?item-25.00=999&item-1.00=1&location="><b>');
  expect(text).toContain('value="10"');
  expect(text).toContain('Total: £250.00');
  expect(text).not.toContain('1.00=');
  expect(text).not.toContain('<b>');
  // A refused form is shown again with what was typed, so the email must come back escaped beside
  // the alert.
  const wrong = await order((await last()).path, { email: '"><b>' });
  expect([wrong.text.includes('role="alert"'), wrong.text.includes('<b>')]).toEqual([true, false]);
});

test('a delivery is paid with its order, and refunded with it', async () => {
  const { visit, order, ask, query, last } = await openShop();
  const { path } = await last();
  // Read before the shop changes, because afterwards no pickup is offered. It is also where the
  // one piece lies, and `waysFor` ships only from a place that has everything in stock.
  const locationId = /pickup-(\d+)/.exec((await visit(path)).text)![1]!;
  const ids = { clickAndCollectLocationIds: [], onlineShippingLocationIds: [locationId] };
  const send = async (method: string, address: string, attributes: object) =>
    (await ask(address, { method, body: { data: { attributes } } })).json();
  const details = { isOnline: true, deliveryPrice: '4.50', ...ids };
  expect((await send('PUT', '/api/pannock-backoffice-shops/5', details)).errors).toBeUndefined();

  expect((await order(path, { way: 'shipping-0' })).text).toContain('Please enter the address');
  const { next } = await order(path, { way: 'shipping-0', address: '3 Bell Lane' });
  // 14.00 for the product and 4.50 for the delivery.
  expect((await visit(next)).text).toContain('Pay £18.50');
  await visit(next, { answer: 'pay' });
  const read = async () =>
    (await (await ask('/api/pannock-backoffice-orders/1010')).json()).data.attributes as Record<
      string,
      string
    >;
  expect(await read()).toMatchObject({ total: '18.50', 'shipping-price': '4.50' });
  await send('PATCH', '/api/pannock-backoffice-orders/1010', { status: 'cancelled' });
  expect(await read()).toMatchObject({ status: 'cancelled' });
  const saleId = Number((await read())['sale-id']);
  const { data } = await query(
    `{ sales: Partners_linkedSales(saleIdOrRefundId: ${saleId}) { totalPayments } }`,
  );
  // The sale and its refund are both listed, and the refund covers the delivery as well.
  const paid = data.sales.map(({ totalPayments }: { totalPayments: string }) => Number(totalPayments));
  expect(paid.toSorted()).toEqual([-18.5, 18.5]);
});

test('nobody fills the salon’s list of clients with orders that they don’t pay for', async () => {
  const { order, offerOn, visit } = await openShop();
  const path = await offerOn('/book-now/fern-and-fold/gift-cards');
  // Each order has its own key and email, so `paymentBegun` finds nothing earlier to cancel and
  // all of them stay unpaid.
  const begin = (count: number) => order(path, { key: `${count}`, email: `${count}@mail.example` });
  const begun = [];
  for (let count = 0; count < 10; count++) begun.push((await begin(count)).next);
  expect(begun.every((next) => next.startsWith('/pay/'))).toBe(true);
  // Ten unpaid orders from one connection reach `MOST_UNPAID`, so the eleventh is refused.
  expect((await begin(10)).text).toContain('You can’t buy this online. Please contact the salon');
  // Paying for one leaves nine unpaid, which makes room for another.
  await visit(begun[0]!, { answer: 'pay' });
  expect((await begin(11)).next).toMatch('/pay/');
});

test('what is sent knows no more of a client than whoever buys with her name has typed, nor her language', async () => {
  const { visit, offerOn, order, mails, control } = await openShop();
  const known = { firstName: 'Ida Sophie', languageCode: 'de' };
  // The order is matched to this client by her number, while her stored first name and language
  // differ from what the buyer types and reads.
  const { mobileNumber } = await control('rows/clients/5000001', known);
  const { next } = await order(await offerOn('/book-now/fern-and-fold/gift-cards'), {
    lastName: '',
    mobileNumber,
  });
  await visit(next, { answer: 'pay' });
  const bought = (await control('rows/orders')).findLast((one: { purchase?: object }) => one.purchase);
  expect(bought.clientId).toBe('5000001');
  const sent = (await mails()).map(({ text }) => text).join('\n');
  // The name stands alone on its line, so "Ida Sophie" would not match; the English phrases below
  // show that her German wasn't used either.
  expect(sent).toMatch(/\nIda\n/);
  for (const text of ['Subtotal', 'Thank you for buying']) expect(sent).toContain(text);
});

test('nobody buys what another books: an order proves no address beside a number that may be another’s', async () => {
  const { visit, offerOn, order, control } = await openShop();
  // The two runs use different emails, so that each client can be found by its own.
  for (const mobileNumber of ['+44 7700 900555', '']) {
    const email = `${mobileNumber ? 'with' : 'without'}@mail.example`;
    const { next } = await order(await offerOn('/book-now/fern-and-fold/gift-cards'), {
      email,
      mobileNumber,
    });
    await visit(next, { answer: 'pay' });
    const client = (await control('rows/clients')).find((one: { email: string }) => one.email === email);
    // The stub knows no appointments, so the result rests on the client's row alone: unproven with
    // a number, not without one.
    expect(hasUnprovenEmail({ latestAppointmentsOfClient: () => [] }, client)).toBe(mobileNumber !== '');
  }
});
