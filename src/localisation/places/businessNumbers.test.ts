/*
 * Checks the tax and register numbers of several countries: right ones pass, one changed digit
 * makes them fail, and countries or kinds without a check accept anything. The last rows cover how
 * a tax number is written.
 */
import { expect, test } from 'vitest';
import { isRegisterNumber, isTaxNumber, writeTaxNumber } from './businessNumbers.ts';

/**
 * Raises the last digit by one, with 9 going to 0, even if a letter follows: "12345678Z" gives
 * "12345679Z".
 */
const wrongDigit = (number: string) =>
  number.replace(/\d(?=\D*$)/, (digit) => String((Number(digit) + 1) % 10));

// For 25596641, the weighted sum of the first seven digits is 176, a multiple of 11. That leaves
// 11, whose last digit is the check digit 1.
test.each([
  ['BR', isTaxNumber, ['12.345.678/0001-95', '12345678000195', '12.ABC.345/01DE-35', '111.444.777-35']],
  ['CZ', isTaxNumber, ['CZ25596641', 'cz 25596641']],
  ['CZ', isRegisterNumber, ['25596641', '69663963', '00006947']],
  ['ES', isTaxNumber, ['A28015865', 'ESA28015865', 'B-12345674', '12345678Z', 'X-1234567-L', 'Q2818014I']],
  ['FR', isRegisterNumber, ['732 829 320', '73282932000074', '303 265 045 00011']],
  ['IT', isTaxNumber, ['12345678903', 'IT 12345678903', '00743110157']],
  ['PT', isTaxNumber, ['123456789', 'PT 501 442 600', '503504564']],
])('in %s, right numbers pass, and those with a wrong digit don’t', (country, isRight, numbers) => {
  expect(numbers.filter((number) => !isRight(number, country))).toEqual([]);
  expect(numbers.map(wrongDigit).filter((number) => isRight(number, country))).toEqual([]);
  expect(isRight('1234', country)).toBe(false);
});

// "CZ7801234567" passes by its length alone, and France has a check only for register numbers.
test.each([
  ['BR', ''],
  ['CZ', 'CZ7801234567'],
  ['GB', 'GB123456789'],
  ['US', '12-3456789'],
  ['FR', 'FR40303265045'],
])('in %s, nothing speaks against the tax number “%s”', (country, number) =>
  expect(isTaxNumber(number, country)).toBe(true),
);

// The third row has wrong check digits, so it gets no punctuation. Outside Brazil, only the outer
// blanks go.
test.each([
  ['12345678000195', 'BR', '12.345.678/0001-95'],
  ['111444777-35', 'BR', '111.444.777-35'],
  ['12345678000190', 'BR', '12345678000190'],
  [' DE 123456789 ', 'DE', 'DE 123456789'],
])('the tax number "%s" is written in %s as "%s"', (typed, country, written) =>
  expect(writeTaxNumber(typed, country)).toBe(written),
);
