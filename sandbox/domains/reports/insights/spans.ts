/*
 * Turns a period key into actual dates, counted from the visit's today, for the insights widgets.
 * spanOf reads today once and derives each range from it, so the ranges can't disagree about the
 * day, while weekStartOf finds the first day of a week under the workspace's own setting.
 */
import { CALENDARS, type ChosenPeriod } from '#sandbox/domains/reports/figures/periods.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import { COMPARE_TO, type PerformancePeriodKey } from '#src/reports/wire.ts';

/** A period that ends today or yesterday, compared with the one before. */
export interface Span {
  period: ChosenPeriod;
  compareTo: string;
}

export const weekStartOf = ({ workspace }: Visit, day: string) =>
  CALENDARS.week!.keyOf(day, workspace.weekStart);

export function spanOf(visit: Visit, key: PerformancePeriodKey): Span {
  const today = todayAt(visit);
  const yesterday = nextDay(today, -1);
  // All four ranges are built and one is picked. On 17 May the month starts at 1 May, because
  // slice(0, 8) keeps the year and month with their hyphens.
  const periods: Record<PerformancePeriodKey, ChosenPeriod> = {
    yesterday: { dateFrom: yesterday, dateTo: yesterday, shortcut: 'yesterday' },
    today: { dateFrom: today, dateTo: today, shortcut: 'today' },
    week: { dateFrom: weekStartOf(visit, today), dateTo: today, shortcut: 'week_to_date' },
    month: { dateFrom: `${today.slice(0, 8)}01`, dateTo: today, shortcut: 'month_to_date' },
  };
  return { period: periods[key], compareTo: COMPARE_TO.PREVIOUS_PERIOD };
}
