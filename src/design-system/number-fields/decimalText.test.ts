/*
 * Pins down the text rules behind the number fields: how a value is written, which typed or pasted
 * text is accepted, and what is left after leaving the field. The tests for accepting text pass
 * "before" as the previous text, so getting "before" back means that the input was refused.
 */
import { expect, test } from 'vitest';
import { acceptDecimalInput, formatToPrecision, normalizeDecimalInput } from './decimalText.ts';

// Halves round upwards, so -2.5 becomes -2 and not -3. Numbers are padded or rounded, but texts
// only lose spare zeros: "4.755" keeps its third decimal even with a precision of 2.
test.each([
  [2.5, 0, '3'],
  [-2.5, 0, '-2'],
  [3, 2, '3.00'],
  [-0.001, 2, '0.00'],
  ['12,5', 2, '12.5'],
  ['12.', 0, '12.'],
  ['100.00', 0, '100'],
  ['4.7500', 3, '4.750'],
  ['4.755', 2, '4.755'],
  [undefined, 2, ''],
])('%s with %i decimals is written "%s"', (value, precision, text) => {
  expect(formatToPrecision(value, precision)).toBe(text);
});

test.each([-1, 1.5])('%d is no precision', (precision) => {
  expect(() => formatToPrecision('1', precision)).toThrow('Precision must be a non-negative integer');
});

test.each(['', '-', '007', '12.', '12,34', '-0.5'])('"%s" may be typed', (text) => {
  expect(acceptDecimalInput(text, 'before', 2)).toBe(text.replace(',', '.'));
});

// "1,200" with two decimals must be a thousand, since three digits don't fit behind the point.
// With three decimals "1,250" could be either, so it stays a decimal. "1,200,50" uses one
// separator in both roles and is refused.
test.each([
  ['1,200', 2, '1200'],
  ['1,200.5', 2, '1200.5'],
  ['1.200,50', 2, '1200.50'],
  ['1,200,000', 0, '1200000'],
  ['1,250', 3, '1.250'],
  ['.75', 2, '0.75'],
  [',75', 2, '0.75'],
  ['-.5', 2, '-0.5'],
  ['1,20,300', 2, 'before'],
  ['1,200,50', 2, 'before'],
  ['12,5', 0, 'before'],
])('"%s" pasted with %i decimals gives %s', (text, precision, accepted) => {
  expect(acceptDecimalInput(text, 'before', precision)).toBe(accepted);
});

test.each([
  ['.5', 0, false],
  ['12.345', 2, false],
  ['1.2.3', 2, false],
  ['+1', 2, false],
  ['1e3', 2, false],
  ['--1', 2, false],
  ['12.5', 0, false],
  ['-5', 2, true],
])('"%s" is refused with %i decimals', (text, precision, onlyPositive) => {
  expect(acceptDecimalInput(text, 'before', precision, onlyPositive)).toBe('before');
});

// An empty text counts as zero and becomes "0.00" unless it may stay empty. A lone "-" is not a
// number at all, so it is cleared.
test.each([
  ['12.', false, false, '12.00'],
  ['1,5', false, false, '1.50'],
  ['-', false, false, ''],
  ['', false, false, '0.00'],
  ['', false, true, ''],
  ['0', false, true, '0.00'],
  ['0', true, false, ''],
])('"%s" left (no zeroes: %s, may be empty: %s) becomes "%s"', (text, noZeroes, allowEmpty, settled) => {
  expect(normalizeDecimalInput(text, 2, noZeroes, allowEmpty)).toBe(settled);
});
