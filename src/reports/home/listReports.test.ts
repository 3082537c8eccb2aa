/*
 * Runs listReports over four reports, each case changing only some of the usual filters and
 * comparing the names in order.
 */
import { expect, test } from 'vitest';
import { listReports } from './listReports.ts';

/**
 * A date makes a report custom, and one without a date is standard.
 */
const report = (name: string, createdBy = 'Quorvel', updatedAt: string | null = null) => ({
  id: name,
  name,
  createdBy,
  updatedAt,
  description: name === 'Taxes' ? 'What the bookkeeper asks for' : '',
  category: updatedAt ? 'custom' : 'standard',
  isFavourite: false,
});
/**
 * The order here differs from both sorted results, so a sort that did nothing would fail.
 */
const REPORTS = [
  report('Working hours'),
  report('Taxes'),
  report('émile’s sales', 'Priya Nair', '2026-03-02T10:00:00Z'),
  report('Team sales', 'Priya Nair', '2026-03-07T10:00:00Z'),
];
const USUAL = { sortBy: 'category', sortOrder: 'ASC', createdBy: 'anyone', search: '' };

// The two reports without a date tie. They are first put in reverse order of name, Working hours
// before Taxes, and the reversal for DESC then makes that Taxes, Working hours.
test.each([
  ['as the service has them', {}, ['Working hours', 'Taxes', 'émile’s sales', 'Team sales']],
  ['by name', { sortBy: 'name' }, ['émile’s sales', 'Taxes', 'Team sales', 'Working hours']],
  [
    'what was changed last first',
    { sortBy: 'updatedAt', sortOrder: 'DESC' },
    ['Team sales', 'émile’s sales', 'Taxes', 'Working hours'],
  ],
  ['one person’s', { createdBy: 'Priya Nair' }, ['émile’s sales', 'Team sales']],
  ['found without accents, in any part', { search: 'emiles' }, ['émile’s sales']],
  ['found by its description', { search: 'bookkeeper' }, ['Taxes']],
])('%s', (_, filters, names) =>
  expect(listReports(REPORTS, { ...USUAL, ...filters }).map(({ name }) => name)).toEqual(names),
);
