// Payments and deposits are told whose they are when they are made. If that changes later, only what has gone to somebody
// else is added, with its moment: days that are over stay as they were told.
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { addUp, negated } from '#sandbox/engines/prices/amounts.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Deposit, MoneyShare, Order, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { type Writer, writerOf } from '#sandbox/world/author.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import {
  divided,
  dividedDeposit,
  isByBank,
  isSpentDeposit,
  ownersIn,
  partyOf,
  sharesOf,
} from './whoseMoney.ts';

/** What they have been told, and what has gone from one to another since. Undefined if nothing has. */
function movedOn(known: readonly MoneyShare[], now: readonly MoneyShare[], at: string, places: number) {
  const parties = Map.groupBy(
    [...known.map((share) => ({ ...share, amount: negated(share.amount, places) })), ...now],
    partyOf,
  );
  const moves = [...parties.values()]
    .map((own): MoneyShare => ({ ...own[0]!, amount: addUp(own, places), at }))
    .filter(({ amount }) => Number(amount));
  return moves.length ? [...known, ...moves] : undefined;
}

function noteSource(tables: Tables, source: Sale | Order, at: string) {
  const { id, places, locationId } = source;
  const isVoided = 'voidance' in source && source.voidance !== null;
  const payments = 'voidance' in source ? tables.paymentsOfSale(id) : tables.paymentsOfOrder(id);
  const now = isVoided ? new Map<string, MoneyShare[]>() : divided(tables, source);
  for (const payment of payments) {
    const { shares: known } = payment;
    // The cash of a refund that is voided comes back, and with it what had come out of somebody's wallet for it.
    const isTakenBack = isVoided && !isByBank(tables, payment);
    const wanted = isTakenBack
      ? sharesOf(tables, payment).filter(({ isInWallet }) => !isInWallet)
      : now.get(payment.id);
    const shares = wanted && known ? movedOn(known, wanted, at, places) : wanted;
    const place = payment.locationId ?? presentPlaceOf(tables, locationId);
    if (shares) tables.payments.change(payment.id, { shares, locationId: place });
  }
}

export function noteDeposit(tables: Tables, deposit: Deposit, at: string) {
  if (deposit.refundedAt && deposit.shares) return;
  const places = placesOf(tables.businesses.need(deposit.businessId).currencyCode);
  const now = dividedDeposit(tables, deposit, deposit.shares ? at : deposit.createdAt);
  const shares = deposit.shares ? movedOn(deposit.shares, now, at, places) : now;
  if (shares) tables.deposits.change(deposit.id, { shares });
}

/** Call it after a sale has changed, if you want to know at once whose its money is: otherwise it is noted with the write. */
export function noteSale({ tables, now }: Pick<Writer, 'tables' | 'now'>, sale: Sale) {
  noteSource(tables, sale, now);
  for (const payment of tables.paymentsOfSale(sale.id))
    if (isSpentDeposit(payment)) noteDeposit(tables, tables.deposits.need(payment.paymentMethodId), now);
}

/**
 * For a salon that was stored before payments said whose they are. Only what self-employed people have sold needs it: the
 * rest is the business's, whenever somebody asks.
 */
export function noteOlderMoney(tables: Tables) {
  const businessIds = new Set(tables.merchantAgreements.all().map(({ businessId }) => businessId));
  for (const sale of tables.sales.where(({ businessId }) => businessIds.has(businessId))) {
    const isNoted = tables.paymentsOfSale(sale.id).every(({ shares }) => shares);
    const ownerOf = ownersIn(tables, sale);
    if (!isNoted && [...sale.items, ...sale.tips].some((line) => ownerOf(line).ownerId))
      noteSale({ tables, now: sale.createdAt }, sale);
  }
  for (const deposit of tables.deposits.where((one) => businessIds.has(one.businessId) && !one.shares))
    noteDeposit(tables, deposit, deposit.createdAt);
}

const isStanding = (deposit: Deposit) => !deposit.refundedAt && !deposit.used;

/** At the end of each write: whoever makes, corrects or moves something that has been paid needn't think of it. */
export function noteMoney(world: World, traces: readonly Trace[]) {
  const { tables } = world;
  const [sales, orders, deposits] = [new Set<string>(), new Set<string>(), new Set<string>()];
  const addSale = (id: string) => {
    for (const one of [tables.sales.get(id), ...tables.refundsOf(id)]) if (one) sales.add(one.id);
  };
  const addVisit = (id: string) => {
    for (const deposit of tables.depositsOf(id)) if (isStanding(deposit)) deposits.add(deposit.id);
  };
  const readers: Record<string, (row: any) => void> = {
    sales: ({ id }: Sale) => addSale(id),
    payments({ saleId, orderId }: Payment) {
      if (saleId) addSale(saleId);
      else if (orderId) orders.add(orderId);
    },
    orders({ id, saleId }: Order) {
      if (!saleId) orders.add(id);
    },
    deposits: ({ id }: Deposit) => deposits.add(id),
    bookings: ({ appointmentId }: Booking) => addVisit(appointmentId),
    appointments: ({ id }: Appointment) => addVisit(id),
    merchantAgreements({ businessId }: MerchantAgreement) {
      for (const deposit of tables.deposits.where((one) => one.businessId === businessId && isStanding(one)))
        deposits.add(deposit.id);
    },
  };
  for (const { table, after } of traces) if (after) readers[table.name]?.(after);
  if (!sales.size && !orders.size && !deposits.size) return;
  const writer = writerOf(world);
  for (const id of sales) noteSale(writer, tables.sales.need(id));
  for (const id of orders) {
    const order = tables.orders.get(id);
    if (order && tables.paymentsOfOrder(id).length) noteSource(tables, order, writer.now);
  }
  for (const id of deposits) {
    const deposit = tables.deposits.get(id);
    if (deposit) noteDeposit(tables, deposit, writer.now);
  }
}
