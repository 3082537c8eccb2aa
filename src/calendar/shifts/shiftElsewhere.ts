/*
 * Turns the server's refusal of a shift into a form error that says how to resolve it. The code in
 * the error's extensions selects the message, and the other extensions fill in its day, place and
 * times. Any other failure gives undefined, which leaves it to the caller.
 */
import { CombinedError } from 'urql';
import { __ } from '#src/calendar/texts.ts';
import {
  SHIFT_AFTER_LAST_DAY,
  SHIFT_BEFORE_FIRST_DAY,
  SHIFT_ELSEWHERE,
  type ShiftElsewhere,
} from '#src/calendar/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import type { TimeFormat } from '#src/core/dates/temporal.ts';

/** What a shift editor shows if the team member works elsewhere at that time, or doesn’t work here yet or any more. */
export function explainShiftElsewhere(failure: unknown, name = '', timeFormat?: TimeFormat) {
  // Looks at the first GraphQL error only. A failed connection has none, and other kinds of error
  // aren't a CombinedError, so in both cases extensions is undefined and no code matches.
  const extensions = failure instanceof CombinedError ? failure.graphQLErrors[0]?.extensions : undefined;
  if (extensions?.code === SHIFT_AFTER_LAST_DAY)
    return {
      _error: __('Their last day is %{day}. To add later shifts, change it in their profile.', {
        day: formatDate(extensions.lastDay as string),
      }),
    };
  if (extensions?.code === SHIFT_BEFORE_FIRST_DAY)
    return {
      _error: __('Their first day is %{day}. To add earlier shifts, change it in their profile.', {
        day: formatDate(extensions.firstDay as string),
      }),
    };
  // Must come before the cast below, which checks nothing itself: the code is what tells that the
  // extensions describe a shift elsewhere.
  if (extensions?.code !== SHIFT_ELSEWHERE) return undefined;
  const { date, startTime, endTime, locationName: location } = extensions as unknown as ShiftElsewhere;
  return {
    _error: __('%{name} works at %{location} on %{day}, %{time}. Change that shift first.', {
      name,
      location,
      day: formatDate(date, { format: 'weekday-short-date', showYear: 'auto' }),
      time: formatTimeRange(startTime, endTime, { timeFormat }),
    }),
  };
}
