import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** How far an appointment has been paid, in the calendar's words. */
export function saleMarksOf(tables: Tables, { saleId, salesOrderId }: Appointment) {
  const ofDraft = salesOrderId && (hasPayments(tables, salesOrderId) ? 'part_paid' : 'unpaid');
  return {
    hasSale: Boolean(saleId),
    hasDraftSale: Boolean(salesOrderId) && !saleId,
    saleOrderId: salesOrderId ?? null,
    salePaymentStatus: (saleId ? tables.sales.need(saleId).paymentStatus.toLowerCase() : ofDraft) ?? null,
  };
}
