/*
 * Turns the form's repeat rule into a list of days by walking from the start date one day at a
 * time and testing each against the rule.
 */
import { Temporal } from '#src/core/dates/temporal.ts';
import { comingDays } from '#src/calendar/shifts/confirmOverBookings.ts';
import { dayKeyOf } from '#src/calendar/shifts/shiftRules.ts';
import { type BlockedTimeValues, toApiWeekDays, toRepeatInput } from './blockedTimeValues.ts';

/** The days that a blocked time falls on, as far ahead as we check for bookings. */
export function blockedDates(values: BlockedTimeValues): string[] {
  const repeat = toRepeatInput(values);
  if (!repeat) return [values.startDate];
  const { frequency, interval, weekDays, count, endDate } = repeat;
  const first = Temporal.PlainDate.from(values.startDate);
  // Weeks are counted from the Monday of the first week, not from the start date. For a start on
  // Friday 20 March 2026 that is the 16th, so with an interval of 2, Monday the 23rd is in week 1
  // and skipped, and Monday the 30th is in week 2 and kept.
  const firstMonday = first.subtract({ days: first.dayOfWeek - 1 });

  function isRepeatedOn(day: Temporal.PlainDate) {
    if (frequency === 'DAILY') return first.until(day).days % interval === 0;
    if (frequency === 'WEEKLY') {
      const weeks = Math.floor(firstMonday.until(day).days / 7);
      return (
        weeks % interval === 0 &&
        toApiWeekDays([dayKeyOf(day.toString())]).some((key) => weekDays?.includes(key))
      );
    }
    // Adding months to the first day, not to the previous hit, keeps the original day: 31 March
    // gives 30 April, then 31 May again.
    const months = (day.year - first.year) * 12 + day.month - first.month;
    return months % interval === 0 && first.add({ months }).equals(day);
  }

  // ISO dates sort the same as text and as dates, so the loop can compare strings.
  const last = comingDays({ startDate: values.startDate, endDate }).at(-1) ?? '';
  const dates: string[] = [];
  // Only days that match count towards the limit; without a count, only the last day ends the
  // walk.
  for (
    let day = first;
    day.toString() <= last && dates.length < (count ?? Infinity);
    day = day.add({ days: 1 })
  )
    if (isRepeatedOn(day)) dates.push(day.toString());
  return dates;
}
