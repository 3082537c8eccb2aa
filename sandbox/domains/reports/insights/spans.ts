import { CALENDARS, type StepBack } from '#sandbox/domains/reports/figures/periods.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import type { PerformancePeriodKey, ReportPeriod } from '#src/reports/wire.ts';

/** Days of the business until today, and how far back lie the same days that stand beside them. */
export interface Span {
  period: ReportPeriod;
  compareTo: StepBack;
}

export const todayOf = ({ world, workspace }: Visit) =>
  world.clock.now().toZonedDateTimeISO(workspace.timeZone).toPlainDate().toString();

export const weekStartOf = ({ workspace }: Visit, day: string) =>
  CALENDARS.week!.keyOf(day, workspace.weekStart);

/** What has just begun stands beside as much of the week or month before: beside all of it, it would always lose. */
export function spanOf(visit: Visit, key: PerformancePeriodKey): Span {
  const today = todayOf(visit);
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
