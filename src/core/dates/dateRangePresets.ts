/*
 * Works out the first and last day of named date ranges and labels them. Each rule in `RANGES`
 * depends only on today and the first day of the week; `dateRangePresets` wraps the rules with
 * defaults and a label that is looked up on reading. `getDateRangePreset` finds a preset by its
 * value, and `getPastPresetRanges` uses it to work out the past ones in one go.
 */
import { __ } from '#src/core/texts.ts';
import { Temporal } from './temporal.ts';

export const DATE_RANGE_PRESET = {
  CUSTOM: 'custom',
  TODAY: 'today',
  YESTERDAY: 'yesterday',
  LAST_7_DAYS: 'last_7_days',
  LAST_30_DAYS: 'last_30_days',
  LAST_90_DAYS: 'last_90_days',
  LAST_WEEK: 'last_week',
  LAST_MONTH: 'last_month',
  LAST_YEAR: 'last_year',
  WEEK_TO_DATE: 'week_to_date',
  MONTH_TO_DATE: 'month_to_date',
  QUARTER_TO_DATE: 'quarter_to_date',
  YEAR_TO_DATE: 'year_to_date',
  TOMORROW: 'tomorrow',
  NEXT_7_DAYS: 'next_7_days',
  NEXT_MONTH: 'next_month',
  NEXT_30_DAYS: 'next_30_days',
  ALL_PAST_TIME: 'all_past_time',
  ALL_TIME: 'all_time',
} as const;

export type DateRangePresetValue = (typeof DATE_RANGE_PRESET)[keyof typeof DATE_RANGE_PRESET];

/**
 * `getPastPresetRanges` returns its ranges in this order. `satisfies` checks the names but keeps
 * their literal types.
 */
export const PAST_DATE_RANGE_PRESETS = [
  'today',
  'yesterday',
  'last_7_days',
  'last_30_days',
  'last_90_days',
  'last_month',
  'last_year',
  'week_to_date',
  'month_to_date',
  'quarter_to_date',
  'year_to_date',
  'all_past_time',
] as const satisfies DateRangePresetValue[];

/** The first day of "All past time" and "All time". */
export const ALL_TIME_START_DATE = '2015-01-01';

type Day = Temporal.PlainDate;
type RangeRule = (today: Day, firstDayOfWeek: number) => [start: Day, end: Day];

const before = (day: Day, days: number) => day.subtract({ days });
const after = (day: Day, days: number) => day.add({ days });
/**
 * `dayOfWeek` runs from 1 for Monday to 7 for Sunday. Adding 7 keeps the remainder from going
 * negative: on a Monday with weeks from Saturday (6) it is (1 - 6 + 7) % 7 = 2 days back. On a
 * Sunday with weeks from Sunday, 14 % 7 gives 0.
 */
const firstOfWeek = (day: Day, firstDayOfWeek: number) =>
  before(day, (day.dayOfWeek - firstDayOfWeek + 7) % 7);
const firstOfMonth = (day: Day) => day.with({ day: 1 });
/**
 * Takes off the months since the quarter began: for May 5 - (4 % 3) = 4, April; for December 12 -
 * (11 % 3) = 10, October.
 */
const firstOfQuarter = (day: Day) => day.with({ month: day.month - ((day.month - 1) % 3), day: 1 });
const firstOfYear = (day: Day) => day.with({ month: 1, day: 1 });
const wholeMonth = (day: Day): [Day, Day] => [firstOfMonth(day), day.with({ day: day.daysInMonth })];
const wholeYear = (day: Day): [Day, Day] => [firstOfYear(day), day.with({ month: 12, day: 31 })];
const firstOfAllTime = () => Temporal.PlainDate.from(ALL_TIME_START_DATE);

/**
 * The type demands a rule for each value but `custom`, so a new preset won't compile until it has
 * one. The order of the keys is the order of `dateRangePresets`.
 */
const RANGES: Record<Exclude<DateRangePresetValue, 'custom'>, RangeRule> = {
  today: (today) => [today, today],
  yesterday: (today) => [before(today, 1), before(today, 1)],
  // Ends yesterday, so the unfinished day isn't counted: on 15 May it covers 8 to 14 May.
  last_7_days: (today) => [before(today, 7), before(today, 1)],
  last_30_days: (today) => [before(today, 30), before(today, 1)],
  last_90_days: (today) => [before(today, 90), before(today, 1)],
  // The whole week before the current one. On Monday 11 May 2026, with weeks from Monday, that is
  // 4 to 10 May.
  last_week: (today, firstDayOfWeek) => {
    const thisWeek = firstOfWeek(today, firstDayOfWeek);
    return [before(thisWeek, 7), before(thisWeek, 1)];
  },
  // Temporal cuts the day to fit: 31 March 2024 less a month is 29 February, so `wholeMonth` gets
  // the right month to widen.
  last_month: (today) => wholeMonth(today.subtract({ months: 1 })),
  last_year: (today) => wholeYear(today.subtract({ years: 1 })),
  week_to_date: (today, firstDayOfWeek) => [firstOfWeek(today, firstDayOfWeek), today],
  month_to_date: (today) => [firstOfMonth(today), today],
  quarter_to_date: (today) => [firstOfQuarter(today), today],
  year_to_date: (today) => [firstOfYear(today), today],
  tomorrow: (today) => [after(today, 1), after(today, 1)],
  next_7_days: (today) => [after(today, 1), after(today, 7)],
  next_month: (today) => wholeMonth(today.add({ months: 1 })),
  next_30_days: (today) => [after(today, 1), after(today, 30)],
  all_past_time: (today) => [firstOfAllTime(), today],
  // Ends with the tenth year ahead: any day in 2026 gives 31 December 2036.
  all_time: (today) => [firstOfAllTime(), wholeYear(today.add({ years: 10 }))[1]],
};

/**
 * Functions rather than texts, since a text fetched on loading would stay in the language of that
 * moment.
 */
const LABELS: Record<DateRangePresetValue, () => string> = {
  custom: () => __('Custom'),
  today: () => __('Today'),
  yesterday: () => __('Yesterday'),
  last_7_days: () => __('Last 7 days'),
  last_30_days: () => __('Last 30 days'),
  last_90_days: () => __('Last 90 days'),
  last_week: () => __('Last week'),
  last_month: () => __('Last month'),
  last_year: () => __('Last year'),
  week_to_date: () => __('Week to date'),
  month_to_date: () => __('Month to date'),
  quarter_to_date: () => __('Quarter to date'),
  year_to_date: () => __('Year to date'),
  tomorrow: () => __('Tomorrow'),
  next_7_days: () => __('Next 7 days'),
  next_month: () => __('Next month'),
  next_30_days: () => __('Next 30 days'),
  all_past_time: () => __('All past time'),
  all_time: () => __('All time'),
};

interface RangeOptions {
  /** Today by the business's calendar; by default the device's date. */
  today?: Day;
  /** 0 is Sunday. */
  firstDayOfWeek?: number;
}

/** Both days belong to the range. */
interface DateRange {
  startDate: Day;
  endDate: Day;
}

interface DateRangePreset {
  value: DateRangePresetValue;
  /** In the language that is current when it is read. */
  readonly label: string;
  range?: (options?: RangeOptions) => DateRange;
}

const withLabel = (value: DateRangePresetValue, range?: DateRangePreset['range']): DateRangePreset => ({
  value,
  // Copying a preset by spreading or destructuring runs this getter once and keeps the text it
  // gave.
  get label() {
    return LABELS[value]();
  },
  range,
});

export const dateRangePresets: readonly DateRangePreset[] = Object.entries(RANGES).map(([value, findDays]) =>
  withLabel(
    value as DateRangePresetValue,
    ({ today = Temporal.Now.plainDateISO(), firstDayOfWeek = 0 } = {}) => {
      const [startDate, endDate] = findDays(today, firstDayOfWeek);
      return { startDate, endDate };
    },
  ),
);

/**
 * Stays out of `dateRangePresets`, so whoever lists those can count on a range.
 */
const customPreset = withLabel('custom');

/** An unknown value gives the custom preset, which has no range. */
export const getDateRangePreset = (value: string): DateRangePreset =>
  dateRangePresets.find((preset) => preset.value === value) ?? customPreset;

/**
 * `Date` counts months from 0, Temporal from 1. The result belongs to the device's time zone, so
 * its local getters give back the same day.
 */
const atLocalMidnight = ({ year, month, day }: Day) => new Date(year, month - 1, day);

export function getPastPresetRanges(
  firstDayOfWeek = 0,
  { today, blackList = [] }: { today?: Day; blackList?: readonly string[] } = {},
) {
  return PAST_DATE_RANGE_PRESETS.filter((key) => !blackList.includes(key)).map((key) => {
    // Reads the label now, so the returned texts don't follow a later change of language.
    const { label, range } = getDateRangePreset(key);
    // Each past preset has a rule, so `range` is there. An undefined `today` still gets the
    // device's date by default.
    const { startDate, endDate } = range!({ firstDayOfWeek, today });
    return {
      key,
      label,
      startDate,
      endDate,
      dateFrom: atLocalMidnight(startDate),
      dateTo: atLocalMidnight(endDate),
    };
  });
}
