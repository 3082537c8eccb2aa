/*
 * Sums the deposits that the visit's own client paid and words them as a thank-you, or gives an
 * empty string if the holder may not see prices or nothing is left to report.
 */
import { type Holder, openTo } from '#sandbox/engines/calendar/openTo.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { payerOf } from '#sandbox/engines/payments/depositOrigin.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

/** "You paid £20.00 to Fern & Fold", until a sale takes what the visit's client has paid ahead. */
export function describePaidAhead(
  tables: Tables,
  visit: Appointment,
  holder: Holder,
  { say, price }: ClientWords,
) {
  if (!openTo(tables, visit, holder).price) return '';
  const { id, businessId, clientId } = visit;
  const { currencyCode, name } = tables.businesses.need(businessId);
  // Deposits paid by somebody else are left out. One without a known payer yields undefined, which
  // doesn't match a clientId of null either.
  const own = depositsFor(tables, [id]).filter((deposit) => payerOf(tables, deposit)?.id === clientId);
  const total = sumOf(
    own.map(({ amount }) => amount),
    placesOf(currencyCode),
  );
  return isPositive(total) ? say('You paid $1 to $2. Thank you!', price(total), name) : '';
}
