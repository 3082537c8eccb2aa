/*
 * Checks which prices, amounts and barcodes the product import accepts. Two tests send a small CSV
 * file through `readImportRows` and look only at whether each row is good; the other calls
 * `toAmount` directly.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { isGood, readImportRows, toAmount } from './productImport.ts';

const COLUMNS = ['product_name', 'brand', 'category', 'retail_price', 'measure_value'] as const;

test.each([
  ['12.50', 'GBP', true],
  ['12,50', 'EUR', true],
  ['0.125', 'GBP', true],
  ['1,250', 'GBP', false],
  ['125.000', 'IDR', false],
  ['125000', 'IDR', true],
  ['1.250', 'KWD', true],
])('a price of “%s” in %s is imported: %s', (price, currencyCode, isRead) => {
  const { tables } = new World('test');
  const { id } = tables.businesses.change('5', { currencyCode });
  // Semicolons divide the cells, since a price such as “12,50” contains a comma. The measure
  // “1.125” is valid in any currency, because only prices go through the check for doubtful
  // thousands.
  const file = readCsv(Buffer.from(`${COLUMNS.join(';')}\nPomade;Calm;Styling;${price};1.125`));
  const mapping = COLUMNS.map((column) => ({ column, fileColumn: column }));
  expect(readImportRows(tables, id, file, mapping).map(isGood)).toEqual([isRead]);
});

// The last two fail for different reasons: “1.25.00” has no group of three digits, and “.50” has
// no digit before its point once the sign is gone.
test.each([
  ['R$ 1.250,00', '1250.00'],
  ['1,250.500 KD', '1250.500'],
  ['1 250 Kč', '1250'],
  ['Rp1.250.000', '1250000'],
  ['Rs.12', '12'],
  ['1.25.00', undefined],
  ['$.50', undefined],
])('“%s” is the amount %s', (text, amount) => expect(toAmount(text)).toBe(amount));

test('a barcode that a spreadsheet has rounded isn’t imported', () => {
  const { tables } = new World('test');
  // The first code has lost its last digits to the spreadsheet's number format; the second is
  // written out in full.
  const codes = ['4,00564E+12', '4005640000123'].map((code, row) => `Pomade ${row};Calm;Styling;${code}`);
  const columns = ['product_name', 'brand', 'category', 'barcode'] as const;
  const file = readCsv(Buffer.from([columns.join(';'), ...codes].join('\n')));
  const mapping = columns.map((column) => ({ column, fileColumn: column }));
  expect(readImportRows(tables, '5', file, mapping).map(isGood)).toEqual([false, true]);
});
