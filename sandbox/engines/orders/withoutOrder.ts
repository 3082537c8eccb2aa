import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** What an appointment goes back to when its order is canceled or its sale voided. */
export const withoutOrder = (tables: Tables, { refundedSaleId }: Appointment) => ({
  saleId: refundedSaleId,
  salesOrderId: tables.sales.get(refundedSaleId)?.orderId,
  refundedSaleId: undefined,
});
