/*
 * Checks how raw dashboard answers become rows and breakdowns, mostly at the edges: unknown
 * channels, missing values and answers that are no object at all. It also covers two small
 * lookups, the colours of channels and the former names of fields.
 */
import { expect, test } from 'vitest';
import { channelColour } from '#src/reports/charts/channelColour.ts';
import { currentFieldName } from '#src/reports/report/currentFieldName.ts';
import { toSalesOverTime, toTopEmployeeRows, toTotalSalesStatbox } from './statPayload.ts';

const shown = { loading: false, compareText: 'vs last week' };

test('the channels of a total stand by their value', () => {
  const data = {
    total_sales_statbox: {
      total: { value: 35, diff: 4 },
      walk_in: { value: 10, diff: null },
      quorvel_marketplace: { value: 25, diff: -2 },
      fax: {},
    },
  };
  // The channels arrive as 10, 25 and nothing, and leave as 25, 10 and 0. The unknown "fax" keeps
  // its own name.
  const { stat, compareValue, breakdownItems } = toTotalSalesStatbox({ data, ...shown });
  expect([stat, compareValue]).toEqual([35, 4]);
  expect(breakdownItems.map(({ name, value }) => `${name} ${value}`)).toEqual([
    'Quorvel marketplace 25',
    'Walk-In 10',
    'fax 0',
  ]);
  expect([channelColour('fax'), channelColour('marketing')]).toEqual([undefined, '#F19101']);
});

test.each([undefined, null, 'down', []])('an answer like %j leaves the widgets empty', (data) => {
  // toEqual ignores undefined properties, so stat and compareValue need no mention here.
  expect(toTotalSalesStatbox({ data, ...shown })).toEqual({ ...shown, breakdownItems: [] });
  expect(toTopEmployeeRows(data, 'top_employees')).toEqual([]);
  const options = { loading: false, hideCompareTo: false, isBarChart: () => true };
  // The function returns before it needs a date, so this providerMoment is never called.
  expect(toSalesOverTime({ data, ...options, providerMoment: () => null as never })).toBeUndefined();
});

test('a team member’s row has their id as text', () => {
  const figure = { value: 1, diff: null };
  const member = { employee_id: 42, employee_name: 'Jun', employee_location: 'Soho' };
  const figures = { sales: figure, occupancy: figure, retention: figure, rating: figure };
  // The id goes in as the number 42, and the four figures must become cells in a fixed order.
  const [row] = toTopEmployeeRows({ top_employees: [{ ...member, ...figures }] }, 'top_employees');
  expect(row!.id).toBe('42');
  expect(row!.cells.map(({ type }) => type)).toEqual(['SALES_VALUE', 'OCCUPANCY', 'RETENTION', 'RATING']);
});

test('former names of fields still lead to theirs', () =>
  expect(['paidPlanName', 'total'].map(currentFieldName)).toEqual(['membershipName', 'total']));
