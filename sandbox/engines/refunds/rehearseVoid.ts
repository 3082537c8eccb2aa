import { creditLeftOf } from '#sandbox/engines/prepaid/paying.ts';
import { wayBackOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { isPositive, negated, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { ValueMovement } from '#sandbox/model/soldPrepaid.ts';
import type { Author } from '#sandbox/world/author.ts';
import { rehearse } from '#sandbox/world/rehearse.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { hindranceOfVoid, voidSale } from './voidSale.ts';

const PREPAID = ['GIFT_CARD', 'VOUCHER', 'QUORVEL_CREDIT'] as const;

const addedTo = <Row>(traces: readonly Trace[], name: string) =>
  traces.filter(({ table, before }) => table.name === name && !before).map(({ after }) => after as Row);

/** What a sale's void moves, as far as its client has a part in it. Nothing if it can't be voided. */
export function rehearseVoid(world: World, author: Author, sale: Sale) {
  const { tables } = author;
  const nothing = { returnedDeposit: null, refundedDeposit: null, cash: null, goesBackOnto: [] };
  if (sale.originalSaleId || hindranceOfVoid(tables, sale)) return nothing;
  const credits = tables.platformCreditsOf(sale.businessId);
  const before = credits.map((credit) => creditLeftOf(tables, credit));
  const total = (amounts: readonly string[]) => {
    const sum = sumOf(amounts, sale.places);
    return isPositive(sum) ? sum : null;
  };

  return rehearse(
    world,
    () => voidSale(author, sale, author.employeeId!),
    ({ traces }) => {
      const written = traces.filter(({ table }) => table === tables.deposits);
      const deposits = [...new Set(written.map(({ after }) => after!.id))].map((id) =>
        tables.deposits.need(id),
      );
      const counts = ({ refundedAt, appointmentId }: Deposit) =>
        !refundedAt && !isCancelledOrNoShow(tables.appointments.need(appointmentId).status);
      const isPrepaid = (deposit: Deposit) =>
        PREPAID.some((type) => type === wayBackOfDeposit(deposit).paymentMethodType);
      const added = (table: string) =>
        total(addedTo<ValueMovement>(traces, table).map(({ amount }) => amount));
      const back = {
        GIFT_CARD: added('giftCardMovements'),
        VOUCHER: added('voucherMovements'),
        QUORVEL_CREDIT: total(
          credits.map((credit, index) => subtractAmounts(creditLeftOf(tables, credit), before[index]!)),
        ),
      };
      const handedOut = addedTo<Payment>(traces, 'payments').filter(
        ({ paymentMethodType, status }) => paymentMethodType === 'CASH' && status === 'COMPLETED',
      );
      return {
        returnedDeposit: total(deposits.filter(counts).map(({ amount }) => amount)),
        refundedDeposit: total(
          deposits.filter((one) => one.refundedAt && !isPrepaid(one)).map(({ amount }) => amount),
        ),
        cash: total(handedOut.map(({ amount }) => negated(amount, sale.places))),
        goesBackOnto: PREPAID.flatMap((paymentMethodType) =>
          back[paymentMethodType] ? { paymentMethodType, amount: back[paymentMethodType] } : [],
        ),
      };
    },
  );
}
