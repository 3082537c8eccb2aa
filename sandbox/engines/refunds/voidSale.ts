import { noteActivity } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { recountEarnings } from '#sandbox/engines/loyalty/earning.ts';
import { returnReward } from '#sandbox/engines/rewards/giveReward.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { goesBackAtOnce, returnDeposit } from '#sandbox/engines/orders/deposits.ts';
import { givePaymentBack, moveLedgers } from '#sandbox/engines/orders/pay.ts';
import { withoutOrder } from '#sandbox/engines/orders/withoutOrder.ts';
import { strandedSessions } from '#sandbox/engines/prepaid/uses.ts';
import { canBeUsedAgain, redeemPayment } from '#sandbox/engines/prepaid/valuables.ts';
import { hasBeenDrawnOn } from '#sandbox/engines/prepaid/voiding.ts';
import { changeAppointment } from '#sandbox/engines/protection/endAppointment.ts';
import { clientToldOfEnd, reopenVisit } from '#sandbox/engines/visits/reopenVisit.ts';
import { rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import type { VoidCheckCode } from '#src/checkout/wire.ts';
import { isAtTaxOffice } from '#sandbox/engines/locations/fiscal.ts';
import { ELECTRONIC, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { refundStranded } from './refund.ts';
import { hasRewardMovedOn, moveRewards } from './refundedRewards.ts';
import { moveStoreOrder } from './refundedStoreOrder.ts';
import { tellOfVisits } from '#sandbox/engines/sales/refundedVisit.ts';
import type { Author, Till } from '#sandbox/world/author.ts';

export function hindranceOfVoid(tables: Tables, sale: Sale): VoidCheckCode | null {
  if (sale.voidance) return 'already-voided';
  if (isAtTaxOffice(tables, sale)) return 'fiscal-lock';
  if (tables.refundsOf(sale.id).some(({ voidance }) => !voidance)) return 'has-refunds';
  if (hasBeenDrawnOn(tables, sale) || hasRewardMovedOn(tables, sale)) return 'prepaid-used';
  if (sale.originalSaleId && isReopened(tables, sale)) return 'reopened';
  if (sale.originalSaleId && isSoldAgain(tables, sale)) return 'sold-again';
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  const isGoneBack = ({ id, refundOfId }: Payment) =>
    payments.some((other) => other.refundOfId === id || other.id === refundOfId);
  // A void can't return money that a bank has moved.
  const byBank = payments.some(
    (payment) => ELECTRONIC[wayOf(tables, payment).paymentMethodType] && !isGoneBack(payment),
  );
  return byBank ? 'card-payment' : null;
}

const isReopened = (tables: Tables, { appointmentIds }: Sale) =>
  appointmentIds.some((id) => {
    const appointment = tables.appointments.get(id);
    return appointment && !appointment.saleId && !appointment.salesOrderId;
  });

/** Whether another sale has what this refund returned: its visits, or products that are no longer on the shelf. */
function isSoldAgain(tables: Tables, { originalSaleId, appointmentIds, locationId, items }: Sale): boolean {
  const returned = Map.groupBy(
    items.filter(({ type }) => type === 'PRODUCT'),
    ({ catalogId }) => catalogId,
  );
  return (
    appointmentIds.some((id) => {
      const appointment = tables.appointments.get(id);
      return appointment && appointment.saleId !== originalSaleId;
    }) ||
    [...returned].some(([productId, lines]) => {
      const stock = stockOf(tables, productId, presentPlaceOf(tables, locationId));
      return stock >= 0 && stock + lines.reduce((sum, { quantity }) => sum + quantity, 0) < 0;
    })
  );
}

/** Whether a void leaves a visit paid ahead, and with it the sessions that it counts on. */
function willBePaidAhead(tables: Tables, sale: Sale, appointmentId: string | undefined): boolean {
  const { deposits, isRefunded } = depositsIn(tables, sale);
  return !isRefunded && deposits.some((one) => one.isPrepayment && one.appointmentId === appointmentId);
}

/** What had paid for a sale and has been refunded or has expired since. Its client gets cash when the sale is voided. */
function goneSince(till: Till, sale: Sale) {
  const { tables } = till;
  const { id, originalSaleId, places } = sale;
  if (originalSaleId) return { stranded: [], unusable: [] };
  const items = sale.items.filter(({ booked }) => !willBePaidAhead(tables, sale, booked?.appointmentId));
  const unusable = tables
    .paymentsOfSale(id)
    // A deposit counts for its visit again, and is refunded with it.
    .filter(({ status, paymentMethodType }) => status === 'COMPLETED' && paymentMethodType !== 'DEPOSIT')
    .filter((payment) => !canBeUsedAgain(till, payment));
  return { stranded: strandedSessions(tables, items, places), unusable };
}

/** The voided sale and its payments count nowhere, so the gift card pays once more, for the cash. */
function payInCash(author: Author, payment: Payment, places: number) {
  const { tables, now, employeeId } = author;
  const id = tables.payments.newId(payment.businessId);
  const spent = tables.payments.add({
    ...payment,
    id,
    saleId: null,
    employeeId,
    createdAt: now,
    locationId: undefined,
    shares: undefined,
  });
  redeemPayment(author, spent);
  givePaymentBack(author, spent, places);
}

/** Undoes the sale completely. It keeps its receipt number, but isn't included in any total. */
export function voidSale(author: Author, sale: Sale, employeeId: string) {
  const { tables, now, publish } = author;
  const { id, businessId, originalSaleId } = sale;
  tables.sales.change(id, { voidance: { at: now, employeeId } });
  const { stranded, unusable } = goneSince(author, sale);
  moveLedgers(
    author,
    { ...sale, items: sale.items.map((item) => ({ ...item, quantity: -item.quantity })) },
    'void',
  );
  for (const payment of tables.paymentsOfSale(id))
    if (payment.status === 'COMPLETED') redeemPayment(author, payment, 'void');
  for (const payment of unusable) payInCash(author, payment, sale.places);
  refundStranded(author, stranded);
  if (originalSaleId) {
    moveRewards(tables, tables.sales.need(originalSaleId));
    tellOfVisits(author, sale);
  } else release(author, sale);
  const original = tables.sales.need(originalSaleId ?? id);
  moveStoreOrder(author, original);
  recountEarnings(author, original, { isFromVoid: true });
  publish({ table: 'sales', businessId, ids: originalSaleId ? [originalSaleId, id] : [id] });
}

/** The deposits that went into a sale. A void returns them to their visit, or to the client of one that is over. */
export function depositsIn(tables: Tables, { id, orderId, appointmentIds }: Sale) {
  const ended = tables.appointments.get(tables.orders.get(orderId)?.feeForId);
  return {
    deposits: depositsFor(tables, ended ? [ended.id] : appointmentIds, id),
    isRefunded: isCancelledOrNoShow(ended?.status),
  };
}

/** The visits that a void reopens, and whose clients have had a message that they were over. */
export const visitsToldOf = (tables: Tables, { id: saleId, originalSaleId, appointmentIds }: Sale) =>
  appointmentIds.flatMap((id) => {
    const appointment = tables.appointments.get(id);
    const isReopened = !originalSaleId && appointment?.saleId === saleId && !appointment.refundedSaleId;
    return isReopened && clientToldOfEnd(tables, appointment) ? appointment : [];
  });

/** Its appointments are open again, with their deposits and rewards. After the void of a fee, its visit stays over. */
function release(author: Author, sale: Sale) {
  const { tables, publish } = author;
  const { businessId } = sale;
  const feeForId = tables.orders.get(sale.orderId)?.feeForId;
  for (const id of rewardIdsIn(sale)) returnReward(tables, id, sale);
  const { deposits, isRefunded } = depositsIn(tables, sale);
  for (const { id } of deposits) {
    const deposit = tables.deposits.change(id, {
      used: null,
      refundedAt: null,
      refundedBy: undefined,
      returnedTo: undefined,
    });
    if (isRefunded && goesBackAtOnce(author, deposit)) returnDeposit(author, deposit);
  }
  for (const id of feeForId ? [feeForId] : sale.appointmentIds) {
    const appointment = tables.appointments.get(id);
    if (appointment?.saleId !== sale.id) continue;
    const orders = withoutOrder(tables, appointment);
    // A visit that was checked out again after a refund is a refunded one again.
    if (feeForId || orders.saleId) {
      changeAppointment(author, id, orders);
      noteActivity(author, id, { type: 'sale_voided' });
    } else reopenVisit(author, appointment, 'sale_voided', orders);
  }
  publish({ table: 'orders', businessId, ids: [sale.orderId] });
}
