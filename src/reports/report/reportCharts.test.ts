// @vitest-environment jsdom
import { expect, test } from 'vitest';
import type { ReportColumn, ReportColumnType, ReportTableData } from '#src/reports/wire.ts';
import { chartChoice, chartOf, drawableColumns } from './reportCharts.ts';

const column = (id: string, type: ReportColumnType): ReportColumn => ({ id, title: id, type });
/**
 * Kept as one object because the chart finds its column by identity; an equal copy would not be
 * found in the table.
 */
const total = column('total', 'MONEY');

/**
 * Each row repeats its amount as the average and has one item. The totals are fixed texts and
 * don't add up the rows given.
 */
const tableOf = (rows: [id: string, total: string][], first: ReportColumnType = 'TEXT'): ReportTableData => ({
  id: '0',
  title: 'Sales',
  columns: [column('group', first), column('items', 'INTEGER'), total, column('average', 'MONEY')],
  rows: rows.map(([id, amount]) => ({ id, values: [id, 1, amount, amount] })),
  totals: { values: [null, rows.length, '90.00', '30.00'] },
});
/**
 * Without a compared period there is one series, so the first value of each bar is the present
 * one.
 */
const draw = (table: ReportTableData, period = { dateFrom: '2026-03-01', dateTo: '2026-03-05' }) =>
  chartOf(table, { period, comparedPeriod: null }, { column: total, format: String });
/**
 * Reduces each bar to its full name and raw amount. It requires a figure, so it doesn't suit bars
 * whose value is null.
 */
const barsOf = (table: ReportTableData) =>
  draw(table).chart.columns.map(({ tooltipLabel, values }) => [tooltipLabel, values[0]!.value!.value]);

test('a day without a sale has its place', () => {
  // The rows are given latest first, so the test covers the sorting as well as the added days.
  const days = tableOf(
    [
      ['2026-03-04', '50.00'],
      ['2026-03-02', '-10.00'],
    ],
    'DATE_DAY',
  );
  // Added days hold the number 0, while days with a row keep the text that came with it. The
  // period, 1 to 5 March, sets both ends.
  expect(barsOf(days)).toEqual([
    ['2026-03-01', 0],
    ['2026-03-02', '-10.00'],
    ['2026-03-03', 0],
    ['2026-03-04', '50.00'],
    ['2026-03-05', 0],
  ]);
  // Months are filled only between the first and last row, here across the turn of the year; the
  // period in March plays no part.
  const months = tableOf(
    [
      ['2025-11', '1.00'],
      ['2026-01', '2.00'],
    ],
    'DATE_YEAR_MONTH',
  );
  expect(barsOf(months).map(([month]) => month)).toEqual(['2025-11', '2025-12', '2026-01']);
});

test('of many people or products the highest are drawn, and it says so', () => {
  // The amounts rise with the index, so the highest rows come last in the table and must be moved
  // to the front.
  const many = tableOf(Array.from({ length: 30 }, (_, index) => [`p${index}`, `${index}.00`]));
  expect(barsOf(many).slice(0, 2)).toEqual([
    ['p29', '29.00'],
    ['p28', '28.00'],
  ]);
  expect(draw(many).description).toBe('Top 12 of 30');
});

test('beside an earlier period each has a series, and nothing before is no change', () => {
  const table = tableOf([['Amara', '50.00']]);
  // The row had nothing in the earlier period, so its change is null, while the totals fell from
  // an amount of 60.00 with a change given as 50.
  const compared = {
    ...table,
    rows: [{ ...table.rows[0]!, compared: [null, 0, '0.00', '0.00'], changes: [null, null, null, null] }],
    totals: { ...table.totals, compared: [null, 1, '60.00', '1.00'], changes: [null, 0, 50, 0] },
  };
  const { chart, mainValue } = chartOf(
    compared,
    {
      period: { dateFrom: '2026-03-01', dateTo: '2026-03-02' },
      comparedPeriod: { dateFrom: '2026-02-27', dateTo: '2026-02-28' },
    },
    { column: total, format: String },
  );
  expect(chart.series.map(({ name }) => name)).toEqual(['27 Feb - 28 Feb 2026', '1 Mar - 2 Mar 2026']);
  // Index 1 is the present period, as the earlier one comes first in each bar.
  expect(chart.columns[0]!.values[1]!.diff).toBeNull();
  expect(mainValue!.comparison).toMatchObject({ diff: { value: { value: 50 }, sentiment: 'POSITIVE' } });
});

test('until somebody chooses, the total is drawn; single records never are', () => {
  const columns = drawableColumns(tableOf([]));
  expect(chartChoice(columns).shownItems).toEqual(['total']);
  // Hiding every column is a choice too. It names columns that exist, so the same object comes
  // back instead of the default.
  const none = { section: 'chart', shownItems: [], hiddenItems: ['items', 'total', 'average'] };
  expect(chartChoice(columns, none)).toBe(none);
  // This choice was made when there were no columns to choose from.
  expect(chartChoice(columns, { ...none, hiddenItems: [] }).shownItems).toEqual(['total']);
  // One column of type DATE marks the rows as single records, which rules out even the money
  // columns.
  const records = tableOf([]);
  expect(drawableColumns({ ...records, columns: [...records.columns, column('date', 'DATE')] })).toEqual([]);
});
