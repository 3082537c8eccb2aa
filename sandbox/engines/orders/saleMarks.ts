/*
 * Works out from an appointment's sale and sales order how far it has been paid, and stores
 * nothing. A sale outranks the order, which counts as a draft only until there is one.
 */
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';

function paymentStatusOf(tables: Tables, appointment: Appointment) {
  const { saleId, salesOrderId } = appointment;
  if (saleId)
    return isVisitRefunded(tables, appointment)
      ? 'refunded'
      : tables.sales.need(saleId).paymentStatus.toLowerCase();
  if (!salesOrderId) return null;
  // Before there is a sale, no amounts are compared: hasPayments alone decides.
  return hasPayments(tables, salesOrderId) ? 'part_paid' : 'unpaid';
}

/** How far an appointment has been paid, in the calendar's words. */
export function saleMarksOf(tables: Tables, appointment: Appointment) {
  const { saleId, salesOrderId } = appointment;
  return {
    hasSale: Boolean(saleId),
    hasDraftSale: Boolean(salesOrderId) && !saleId,
    saleOrderId: salesOrderId ?? null,
    salePaymentStatus: paymentStatusOf(tables, appointment),
  };
}
