/*
 * Tests stock orders and store orders through their HTTP routes, checking status codes, totals and
 * what happens to the stock. Each test opens its own world through openShop or openSalon and works
 * on seeded orders such as P5 or 1009. The expected numbers therefore depend on the seeded data.
 * Most tests compare stock before and after instead of expecting an absolute count.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import { openWorld } from '#sandbox/openWorld.ts';

async function openShop() {
  const { ask, control } = await openWorld();
  // Attributes turn a request into a POST unless a method is given, so PUT, PATCH and DELETE must
  // be named. Answers carry dashed keys, which is why the tests read 'order-items' where the
  // routes build orderItems.
  const send = (path: string, attributes?: object, method = attributes ? 'POST' : 'GET') =>
    ask(`/api/${path}`, {
      method,
      headers: { 'Content-Type': 'application/vnd.api+json' },
      body: attributes && { data: { attributes } },
    });
  const read = async (...request: Parameters<typeof send>) => (await (await send(...request)).json()).data;
  const stockOf = async (id: string) => (await read(`inventory/products/${id}`)).attributes['total-quantity'];
  // Finds an order by searching for its reference number and takes the first hit, so the number
  // must lead to the wanted order first.
  async function seeded(number: string) {
    const [{ id, attributes }] = await read(`inventory/stock-orders?search=${number}`);
    return { path: `inventory/stock-orders/${id}`, lines: attributes['order-items'] };
  }
  return { send, read, control, stockOf, seeded };
}

test('completing closes what hasn’t come, and only what came is stocked and paid', async () => {
  const { read, seeded, stockOf } = await openShop();
  const { path, lines } = await seeded('P5');
  // Called before and after the receipt, so each line's product is compared with its own earlier
  // stock.
  const stocks = () =>
    Promise.all(lines.map(({ product }: { product: { id: string } }) => stockOf(product.id)));
  const [first, ...others] = await stocks();
  // Only the first of three lines is received: 3 pieces at 4 make the total of 12. The other two
  // remain on the order but add nothing to cost or stock.
  const items = [{ id: lines[0].id, costPrice: '4', receivedQuantity: 3 }];
  const { attributes } = await read(`${path}/receipts`, { items, completes: true });
  expect([attributes.status, Number(attributes['total-price']), attributes['order-items'].length]).toEqual([
    'received',
    12,
    3,
  ]);
  expect(await stocks()).toEqual([first + 3, ...others]);
});

// The 409 rows send a sound quantity to an order or line in the wrong state. The 422 rows send a
// bad quantity to P5, which does take receipts, so the quantity alone causes the refusal.
test.each([
  ['a draft', 'P6', 1, 409],
  ['a canceled order', 'P3', 1, 409],
  ['a line that has been received', 'P4', 1, 409],
  ['half a piece', 'P5', 0.5, 422],
  ['less than nothing', 'P5', -1, 422],
])('a receipt for %s is refused', async (_, number, receivedQuantity, status) => {
  const { send, seeded } = await openShop();
  const { path, lines } = await seeded(number);
  expect(
    (await send(`${path}/receipts`, { items: [{ id: lines[0].id, costPrice: '4', receivedQuantity }] }))
      .status,
  ).toBe(status);
});

test('a canceled order costs what had come until then', async () => {
  const { send, read, seeded } = await openShop();
  const { path, lines } = await seeded('P5');
  // The receipt is sent without completes, so the order stays open and can still be canceled. The
  // 3 pieces at 4 remain owed, hence 12.
  const items = [{ id: lines[0].id, costPrice: '4', receivedQuantity: 3 }];
  await send(`${path}/receipts`, { items });
  const { attributes } = await read(`${path}/status`, { status: 'cancelled' }, 'PUT');
  expect([attributes.status, Number(attributes['total-price'])]).toEqual(['cancelled', 12]);
});

test('a placed order can’t be deleted, nor a received one canceled', async () => {
  const { send, seeded } = await openShop();
  expect((await send((await seeded('P5')).path, undefined, 'DELETE')).status).toBe(409);
  expect((await send(`${(await seeded('P1')).path}/status`, { status: 'cancelled' }, 'PUT')).status).toBe(
    409,
  );
});

test('a store order skips no step, and canceling it twice gives back once', async () => {
  const { send, stockOf } = await openShop();
  const path = 'pannock-backoffice-orders/1009';
  const [{ attributes: line }] = (await (await send(path)).json()).included;
  const before = await stockOf(line['product-id']);
  const answers = [];
  // The requests must run one after another, since each answer depends on the status left by the
  // one before. Completing and shipping are refused at first, both cancellations succeed, and a
  // canceled order can't become refunded.
  for (const status of ['completed', 'shipped', 'cancelled', 'cancelled', 'refunded'])
    answers.push((await send(path, { status }, 'PATCH')).status);
  expect(answers).toEqual([409, 409, 200, 200, 409]);
  // Two accepted cancellations raise the stock by the line's quantity once, not twice.
  expect(await stockOf(line['product-id'])).toBe(before + line.quantity);
});

test('what was refunded of a store order isn’t handed over, and doesn’t count', async () => {
  const { ask, refund } = await openSalon();
  const read = async (path: string) => (await ask(path)).json();
  const order = () => read('/api/pannock-backoffice-orders/1009');
  const totalOfAll = async () =>
    Number((await read('/services/reports/api/reports/store_orders_list')).totals.total);
  const [before, all] = [(await order()).data.attributes, await totalOfAll()];
  // Refunds a single product by name, so the other two lines keep their quantities and stay
  // unrefunded.
  await refund(before['sale-id'], { names: ['Calm beard balm, 60 ml'] });

  const { data, included } = await order();
  expect(included.map(({ attributes }: any) => [attributes.quantity, attributes['is-refunded']])).toEqual([
    [1, true],
    [2, false],
    [1, false],
  ]);
  // The order came to 82, so 14 refunded leaves 68. The report over all orders must fall by the
  // same 14.
  expect([data.attributes.total, data.attributes['refunded-amount']].map(Number)).toEqual([68, 14]);
  expect(await totalOfAll()).toBe(all - 14);
});

// The last column is both the expected rise in stock and the switch for the final status: 1 ends
// as cancelled, 0 as refunded.
test.each([
  ['still in the salon', [], 1],
  ['with the client', ['ready_for_pickup', 'completed'], 0],
])('when all of a store order’s money goes back, its products are %s', async (_, statuses, returned) => {
  const { ask, refund } = await openSalon();
  const path = '/api/pannock-backoffice-orders/1009';
  const read = async (address: string) => (await ask(address)).json();
  for (const status of statuses)
    await ask(path, { method: 'PATCH', body: { data: { attributes: { status } } } });
  const { data, included } = await read(path);
  const stock = async () =>
    (await read(`/api/inventory/products/${included[0].attributes['product-id']}`)).data.attributes[
      'total-quantity'
    ];
  const before = await stock();
  // The two amounts add up to the full 82. The first alone is a partial refund, so the end state
  // is reached only with the second.
  await refund(data.attributes['sale-id'], { amount: '20' });
  await refund(data.attributes['sale-id'], { amount: '62' });
  expect(await stock()).toBe(before + returned);
  expect((await read(path)).data.attributes.status).toBe(returned ? 'cancelled' : 'refunded');
});

test('who has no right sees no supplier and no order', async () => {
  const { send, control } = await openShop();
  // Switches the session to another person, so the same requests that succeed elsewhere now meet
  // missing rights.
  await control('session', { person: 'trainee' });
  for (const path of ['inventory/suppliers', 'inventory/stock-orders', 'pannock-backoffice-orders/1009'])
    expect((await send(path)).status).toBe(403);
});
