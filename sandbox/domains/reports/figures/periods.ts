import { Refusal } from '#sandbox/http/answers.ts';
import { readDay, weekdayOf } from '#sandbox/world/wallClock.ts';
import type { DateRangePresetValue } from '#src/core/dates/dateRangePresets.ts';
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

export const isIn = ({ dateFrom, dateTo }: ReportPeriod, day: string) => dateFrom <= day && day <= dateTo;

const MOST_ROWS_OF_DAYS = 1000;

export const tooMuch = () => new Refusal(422, DATA_SIZE_LIMIT_EXCEEDED);

export function refuseTooManyDays(period: ReportPeriod | null, groupBy: string) {
  const days = CALENDARS[groupBy]?.days;
  if (days && period && lengthOf(period) / days > MOST_ROWS_OF_DAYS) throw tooMuch();
}

/** Days, and the preset that they were chosen with, if any. */
export interface ChosenPeriod extends ReportPeriod {
  shortcut?: string | null;
}

type StepBack = { days: number } | { months: number };

const WEEK = { days: 7 };
const MONTH = { months: 1 };
const YEAR = { months: 12 };

/** How far before a preset's days the earlier ones are. For a week or less, the weekdays stay the same. */
const STEPS_BACK: Partial<Record<string, StepBack>> = {
  today: WEEK,
  yesterday: WEEK,
  tomorrow: WEEK,
  week_to_date: WEEK,
  last_week: WEEK,
  last_7_days: WEEK,
  next_7_days: WEEK,
  month_to_date: MONTH,
  last_month: MONTH,
  next_month: MONTH,
  last_30_days: { days: 30 },
  next_30_days: { days: 30 },
  last_90_days: { days: 90 },
  quarter_to_date: { months: 3 },
  year_to_date: YEAR,
  last_year: YEAR,
} satisfies Partial<Record<DateRangePresetValue, StepBack>>;

/** For dates of the person's own: the same weekdays, the same days of the months before, or the days just before. */
function stepBehind(period: ReportPeriod): StepBack {
  const days = lengthOf(period);
  const [first, last] = [readDay(period.dateFrom), readDay(period.dateTo)];
  if (days <= 7) return WEEK;
  return first.day === 1
    ? { months: 12 * (last.year - first.year) + last.month - first.month + 1 }
    : { days };
}

/** Longer ranges go back to the beginning, so there is nothing to compare them with. */
const LONGEST_COMPARED = 5 * 366;
export const hasEarlierPeriod = (period: ReportPeriod) => lengthOf(period) <= LONGEST_COMPARED;

interface EarlierPeriod {
  period: ReportPeriod;
  /** In milliseconds: what was recorded later doesn't count. Infinity if the days count as a whole. */
  until: number;
  /** The current day that an earlier day is compared with. */
  besideOf: (day: string) => string;
}

interface Compared {
  period: ChosenPeriod | null;
  compareTo?: string | null;
  now: Temporal.ZonedDateTime;
  /** For records that can't be in the future, such as sales: a period so far is compared with as much of the earlier one. */
  isUntilNow: boolean;
}

/** The period to compare with, for Home, every report and every dashboard. */
export function earlierPeriod({ period, compareTo, now, isUntilNow }: Compared): EarlierPeriod | null {
  if (!period || !compareTo || compareTo === COMPARE_TO.NONE || !hasEarlierPeriod(period)) return null;
  const { dateFrom, dateTo, shortcut } = period;
  const back =
    compareTo === COMPARE_TO.PREVIOUS_YEAR ? YEAR : (STEPS_BACK[shortcut ?? ''] ?? stepBehind(period));
  const today = now.toPlainDate().toString();
  const last = readDay(dateTo);
  const end = last.subtract(back);
  // All of February is compared with all of January, but the month so far only with as many days.
  const isWhole = 'months' in back && last.day === last.daysInMonth && dateTo !== today;
  const earlier = {
    dateFrom: readDay(dateFrom).subtract(back).toString(),
    dateTo: (isWhole ? end.with({ day: end.daysInMonth }) : end).toString(),
  };
  const within = (day: string) => (day < dateFrom ? dateFrom : day > dateTo ? dateTo : day);
  // 29 February has no day of its own a year later, nor 31 March a month before.
  const besideOf = (day: string) => within(Temporal.PlainDate.from(day).add(back).toString());
  if (!isUntilNow || today < dateFrom || today > dateTo)
    return { period: earlier, until: Infinity, besideOf };

  const then = now.subtract(back);
  // On 31 March, all of February is over.
  const isOver = 'months' in back && then.day < now.day;
  return {
    period: { ...earlier, dateTo: then.toPlainDate().toString() },
    until: isOver ? Infinity : then.epochMilliseconds,
    besideOf,
  };
}
