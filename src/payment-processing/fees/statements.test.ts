/*
 * Checks how a statement gets the date of its expected invoice and how statements are grouped by
 * month. Today is passed in as a plain date, so the results don't depend on the clock.
 */
import { expect, test } from 'vitest';
import { enrichStatement, groupByMonth } from './statements.ts';

const AMOUNTS = { currencyCode: 'GBP', paymentFees: '0', newClientFees: '0', total: '0' };
const statement = (id: string, year: number, month: number, today = '2025-01-01', invoiceExists = false) =>
  enrichStatement(
    { id, attributes: { year, month, invoiceExists, ...AMOUNTS } },
    Temporal.PlainDate.from(today),
  );

// The invoice is expected on the third of the next month: 1 March plus one month and two days is 3
// April. That day still counts, and the 4th gives false. December runs over into January 2025.
test.each([
  [3, '2024-04-03', false, 'Apr 3, 2024'],
  [3, '2024-04-04', false, false],
  [12, '2024-12-20', false, 'Jan 3, 2025'],
  [3, '2024-04-01', true, undefined],
])('month %i on %s, invoiced: %s', (month, today, invoiceExists, expected) =>
  expect(statement('1', 2024, month, today, invoiceExists).invoiceDate).toBe(expected),
);

// On 3 April the date would still be shown, so it is hasNothingToPay that turns it into false.
test('a month that turned out to be free waits for no invoice on the day of the invoices', () => {
  const attributes = { year: 2025, month: 3, invoiceExists: false, hasNothingToPay: true, ...AMOUNTS };
  const { invoiceDate } = enrichStatement({ id: '1', attributes }, Temporal.PlainDate.from('2025-04-03'));
  expect(invoiceDate).toBe(false);
});

test('a business reads the month in full', () => {
  const today = Temporal.PlainDate.from('2025-04-03');
  const attributes = { year: 2025, month: 3, invoiceExists: false, ...AMOUNTS };
  expect(enrichStatement({ id: '1', attributes }, today, 'longDateFormat').invoiceDate).toBe('April 3, 2025');
});

test('months keep their order, and within one the later statement comes first', () => {
  const months = groupByMonth([statement('a', 2024, 3), statement('b', 2023, 3), statement('c', 2024, 3)]);
  expect(months.map(({ monthName, statements }) => [monthName, ...statements.map(({ id }) => id)])).toEqual([
    ['March 2024', 'c', 'a'],
    ['March 2023', 'b'],
  ]);
});
