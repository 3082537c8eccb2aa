import { __ } from '#src/calendar/texts.ts';
import { hmsToSeconds, secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { Temporal, type TimeFormat } from '#src/core/dates/temporal.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';

/** Times of day: "09:30:00". */
export type Shift = readonly [start: string, end: string];

export interface Times {
  startTime: string;
  endTime: string;
}

export const toShift = ({ startTime, endTime }: Times): Shift => [startTime, endTime];
export const toTimes = ([startTime, endTime]: Shift): Times => ({ startTime, endTime });

/** "9:00 – 12:00, 1:00 – 5:00" */
export const describeShifts = (shifts: readonly Shift[], timeFormat: TimeFormat) =>
  shifts.map(([start, end]) => formatTimeRange(start, end, { timeFormat })).join(', ') || __('Not working');

export const validateEndTimeAfterStart = (end: string, start: string) =>
  hmsToSeconds(end) > hmsToSeconds(start) ? undefined : __('The end time must be after the start time');

export const validateShiftOrder = (shifts: readonly Shift[]) =>
  shifts.some(([start], index) => index > 0 && hmsToSeconds(shifts[index - 1]![1]) >= hmsToSeconds(start))
    ? __('Shifts are in incorrect order')
    : undefined;

/** Checks only the shift's start, so that of two overlapping shifts only the later one gets the error. */
export function validateShiftOverlap(index: number, shifts: readonly Shift[]) {
  const start = hmsToSeconds(shifts[index]![0]);
  const isInside = shifts.some(
    ([from, to], other) => other !== index && hmsToSeconds(from) <= start && start <= hmsToSeconds(to),
  );
  return isInside ? __('Shift is overlapping') : undefined;
}

export const validateEndDateAfterStart = (end: string, start: string) =>
  end < start ? __('The end date must be after the start date') : undefined;

/** The first error in a day's shifts. Overlapping shifts are always out of order too. */
export const validateShifts = (shifts: readonly Shift[]) =>
  shifts.map(([start, end]) => validateEndTimeAfterStart(end, start)).find(Boolean) ??
  validateShiftOrder(shifts);

export interface OpeningHoursRange {
  dayOfWeek: string;
  /** In seconds after midnight. */
  startTime: number;
  endTime: number;
}

export const openingShifts = (hours: readonly OpeningHoursRange[], day: string) =>
  hours
    .filter(({ dayOfWeek }) => dayOfWeek === day)
    .map(({ startTime, endTime }): Shift => [secondsToHms(startTime), secondsToHms(endTime)]);

export const dayKeyOf = (date: string) => WEEK_DAYS[Temporal.PlainDate.from(date).dayOfWeek % 7]!;

export const USUAL_SHIFT: Shift = ['09:00:00', '17:00:00'];

interface DayDefaults {
  locationOpeningHours?: readonly OpeningHoursRange[];
  date: string;
  fetchedShifts?: readonly Shift[];
}

/** The shifts that a day's editor starts with. */
export function defaultDayShifts({ locationOpeningHours = [], date, fetchedShifts = [] }: DayDefaults) {
  const candidates = [fetchedShifts, openingShifts(locationOpeningHours, dayKeyOf(date))];
  return { shifts: candidates.find(({ length }) => length > 0) ?? [USUAL_SHIFT] };
}

export const LAST_TIME = 86_100;

/** A shift of an hour, starting an hour after the last one. */
export function nextShift(shifts: readonly Shift[]): Shift {
  const last = shifts.at(-1);
  if (!last) return USUAL_SHIFT;
  const start = Math.min(hmsToSeconds(last[1]) + 3600, LAST_TIME - 300);
  return [secondsToHms(start), secondsToHms(Math.min(start + 3600, LAST_TIME))];
}

export function totalShiftMinutes(shifts: readonly (readonly (string | undefined)[])[]) {
  const minutesOf = (time: string) => Math.floor(hmsToSeconds(time) / 60);
  let total = 0;
  for (const [start, end] of shifts.filter((shift) => shift.length === 2)) {
    if (start && end) total += minutesOf(end) - minutesOf(start);
    else console.warn(`Shift is missing either start or end time: ${JSON.stringify({ start, end })}`);
  }
  return Math.abs(total);
}

/** The shifts without these times. Where the times overlap, they are subtracted only once. */
export const shiftsWithout = (shifts: readonly Shift[], times: readonly Times[]): Shift[] =>
  times
    .reduce(
      (left, { startTime, endTime }) =>
        left
          .flatMap(([start, end]): [number, number][] => [
            [start, Math.min(end, hmsToSeconds(startTime))],
            [Math.max(start, hmsToSeconds(endTime)), end],
          ])
          .filter(([start, end]) => start < end),
      shifts.map(([start, end]): [number, number] => [hmsToSeconds(start), hmsToSeconds(end)]),
    )
    .map(([start, end]) => [secondsToHms(start), secondsToHms(end)]);

/** The working hours of a day, as shown everywhere: breaks and other blocked times don't count. */
export const scheduledMinutesOfDay = (shifts: readonly Shift[], blockedTimes: readonly Times[]) =>
  totalShiftMinutes(shiftsWithout(shifts, blockedTimes));
