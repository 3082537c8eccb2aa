/*
 * Checks the inventory routes from outside, through requests to a world opened anew for each test.
 * The cases cover bulk deletion, average cost, partial updates, stocktakes and rights. Most of
 * them change stock through one route and then read the product back, so what counts is the
 * resulting quantity or price and not the answer to the change itself. Steps are awaited one by
 * one because their order is often the very thing being tested.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const SHAMPOO = '5000001';

async function openInventory() {
  const { ask, control } = await openWorld();
  // Attributes turn the request into a POST unless another method is given; without them it is a
  // GET.
  const send = (path: string, attributes?: object, method = attributes ? 'POST' : 'GET') =>
    ask(`/api/inventory/${path}`, {
      method,
      headers: { 'Content-Type': 'application/vnd.api+json' },
      body: attributes && { data: { attributes } },
    });
  const read = async (...request: Parameters<typeof send>) => (await (await send(...request)).json()).data;
  // The tests work at the first location where this product lists a quantity.
  const { location: locationId } = (await read(`products/${SHAMPOO}`)).attributes.quantities[0];
  return { send, read, control, locationId };
}

// The count has to match what the filters select, and a delete without filters is refused even
// when the count is right.
test.each([
  ['no filters and no count', { operationFilters: {}, count: 0 }, 422],
  ['no filters with the count of all', { operationFilters: {}, count: 120 }, 409],
  [
    'another number than the person was told',
    { operationFilters: { excludedProductIds: [], search: 'serum' }, count: 120 },
    409,
  ],
])('a bulk delete with %s deletes nothing', async (_, operation, status) => {
  const { send } = await openInventory();
  expect((await send('bulk-operations', { action: 'delete', ...operation })).status).toBe(status);
  // The world starts with 120 products, so an unchanged total shows that the refusal came before
  // any deletion.
  expect((await (await send('count')).json()).meta['number-of-products']).toBe(120);
});

test('the average cost mixes what comes in with what is left', async () => {
  const { read, locationId } = await openInventory();
  const { id: productId } = await read('products', {
    name: 'Comb',
    costPrice: '10',
    quantities: [{ location: locationId, quantity: 4 }],
  });
  const correct = (quantity: number, seenQuantity: number, costPrice?: string) =>
    read('stock-corrections', { productId, locationId, quantity, seenQuantity, costPrice, reason: 'other' });
  // Of 4 combs at 10, 2 are left. Adding 6 at 14 gives (2 × 10 + 6 × 14) / 8 = 13. Averaging over
  // the original 4 would give 12.4 instead.
  await correct(-2, 4);
  expect(Number((await correct(6, 2, '14')).attributes['average-cost-price'])).toBe(13);
});

test('stock that came in without a supply price is worth the first one that is entered', async () => {
  // The 10 pieces have no cost price. Counting them as free would make the average after the
  // delivery 10 / 12, about 0.83; both ways of entering a first price must lead to 5.
  const { read, locationId } = await openInventory();
  const quantities = [{ location: locationId, quantity: 10 }];
  const addComb = async () => (await read('products', { name: 'Comb', quantities })).id;
  const delivery = { locationId, quantity: 2, seenQuantity: 10, costPrice: '5', reason: 'new_stock' };
  const answers = [
    await read(`products/${await addComb()}`, { costPrice: '5' }, 'PATCH'),
    await read('stock-corrections', { productId: await addComb(), ...delivery }),
  ];
  expect(answers.map(({ attributes }) => Number(attributes['average-cost-price']))).toEqual([5, 5]);
});

test('a product’s taxes and reorder points change only where they are sent', async () => {
  const { read, locationId: here } = await openInventory();
  const product = (await read(`products/${SHAMPOO}`)).attributes;
  const there = product['reorder-points'].find(
    ({ location }: { location: string }) => location !== here,
  ).location;
  // Returns just the two lists that the expectations compare.
  const save = async (attributes: object) => {
    const saved = (await read(`products/${SHAMPOO}`, attributes, 'PATCH')).attributes;
    return [saved['reorder-points'], saved['tax-rates']];
  };
  const [mine, theirs] = [here, there].map((location) => ({ location, threshold: 3, quantity: null }));
  const untaxed = (location: string) => ({ location, 'tax-rate': null });

  await save({ reorderPoints: [mine], taxRates: [untaxed(here)] });
  // The second save mentions only the other location, and what the first one set must survive it.
  expect(await save({ reorderPoints: [theirs], taxRates: [untaxed(there)] })).toEqual([
    [mine, theirs],
    [untaxed(here), untaxed(there)],
  ]);
  // A threshold of null removes the reorder point. For taxes, leaving the rate out removes the
  // entry, whereas an explicit null keeps the location listed as untaxed.
  const noLonger = { location: here, threshold: null };
  expect(await save({ reorderPoints: [noLonger], taxRates: [{ location: here }] })).toEqual([
    [theirs],
    [untaxed(there)],
  ]);
});

test('two stocktakes that find the same difference book it once, and an ended one takes no count', async () => {
  const { send, read, locationId } = await openInventory();
  const start = async () => (await read('stocktakes', { name: 'Count', type: 'full', locationId })).id;
  const ids = [await start(), await start()];
  const count = { productId: SHAMPOO, countedQuantity: 2 };
  for (const id of ids) await send(`stocktakes/${id}/items`, count);
  // Each stocktake is completed twice, so a repeated completion must not book anything either.
  // Starting from a stock of S, booking the difference 2 − S twice would end at 4 − S and not at
  // 2.
  for (const id of [...ids, ...ids]) await send(`stocktakes/${id}`, { status: 'completed' }, 'PATCH');
  expect((await read(`products/${SHAMPOO}`)).attributes.quantities[0].quantity).toBe(2);
  // The first stocktake has ended by now, so even the same count is refused.
  expect((await send(`stocktakes/${ids[0]}/items`, count)).status).toBe(409);
});

test.each([
  ['the older', [0, 1]],
  ['the newer', [1, 0]],
])('of two counts the later one stays, though %s is completed first', async (_, order) => {
  const { send, read, control, locationId } = await openInventory();
  const start = async () => (await read('stocktakes', { name: 'Count', type: 'full', locationId })).id;
  const ids = [await start(), await start()];
  // The clock moves on a minute between the counts, which makes 19 the later finding. Completing
  // in either order must give 19.
  for (const [index, countedQuantity] of [20, 19].entries()) {
    await control('clock', { at: `2026-03-19T12:0${index}:00Z` });
    await send(`stocktakes/${ids[index]}/items`, { productId: SHAMPOO, countedQuantity });
  }
  for (const index of order) await send(`stocktakes/${ids[index]}`, { status: 'completed' }, 'PATCH');
  expect((await read(`products/${SHAMPOO}`)).attributes.quantities[0].quantity).toBe(19);
});

test('a quantity that was set by hand after the count stays', async () => {
  const { send, read, control, locationId } = await openInventory();
  const { id } = await read('stocktakes', { name: 'Count', type: 'full', locationId });
  await send(`stocktakes/${id}/items`, { productId: SHAMPOO, countedQuantity: 20 });
  await control('clock', { at: '2026-03-19T12:00:00Z' });
  // The quantity is set after the count, with the clock moved in between. Booking the counted
  // difference on top of it would move the stock away from 20.
  await send(`products/${SHAMPOO}`, { quantities: [{ location: locationId, quantity: 20 }] }, 'PATCH');
  await send(`stocktakes/${id}`, { status: 'completed' }, 'PATCH');
  expect((await read(`products/${SHAMPOO}`)).attributes.quantities[0].quantity).toBe(20);
});

// The stock is 20 and the count finds 17, a difference of −3; then 2 are written off. Lost pieces
// were already missing in the count, so 17 remain. Damaged ones were still counted, so 17 − 2 =
// 15.
test.each([
  ['lost', 17],
  ['damaged', 15],
])('what is written off as %s after a count leaves %i pieces', async (reason, left) => {
  const { send, read, locationId } = await openInventory();
  await send(`products/${SHAMPOO}`, { quantities: [{ location: locationId, quantity: 20 }] }, 'PATCH');
  const { id } = await read('stocktakes', { name: 'Count', type: 'full', locationId });
  await send(`stocktakes/${id}/items`, { productId: SHAMPOO, countedQuantity: 17 });
  // `seenQuantity` is still 20 because a count doesn't change the stock until its stocktake is
  // completed.
  await send('stock-corrections', {
    productId: SHAMPOO,
    locationId,
    quantity: -2,
    seenQuantity: 20,
    reason,
  });
  await send(`stocktakes/${id}`, { status: 'completed' }, 'PATCH');
  expect((await read(`products/${SHAMPOO}`)).attributes.quantities[0].quantity).toBe(left);
});

test('who has no right to products changes none', async () => {
  const { send, control } = await openInventory();
  // The bodies sent below are empty, so a 403 also shows that the right is checked before the
  // fields are.
  await control('session', { person: 'trainee' });
  for (const path of ['products', 'stock-corrections', 'bulk-operations', 'imports', 'stocktakes'])
    expect((await send(path, {})).status).toBe(403);
});

test('who only picks products is not told what they cost', async () => {
  const { read, control } = await openInventory();
  // Looks at the names of the attributes, because a hidden cost has to be absent and not merely
  // null.
  const costsTold = async () =>
    Object.keys((await read('inventory'))[0].attributes).filter((name) => name.includes('cost'));
  expect(await costsTold()).toHaveLength(2);
  await control('session', { person: 'stylist' });
  expect(await costsTold()).toEqual([]);
});
