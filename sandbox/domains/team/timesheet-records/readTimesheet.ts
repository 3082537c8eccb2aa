// Checks hours that are entered by hand: hours that overlap or are in the future would be paid twice, or for nothing.
import { invalid, Refusal } from '#sandbox/http/answers.ts';
import { endWithShift, newBreakId } from '#sandbox/engines/work/changeTimesheet.ts';
import type { TakenBreak, Timesheet } from '#sandbox/model/timesheets.ts';
import { isOpen } from '#sandbox/engines/work/timesheets.ts';

import type { Visit } from '#sandbox/http/Visit.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { TIMESHEET_ERRORS } from '#src/team/wire.ts';

const MINUTE = 60_000;
const TIME = /^([01]\d|2[0-3])(:[0-5]\d){2}$/;

export interface ClockReading {
  date: string;
  time: string;
}

interface SentBreak {
  breakId?: string | null;
  breakTypeId?: string | null;
  start?: ClockReading | null;
  end?: ClockReading | null;
  duration?: number | null;
}

export interface SentTimesheet {
  clockIn?: ClockReading | null;
  clockOut?: ClockReading | null;
  breaks?: readonly SentBreak[] | null;
  removedBreakIds?: readonly string[] | null;
}

/** In the hour that occurs twice in autumn, it is the first time, unless that is before `after`. */
function momentOf({ workspace: { timeZone } }: Visit, { date, time }: ClockReading, after = 0) {
  readDay(date);
  if (!TIME.test(time)) throw invalid(`“${time.slice(0, 20)}” isn’t a valid time.`);
  const reading = Temporal.PlainDateTime.from(`${date}T${time}`);
  const first = reading.toZonedDateTime(timeZone).epochMilliseconds;
  return first < after
    ? reading.toZonedDateTime(timeZone, { disambiguation: 'later' }).epochMilliseconds
    : first;
}

function breakTypeOf(visit: Visit, id: string | null | undefined): TakenBreak['breakType'] {
  const { businessId: _business, ...breakType } = visit.own(visit.tables.blockedTimeTypes, id);
  return breakType;
}

function readBreak(visit: Visit, timesheet: Timesheet, sent: SentBreak): TakenBreak {
  const known = timesheet.breaks.find(({ id }) => id === sent.breakId);
  if (sent.breakId && !known) throw new Refusal(404, 'This break doesn’t exist.');
  const start = sent.start ? momentOf(visit, sent.start, timesheet.clockIn ?? 0) : known?.start;
  if (start === undefined) throw invalid('Enter a start time for the break.');
  // A type that has been deleted or renamed since stays as it was.
  const isSameType = known && (!sent.breakTypeId || sent.breakTypeId === known.breakType.id);
  return {
    id: known?.id ?? newBreakId(timesheet),
    breakType: isSameType ? known.breakType : breakTypeOf(visit, sent.breakTypeId),
    plannedEnd: known?.plannedEnd ?? null,
    start,
    duration: known?.duration == null ? null : (sent.duration ?? known.duration),
    end: sent.end === undefined ? (known?.end ?? null) : sent.end && momentOf(visit, sent.end, start),
  };
}

/** To the minute: what is sent has no seconds, what was clocked does. */
const minuteOf = (moment: number) => Math.round(moment / MINUTE);

function demandSound({ clockIn, clockOut, breaks }: Timesheet, now: number) {
  if (clockIn === null) throw invalid('Enter a clock-in time.');
  if (clockOut !== null && clockOut <= clockIn)
    throw invalid('The clock-out time has to be after the clock-in time.');
  const latest = clockOut ?? now;
  if (Math.max(clockIn, latest) > now) throw invalid('You can’t enter a time in the future.');
  let free = minuteOf(clockIn);
  for (const taken of breaks) {
    if (taken.duration !== null) continue;
    const [start, end] = [minuteOf(taken.start), minuteOf(taken.end ?? latest)];
    if (start < free || end < start || end > minuteOf(latest))
      throw invalid('Breaks have to be within working hours and can’t overlap.');
    free = end;
  }
}

/** For a link to the timesheet that is in the way. */
const namesOf = ({ id: timesheetId, locationId, date }: Timesheet) => ({ timesheetId, locationId, date });

function demandFree(visit: Visit, saved: Timesheet) {
  const others = visit.tables.timesheetsOf(saved.employeeId).filter(({ id }) => id !== saved.id);
  const open = isOpen(saved) && others.find(isOpen);
  if (open) throw new Refusal(409, TIMESHEET_ERRORS.ACTIVE_EXISTS, namesOf(open));
  const end = saved.clockOut ?? Infinity;
  const other = others.find(
    ({ clockIn, clockOut }) =>
      clockIn !== null &&
      minuteOf(clockIn) < minuteOf(end) &&
      minuteOf(clockOut ?? Infinity) > minuteOf(saved.clockIn!),
  );
  if (other) throw new Refusal(409, TIMESHEET_ERRORS.OVERLAPS, namesOf(other));
}

/** The timesheet with what was sent. Whatever wasn't stays as it was clocked. */
export function readTimesheet(visit: Visit, known: Timesheet, sent: SentTimesheet): Timesheet {
  const now = visit.world.clock.milliseconds;
  const clockIn = sent.clockIn ? momentOf(visit, sent.clockIn) : known.clockIn;
  const clockOut =
    sent.clockOut === undefined
      ? known.clockOut
      : sent.clockOut && momentOf(visit, sent.clockOut, clockIn ?? 0);
  const saved = { ...known, clockIn, clockOut };
  saved.breaks = known.breaks.filter(({ id }) => !sent.removedBreakIds?.includes(id));
  for (const one of sent.breaks ?? []) {
    const taken = readBreak(visit, saved, one);
    saved.breaks = [...saved.breaks.filter(({ id }) => id !== taken.id), taken];
  }
  // Nobody stays on a break after work.
  if (clockOut !== null)
    saved.breaks = saved.breaks.map((taken) =>
      taken.duration === null && taken.end === null ? { ...taken, end: clockOut } : taken,
    );
  saved.breaks.sort((a, b) => a.start - b.start);
  demandSound(saved, now);
  demandFree(visit, saved);
  return saved;
}

/** The moment at which a break ended that somebody forgot to end. */
export function endBreakAt(visit: Visit, known: Timesheet, taken: TakenBreak, end: ClockReading): number {
  const { breaks } = readTimesheet(
    visit,
    { ...known, breaks: [taken] },
    { breaks: [{ breakId: taken.id, end }] },
  );
  return breaks[0]!.end!;
}

/** Ends a shift for somebody who forgot to clock out. Breaks that began after the end are dropped. */
export function endShift(visit: Visit, known: Timesheet, end: ClockReading): Partial<Timesheet> {
  const { clockOut } = readTimesheet(visit, { ...known, breaks: [] }, { clockOut: end });
  const breaks = known.breaks
    .filter(({ start }) => start < clockOut!)
    .map(endWithShift(clockOut!, visit.workspace.timeZone))
    .map((taken) => (taken.end === null ? taken : { ...taken, end: Math.min(taken.end, clockOut!) }));
  return { clockOut, breaks };
}
