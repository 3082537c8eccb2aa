import { Refusal } from '#sandbox/http/answers.ts';
import { readDay, weekdayOf } from '#sandbox/world/wallClock.ts';
import {
  COMPARE_TO,
  DATA_SIZE_LIMIT_EXCEEDED,
  type ReportColumnType,
  type ReportPeriod,
} from '#src/reports/wire.ts';

/** Days by which records can be put together: each gives the key of a day's row. */
interface Calendar {
  title: string;
  type: ReportColumnType;
  days: number;
  keyOf: (day: string, weekStart: number) => string;
}

export const CALENDARS: Record<string, Calendar> = {
  day: { title: 'Day', type: 'DATE_DAY', days: 1, keyOf: (day) => day },
  week: { title: 'Week', type: 'DATE_WEEK', days: 7, keyOf: firstOfWeek },
  month: { title: 'Month', type: 'DATE_YEAR_MONTH', days: 28, keyOf: (day) => day.slice(0, 7) },
  quarter: {
    title: 'Quarter',
    type: 'DATE_QUARTER',
    days: 90,
    keyOf: (day) => `${day.slice(0, 4)}-Q${Math.ceil(Number(day.slice(5, 7)) / 3)}`,
  },
  year: { title: 'Year', type: 'DATE_YEAR', days: 365, keyOf: (day) => day.slice(0, 4) },
};

function firstOfWeek(day: string, weekStart: number) {
  const days = (weekdayOf(day) - weekStart + 7) % 7;
  return Temporal.PlainDate.from(day).subtract({ days }).toString();
}

export const lengthOf = ({ dateFrom, dateTo }: ReportPeriod) =>
  readDay(dateFrom).until(readDay(dateTo)).days + 1;

const MOST_ROWS_OF_DAYS = 1000;

export const tooMuch = () => new Refusal(422, DATA_SIZE_LIMIT_EXCEEDED);

export function refuseTooManyDays(period: ReportPeriod | null, groupBy: string) {
  const days = CALENDARS[groupBy]?.days;
  if (days && period && lengthOf(period) / days > MOST_ROWS_OF_DAYS) throw tooMuch();
}

/** In place of a word: how far back the same days lie, and whether the last one counts only until this time. */
export type StepBack = ({ days: number } | { months: number }) & { isUntilNow?: boolean };

interface Comparison {
  period: ReportPeriod;
  /** The day that one of the earlier days stands beside. */
  besideOf: (day: string) => string;
}

function wayBack(period: ReportPeriod, compareTo: string | StepBack) {
  if (typeof compareTo === 'object') return compareTo;
  return compareTo === COMPARE_TO.PREVIOUS_YEAR ? { years: 1 } : { days: lengthOf(period) };
}

/** The period that stands beside another: as long as it and right before it, or the same days of an earlier one. */
export function comparisonFor(
  period: ReportPeriod | null,
  compareTo?: string | StepBack | null,
): Comparison | null {
  if (!period || !compareTo || compareTo === COMPARE_TO.NONE) return null;
  const back = wayBack(period, compareTo);
  const { dateFrom, dateTo } = period;
  const within = (day: string) => (day < dateFrom ? dateFrom : day > dateTo ? dateTo : day);
  const last = readDay(dateTo);
  const end = last.subtract(back);
  // Beside all of February stands all of January.
  const isWhole = 'months' in back && !back.isUntilNow && last.day === last.daysInMonth;
  return {
    period: {
      dateFrom: readDay(dateFrom).subtract(back).toString(),
      dateTo: (isWhole ? end.with({ day: end.daysInMonth }) : end).toString(),
    },
    // 29 February has no day of its own a year later, nor 31 March a month before.
    besideOf: (day) => within(Temporal.PlainDate.from(day).add(back).toString()),
  };
}
