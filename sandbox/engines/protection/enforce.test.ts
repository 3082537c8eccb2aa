/*
 * Checks the fee for late cancellation from the deposit to the message, against a real sandbox
 * world. Both tests start from the same helper, which pays a cash deposit for a visit of today
 * that had no protection. The first follows the amounts from the agreed fee into the order's
 * balance, and the second charges an order and reads the newest message in the outbox.
 */
import { expect, test } from 'vitest';
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { agreedFee, chargeFee, newFeeOrder, setFee } from './enforce.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** A visit of today, with a deposit that was paid at the counter. */
function visitWithDeposit(currencyCode: string, amount: string) {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { tables, workspace } = visit;
  tables.businesses.change(workspace.id, { currencyCode });
  const author = authorOf(visit);
  // With no deposits and no applied protection yet, protectionOf has to derive its answer from the
  // cash deposit alone.
  const appointment = tables.appointments.find(
    ({ id, businessId, clientId, status }) =>
      businessId === workspace.id &&
      Boolean(tables.clients.get(clientId)?.email) &&
      ['UNCONFIRMED', 'CONFIRMED'].includes(status) &&
      !tables.depositsOf(id).length &&
      !tables.appliedProtections.get(id) &&
      tables.bookingsOf(id).every(({ date }) => date === author.today),
  )!;
  const cash = tables.paymentTypesOf(workspace.id).find(({ kind }) => kind === 'cash')!;
  const method = { paymentMethodType: 'CASH', paymentMethodId: cash.id, description: cash.name } as const;
  addDeposit(author, appointment, { ...method, amount });
  return { visit, author, appointment, method };
}

// The currencies have two, no and three decimal places, so an amount rounded to a fixed two places
// would fail for 3.125.
test.each([
  ['GBP', '3.13'],
  ['JPY', '300'],
  ['KWD', '3.125'],
])(
  'in %s, a deposit of %s that is kept after a late cancellation leaves nothing to charge',
  (currencyCode, amount) => {
    const { author, appointment } = visitWithDeposit(currencyCode, amount);
    const fee = agreedFee(author, appointment, 'CANCELLATION');
    const order = setFee(author, newFeeOrder(author, appointment, 'CANCELLATION'), fee);
    const { total, due, overpaidDeposit } = balanceOf(author.tables, order);
    expect([total, due, overpaidDeposit].map(Number)).toEqual([Number(amount), 0, 0]);
  },
);

test.each([
  ['15', /£15\.00 of your deposit won’t be refunded\. (?!A fee)/],
  ['47.5', /£19\.00 of your deposit won’t be refunded\. A fee of £28\.50 has been charged\./],
])('of a fee of £%s, a client hears what of the £19 deposit is kept, and what is charged', (fee, told) => {
  const { visit, author, appointment, method } = visitWithDeposit('GBP', '19');
  const order = setFee(author, newFeeOrder(author, appointment, 'CANCELLATION'), fee, method);
  chargeFee(visit, order, { status: 'CANCELLED', sendNotification: false });
  expect(visit.world.outbox.at(-1)?.text).toMatch(told);
});
