import { creditLeftOf } from '#sandbox/engines/prepaid/paying.ts';
import { wayBackOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { isPositive, negated, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Author } from '#sandbox/world/author.ts';
import { doAsSeen, type Moved, rehearse } from '#sandbox/world/rehearse.ts';
import { addedTo } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { hindranceOfVoid, voidSale } from './voidSale.ts';

const PREPAID = ['GIFT_CARD', 'VOUCHER', 'QUORVEL_CREDIT'] as const;

/** Named like any other, so that a void which moves money by now differs from it. */
const NO_MOVES = ['nothing'];

/** Reads what a void has moved, as far as its client has a part in it. Call it before the void. */
function readerOfVoid({ tables }: Author, { businessId, places }: Sale) {
  const credits = tables.platformCreditsOf(businessId);
  const before = credits.map((credit) => creditLeftOf(tables, credit));
  const total = (amounts: readonly string[]) => {
    const sum = sumOf(amounts, places);
    return isPositive(sum) ? sum : null;
  };

  return ({ traces }: Moved) => {
    const written = traces.filter(({ table }) => table === tables.deposits);
    const deposits = [...new Set(written.map(({ after }) => after!.id))].map((id) =>
      tables.deposits.need(id),
    );
    const counts = ({ refundedAt, appointmentId }: Deposit) =>
      !refundedAt && !isCancelledOrNoShow(tables.appointments.need(appointmentId).status);
    const isPrepaid = (deposit: Deposit) =>
      PREPAID.some((type) => type === wayBackOfDeposit(deposit).paymentMethodType);
    const added = (table: typeof tables.giftCardMovements) =>
      total(addedTo(table, traces).map(({ amount }) => amount));
    const back = {
      GIFT_CARD: added(tables.giftCardMovements),
      VOUCHER: added(tables.voucherMovements),
      QUORVEL_CREDIT: total(
        credits.map((credit, index) => subtractAmounts(creditLeftOf(tables, credit), before[index]!)),
      ),
    };
    const handedOut = addedTo(tables.payments, traces).filter(
      ({ paymentMethodType, status }) => paymentMethodType === 'CASH' && status === 'COMPLETED',
    );
    const money = {
      returnedDeposit: total(deposits.filter(counts).map(({ amount }) => amount)),
      refundedDeposit: total(
        deposits.filter((one) => one.refundedAt && !isPrepaid(one)).map(({ amount }) => amount),
      ),
      cash: total(handedOut.map(({ amount }) => negated(amount, places))),
    };
    const goesBackOnto = PREPAID.flatMap((paymentMethodType) =>
      back[paymentMethodType] ? { paymentMethodType, amount: back[paymentMethodType] } : [],
    );
    const moves = [
      ...Object.entries(money).flatMap(([what, amount]) => (amount ? `${what} ${amount}` : [])),
      ...goesBackOnto.map(({ paymentMethodType, amount }) => `${paymentMethodType} ${amount}`),
    ];
    return { ...money, goesBackOnto, moves: moves.length ? moves : NO_MOVES };
  };
}

/** What the void of a sale would move. Nothing if it can't be voided. */
export function rehearseVoid(world: World, author: Author, sale: Sale) {
  const nothing = {
    returnedDeposit: null,
    refundedDeposit: null,
    cash: null,
    goesBackOnto: [],
    moves: NO_MOVES,
  };
  if (sale.originalSaleId || hindranceOfVoid(author.tables, sale)) return nothing;
  return rehearse(world, () => voidSale(author, sale, author.employeeId!), readerOfVoid(author, sale));
}

/** Voids a sale, unless that moves something else than the person has `seen`. */
export const voidAsSeen = (
  world: World,
  author: Author,
  sale: Sale,
  seen: readonly string[] | undefined,
  refuse: () => Error,
) =>
  doAsSeen(
    world,
    () => voidSale(author, sale, author.employeeId!),
    readerOfVoid(author, sale),
    // The question before the void of a refund names no money: none changes hands.
    sale.originalSaleId ? undefined : seen,
    refuse,
  );
