/*
 * Checks the percentage cleaner, the decimal counter, the byte sizes and the number parser, mostly
 * through tables that pair an input with its result.
 */
import { expect, test } from 'vitest';
import { formatByteSize } from './formatByteSize.ts';
import { countDecimalPlaces, parseNumberOrZero, sanitizePercentInput } from './numberInput.ts';

// "12.001" loses its point as well, because a fraction that starts with "00" is dropped whole.
// ".5" without decimals leaves an empty text, not "0".
test.each([
  ['12.345', '12.34', '12'],
  ['.5', '0.5', ''],
  ['12.', '12.', '12'],
  ['12.001', '12', '12'],
  ['99.99', '99.99', '99'],
  ['150', '100', '100'],
  ['007', '7', '7'],
  ['1a2%', '12', '12'],
  ['', '', ''],
])('the percentage "%s" is kept as "%s", without decimals as "%s"', (typed, text, whole) => {
  // The second call omits the flag and so covers the default, integers only.
  expect([sanitizePercentInput(typed, false), sanitizePercentInput(typed)]).toEqual([text, whole]);
});

test.each([
  [-1.5, 1],
  [0.125, 3],
  [1e-7, 7],
  [1.5e-7, 7],
  [1.5e21, 0],
])('%d has %i decimals', (value, places) => expect(countDecimalPlaces(value)).toBe(places));

// Units step by 1000, not 1024, so 1536 bytes are 1.54 kB.
test.each([
  [0, '0 B'],
  [1, '1 B'],
  [1000, '1 kB'],
  [1536, '1.54 kB'],
  [999_999, '1000 kB'],
  [26_214_400, '26.21 MB'],
  [1e9, '1 GB'],
  [5e15, '5000 TB'],
])('%i bytes are %s', (bytes, text) => expect(formatByteSize(bytes)).toBe(text));

test('what is no number is 0', () =>
  expect(['12.5', '', 'x', null].map(parseNumberOrZero)).toEqual([12.5, 0, 0, 0]));
