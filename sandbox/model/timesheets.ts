import type { BlockedTimeType, TimeRange } from './shifts.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TimesheetActivityKind, TimesheetSettings } from '#src/team/wire.ts';

/** Keeps its type as it was, even if that changes later. Moments are in milliseconds. */
export interface TakenBreak {
  id: string;
  breakType: Omit<BlockedTimeType, 'businessId'>;
  /** Of some breaks only the length is known. */
  duration: number | null;
  start: number;
  /** Null while it is running. */
  end: number | null;
  /** For one that was planned: when it should be over. */
  plannedEnd: string | null;
}

export interface TimesheetEvent {
  kind: TimesheetActivityKind;
  /** Set if it was due automatically, and wasn't possible. */
  hasFailed?: boolean;
  at: number;
  /** Who did it. Nobody where the service itself did. */
  employeeId: string | null;
}

/** What somebody has worked at one location on one day. Its id says who, where and when: see `timesheets.ts`. */
export interface Timesheet {
  id: string;
  businessId: string;
  employeeId: string;
  locationId: string;
  date: string;
  /** As it was planned. */
  shift: TimeRange | null;
  clockIn: number | null;
  clockOut: number | null;
  isPaid: boolean;
  breaks: TakenBreak[];
  activity: TimesheetEvent[];
}

export function createTables() {
  const timesheets = new Table<Timesheet>('timesheets');
  return {
    timesheets,
    timesheetsOf: timesheets.by(({ employeeId }) => employeeId),
    /** Its id is the business's. */
    timesheetSettings: new Table<TimesheetSettings & { id: string }>('timesheetSettings'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
