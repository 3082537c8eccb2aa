// The calendar's terms, as used in addresses, stores and the services' answers.
import type { TableName, ValueOf } from '#src/core/wire.ts';

export const CALENDAR_VIEW = { DAY: 'day', DAY_3: 'day_3', WEEK: 'week', MONTH: 'month' } as const;
export type CalendarView = ValueOf<typeof CALENDAR_VIEW>;

/** The kinds of column on the calendar. */
export const BOOKABLE_ASSET_TYPE = { EMPLOYEE: 'employee', RESOURCE: 'resource' } as const;
export type BookableAssetType = ValueOf<typeof BOOKABLE_ASSET_TYPE>;

export const CALENDAR_EVENT_TYPE = { BOOKING: 'booking', BLOCKED_TIME: 'blocked-time' } as const;

/** Stands for the team member in the column of appointments that need neither a person nor a resource. */
export const NOBODY = 'nobody';

/** Tasks that wait for somebody to pick a slot or an appointment on the calendar. */
export const CALENDAR_ACTION = {
  REBOOK: 'rebook',
  RESCHEDULE: 'reschedule',
  CREATE_APPOINTMENT_GROUP: 'create-appointment-group',
  ADD_TO_APPOINTMENT_GROUP: 'add-to-appointment-group',
  GROUP_APPOINTMENT_WITH: 'group-appointment-with',
  NEW_APPOINTMENT_FOR_GROUP: 'new-appointment-for-group',
} as const;
export type CalendarAction = ValueOf<typeof CALENDAR_ACTION>;

/** The tables whose changes, announced over the live connection, affect the calendar. */
export const CALENDAR_TABLES: readonly TableName[] = [
  'appointments',
  'blockedTimes',
  'bookings',
  'businesses',
  'clients',
  'closedDates',
  'employees',
  'scheduleDays',
  'schedules',
  'timesOff',
];

/** Which occurrences of a repeating blocked time a change concerns. */
export const BLOCKED_TIME_UPDATE_SCOPE = { ON_DATE: 'on_date', FUTURE: 'future', ALL: 'all' } as const;
export type BlockedTimeUpdateScope = ValueOf<typeof BLOCKED_TIME_UPDATE_SCOPE>;

/** The server's error when the same time off already exists. */
export const TIME_OFF_EXISTS = 'TIME_OFF_EXISTS';

/** The server's error when a shift overlaps one at another location. It names that one. */
export const SHIFT_ELSEWHERE = 'SHIFT_ELSEWHERE';
/** Somebody gets a shift after their last day; the error's extensions have that `lastDay`. */
export const SHIFT_AFTER_LAST_DAY = 'SHIFT_AFTER_LAST_DAY';
/** Likewise before their first day, with that `firstDay`. */
export const SHIFT_BEFORE_FIRST_DAY = 'SHIFT_BEFORE_FIRST_DAY';
export interface ShiftElsewhere {
  date: string;
  startTime: string;
  endTime: string;
  locationName: string;
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    calendar: 'blockedTimes' | 'closedDates' | 'scheduleDays' | 'schedules' | 'timeOffTypes' | 'timesOff';
  }
}
