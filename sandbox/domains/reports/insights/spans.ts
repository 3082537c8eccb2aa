import { CALENDARS, type StepBack } from '#sandbox/domains/reports/figures/periods.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import type { PerformancePeriodKey, ReportPeriod } from '#src/reports/wire.ts';

/** A period that ends today, and how far back the days are that it is compared with. */
export interface Span {
  period: ReportPeriod;
  compareTo: StepBack;
}

export const weekStartOf = ({ workspace }: Visit, day: string) =>
  CALENDARS.week!.keyOf(day, workspace.weekStart);

/**
 * A period that has just begun is compared with the same part of the week or month before: against all of it, it
 * would always lose.
 */
export function spanOf(visit: Visit, key: PerformancePeriodKey): Span {
  const today = todayAt(visit);
  const dateTo = key === 'yesterday' ? nextDay(today, -1) : today;
  if (key === 'month')
    return {
      period: { dateFrom: `${today.slice(0, 8)}01`, dateTo },
      compareTo: { months: 1 },
    };
  return {
    period: { dateFrom: key === 'week' ? weekStartOf(visit, today) : dateTo, dateTo },
    compareTo: { days: 7, isUntilNow: key !== 'yesterday' },
  };
}
