/*
 * Defines the values that the blocked time form works with and converts them in both directions.
 * newBlockedTimeValues and toBlockedTimeValues fill the form, for a new blocked time or a stored
 * one. toBlockedTimeInput and toRepeatInput turn the values into what the server takes, leaving
 * out fields that don't apply to the current choices. validateBlockedTime checks the converted
 * repeat rule, so it judges what would be sent.
 */
import { __ } from '#src/calendar/texts.ts';
import { hmsToSeconds, secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { BLOCKED_TIME_LATEST_END } from '#src/calendar/rules/daySeconds.ts';
import {
  dayKeyOf,
  validateEndDateAfterStart,
  validateEndTimeAfterStart,
} from '#src/calendar/shifts/shiftRules.ts';
import { type BlockedTime, type BlockedTimeInput, isRepeating } from './blockedTimes.ts';

export type Frequency = 'DAILY' | 'WEEKLY' | 'MONTHLY';

/** The tile of a blocked time without a type. */
export const NO_TYPE = 'custom';

/**
 * One flat shape for team members and resources and for every repeat choice. Fields that a choice
 * makes irrelevant keep their values and are ignored on conversion.
 */
export interface BlockedTimeValues {
  /**
   * The id of a type, or NO_TYPE.
   */
  blockedTimeType: string;
  title: string;
  note: string;
  startDate: string;
  /**
   * Counts only when "ends" is "on_specific_date".
   */
  endDate: string;
  startTime: string;
  endTime: string;
  allowOnlineBooking: boolean;
  employeeIds: readonly string[];
  resourceIds: readonly string[];
  /** The choice "custom" uses `frequency` and `interval`. */
  repeats: 'none' | 'custom' | Frequency;
  frequency: Frequency;
  /**
   * May be text while somebody is typing; toRepeatInput converts it.
   */
  interval: number | string;
  count: number | string;
  /**
   * Lower-case keys, as in WEEK_DAYS.
   */
  weekDays: readonly string[];
  ends: 'never' | 'on_specific_date' | 'after_count';
}

export const capBlockedTimeEnd = (seconds: number) => Math.min(seconds, BLOCKED_TIME_LATEST_END);

/** When a blocked time with this start and length ends. */
export const endTimeAfter = (startTime: string, seconds: number) =>
  secondsToHms(capBlockedTimeEnd(hmsToSeconds(startTime) + seconds));

/**
 * Filtering WEEK_DAYS, not the input, gives the days in week order and without duplicates:
 * "FRIDAY", "MONDAY" becomes "monday", "friday".
 */
export const toFormWeekDays = (days: readonly string[]) =>
  WEEK_DAYS.filter((day) => days.includes(day.toUpperCase()));

export const toApiWeekDays = (days: readonly string[]) =>
  WEEK_DAYS.filter((day) => days.includes(day)).map((day) => day.toUpperCase());

/**
 * Gives the rule in effect: "custom" with "DAILY" gives "DAILY", a preset gives itself, and "none"
 * gives undefined.
 */
export const frequencyOf = ({ repeats, frequency }: BlockedTimeValues) =>
  repeats === 'none' ? undefined : repeats === 'custom' ? frequency : repeats;

/**
 * A single blocked time ends on its start date. For a series, undefined means that no end date is
 * set, either because it never ends or because a count limits it.
 */
export function getBlockedTimeSeriesEndDate({ repeats, ends, startDate, endDate }: BlockedTimeValues) {
  if (repeats === 'none') return startDate;
  return ends === 'on_specific_date' ? endDate : undefined;
}

export function newBlockedTimeValues(date: string, seconds: number): BlockedTimeValues {
  // Starts at least 300 seconds before the latest end, so that a blocked time opened late in the
  // day still has a length of five minutes.
  const startTime = secondsToHms(Math.min(seconds, BLOCKED_TIME_LATEST_END - 300));
  // The end is an hour after the start unless the cap cuts it short. The weekday of the date is
  // preselected, so switching to weekly gives a valid rule at once.
  return {
    blockedTimeType: NO_TYPE,
    title: '',
    note: '',
    startDate: date,
    endDate: date,
    startTime,
    endTime: endTimeAfter(startTime, 3600),
    allowOnlineBooking: false,
    employeeIds: [],
    resourceIds: [],
    repeats: 'none',
    frequency: 'WEEKLY',
    interval: 1,
    count: 10,
    weekDays: [dayKeyOf(date)],
    ends: 'never',
  };
}

/** The occurrence on a day. One that doesn't repeat may have been moved to another since. */
export function toBlockedTimeValues(time: BlockedTime, date: string): BlockedTimeValues {
  // The 0 has no effect on the result, because the stored times replace the blank ones below.
  const blank = newBlockedTimeValues(isRepeating(time) ? date : time.startDate, 0);
  const { title, note, startTime, endTime } = time;
  const { type, frequency, interval, count, weekDays } = time.repeat;
  // Later spreads win, so the order matters: blank comes first and the stored values override it.
  // An interval of 2 shows as "custom" because the presets stand for an interval of 1. With
  // neither a count nor an end date, "ends" stays "never" from the blank values.
  return {
    ...blank,
    title,
    note,
    startTime,
    endTime,
    ...('resourceId' in time
      ? { resourceIds: time.blockedTimeGroup.resourceIds }
      : {
          employeeIds: time.blockedTimeGroup.employeeIds,
          blockedTimeType: time.blockedTimeTypeId ?? NO_TYPE,
          allowOnlineBooking: time.allowOnlineBooking,
        }),
    ...(frequency && {
      frequency,
      interval: interval ?? 1,
      repeats: (interval ?? 1) > 1 ? 'custom' : frequency,
    }),
    ...(weekDays.length > 0 && { weekDays: toFormWeekDays(weekDays) }),
    ...(count && { ends: 'after_count', count }),
    ...(type === 'UNTIL_DATE' && { ends: 'on_specific_date', endDate: time.endDate }),
  };
}

/**
 * Gives null for a blocked time that doesn't repeat. An interval left over from an earlier
 * "custom" choice is replaced by 1, and weekdays are sent only for a weekly rule.
 */
export function toRepeatInput(values: BlockedTimeValues): BlockedTimeInput['repeat'] {
  const frequency = frequencyOf(values);
  if (!frequency) return null;
  return {
    frequency,
    interval: values.repeats === 'custom' ? Number(values.interval) : 1,
    weekDays: frequency === 'WEEKLY' ? toApiWeekDays(values.weekDays) : [],
    count: values.ends === 'after_count' ? Number(values.count) : null,
    endDate: getBlockedTimeSeriesEndDate(values) ?? null,
  };
}

/** Everything except the repeat rule, which is sent only when it is new. */
export function toBlockedTimeInput(values: BlockedTimeValues, isResource: boolean): BlockedTimeInput {
  const { note, startDate, startTime, blockedTimeType, allowOnlineBooking } = values;
  // Adding 0 seconds changes nothing but applies the cap, so an end typed later than allowed is
  // sent as the latest end.
  const endTime = endTimeAfter(values.endTime, 0);
  const common = { title: values.title.trim(), note, startDate, startTime, endTime };
  // A type and online booking belong to team members only, so the input for resources leaves them
  // out.
  if (isResource) return { ...common, resourceIds: [...values.resourceIds] };
  const blockedTimeTypeId = blockedTimeType === NO_TYPE ? null : blockedTimeType;
  return { ...common, employeeIds: [...values.employeeIds], blockedTimeTypeId, allowOnlineBooking };
}

/**
 * Returns only the fields that have a message; an empty object means that the values can be saved.
 */
export function validateBlockedTime(values: BlockedTimeValues, isResource: boolean) {
  const repeat = toRepeatInput(values);
  // Rejects fractions and text that is not a number. An emptied interval becomes 0 on conversion
  // and fails as well.
  const isCount = (value: number) => Number.isInteger(value) && value >= 1 && value <= 999;
  const noCount = __('Enter a whole number from 1 to 999');
  // Each entry is a message or something falsy. A rule without a count is tested with 1 and
  // passes.
  const errors = {
    endTime: validateEndTimeAfterStart(values.endTime, values.startTime),
    employeeIds: !isResource && !values.employeeIds.length && __('Choose at least one team member'),
    resourceIds: isResource && !values.resourceIds.length && __('Choose at least one resource'),
    interval: repeat && !isCount(repeat.interval) && noCount,
    count: repeat && !isCount(repeat.count ?? 1) && noCount,
    weekDays: repeat?.frequency === 'WEEKLY' && !repeat.weekDays.length && __('Choose at least one day'),
    endDate: repeat?.endDate && validateEndDateAfterStart(repeat.endDate, values.startDate),
  };
  return Object.fromEntries(Object.entries(errors).filter(([, message]) => message));
}
