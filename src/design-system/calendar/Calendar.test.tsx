/*
 * Checks the labels that the days of a month have for a screen reader in French.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { inLanguage } from '#src/localisation/dates/formatCases.ts';
import { Calendar } from './Calendar.tsx';

// 1 March 2027 is a Monday. The empty cell before it has no label, so the list begins with the
// 1st.
test('a French screen reader says “lundi 1er mars”', () => {
  const { container } = inLanguage('fr-FR', () => renderInTest(<Calendar currentDate="2027-03-01" />));
  const labels = [...container.querySelectorAll('td [aria-label]')].map((day) =>
    day.getAttribute('aria-label'),
  );
  expect(labels.slice(0, 2)).toEqual(['lundi 1er mars 2027', 'mardi 2 mars 2027']);
});
