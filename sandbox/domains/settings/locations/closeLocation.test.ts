import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';

const [MARYLEBONE, SHOREDITCH] = ['5000001', '5000002'];
const SHAMPOO = '5000001';

test('what clients return to a closed location, and its store orders, go to the one that took over', async () => {
  const { ask, send, write, pay, refund, voidSale } = await openSalon();
  const read = async (path: string) => (await (await ask(`/api/${path}`)).json()).data;
  const inStock = async () =>
    Object.fromEntries(
      (await read(`inventory/products/${SHAMPOO}`)).attributes.quantities.map(
        ({ location, quantity }: { location: string; quantity: number }) => [location, quantity],
      ),
    );
  const cart = await write('initializeOrder', { locationId: MARYLEBONE });
  const saleId = await pay(
    await write('addItemToOrder', { orderId: cart.id, itemId: SHAMPOO, itemType: 'PRODUCT' }),
  );
  const team: { id: string }[] = await read('employees');
  const assignments = team.map(({ id }) => `{ employeeId: "${id}", locationId: "${SHOREDITCH}" }`);
  await send(
    `mutation { Partners_assignEmployeesToLocations(input: { assignments: [${assignments}] }) { employees { id } } }`,
  );
  const closing = `/api/locations/${MARYLEBONE}?isConfirmed=true&successorId=${SHOREDITCH}`;
  expect((await ask(closing, { method: 'DELETE' })).status).toBe(204);

  const { [SHOREDITCH]: held } = await inStock();
  const refundId = await refund(saleId);
  expect(await inStock()).toMatchObject({ [MARYLEBONE]: 0, [SHOREDITCH]: held + 1 });
  expect(await voidSale(refundId)).toBe('voided');
  expect(await inStock()).toMatchObject({ [MARYLEBONE]: 0, [SHOREDITCH]: held });

  const placeOf = async (order: string) =>
    (await read(`pannock-backoffice-orders/${order}`)).attributes['location-name'];
  const [placed, completed] = [await placeOf('1009'), await placeOf('1005')];
  expect([placed, completed]).toEqual(['Shoreditch', 'Marylebone']);
});
