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
