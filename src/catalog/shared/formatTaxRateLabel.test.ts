/*
 * Checks the wording of tax labels, mostly in American English and once in German.
 */
import { afterEach, expect, test } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';

// The language is shared state, so the German test would otherwise affect later ones.
afterEach(() => setCurrentLanguage('en-US'));

// Equal rates merge even if written differently, zeros drop out, and a group's own rate follows
// its members'.
test.each([
  [{ name: 'VAT', rate: '20.00' }, 'VAT (20%)'],
  [{ name: 'Local', taxRates: [{ rate: '10' }, { rate: '10.0' }] }, 'Local (10%)'],
  [{ name: 'Mixed', rate: 5, taxRates: [{ rate: '0' }, { rate: '8.875' }] }, 'Mixed (8.875%, 5%)'],
  [{ name: 'Zero', rate: '0' }, 'Zero (0%)'],
  [
    { name: 'Local', rate: null, taxRates: [{ rate: '5' }, { rate: '5' }, { rate: '10' }] },
    'Local (5%, 10%)',
  ],
])('%j reads %s', (tax, label) => expect(formatTaxRateLabel(tax)).toBe(label));

test('a rate is written as the language writes it, and whole', () => {
  setCurrentLanguage('de-DE');
  expect(formatTaxRateLabel({ name: 'MwSt.', rate: '8.3125' })).toBe('MwSt. (8,3125\u00a0%)');
});
