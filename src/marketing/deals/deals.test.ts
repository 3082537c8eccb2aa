// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { DEAL_ROUTES } from '#src/marketing/paths.ts';
import { readPeakPricingSettingsByLocation } from '#src/marketing/peak-pricing/peakPricingApi.ts';
import { DEFAULT_TIME_RANGE, findWrongRange } from '#src/marketing/peak-pricing/peakPricingForm.ts';
import { getPeakPricingWizardSteps } from '#src/marketing/peak-pricing/peakPricingSteps.tsx';
import { blankDeal, toDealConfiguration, toDealValues, toDiscountFormValue } from './dealForm.ts';
import { getDealsReturnPath } from './dealsReturnPath.ts';

// Percentages are rounded, 12.5 up and 12.4 down. A fixed amount keeps its text to the last zero,
// and an empty field doesn't turn into 0.
test.each([
  ['percentage', 12.5, '13'],
  ['percentage', '12.4', '12'],
  ['percentage', '', ''],
  ['fixed', '12.50', '12.50'],
] as const)('a discount of type %s: %s becomes %s', (type, number, text) =>
  expect(toDiscountFormValue({ type, number })).toEqual({ type, number: text }),
);

// Goes from form values to a configuration and back, without a server. The values that an off-peak
// deal doesn't send have to come from the blank form.
test('a deal comes back from the server as it was typed', () => {
  // The blank form has two locations and the deal only one, so the test would notice if the
  // locations were taken from the wrong side.
  const blank = blankDeal(['5000001', '5000002'], '2026-03-19');
  const typed = {
    ...blank,
    name: 'Quiet Mondays',
    dealType: 'off_peak' as const,
    locationIds: ['5000002'],
    hasAppointmentDates: true,
    appointmentStart: '2026-04-01',
  };
  const stored = {
    id: '1',
    dealType: typed.dealType,
    status: 'enabled' as const,
    currentVersion: toDealConfiguration(typed),
  };
  expect(Object.keys(stored.currentVersion.servicesByLocation)).toEqual(['5000002']);
  // This includes `hoursAhead`: it is sent as null for this type and is '24' again only because
  // the blank form says so.
  expect(toDealValues(stored, blank)).toMatchObject(typed);
});

// Each row has the edited id, the number of locations, the size of the team and the steps
// expected. Only a new setup asks for locations, and a team of one has no step for employees.
test.each([
  ['new', 3, 2, ['locations', 'employees', 'booking-settings', 'smart-pricing-schedule', 'final']],
  ['bulk', 1, 2, ['employees', 'booking-settings', 'smart-pricing-schedule', 'final']],
  ['5000001', 3, 1, ['booking-settings', 'smart-pricing-schedule', 'final']],
])('setting up %s with %i locations and a team of %i', (editedLocationId, locations, employees, urls) => {
  // Just the lengths are filled in; the entries themselves are undefined.
  const steps = getPeakPricingWizardSteps({
    editedLocationId,
    locations: Array.from({ length: locations }),
    employees: Array.from({ length: employees }),
  });
  expect(steps.map(({ url }) => url)).toEqual(urls);
});

test('no team members are all of them, and the newest answer for a location counts', () => {
  const settings = { active: true, applyFor: 'all' as const, timeRanges: [], locationId: '7' };
  const services = { services: { all: true, ids: [] }, packages: { all: true, ids: [] } };
  // Each argument becomes one answer for the same location, '7', in the order given.
  const read = (...employees: (number[] | undefined)[]) =>
    readPeakPricingSettingsByLocation({
      data: employees.map((one) => ({ attributes: { ...settings, ...services, employees: one } })),
    })['7']?.employees;
  expect(read(undefined)).toEqual({ all: true, ids: [] });
  // The later answer replaces the earlier one, and the id 4 comes out as text.
  expect(read([], [4])).toEqual({ all: false, ids: ['4'] });
});

test('a day that is switched on has hours that can be saved; others are told apart', () => {
  // Times are seconds since midnight, so 3600 is 01:00 and 7200 is 02:00.
  const between = (from: number, to: number, number = '10') => ({
    ...DEFAULT_TIME_RANGE,
    startTimeInSeconds: String(from),
    endTimeInSeconds: String(to),
    value: { number, type: 'percentage' as const },
  });
  const wrong = (...ranges: ReturnType<typeof between>[]) => findWrongRange(ranges);
  // The range a day starts with has to pass as it is.
  expect(findWrongRange([DEFAULT_TIME_RANGE])).toBeUndefined();
  // The two ranges meet at 7200 without overlapping. They are also given latest first, so the
  // check can't rely on their order.
  expect(wrong(between(7200, 9000), between(3600, 7200))).toBeUndefined();
  // In turn: a range without length, two that share the time from 7200 to 9000, and one without a
  // percentage.
  expect([
    wrong(between(7200, 7200)),
    wrong(between(3600, 9000), between(7200, 10_800)),
    wrong(between(0, 7200, '')),
  ]).toEqual(['The end must be after the start', 'These hours overlap', 'Enter a percentage from 1 to 100']);
});

// A path within the app is kept together with its query. An address that starts with two slashes
// names another host in a browser, so it gives way to the list, as does a missing one.
test.each([
  ['/clients/drawer/customer/1?a=1', '/clients/drawer/customer/1?a=1'],
  ['//elsewhere.example', DEAL_ROUTES.LIST],
  [undefined, DEAL_ROUTES.LIST],
])('a deal begun at %s leads back to %s', (redirectFrom, path) => {
  // The return path is read from the state of the current history entry, so it has to be put there
  // first.
  currentHistory().replace('/marketing/deals', { redirectFrom });
  expect(getDealsReturnPath()).toBe(path);
});
