import { clientToldOfEnd, reopenVisit, tellOfReopening } from '#sandbox/engines/visits/reopenVisit.ts';
import { seesSale } from '#sandbox/engines/orders/orders.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import { depositsIn, hindranceOfVoid, voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** A no-show fee that hasn't been refunded. */
function feeOf({ tables }: Visit, { status, saleId }: Appointment) {
  const sale = status === 'NO_SHOW' ? tables.sales.get(saleId) : undefined;
  return sale && isPositive(refundableOf(tables, sale).amount) ? sale : undefined;
}

/** Whether voiding the fee moves no money, because only the deposit has paid it. */
function canVoidFee({ tables, may }: Visit, fee: NonNullable<ReturnType<typeof feeOf>>) {
  const isOfDeposit = tables
    .paymentsOfSale(fee.id)
    .every(({ paymentMethodType }) => paymentMethodType === 'DEPOSIT');
  return isOfDeposit && may('DELETE_INVOICES') && !hindranceOfVoid(tables, fee);
}

/** What the question before reopening says. Nothing if there is nothing to reopen, or the person may not. */
export function reopeningOf(visit: Visit, appointment: Appointment) {
  const { tables, may } = visit;
  if (!may('CAN_BOOK_APPOINTMENTS')) return null;
  const isRefunded = appointment.status === 'COMPLETED' && isVisitRefunded(tables, appointment);
  if (appointment.status !== 'NO_SHOW' && !isRefunded) return null;
  const fee = feeOf(visit, appointment);
  const client = clientToldOfEnd(tables, appointment);
  const amounts = fee ? depositsIn(tables, fee).deposits.map(({ amount }) => amount) : [];
  const isFeeCharged = Boolean(fee && !canVoidFee(visit, fee));
  return {
    isFeeCharged,
    feeSaleId: isFeeCharged && may('CAN_REFUND_SALES') && seesSale(visit, fee!) ? fee!.id : null,
    returnedDeposit: amounts.length ? sumOf(amounts, fee!.places) : null,
    toldClient: client ? clientNames(visit)(client) : null,
  };
}

/** Returns whether there was anything to reopen. */
export function reopen(visit: Visit, appointment: Appointment, shouldNotify: boolean): boolean {
  const { world, tables, employee } = visit;
  const reopening = reopeningOf(visit, appointment);
  if (!reopening) return false;
  if (reopening.isFeeCharged) throw refusedForm([{ code: 'fee-charged' }]);
  const author = authorOf(visit);
  const fee = feeOf(visit, appointment);
  reopenVisit(author, appointment, appointment.status === 'NO_SHOW' ? 'no_show_undone' : 'status_changed');
  // Now that the visit is open, its deposit returns to it.
  if (fee) voidSale(author, fee, employee.id);
  if (shouldNotify && reopening.toldClient) tellOfReopening(world, tables.appointments.need(appointment.id));
  return true;
}
