/*
 * Defines the timesheet that the team code works with and converts the service's records into it.
 * Records pass through toTimesheet, which converts the breaks one by one. The functions that add
 * or replace a break leave their argument untouched and return a timesheet, so their results can
 * go straight into React state.
 */
import type { TimesheetBreakRecordFragment, TimesheetRecordFragment } from '#src/core/graphql/types.ts';
import { TIMESHEET_STATUSES } from '#src/team/wire.ts';

/**
 * Picks one member of the break union by its __typename. A name that the fragment doesn't have
 * would give the type never.
 */
type Sent<Kind extends string> = Extract<TimesheetBreakRecordFragment, { __typename: Kind }>;

export type TimeRangeBreak = Sent<'TimeRangeBreak'>;
export type DurationBreak = Sent<'DurationBreak'>;
export type OngoingBreak = Sent<'OngoingBreak'>;
export type ScheduledBreak = Omit<
  Sent<'ScheduledBreak'>,
  'scheduledEndDateRequired' | 'scheduledEndTimeRequired'
> & { scheduledEndDate: string; scheduledEndTime: string };

export type TimesheetBreak = TimeRangeBreak | DurationBreak | OngoingBreak | ScheduledBreak;

/** One person's working time at one location on one day. Dates and times are in the business's time zone. */
export type Timesheet = Omit<TimesheetRecordFragment, 'breaks'> & { breaks: readonly TimesheetBreak[] };

/**
 * Someone whose clock-out is still pending counts as on shift, not as clocked out.
 */
export const isOnShift = ({ status }: Timesheet) =>
  status === TIMESHEET_STATUSES.ClockedIn || status === TIMESHEET_STATUSES.PendingClockOut;

export const isClockedOut = ({ status }: Timesheet) => status === TIMESHEET_STATUSES.ClockedOut;

export const ongoingBreaks = ({ breaks }: Timesheet) =>
  breaks.filter((item) => item.__typename === 'OngoingBreak');

export function toTimesheetBreak(sent: TimesheetBreakRecordFragment): TimesheetBreak {
  if (sent.__typename !== 'ScheduledBreak') return sent;
  // Takes the two names ending in Required out of the record, so that they don't remain beside the
  // plain names set below.
  const { scheduledEndDateRequired, scheduledEndTimeRequired, ...planned } = sent;
  return {
    ...planned,
    scheduledEndDate: scheduledEndDateRequired,
    scheduledEndTime: scheduledEndTimeRequired,
  };
}

/**
 * Breaks in a record may be null. Such an entry becomes an empty list, which flatMap drops, so [a,
 * null, b] gives two breaks.
 */
export const toTimesheet = ({ breaks, ...sent }: TimesheetRecordFragment): Timesheet => ({
  ...sent,
  breaks: breaks.flatMap((one) => (one ? toTimesheetBreak(one) : [])),
});

/** Does nothing if the break isn't there. */
export const replaceTimesheetBreak = (timesheet: Timesheet, changed: TimesheetBreak): Timesheet => ({
  ...timesheet,
  breaks: timesheet.breaks.map((known) => (known.breakId === changed.breakId ? changed : known)),
});

/** A live update may already have added it. */
export const addTimesheetBreak = (timesheet: Timesheet, started: TimesheetBreak): Timesheet =>
  timesheet.breaks.some(({ breakId }) => breakId === started.breakId)
    ? timesheet
    : { ...timesheet, breaks: [...timesheet.breaks, started] };
