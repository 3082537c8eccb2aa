/*
 * Runs the date formatters in French and Spanish to check where "1" becomes "1er".
 */
import { expect, test } from 'vitest';
import { formatDate, formatDateTime } from '#src/core/dates/formatDate.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { inLanguage } from './formatCases.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

// "11 mars" and "01:01" must stay as they are, because only a 1 that stands alone before a month,
// or opens a range such as "1–19 mars", is changed.
test.each([
  ['fr-FR', () => formatDate('2026-04-01'), '1er avr. 2026'],
  ['fr-FR', () => formatDate('2026-03-11', { format: 'longDateFormat' }), '11 mars 2026'],
  ['fr-FR', () => formatDateTime('2026-08-01T01:01', { timeFormat: '24h' }), '1er août 2026, 01:01'],
  [
    'fr-FR',
    () => formatDateRange('2026-03-01', '2026-03-19', { format: 'longDateFormat' }),
    '1er–19 mars 2026',
  ],
  ['fr-FR', () => formatDateRange('2026-03-01', '2026-04-01', { showYear: false }), '1er mars – 1er avr.'],
  ['fr-FR', () => formatDateWithPattern('2026-05-01', 'dddd D MMMM'), 'vendredi 1er mai'],
  ['es-ES', () => formatDate('2026-10-01'), '1 oct 2026'],
])('%s writes the first of a month as people there do', (locale, write, text) => {
  // `inLanguage` restores the language itself, so no clean-up hook is needed.
  expect(inLanguage(locale, write)).toBe(text);
});
