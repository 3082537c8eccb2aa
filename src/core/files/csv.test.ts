/*
 * Reads and writes small CSV files byte by byte: encodings, separators, quotes, row numbers and
 * the protection against formulas.
 */
import { expect, test } from 'vitest';
import { BrokenCsvError, readCsv, writeCsv } from './csv.ts';

/**
 * Puts the head and the rows into one list, so that a whole table can be compared at once.
 */
const cellsOf = (bytes: Uint8Array) => {
  const { columns, rows } = readCsv(bytes);
  return [columns, ...rows.map(({ cells }) => cells)];
};
const utf8 = (text: string) => new TextEncoder().encode(text);

// prettier-ignore
test.each([
  ['a byte order mark', utf8('\uFEFFName,City\r\nZoë,Köln\r\n'), [['Name', 'City'], ['Zoë', 'Köln']]],
  ['semicolons, with commas in the cells', utf8('Name;Tags\nAnn;a,b,c,d'), [['Name', 'Tags'], ['Ann', 'a,b,c,d']]],
  ['commas, breaks and quotes in quotes', utf8('"A;B;C",Note\nAnn,"one, ""two""\r\nthree"'), [['A;B;C', 'Note'], ['Ann', 'one, "two"\nthree']]],
  ['a separator that the first line names', utf8('\uFEFFsep=;\r\nName;City\r\nAnn;Ulm'), [['Name', 'City'], ['Ann', 'Ulm']]],
  ['one column', utf8('Name\nAnn'), [['Name'], ['Ann']]],
  ['an old Windows file', Uint8Array.from([0x4e, 0x0a, 0x5a, 0x6f, 0xeb]), [['N'], ['Zoë']]],
  ['UTF-16 with tabs', Uint8Array.from([0xff, 0xfe, 65, 0, 9, 0, 66, 0]), [['A', 'B']]],
  ['nothing', utf8(''), [[]]],
])('reads %s', (_, bytes, cells) => expect(cellsOf(bytes)).toEqual(cells));

// None of these bytes are valid UTF-8, so the reader falls back to the older encoding of the
// country.
test.each([
  ['CZ', [0x8e, 0x6f, 0xf8, 0x65], 'Žoře'],
  ['KW', [0xe4, 0xe6, 0xd1], 'نور'],
  ['MA', [0x5a, 0x6f, 0xe9], 'Zoé'],
  ['JP', [0x8e, 0x52, 0x93, 0x63], '山田'],
])('reads what a spreadsheet in %s saves', (countryCode, bytes, name) =>
  expect(readCsv(Uint8Array.from(bytes), countryCode).columns).toEqual([name]),
);

test('rows keep the numbers that a spreadsheet shows', () => {
  const { rows } = readCsv(utf8('Name,Note\nAnn,"a\nb"\n,\n\nBen,'));
  // The break inside Ann's quotes doesn't start a new row, so she is row 2. Rows 3 and 4 are empty
  // and left out but still counted, which makes Ben row 5.
  expect(rows.map(({ number }) => number)).toEqual([2, 5]);
});

test('a quote that never ends is not taken for one long cell', () => {
  expect(() => readCsv(utf8('Name\n"Ann\nBen'))).toThrow(BrokenCsvError);
});

test('what is written reads back, but a formula is no longer one', () => {
  const written = writeCsv([
    ['Name', 'Mobile'],
    ['=cmd(), "x"', '+44 7700 900123'],
  ]);
  // The formula comes back with an apostrophe in front. The phone number begins with a plus but
  // holds only digits and spaces after it, so it stays as it was.
  expect(cellsOf(utf8(written))[1]).toEqual([`'=cmd(), "x"`, '+44 7700 900123']);
});
