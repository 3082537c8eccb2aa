/*
 * Converts peak pricing between a location's stored settings and the wizard's form values, and
 * checks a day's hours. toPeakPricingValues fills the form from stored settings or defaults, and
 * toPeakPricingSettings turns the edited values back into settings for the chosen locations. Both
 * match days by position, so timeRanges must stay in weekday order in between.
 */
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { joinChanges, type Versions } from '#src/core/values/joinChanges.ts';
import { ALL_SERVICES, toSelectedServices, toServiceSelection } from '#src/marketing/deals/dealForm.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  PEAK_PRICE_KIND,
  PEAK_PRICING_APPLIES_TO,
  type PeakDay,
  type PeakPricingConfiguration,
  type PeakTimeRange,
  type Selection,
} from '#src/marketing/wire.ts';
import type { PeakPricingLocationSettings } from './peakPricingApi.ts';

/**
 * Each value is also a key of PeakPricingValues, because the steps pass it as a field name.
 */
export const PEAK_PRICING_FORM_FIELDS = {
  SELECTED_LOCATIONS: 'selectedLocations',
  SELECTED_EMPLOYEES: 'selectedEmployees',
  /** The bundles, too: one picker has both. */
  SELECTED_SERVICES: 'selectedServices',
  APPLY_FOR: 'applyFor',
  TIME_RANGES: 'timeRanges',
} as const;

/** One day's hours. Without any, the usual prices apply. */
export interface PeakWeekday {
  /** 0 is Sunday. */
  weekday: number;
  ranges: readonly PeakTimeRange[];
}

export interface PeakPricingValues {
  selectedLocations: readonly string[];
  selectedEmployees: Selection;
  selectedServices: ServiceSelection;
  applyFor: PeakPricingConfiguration['applyFor'];
  timeRanges: readonly PeakWeekday[];
}

const HOUR = 3600;

/** The hours of a day that was just switched on. */
export const DEFAULT_TIME_RANGE: PeakTimeRange = {
  startTimeInSeconds: String(9 * HOUR),
  endTimeInSeconds: String(11 * HOUR),
  kind: PEAK_PRICE_KIND.DECREASE,
  value: { number: '10', type: 'percentage' },
};

/**
 * Without stored settings, all employees, services and bookings are selected and no day has hours.
 * The result has an entry for each weekday, even if the stored list is shorter.
 */
export function toPeakPricingValues(
  selectedLocations: readonly string[],
  stored?: PeakPricingLocationSettings,
): PeakPricingValues {
  return {
    selectedLocations,
    selectedEmployees: stored?.employees ?? { all: true, ids: [] },
    selectedServices: stored ? toServiceSelection(stored) : ALL_SERVICES,
    applyFor: stored?.applyFor ?? PEAK_PRICING_APPLIES_TO.ALL,
    timeRanges: WEEK_DAYS.map((_, weekday) => ({
      weekday,
      ranges: stored?.timeRanges[weekday]?.ranges ?? [],
    })),
  };
}

/**
 * The weekday number is dropped here, since a day is known by its place in the array. A day is
 * enabled when it has at least one range, so removing its last range switches it off.
 */
export const toPeakPricingSettings = (values: PeakPricingValues) => ({
  locationIds: values.selectedLocations,
  employees: values.selectedEmployees,
  ...toSelectedServices(values.selectedServices),
  applyFor: values.applyFor,
  timeRanges: values.timeRanges.map(({ ranges }): PeakDay => ({ enabled: ranges.length > 0, ranges })),
});

/** Why a day's hours can't be saved. */
export function findWrongRange(ranges: readonly PeakTimeRange[]): string | undefined {
  // The times are strings, and as text "36000" would sort before "9000", so they become numbers
  // first. Sorting by start lets the overlap check compare neighbours only.
  const inOrder = ranges
    .map(({ startTimeInSeconds, endTimeInSeconds }) => [Number(startTimeInSeconds), Number(endTimeInSeconds)])
    .toSorted(([a = 0], [b = 0]) => a - b);
  // This comes before the overlap check, which can rely on neighbours only if each range ends
  // after it starts.
  if (inOrder.some(([start = 0, end = 0]) => end <= start)) return __('The end must be after the start');
  // Ranges may touch: after 9:00 to 11:00, a start at 11:00 gives 39600 < 39600, which is false. A
  // start at 10:30 gives 37800 < 39600, an overlap.
  if (inOrder.some(([start = 0], index) => index > 0 && start < inOrder[index - 1]![1]!))
    return __('These hours overlap');
  // Both limits are included, so 1 and 100 pass while 0.5 and 101 fail. A day without ranges
  // passes all three checks.
  const isShare = ({ value }: PeakTimeRange) => Number(value.number) >= 1 && Number(value.number) <= 100;
  return ranges.every(isShare) ? undefined : __('Enter a percentage from 1 to 100');
}

/** Hours that two people have set for one day can both be kept, unless they overlap. */
export function canJoinRanges(value: Versions): boolean {
  // Two sets of hours can join without a clash and still break a rule together, such as 9:00 to
  // 11:00 beside 10:00 to 12:00, so the joined list is checked as well.
  const { joined, clashes } = joinChanges(value);
  return !clashes.length && !findWrongRange(joined as readonly PeakTimeRange[]);
}
