/*
 * Tests what the team can see and change about a single client: notes, sales, visits, points,
 * contact fields and the log of marketing consent. Each test opens a world of its own and asks it
 * by REST or GraphQL, while `control` switches the signed-in person or edits a row directly.
 * Within a test the steps share that world, so later expectations build on earlier requests.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const HANNAH = '5000001';
const SERVICE = '/services/customers';
const saying = (attributes: object, method = 'POST') => ({ method, body: { data: { attributes } } });

test('notes follow their permissions', async () => {
  const { ask, control } = await openWorld();
  const notes = `${SERVICE}/customers/${HANNAH}/notes`;
  // Written before the session changes, so the note is somebody else's when the stylist tries to
  // change and delete it.
  const owners = (await (await ask(notes, saying({ body: 'The owner’s' }))).json()).data.id;
  // The requests run in this order, which the expected lists below follow. Since both attempts on
  // the owner's note end in 403, it is still there for the trainee's round.
  const statuses = async () => [
    (await ask(notes)).status,
    (await ask(notes, saying({ body: 'Mine' }))).status,
    (await ask(`${SERVICE}/customer-notes/${owners}`, saying({ body: 'Changed' }, 'PATCH'))).status,
    (await ask(`${SERVICE}/customer-notes/${owners}`, { method: 'DELETE' })).status,
    (await ask(`${SERVICE}/customers/${HANNAH}/files`)).status,
  ];
  await control('session', { person: 'stylist' });
  expect(await statuses()).toEqual([200, 200, 403, 403, 200]);
  await control('session', { person: 'trainee' });
  expect(await statuses()).toEqual([403, 403, 403, 403, 403]);
});

test('a note takes no upload that is another client’s, or has not arrived', async () => {
  const { ask } = await openWorld();
  // Only presigned: the upload has an id, but no file is ever sent for it.
  const { data } = await (
    await ask(`${SERVICE}/note-attachments/presign`, saying({ customerId: HANNAH }))
  ).json();
  // For Hannah the file is merely missing, while for the other client the upload was also
  // presigned for somebody else.
  for (const clientId of [HANNAH, '5000002']) {
    const answer = await ask(
      `${SERVICE}/customers/${clientId}/notes`,
      saying({ body: 'Look', attachments: [data.id] }),
    );
    expect(answer.status).toBe(422);
  }
});

test('a client’s lists name no sale and no visit that the person may not open', async () => {
  const { ask, query, control } = await openWorld();
  await control('session', { person: 'stylist' });
  // A sale keeps what the list said about opening it. A visit needs no such mark, as each one
  // listed has to open.
  const listed = { sales: new Map<string, boolean>(), visits: new Set<string>() };
  for (let id = 5_000_001; id <= 5_000_005; id++) {
    const rows = async (list: string) =>
      (await (await ask(`/api/customers/${id}/${list}?limit=100`)).json()).data;
    for (const { id: sale, attributes } of await rows('sales'))
      if (!attributes['order-status']) listed.sales.set(sale, attributes['can-be-opened']);
    for (const { attributes } of await rows('activity'))
      if (attributes['booking-id']) listed.visits.add(attributes['booking-id']);
  }
  // Without both kinds of sale among these five clients, the loop below would prove only half of
  // the rule.
  expect(new Set(listed.sales.values())).toEqual(new Set([true, false]));
  expect(listed.visits.size).toBeGreaterThan(0);
  // A sale marked as openable must answer without errors, and one that isn't must answer with
  // them. The `id` is there to name the sale if this fails.
  for (const [id, canBeOpened] of listed.sales)
    expect(!(await query(`{ Partners_sale(id: "${id}") { id } }`)).errors, id).toBe(canBeOpened);
  for (const id of listed.visits)
    expect(
      (await query(`{ Appointments_appointment(bookingId: "${id}") { id } }`)).errors,
      id,
    ).toBeUndefined();
});

test('a client’s refund arrives as "REFUNDED", with a negative total', async () => {
  const { ask } = await openWorld();
  const refunds = [];
  // Stops at the first client with a refund. If 300 clients have none, `refunds[0]` is undefined
  // and the test fails.
  for (let id = 5_000_001; id <= 5_000_300 && !refunds.length; id++) {
    const { data } = await (await ask(`/api/customers/${id}/sales?limit=100`)).json();
    refunds.push(
      ...data.filter(({ attributes }: { attributes: { total: string } }) => Number(attributes.total) < 0),
    );
  }
  expect(refunds[0].attributes['payment-status']).toBe('REFUNDED');
});

test('points never go below zero, and a tier follows what was earned, not what is left', async () => {
  const { query, control } = await openWorld();
  const adjust = async (type: string, amount: number) => {
    const input = `{ customerId: "${HANNAH}", adjustmentType: ${type}_AMOUNT, amount: ${amount} }`;
    const { data } = await query(
      `mutation { it: Loyalty_adjustCustomerPoints(input: ${input}) { points tier { name } } }`,
    );
    return data ? `${data.it.points} ${data.it.tier.name}` : 'refused';
  };
  // The steps share one balance, so their order matters. She starts with 250 points: taking 251 is
  // refused, taking 250 leaves 0 but keeps her Gold, and adding 750 makes her Diamond.
  expect(await adjust('DEDUCT', 251)).toBe('refused');
  expect(await adjust('ADD', -5)).toBe('refused');
  expect(await adjust('DEDUCT', 250)).toBe('0 Gold');
  expect(await adjust('ADD', 750)).toBe('750 Diamond');
  await control('session', { person: 'stylist' });
  expect(await adjust('ADD', 1)).toBe('refused');
});

test('fields for something that is sent to a client begin with their address only if it is confirmed', async () => {
  const { ask, query, control } = await openWorld();
  const read = async () => {
    const { data } = await (await ask(`${SERVICE}/v2/customers/${HANNAH}`)).json();
    const answer = await query(`{ it: Customers_customer(id: "${HANNAH}") { email confirmedEmail } }`);
    const { email, 'confirmed-email': confirmedEmail } = data.attributes;
    // REST and GraphQL have to agree on each reading, before and after the change.
    expect(answer.data.it).toEqual({ email, confirmedEmail });
    return [email, confirmedEmail];
  };
  const [email, confirmed] = await read();
  // Shows that the address counts as confirmed at first, so the `null` further down comes from the
  // edited row.
  expect(confirmed).toBe(email);
  // Somebody was first to type her number online, with that address.
  await control(`rows/clients/${HANNAH}`, { unprovenEmail: email });
  expect(await read()).toEqual([email, null]);
});

test('a change of marketing consent is logged, the same consent again is not', async () => {
  const { ask } = await openWorld();
  const marketingConsent = { email: false, sms: false, whatsapp: true };
  // The first request changes her consent and the second repeats it. `toMatchObject` also compares
  // the length of an array, so a second entry in the log would fail the test.
  for (const _ of [1, 2])
    await ask(`${SERVICE}/v2/customers/${HANNAH}`, saying({ marketingConsent }, 'PATCH'));
  const { included } = await (await ask(`/api/customers/${HANNAH}/marketing-consent-log`)).json();
  expect(included).toMatchObject([{ attributes: marketingConsent }]);
});
