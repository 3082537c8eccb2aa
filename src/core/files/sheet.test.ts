/*
 * Checks how one small table becomes CSV text and Excel cells. The same sale reference, "MAR-1.5",
 * runs through both, because it looks partly like a number and must stay as it is.
 */
import { expect, test } from 'vitest';
import { csvStyleOf } from './csv.ts';
import { excelSheets, type Sheet, sheetsAsCsv } from './sheet.ts';

const sheet = (currencyCode: string, amount: string): Sheet => ({
  title: 'Sales',
  currencyCode,
  columns: [
    { title: 'Sale', kind: 'text' },
    { title: 'Total', kind: 'money' },
  ],
  rows: [['MAR-1.5', amount]],
  totals: ['Total', amount],
});

// Only number columns get the decimal sign of the language, so "MAR-1.5" keeps its point where
// -12.50 becomes "-12,50".
test.each([
  ['en-GB', 'Sale,Total (GBP)\r\nMAR-1.5,-12.50\r\n'],
  ['de', 'Sale;Total (GBP)\r\nMAR-1.5;-12,50\r\n'],
  ['cs_CZ', 'Sale;Total (GBP)\r\nMAR-1.5;-12,50\r\n'],
  ['ar', 'Sale;Total (GBP)\r\nMAR-1.5;-12.50\r\n'],
])('a spreadsheet in %s finds its columns and numbers', (language, lines) =>
  expect(sheetsAsCsv([sheet('GBP', '-12.50')], csvStyleOf(language))).toContain(lines),
);

test.each([
  ['JPY', '9407', '#,##0'],
  ['GBP', '12.50', '#,##0.00'],
  ['KWD', '0.899', '#,##0.000'],
])('Excel shows %s with its decimals, and references as text', (currencyCode, amount, format) => {
  // The first line of the data is the head, hence the skipped entry.
  const [, row] = excelSheets([sheet(currencyCode, amount)])[0]!.data;
  expect(row).toEqual([
    { value: 'MAR-1.5', type: String },
    { value: Number(amount), type: Number, format },
  ]);
});
