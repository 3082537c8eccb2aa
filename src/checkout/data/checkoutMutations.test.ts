// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { checkoutMutations } from './checkoutMutations.ts';

test('a payment behind a change that waits for the connection fails at once, and is never sent later', async () => {
  let isDown = true;
  const sent: string[] = [];
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    await Promise.resolve();
    // Imitates how fetch reports a lost connection, and the payment below is expected to carry
    // this error.
    if (isDown) throw new TypeError('Failed to fetch');
    if (body) sent.push((JSON.parse(String(body)) as { operationName: string }).operationName);
    return Response.json({ data: null, errors: [{ message: 'No.' }] });
  });

  // Not awaited yet, because it can't settle before the connection is back.
  const change = checkoutMutations.updateOrder({ orderId: '1', note: 'Late' });
  const payment = await checkoutMutations.initializePayment({ orderId: '1', seen: {} as never });
  expect(payment.error?.networkError).toBeInstanceOf(TypeError);

  // The connection has to work before the event announces it, or sending again would fail once
  // more.
  isDown = false;
  window.dispatchEvent(new Event('online'));
  // Even an answer with an error settles the change; only the names of the sent operations matter
  // here.
  await change;
  expect(sent).toContain('checkout_updateOrder');
  expect(sent).not.toContain('checkout_initializePayment');
});
