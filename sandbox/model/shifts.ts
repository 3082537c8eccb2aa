import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

/** Times of day are texts, "09:30:00". */
export interface TimeRange {
  start: string;
  end: string;
}

/** The weekly pattern of one person at one location. */
export interface RecurringSchedule {
  id: string;
  employeeId: string;
  locationId: string;
  startDate: string;
  endDate: string | null;
  /** By weekday, 0 is Sunday; a missing day is a day off. */
  week: Record<number, TimeRange[]>;
  /** For a pattern of several weeks: those after the first, and a day on which the first one begins. */
  rotation?: { laterWeeks: Record<number, TimeRange[]>[]; from: string };
  /** Nobody has planned it: it is the location's opening hours, and changes with them. */
  followsOpeningHours?: boolean;
}

/** One day that differs from the pattern. */
export interface ScheduleDay {
  id: string;
  employeeId: string;
  locationId: string;
  date: string;
  shifts: TimeRange[];
}

export interface TimeOff {
  id: string;
  employeeId: string;
  typeName: string;
  startDate: string;
  endDate: string;
  start: string;
  end: string;
  note: string;
}

export interface TimeOffType {
  id: string;
  businessId: string;
  name: string;
  sortingId: number;
}

export interface BlockedTimeType {
  id: string;
  businessId: string;
  name: string;
  emoji: string;
  compensationType: 'PAID' | 'UNPAID';
  duration: number;
}

export interface Repeat {
  frequency: 'DAILY' | 'WEEKLY' | 'MONTHLY';
  interval: number;
  /** Only for weekly ones; empty for the weekday of the first date. */
  weekdays: number[];
  /** The weekday on which its weeks begin, once it has moved from one weekday to another. Else it is Monday. */
  weekStart?: number;
  /** The 31st of a monthly one whose first date is in a shorter month. */
  monthDay?: number;
  count: number | null;
  until: string | null;
}

/** A break of people, or of resources: once or repeating. Those it names share it. */
export interface BlockedTime {
  id: string;
  businessId: string;
  locationId: string;
  employeeIds: string[];
  resourceIds: string[];
  typeId: string | null;
  title: string;
  note: string;
  date: string;
  start: string;
  end: string;
  repeat: Repeat | null;
  /** Days on which a repeating one was left out. */
  skippedDates: string[];
  allowOnlineBooking: boolean;
}

export function createTables() {
  const schedules = new Table<RecurringSchedule>('schedules');
  const scheduleDays = new Table<ScheduleDay>('scheduleDays');
  const timesOff = new Table<TimeOff>('timesOff');
  const timeOffTypes = new Table<TimeOffType>('timeOffTypes');
  const blockedTimes = new Table<BlockedTime>('blockedTimes');
  return {
    schedules,
    schedulesOf: schedules.by((schedule) => schedule.employeeId),
    scheduleDays,
    scheduleDaysOf: scheduleDays.by((day) => day.employeeId),
    timesOff,
    timesOffOf: timesOff.by((time) => time.employeeId),
    timeOffTypes,
    timeOffTypesOf: timeOffTypes.by(ofBusiness),
    blockedTimes,
    blockedTimesAt: blockedTimes.by((time) => time.locationId),
    blockedTimeTypes: new Table<BlockedTimeType>('blockedTimeTypes'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
