/*
 * Checks `nameTaxes` by language: French lists each tax with its rate and a decimal comma, leaves
 * out zero amounts and falls back to "Tax", which English always uses.
 */
import { expect, test } from 'vitest';
import { inLanguage } from '#src/localisation/dates/formatCases.ts';
import { nameTaxes } from './taxNames.ts';

const TPS = { name: 'TPS', rate: '5', amount: '2.10' };
const TVQ = { name: 'TVQ', rate: '9.975', amount: '4.19' };

test.each([
  ['fr-CA', [TPS, TVQ], 'TPS 5%, TVQ 9,975%'],
  ['fr-CA', [TPS, { ...TVQ, amount: '0.00' }], 'TPS 5%'],
  ['fr-CA', [], 'Tax'],
  ['en-CA', [TPS, TVQ], 'Tax'],
])('in %s, the line for taxes has the names that the receipt has', (locale, taxes, text) => {
  expect(inLanguage(locale, () => nameTaxes(taxes))).toBe(text);
});
