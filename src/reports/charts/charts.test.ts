// @vitest-environment jsdom
import { afterEach, expect, test } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import type { ChartColumn, FigureChange } from '#src/reports/wire.ts';
import { displayedTrendDirection, formatChange } from './changeTexts.ts';
import { formatReportValue } from './figureTexts.ts';
import { toPieData } from './pieData.ts';
import { columnsPerLabel, firstAndLastTicks, layOutPlane } from './planeLayout.ts';
import { roundedTopBarPath } from './roundedTopBarPath.ts';

// The language is shared by the whole module, so a test that changes it would affect those after
// it.
afterEach(() => setCurrentLanguage('en-US'));

/**
 * Each argument is a column and each number in it a series. The names contain a space, so the
 * plane keeps room for two lines of labels.
 */
const columnsOf = (...amounts: number[][]): ChartColumn[] =>
  amounts.map((values, index) => ({
    name: `Day ${index}`,
    values: values.map((value) => ({ name: '', value: { value, format: 'CURRENCY' } })),
  }));
const size = { width: 350, height: 200, yAxisWidth: 50, isRtl: false };

// In the first row a radius of 2 leaves sides of 8 and a top of 6. In the third, the height limits
// the radius to 1 and no straight side remains.
test.each([
  [10, true, 'M0,10v-8a2,2 0 0 1 2,-2h6a2,2 0 0 1 2,2v8z'],
  [10, false, 'M0,10v-10a0,0 0 0 1 0,0h10a0,0 0 0 1 0,0v10z'],
  // It doesn't reach below the axis.
  [1, true, 'M0,1v0a1,1 0 0 1 1,-1h8a1,1 0 0 1 1,1v0z'],
])('a bar %d high, rounded: %s', (height, isTopBar, path) =>
  expect(roundedTopBarPath({ x: 0, y: 0, width: 10, height, isTopBar }).replaceAll('-0', '0')).toBe(
    path.replaceAll('-0', '0'),
  ),
);

test('the axis reaches below zero for refunds, and as high as a stack', () => {
  const plane = layOutPlane(columnsOf([50, 60], [-30, 10]), { ...size, isStacked: true });
  // The sums reach from -30 to 110, and rounding to steps of 50 widens that.
  expect(plane.y.domain()).toEqual([-50, 150]);
  expect(plane.zero).toBeLessThan(plane.bottom);
  // Unstacked, the largest single value counts: 60, not the sum of 110.
  expect(layOutPlane(columnsOf([50, 60]), size).y.domain()).toEqual([0, 60]);
  // With only zeros the axis still needs an extent, so it ends at 1.
  expect(layOutPlane(columnsOf([0]), size).y.domain()).toEqual([0, 1]);
});

test('from right to left the first column stands at the right', () => {
  const columns = columnsOf([1], [1], [1]);
  // The axis takes 50 of 350, so three columns are 100 wide each. From right to left the plane
  // starts at 0 instead of 50.
  expect([0, 1, 2].map(layOutPlane(columns, size).middleOf)).toEqual([100, 200, 300]);
  expect([0, 1, 2].map(layOutPlane(columns, { ...size, isRtl: true }).middleOf)).toEqual([250, 150, 50]);
});

test('labels share the room of several columns where they would touch', () => {
  // Only the longest word counts: "Mon" needs 3 × 7 + 10 = 31, which fits into 40. "Takeda" needs
  // 52, so it takes two columns of 30.
  expect(columnsPerLabel(['Mon', 'Tue'], 40)).toBe(1);
  expect(columnsPerLabel(['Priya Nair', 'Jun Takeda'], 30)).toBe(2);
  const data = [1, 2, 3].map((name) => ({ name }));
  expect([0, 1, 3].map((count) => firstAndLastTicks('name', data.slice(0, count)))).toEqual([
    [],
    [1],
    [1, 3],
  ]);
});

test('a pie has a slice for each series, from the first column', () => {
  const series = ['Online', 'Walk-in', 'Phone'].map((name) => ({ name, color: 'GREY' as const }));
  // The breakdown renames only the first slice, and the third series has no value, so it becomes
  // 0.
  const slices = toPieData({ type: 'pie', series, columns: columnsOf([5, 3], [9, 9]) }, [{ label: 'Web' }]);
  expect(slices.map(({ name, value }) => [name, value])).toEqual([
    ['Web', 5],
    ['Walk-in', 3],
    ['Phone', 0],
  ]);
  expect(toPieData({ type: 'pie', series, columns: [] })).toEqual([]);
});

test.each([
  [-12.5, 'PERCENTAGE', 'DOWN', '12.5%'],
  [0.0001, 'NUMBER', 'UP_DOWN', '0'],
  [0.0001, 'PERCENTAGE', 'UP_DOWN', '0%'],
  [250, 'CURRENCY', 'UP', '250'],
] as const)('a change of %d (%s) goes %s and reads %s', (value, format, direction, text) => {
  const change: FigureChange = { value: { value, format }, sentiment: 'POSITIVE' };
  expect([displayedTrendDirection(value), formatChange(change)]).toEqual([direction, text]);
});

test.each([
  ['en-US', '1234567.50', '€1.2M'],
  ['de-DE', '1234567.50', '1,2 Mio. €'],
  ['fr-FR', '1234567.50', '1,2 M €'],
  ['en-US', '990.1', '€990.10'],
  ['en-US', '500', '€500'],
])('an amount in short, in %s: %s', (locale, value, text) => {
  setCurrentLanguage(locale);
  const figure = { value, format: 'CURRENCY' } as const;
  const written = formatReportValue(figure, { currencyCode: 'EUR', isShort: true });
  // Some locales put a no-break space before the unit or the currency, while the expected texts
  // use plain ones.
  expect(written.replaceAll('\u00a0', ' ')).toBe(text);
});
