// The editor's values, with times to the minute. Only edited values are sent, so that all others keep their seconds.
import { Temporal } from '#src/core/dates/temporal.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { __ } from '#src/team/texts.ts';
import type { TimesheetBreak } from '#src/team/timesheets/Timesheet.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import type { TimesheetChanges, TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { dayOf } from '#src/team/timesheets/timesheetTexts.tsx';

export interface BreakValues {
  /** Identifies a break when two people's changes are merged, since a new one has no id yet. */
  key?: string;
  /** Missing for a new break. */
  breakId?: string;
  breakTypeId: string;
  /** "12:30:00" */
  start: string;
  /** Empty while the break is still going on. */
  end: string;
  /** In seconds, for a break of which only the length is known. */
  duration?: number;
}

export interface TimesheetValues {
  date: string;
  clockIn: string;
  /** Empty during the shift. */
  clockOut: string;
  breaks: readonly BreakValues[];
}

/** Without planned breaks, which belong to the schedule. */
export const normaliseBreaksForForm = (breaks: readonly TimesheetBreak[]): BreakValues[] =>
  breaks.flatMap((taken) => {
    if (taken.__typename === 'ScheduledBreak') return [];
    const own = { key: taken.breakId, breakId: taken.breakId, breakTypeId: taken.breakType.breakTypeId };
    if (taken.__typename === 'DurationBreak') return { ...own, start: '', end: '', duration: taken.duration };
    const end = taken.__typename === 'TimeRangeBreak' ? taken.roundedEndTime : '';
    return { ...own, start: taken.roundedStartTime, end };
  });

export const valuesOf = (timesheet: TimesheetDetails): TimesheetValues => ({
  date: dayOf(timesheet) ?? '',
  clockIn: timesheet.roundedClockInTime ?? '',
  clockOut: timesheet.roundedClockOutTime ?? '',
  breaks: normaliseBreaksForForm(timesheet.breaks),
});

/** If the answer to a save was lost, a new break may already be stored. Then only the one with an id is kept. */
export const withoutStoredTwice = (values: TimesheetValues): TimesheetValues => ({
  ...values,
  breaks: values.breaks.filter(
    (one) =>
      one.breakId ||
      !values.breaks.some(
        ({ breakId, breakTypeId, start, end }) =>
          breakId && breakTypeId === one.breakTypeId && start === one.start && end === one.end,
      ),
  ),
});

interface Reading {
  date: string;
  time: string;
}

/** The next time that the clock shows this time, which may be after midnight. */
function nextReading({ date, time: from }: Reading, time: string, mayBeSame = false): Reading {
  const isLater = time > from || (mayBeSame && time === from);
  return { date: isLater ? date : Temporal.PlainDate.from(date).add({ days: 1 }).toString(), time };
}

const readingOf = (date?: string | null, time?: string | null): Reading | undefined =>
  date && time ? { date, time } : undefined;

/**
 * Adds the dates to the times. A time that wasn't edited keeps its date, since somebody may have forgotten to clock
 * out.
 */
export function readingsOf({ date, clockIn, clockOut, breaks }: TimesheetValues, known?: TimesheetDetails) {
  const start = { date, time: clockIn };
  const untouched = (reading: Reading | undefined, time: string) =>
    reading?.time === time ? reading : undefined;
  const knownOut = readingOf(known?.roundedClockOutDate, known?.roundedClockOutTime);
  return {
    clockIn: start,
    clockOut: clockOut ? (untouched(knownOut, clockOut) ?? nextReading(start, clockOut)) : undefined,
    breaks: breaks.map((one) => {
      if (one.duration !== undefined) return undefined;
      const taken = known?.breaks.find(({ breakId }) => breakId === one.breakId);
      const knownStart =
        taken && 'roundedStartDate' in taken
          ? readingOf(taken.roundedStartDate, taken.roundedStartTime)
          : undefined;
      const knownEnd =
        taken?.__typename === 'TimeRangeBreak'
          ? readingOf(taken.roundedEndDate, taken.roundedEndTime)
          : undefined;
      const from = untouched(knownStart, one.start) ?? nextReading(start, one.start, true);
      return {
        start: from,
        end: one.end ? (untouched(knownEnd, one.end) ?? nextReading(from, one.end)) : undefined,
      };
    }),
  };
}

interface Clock {
  timeZone: string;
  now?: number;
}

/** The errors by field. The service checks everything again, including other people's changes. */
export function validateTimesheet(
  values: TimesheetValues,
  known: TimesheetDetails | undefined,
  { timeZone, now = Date.now() }: Clock,
): { clockIn?: string; clockOut?: string; breaks?: string } {
  if (!values.clockIn) return { clockIn: __('Please enter a time') };
  const readings = readingsOf(values, known);
  const clockIn = momentOf(readings.clockIn, timeZone)!;
  const clockOut = readings.clockOut && momentOf(readings.clockOut, timeZone);
  if (clockIn > now) return { clockIn: __('This time is in the future') };
  if (clockOut && clockOut > now) return { clockOut: __('This time is in the future') };
  if (clockOut && clockOut <= clockIn)
    return { clockOut: __('The clock-out time must be after the clock-in time') };

  const latest = clockOut ?? now;
  const spans = readings.breaks.flatMap((one) =>
    one ? { start: momentOf(one.start, timeZone)!, end: one.end && momentOf(one.end, timeZone)! } : [],
  );
  let free = clockIn;
  for (const { start, end = latest } of spans.toSorted((a, b) => a.start - b.start)) {
    if (start < free || end < start || end > latest)
      return { breaks: __('Breaks must be within the shift and can’t overlap') };
    free = end;
  }
  return {};
}

const changeOf = (one: BreakValues, old: BreakValues | undefined, times: BreakReadings) => ({
  breakId: one.breakId,
  breakTypeId: one.breakTypeId,
  ...(one.duration !== undefined && { duration: one.duration }),
  ...(times && one.start !== old?.start && { start: times.start }),
  ...(times && one.end !== old?.end && { end: times.end ?? null }),
});
type BreakReadings = ReturnType<typeof readingsOf>['breaks'][number];

/** The changed breaks, in the format for their kind. */
export function changedBreaks(values: TimesheetValues, known?: TimesheetDetails) {
  const before = new Map(known && valuesOf(known).breaks.map((one) => [one.breakId, one]));
  const { breaks: times } = readingsOf(values, known);
  return values.breaks.flatMap((one, index) => {
    const old = one.breakId ? before.get(one.breakId) : undefined;
    return old && deepEqual(old, one) ? [] : changeOf(one, old, times[index]);
  });
}

export function toChanges(values: TimesheetValues, known: TimesheetDetails): TimesheetChanges {
  const before = valuesOf(known);
  const { clockIn, clockOut } = readingsOf(values, known);
  const kept = new Set(values.breaks.map(({ breakId }) => breakId));
  return {
    timesheetId: known.timesheetId,
    ...(values.clockIn !== before.clockIn && { clockIn }),
    ...(values.clockOut !== before.clockOut && { clockOut: clockOut ?? null }),
    breaks: changedBreaks(values, known),
    removedBreakIds: before.breaks.flatMap(({ breakId }) => (breakId && !kept.has(breakId) ? breakId : [])),
  };
}

const STEP = 5 * 60_000;

/** A break of the usual length for its kind, in the middle of the shift so far. */
export function proposeBreak(
  values: TimesheetValues,
  known: TimesheetDetails | undefined,
  type: { breakTypeId: string; duration: number },
  { timeZone, now = Date.now() }: Clock,
): BreakValues {
  const { clockIn, clockOut } = readingsOf(values, known);
  const start = momentOf(clockIn, timeZone) ?? now;
  const end = (clockOut && momentOf(clockOut, timeZone)) ?? now;
  const middle = Math.max(start, (start + end - type.duration * 1000) / 2);
  const timeAt = (moment: number) =>
    Temporal.Instant.fromEpochMilliseconds(moment)
      .toZonedDateTimeISO(timeZone)
      .toPlainTime()
      .toString({ smallestUnit: 'second' });
  const from = Math.max(start, Math.floor(middle / STEP) * STEP);
  return {
    key: generateId(),
    breakTypeId: type.breakTypeId,
    start: timeAt(from),
    end: timeAt(Math.max(from, Math.min(from + type.duration * 1000, end))),
  };
}
