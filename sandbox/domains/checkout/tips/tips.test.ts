/*
 * Follows a tip from the settings to the messages in one test. The order of steps carries the
 * meaning: tipping is turned on before the sale, so that a link goes out, and the items are given
 * to another employee after the sale but before the tip. The tip must then go to that employee,
 * and the last message to the client.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import { NOTIFICATION_TYPES_RESOURCE } from '#src/communication/wire.ts';

const TOMASZ = '5000002';

test('a tip that is left later goes to whoever the sale names by then, and only its client hears that it has arrived', async () => {
  const { ask, control, cases, book, write, pay, send, waitForDay } = await openSalon();
  const save = async (method: string, path: string, data: object) =>
    expect((await ask(`/api/${path}`, { method, body: { data } })).ok).toBe(true);
  const { locationId } = cases['a deposit']!;
  await save('PUT', `locations/${locationId}/tip-settings`, { attributes: { enabledAfterCheckout: true } });
  await save('PUT', `${NOTIFICATION_TYPES_RESOURCE}/THANK_YOU_TIPPING`, {
    attributes: { status: 'ENABLED' },
  });

  const { id } = await book(['Cut and finish']);
  // Somebody else may have booked it in the client's name.
  await control(`rows/appointments/${id}`, { typedEmail: 'stranger@example.com' });
  await waitForDay();
  const saleId = await pay(await write('initializeOrder', { appointmentIds: [id] }));
  // The outbox is searched as one text. Quotes become spaces first, so that the match ends with
  // the link and doesn't run on into the JSON behind it.
  const [link] = /\/tip\/\S+/.exec(JSON.stringify(await control('outbox')).replaceAll('"', ' '))!;
  const read = async () =>
    (await send(`{ sale: Partners_sale(id: "${saleId}") { items { id } tips { employeeId } } }`)).sale;
  // Each item is sent back under its own id with the new employee.
  const saleItems = {
    data: (await read()).items.map((item: object) => ({ attributes: { ...item, employeeId: TOMASZ } })),
  };
  await save('PATCH', `sales-update-requests/${saleId}`, { relationships: { saleItems } });
  await ask(link, { method: 'POST', body: { percent: '10' } });
  expect((await read()).tips).toEqual([{ employeeId: TOMASZ }]);
  // The message about the tip is the latest one, as the tip was the last thing to happen.
  const { to, text } = (await control('outbox')).at(-1);
  expect(text).toMatch(/we’ve received your £[\d.]+ tip for the team/);
  expect(to).not.toBe('stranger@example.com');
});
