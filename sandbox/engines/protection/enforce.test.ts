import { expect, test } from 'vitest';
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { addDeposit } from '#sandbox/engines/orders/deposits.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { agreedFee, newFeeOrder, setFee } from './enforce.ts';
import { authorOf } from '#sandbox/world/author.ts';

test.each([
  ['GBP', '3.13'],
  ['JPY', '300'],
  ['KWD', '3.125'],
])(
  'in %s, a deposit of %s that is kept after a late cancellation leaves nothing to charge',
  (currencyCode, amount) => {
    const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
    const { tables, workspace } = visit;
    tables.businesses.change(workspace.id, { currencyCode });
    const author = authorOf(visit);
    const appointment = tables.appointments.find(
      ({ id, businessId, status }) =>
        businessId === workspace.id &&
        ['UNCONFIRMED', 'CONFIRMED'].includes(status) &&
        !tables.depositsOf(id).length &&
        !tables.appliedProtections.get(id) &&
        tables.bookingsOf(id).every(({ date }) => date === author.today),
    )!;
    const cash = tables.paymentTypesOf(workspace.id).find(({ kind }) => kind === 'cash')!;
    const method = { paymentMethodType: 'CASH', paymentMethodId: cash.id, description: cash.name } as const;
    addDeposit(author, appointment, { ...method, amount });
    const fee = agreedFee(author, appointment, 'CANCELLATION');
    const order = setFee(author, newFeeOrder(author, appointment, 'CANCELLATION'), fee);
    const { total, due, overpaidDeposit } = balanceOf(tables, order);
    expect([total, due, overpaidDeposit].map(Number)).toEqual([Number(amount), 0, 0]);
  },
);
