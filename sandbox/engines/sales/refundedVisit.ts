// A visit whose sale has been refunded can be checked out again, as after a wrong payment method.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFromHoldings, refundableOf } from './refundable.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Whether everything that was sold for this visit has been given back, sessions included. Tips and other items of its sale
 * don't count.
 */
export function isVisitRefunded(tables: Tables, { id, saleId }: Pick<Appointment, 'id' | 'saleId'>): boolean {
  const sale = tables.sales.get(saleId);
  if (!sale || !tables.refundsOf(sale.id).some(({ voidance }) => !voidance)) return false;
  // The sale of a fee has no booked items.
  const isOfVisit = ({ booked }: SaleItem) => !sale.appointmentIds.length || booked?.appointmentId === id;
  const left = refundableOf(tables, sale).items.filter(({ sold }) => isOfVisit(sold));
  const wasPaid = sale.items.some((item) => isOfVisit(item) && isPositive(item.gross));
  return wasPaid
    ? !left.some((item) => isPositive(item.left.gross) || isFromHoldings(item.sold))
    : !left.length;
}

/** Call it when a refund has been made or voided: the visits show whether they have been paid. */
export function tellOfVisits({ tables, publish }: Pick<Author, 'tables' | 'publish'>, sale: Sale) {
  const ids = sale.appointmentIds.flatMap((id) => tables.bookingsOf(id).map((booking) => booking.id));
  if (ids.length) publish({ table: 'bookings', businessId: sale.businessId, ids });
}
