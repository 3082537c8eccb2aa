// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { hoursToDuration } from '#src/reports/table/useReportFormats.ts';
import { columnsOf, customise, getSectionAvailabilityLabel, withChoices } from './customisation.ts';
import { formatDayRange } from './dateLabels.ts';
import { questionIn } from './reportAddress.ts';

/**
 * Each letter becomes an item whose id and title are that letter, so "abc" stands for three items.
 */
const items = (text: string) => text.split('').map((id) => ({ id, title: id }));

// The second number counts shown and hidden items together: "a" and "bc" give 1 of 3. A section
// without items reads the same as no section.
test.each([
  [undefined, 'Not available'],
  [['', ''], 'Not available'],
  [['a', ''], '1 of 1 available shown'],
  [['a', 'bc'], '1 of 3 available shown'],
  [['abc', 'de'], '3 of 5 available shown'],
  [['', 'ab'], '0 of 2 available shown'],
])('of %j: %s', (section, label) => {
  // An undefined section skips the mapping and falls back to two empty lists, while the call below
  // still receives undefined.
  const [shownItems = [], hiddenItems = []] = section?.map(items) ?? [];
  expect(getSectionAvailabilityLabel(section && { shownItems, hiddenItems })).toBe(label);
});

test('an order that names a hidden column and leaves out a shown one', () => {
  const choice = { section: 'columns', shownItems: ['d', 'x', 'b', 'a'], hiddenItems: ['b'] };
  // The saved order has an unknown "x", which is dropped, and "b" both shown and hidden, where
  // hidden wins. "c" is in neither list, so it stays visible after the named ones.
  const { shownItems, hiddenItems } = customise(items('abcd'), choice);
  expect([shownItems, hiddenItems].map((list) => list.map(({ id }) => id).join(''))).toEqual(['dac', 'b']);
});

test('sections that share columns each keep their order', () => {
  // The leading "-" stands for the first column of each table, which is not among the expected
  // results. "x" precedes "a" in the second table, so it has to land before "a" in the merged
  // order too.
  const tables = ['-iatps', '-xa', '-nprsv'].map((text) => ({ columns: items(text) }));
  expect(columnsOf(tables).map(({ id }) => id)).toEqual([...'ixatnprsv']);
});

test('a choice of columns leaves alone those that other groupings have', () => {
  const choice = (shownItems: string[], hiddenItems: string[]) => ({
    section: 'columns',
    shownItems,
    hiddenItems,
  });
  // "date" is absent from the new choice, yet it must stay hidden. The section that was not
  // changed is kept as the same object.
  const before = [choice(['a'], ['date', 'b']), { section: 'grouping', shownItems: [], hiddenItems: [] }];
  expect(withChoices(before, [choice(['b'], ['a'])])).toEqual([before[1], choice(['b'], ['a', 'date'])]);
});

test.each([
  ['2026-01-03', '2026-01-06', '3 Jan - 6 Jan 2026'],
  ['2025-12-30', '2026-01-02', '30 Dec 2025 - 2 Jan 2026'],
  ['2026-03-19', '2026-03-19', '19 Mar 2026'],
])('%s to %s reads %s', (from, to, label) => expect(formatDayRange(from, to)).toBe(label));

// 1.995 hours are 119.7 minutes, which round to 120 and so read "2 hr", not "1 hr, 60 min".
test.each([
  [1.5, '1 hr, 30 min'],
  [1.995, '2 hr'],
  [0.25, '15 min'],
  [0, '0 min'],
])('%s hours are %s', (hours, text) => expect(hoursToDuration(hours)).toBe(text));

/**
 * A fixed today keeps the expected ranges independent of the day on which the tests run.
 */
const DAY = { today: '2026-03-19', firstDayOfWeek: 1 };

// A shortcut wins over a date beside it. 30 February is no real day, so that address falls back to
// the month up to today. In the last one the filter's hyphens become underscores and the empty
// filter is dropped.
test.each([
  ['', { dateFrom: '2026-03-01', dateTo: '2026-03-19' }, {}],
  ['?shortcut=yesterday&dateTo=2020-01-01', { dateFrom: '2026-03-18', dateTo: '2026-03-18' }, {}],
  ['?dateFrom=2026-02-30&dateTo=2026-03-02', { dateFrom: '2026-03-01', dateTo: '2026-03-19' }, {}],
  [
    '?dateFrom=2026-03-02&dateTo=2026-03-03&sortBy=total&sortOrder=desc&report-employee-id=7&report-type=',
    { dateFrom: '2026-03-02', dateTo: '2026-03-03' },
    { sort: '-total', filters: [{ id: 'employee_id', value: '7' }] },
  ],
])('an address with "%s"', (search, days, rest) =>
  expect(questionIn('sales_summary', search, DAY)).toMatchObject({ dateRange: days, ...rest }),
);
