import type { BlockedTime, Repeat } from '#sandbox/model/shifts.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import { BLOCKED_TIME_UPDATE_SCOPE, type BlockedTimeUpdateScope } from '#src/calendar/wire.ts';
import { pick } from '#src/core/values/records.ts';
import { monthDayOf, placeInSeries } from './workingDays.ts';

interface Part {
  date: string;
  scope: BlockedTimeUpdateScope;
  /** One of the people or resources who share it. */
  onlyFor?: string | null;
}

/** Makes a row of its own of the part of a blocked time that a change concerns. The rest stays as it was. */
export function splitBlockedTime(
  { blockedTimes }: Tables,
  whole: BlockedTime,
  { date, scope, onlyFor }: Part,
) {
  const cut = (from: BlockedTime, rest: Partial<BlockedTime>, part: Partial<BlockedTime>) => {
    blockedTimes.change(from.id, rest);
    return blockedTimes.add({ ...from, ...part, id: blockedTimes.newId(from.businessId) });
  };
  const key = whole.employeeIds.length ? 'employeeIds' : 'resourceIds';
  const others = whole[key].filter((id) => id !== onlyFor);
  const time = onlyFor && others.length ? cut(whole, { [key]: others }, { [key]: [onlyFor] }) : whole;

  const { repeat, skippedDates } = time;
  if (!repeat) return time;
  if (scope === BLOCKED_TIME_UPDATE_SCOPE.ON_DATE)
    return cut(time, { skippedDates: [...skippedDates, date] }, { date, repeat: null, skippedDates: [] });
  if (scope === BLOCKED_TIME_UPDATE_SCOPE.ALL || date === time.date) return time;
  const count = repeat.count && repeat.count - placeInSeries(time.date, repeat, date)! + 1;
  return cut(
    time,
    { repeat: { ...repeat, count: null, until: nextDay(date, -1) } },
    {
      date,
      repeat: {
        ...repeat,
        count,
        ...(repeat.frequency === 'MONTHLY' && { monthDay: monthDayOf(time.date, repeat) }),
      },
    },
  );
}

/** The same series so many days later. Its weeks move along, so that its days stay together. */
export function moveBlockedTime({ date, repeat, skippedDates }: BlockedTime, days: number) {
  if (!days) return { date, skippedDates, repeat };
  const later = (weekday: number) => (((weekday + days) % 7) + 7) % 7;
  return {
    date: nextDay(date, days),
    skippedDates: skippedDates.map((skipped) => nextDay(skipped, days)),
    repeat: repeat && {
      ...repeat,
      weekdays: repeat.weekdays.map(later),
      weekStart: later(repeat.weekStart ?? 1),
      monthDay: undefined,
      until: repeat.until && nextDay(repeat.until, days),
    },
  };
}

/** With a new end, a series keeps its days. */
export function keepDays(wanted: Repeat, known: Repeat | null): Repeat {
  const daysOf = ({ frequency, interval, weekdays }: Repeat) =>
    [frequency, interval, ...weekdays.toSorted((a, b) => a - b)].join();
  return known && daysOf(wanted) === daysOf(known)
    ? { ...wanted, ...pick(known, ['weekStart', 'monthDay']) }
    : wanted;
}
