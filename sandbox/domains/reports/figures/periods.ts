import { Refusal } from '#sandbox/http/answers.ts';
import { readDay, weekdayOf } from '#sandbox/world/wallClock.ts';
import {
  COMPARE_TO,
  DATA_SIZE_LIMIT_EXCEEDED,
  type ReportColumnType,
  type ReportPeriod,
} from '#src/reports/wire.ts';

/** A way to group records by date: `keyOf` gives the key of a day's row. */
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

/** Instead of a keyword: how far back to compare, and whether the last day only counts up to the current time. */
export type StepBack = ({ days: number } | { months: number }) & { isUntilNow?: boolean };

interface Comparison {
  period: ReportPeriod;
  /** The current day that an earlier day is compared with. */
  besideOf: (day: string) => string;
}

/**
 * Monday to Thursday is compared with the same days of the week before, and a month so far with the same days of the
 * last month. A period that has just begun would always lose against a whole one.
 */
function sameDaysBefore(period: ReportPeriod, weekStart: number): StepBack {
  const days = lengthOf(period);
  const [first, last] = [readDay(period.dateFrom), readDay(period.dateTo)];
  const isWeek = days === 1 || firstOfWeek(period.dateFrom, weekStart) === period.dateFrom;
  if (days <= 7 && (isWeek || first.day > 1)) return { days: 7 };
  return first.day === 1
    ? { months: 12 * (last.year - first.year) + last.month - first.month + 1 }
    : { days };
}

function wayBack(period: ReportPeriod, compareTo: string | StepBack, weekStart: number) {
  if (typeof compareTo === 'object') return compareTo;
  return compareTo === COMPARE_TO.PREVIOUS_YEAR ? { years: 1 } : sameDaysBefore(period, weekStart);
}

/** The period to compare with, for every report and dashboard. */
export function comparisonFor(
  period: ReportPeriod | null,
  compareTo: string | StepBack | null | undefined,
  weekStart: number,
): Comparison | null {
  if (!period || !compareTo || compareTo === COMPARE_TO.NONE) return null;
  const back = wayBack(period, compareTo, weekStart);
  const { dateFrom, dateTo } = period;
  const within = (day: string) => (day < dateFrom ? dateFrom : day > dateTo ? dateTo : day);
  const last = readDay(dateTo);
  const end = last.subtract(back);
  // All of February is compared with all of January.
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
