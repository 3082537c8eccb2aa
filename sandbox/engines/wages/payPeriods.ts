// On which days the team's pay periods begin and end. Every day belongs to one of them.
import type { Tables } from '#sandbox/world/tables.ts';
import { PAY_RUN_WEEK_DAYS } from '#src/team/wire.ts';
import type { PaySchedule } from '#sandbox/model/payRuns.ts';

/** Includes both days. A period is identified by its first day. */
export interface PayPeriod {
  startDate: string;
  endDate: string;
}

export type PayRhythm = Pick<
  PaySchedule,
  'periodFrequency' | 'periodStartWeekDay' | 'periodStartMonthDay' | 'validFrom'
>;

const USUAL: PayRhythm = {
  validFrom: null,
  periodFrequency: 'WEEKLY',
  periodStartWeekDay: 'MON',
  periodStartMonthDay: null,
};

const { compare, from: dayOf } = Temporal.PlainDate;
const later = (day: string, days: number) => dayOf(day).add({ days }).toString();
const laterOf = (a: string, b: string | null) => (b && b > a ? b : a);

function lastWeekday(day: Temporal.PlainDate, { periodStartWeekDay }: PayRhythm) {
  const weekday = PAY_RUN_WEEK_DAYS.indexOf(periodStartWeekDay ?? 'MON');
  return day.subtract({ days: (day.dayOfWeek - weekday + 7) % 7 });
}

/** A month without that day uses its last one. */
const inMonth = (month: Temporal.PlainDate, day: number) => month.with({ day }, { overflow: 'constrain' });

/** The last day up to `date` on which a period of this rhythm begins. */
export function periodStart(rhythm: PayRhythm, date: string): string {
  const day = dayOf(date);
  const starts = {
    WEEKLY: () => lastWeekday(day, rhythm),
    EVERY_TWO_WEEKS() {
      const start = lastWeekday(day, rhythm);
      const first = lastWeekday(dayOf(rhythm.validFrom ?? '2024-01-07'), rhythm);
      return start.subtract({ weeks: Math.abs(first.until(start).days / 7) % 2 });
    },
    TWICE_A_MONTH: () => day.with({ day: day.day < 16 ? 1 : 16 }),
    MONTHLY() {
      const monthDay = rhythm.periodStartMonthDay ?? 1;
      const start = inMonth(day, monthDay);
      return compare(start, day) > 0 ? inMonth(day.subtract({ months: 1 }), monthDay) : start;
    },
  };
  return starts[rhythm.periodFrequency]().toString();
}

/** The first day from `date` on, that day included, on which a period of this rhythm begins. */
export function nextPeriodStart(rhythm: PayRhythm, date: string): string {
  // Checking day by day is quick enough, because no period is longer than a month.
  for (let day = date; ; day = later(day, 1)) if (periodStart(rhythm, day) === day) return day;
}

/** All rhythms, from the first to the last planned one. */
export const schedulesOf = (tables: Tables, businessId: string): [PayRhythm, ...PayRhythm[]] => {
  const [first = USUAL, ...rest] = tables
    .paySchedulesOf(businessId)
    .toSorted((a, b) => ((a.validFrom ?? '') < (b.validFrom ?? '') ? -1 : 1));
  return first.validFrom ? [USUAL, first, ...rest] : [first, ...rest];
};

export const scheduleOn = (schedules: readonly PayRhythm[], date: string) =>
  schedules.findLastIndex(({ validFrom }) => !validFrom || validFrom <= date);

/** A new rhythm begins on its day: the period before ends with the day before. */
export function periodAt(schedules: readonly PayRhythm[], date: string): PayPeriod {
  const index = scheduleOn(schedules, date);
  const rhythm = schedules[index]!;
  const startDate = laterOf(periodStart(rhythm, date), rhythm.validFrom);
  const next = nextPeriodStart(rhythm, later(date, 1));
  const change = schedules[index + 1]?.validFrom;
  return { startDate, endDate: later(change && change < next ? change : next, -1) };
}

export const periodAfter = (schedules: readonly PayRhythm[], { endDate }: PayPeriod) =>
  periodAt(schedules, later(endDate, 1));

/** The latest first. */
export function lastPeriods(schedules: readonly PayRhythm[], date: string, count: number): PayPeriod[] {
  const periods = [periodAt(schedules, date)];
  while (periods.length < count) periods.push(periodAt(schedules, later(periods.at(-1)!.startDate, -1)));
  return periods;
}

/** The first day of a new rhythm that is to begin with the next period. */
export const startOfChange = (schedules: readonly PayRhythm[], rhythm: PayRhythm, today: string) =>
  nextPeriodStart({ ...rhythm, validFrom: null }, later(periodAt(schedules, today).endDate, 1));
