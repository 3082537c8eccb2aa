/*
 * Formats a weekday's name by counting on from a fixed Sunday: "monday" has index 1 and becomes 27
 * December 2021.
 */
import { formatDate } from './formatDate.ts';
import { Temporal } from './temporal.ts';
import { WEEK_DAYS } from './weekDay.ts';

const A_SUNDAY = '2021-12-26';

export const weekdayName = (day: string, format: 'weekday-long' | 'weekday-short' = 'weekday-long') =>
  formatDate(Temporal.PlainDate.from(A_SUNDAY).add({ days: WEEK_DAYS.indexOf(day) }), { format });
