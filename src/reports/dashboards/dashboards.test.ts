// @vitest-environment jsdom
import type { Cache, ResolveInfo } from '@urql/exchange-graphcache';
import { afterEach, expect, test, vi } from 'vitest';
import { currentAddress } from '#src/reports/report/reportAddress.ts';
import type { RichWidget } from '#src/reports/wire.ts';
import { syncCompareToParam } from './dashboardClient.ts';
import { dashboardLinkTo, parseGridTemplate } from './dashboardGridHelpers.ts';
import { prefixBreakdownLabels } from './prefixBreakdownLabels.ts';
import { isRichDashboard } from './richDashboards.ts';
import { minutesSince } from './useLastUpdatedText.ts';

// The fake clock is set inside one test only. Restoring it here also covers a run whose assertion
// fails, so later tests never inherit the frozen time.
afterEach(() => void vi.useRealTimers());

// The underscore spelling belongs to the set and the hyphen spelling doesn't, so only the first
// two ids remain.
test('one hyphen tells two dashboards apart', () => {
  const ids = ['loyalty_dashboard', 'online_presence', 'online-presence', 'performance'];
  expect(ids.filter(isRichDashboard)).toEqual(ids.slice(0, 2));
});

// Repeated numbers count once: '0,1' and '2,2' hold 0, 1 and 2, so three places. The column count
// comes from the first row alone.
test.each([
  [['0,1', '2,2'], 3, 2, '"A B" "C C"'],
  [['0,0,0', '1,2,3', '4,4,4'], 5, 3, '"A A A" "B C D" "E E E"'],
  [['0,0', '1,2', '3,3', '4,4'], 5, 2, '"A A" "B C" "D D" "E E"'],
])('%j has %i places in %i columns', (template, itemsCount, columnCount, gridTemplateAreas) =>
  expect(parseGridTemplate(template)).toEqual({ itemsCount, columnCount, gridTemplateAreas }),
);

// No location is given, and the expected address has no parameter for it.
test('the head of an embedded dashboard leads to its report with the same person and range', () => {
  const link = { type: 'REPORT', id: 'performance', text: '' };
  expect(dashboardLinkTo(link, { employeeId: '7', shortcut: 'today' })).toBe(
    '/analytics/reports/performance?shortcut=today&report-employee-id=7',
  );
  expect(dashboardLinkTo({ ...link, type: 'EMPLOYEE', id: '7' })).toMatch(/\/drawer\/team-member\/7/);
});

/**
 * One entry of each kind: with an amount, without one, and null. Only the first may change.
 */
const WIDGET: RichWidget & { __typename: string } = {
  __typename: 'RichWidget',
  id: 'sales',
  title: 'Sales',
  breakdown: [{ label: 'Gold', mainValue: { value: '1200', format: 'CURRENCY' } }, { label: 'None' }, null],
};

test('the amount before a tier’s name is never written twice', () => {
  const labelsOf = (id: string) =>
    prefixBreakdownLabels([WIDGET], id, 'GBP')[0]!.breakdown!.map((entry) => entry?.label);
  // The second pass gets the same WIDGET. Had the first one written into it, the label would now
  // start with the amount twice.
  for (const _ of ['first', 'again'])
    expect(labelsOf('loyalty_dashboard')).toEqual(['£1,200.00 Gold', 'None', undefined]);
  expect(labelsOf('online_presence')).toEqual(['Gold', 'None', undefined]);
});

// An empty answer counts as '', so it differs from 'previous_year' and the page hears ''. Without
// a requested comparison nothing is reported, whatever the answer says.
test.each([
  ['previous_year', 'previous_period', ['previous_period']],
  ['previous_year', undefined, ['']],
  ['previous_year', 'previous_year', []],
  [null, 'previous_period', []],
])('asked for %s and answered with %s, the page hears %j', (compareTo, selectedValue, heard) => {
  const updateCompareToSearchParam = vi.fn();
  const variables = { compareTo, extra: { updateCompareToSearchParam } };
  const getDashboard = selectedValue ? { compareToFilter: { selectedValue } } : null;
  syncCompareToParam({ getDashboard }, { compareTo }, {} as Cache, { variables } as unknown as ResolveInfo);
  expect(updateCompareToSearchParam.mock.calls.flat()).toEqual(heard);
});

// Half a minute truncates to 0 and is raised to 1. A time nine seconds ahead of the clock is
// raised to 1 as well.
test.each([
  ['11:59:30', 1],
  ['11:55:00', 5],
  ['12:00:09', 1],
])('figures of %s are %i minutes old', (time, minutes) => {
  vi.useFakeTimers({ now: new Date('2026-03-19T12:00:00Z') });
  expect(minutesSince(`2026-03-19T${time}`)).toBe(minutes);
});

// The comma in '5,7' is expected in its encoded form, and undefined where the function offers no
// other address.
test.each([
  ['/sales', '?shortcut=today', undefined],
  ['/sales', '?location_id=5,7&shortcut=today', '/sales?shortcut=today&report-location-id=5%2C7'],
  ['/sales/filters-report', '?shortcut=today', '/sales/filters-drawer?shortcut=today'],
])('a link to %s%s leads to the report’s own address', (pathname, search, address) =>
  expect(currentAddress({ pathname, search })).toBe(address),
);
