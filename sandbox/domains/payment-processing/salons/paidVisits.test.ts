/*
 * Checks the filled books of two businesses against their calendars, at a fixed time. Each visit
 * is joined with its bookings and its sale, and the paid ones must agree with their sales in
 * client, day and amount. Payments and receipt numbers are then checked on the same tables.
 */
import { expect, test } from 'vitest';
import { amountsIn, grossOf } from '#sandbox/engines/sales/clientSales.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';

const NOW = '2026-03-19T11:33:00Z';

function openTables() {
  const world = new World('paid visits');
  world.clock.set(Temporal.Instant.from(NOW));
  return world.tables;
}

/**
 * Rounding both sides to two places lets sums be compared as text.
 */
const sum = (amounts: string[]) => roundAmount(addAmounts(...amounts), 2);

test.each([
  ['Fern & Fold', '5'],
  ['Studio Vltava', '7'],
])('%s has been paid once for each visit that is over, and for no other', (_, businessId) => {
  const tables = openTables();
  const { timeZone } = tables.businesses.need(businessId);
  // The sale's time is an instant, while a booking has a local date. Without the business's time
  // zone, a sale near midnight could fall on another day.
  const dayOf = ({ createdAt }: Sale) =>
    Temporal.Instant.from(createdAt).toZonedDateTimeISO(timeZone).toPlainDate().toString();
  const visits = tables.appointments
    .where((visit) => visit.businessId === businessId)
    .map((visit) => ({
      ...visit,
      bookings: tables.bookingsOf(visit.id),
      sale: tables.sales.get(visit.saleId),
    }));
  // Leaves out visits without a sale, and tells the type checker that the rest have one.
  const paid = visits.flatMap(({ sale, ...visit }) => (sale ? { ...visit, sale } : []));

  expect(new Set(paid.map(({ status }) => status))).toEqual(new Set(['COMPLETED']));
  const unpaid = visits.filter(({ status, sale }) => status === 'COMPLETED' && !sale);
  // Somebody may still be at the desk, and tomorrow's calendar contains a visit in every status.
  expect(unpaid.length).toBeLessThan(5);
  // Visits may be unpaid only today or later; ISO dates compare correctly as text. NOW is cut to
  // its date in UTC.
  expect(unpaid.filter(({ bookings }) => bookings[0]!.date < NOW.slice(0, 10))).toEqual([]);

  // Each sale must name exactly one visit, so a sale shared by two would fail here. Its gross
  // amount is the sum of the bookings' prices.
  expect(
    paid.map(({ sale }) => [sale.appointmentIds, sale.clientId, dayOf(sale), sum(grossOf(sale))]),
  ).toEqual(
    paid.map(({ id, clientId, bookings }) => [
      [id],
      clientId,
      bookings[0]!.date,
      sum(bookings.map(({ price }) => price)),
    ]),
  );
  // What was paid must add up to what the sale asks for, with nothing left open.
  expect(paid.map(({ sale }) => sum(tables.paymentsOfSale(sale.id).map(({ amount }) => amount)))).toEqual(
    paid.map(({ sale }) => sum(amountsIn(sale))),
  );

  const receipts = tables.salesOf(businessId).map(({ receiptNumber }) => receiptNumber);
  expect(new Set(receipts).size).toBe(receipts.length);
  // An id that was given twice would have replaced somebody else's sale, and left a gap in its series.
  const numbers = receipts.flatMap((receipt) => [...receipt.matchAll(/([A-CV])(\d+)$/g)]);
  // Numbers that differ and start at 1 have no gap when the highest equals their count: V1, V2 and
  // V4 would give 4 against 3.
  for (const [series, ofSeries] of Map.groupBy(numbers, ([, letter]) => letter!))
    expect([series, Math.max(...ofSeries.map(([, , number]) => Number(number)))]).toEqual([
      series,
      ofSeries.length,
    ]);
});
