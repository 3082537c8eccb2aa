/*
 * Adds up the deposits that the current write refunds to the reader of a message. The sum is made
 * when the message is worded, from the traces of that write, so without a footprint the text is
 * empty.
 */
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import { payerOf } from '#sandbox/engines/payments/depositOrigin.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import { footprint } from '#sandbox/world/footprint.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

/** "£20 will be refunded to you", if this write gives back what the client has paid ahead. */
export const tellOfRefund =
  (tables: Tables, appointment: Appointment): Telling =>
  ({ say, price }) => {
    // A deposit that had been refunded before is left out, and so is a row that is gone
    // afterwards.
    const held = (footprint()?.traces ?? []).flatMap(({ table, before, after }) =>
      table.name === 'deposits' && !(before as Deposit | undefined)?.refundedAt ? (after ?? []) : [],
    );
    const reader = whoHearsOf(tables, appointment);
    // A deposit may be traced several times in one write. By its id it counts once, so £20 stays
    // £20, and its present row decides.
    const amounts = [...new Set(held.map(({ id }) => id))]
      .map((id) => tables.deposits.need(id))
      .filter((deposit) => deposit.refundedAt && payerOf(tables, deposit)?.id === reader)
      .map(({ amount }) => amount);
    const total = sumOf(amounts, placesOf(tables.businesses.need(appointment.businessId).currencyCode));
    return isPositive(total) ? say('$1 will be refunded to you.', price(total)) : '';
  };
