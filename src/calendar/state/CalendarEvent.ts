import type { BookingStatus } from '#src/core/wire.ts';
import type { AppointmentColorKey } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { BookingRecord } from '#src/calendar/data/bookingsQuery.ts';
import type { BlockedTimeRecord, TimeOffRecord } from '#src/calendar/data/absenceRecords.ts';

/**
 * An event in one column on one day. It is made once, when its data arrives, with its times and texts ready to draw, so
 * that drawing needs no dates, time zones or formatters. An event over midnight becomes two, one for each day.
 */
interface EventBase {
  /** The id of the booking or blocked time. */
  id: string;
  /** Its type and id, such as "booking-42"; unique within a column. */
  key: string;
  /** The column's token, such as "e-7". */
  columnKey: string;
  /** The day on which it is drawn, such as "2026-03-19". */
  dayKey: string;
  /** When the whole event starts and ends, in epoch milliseconds. The end is exclusive. */
  startEpoch: number;
  endEpoch: number;
  /** The start and end on this day, in seconds after midnight on the business's clock: 0 to 86,400. */
  startSeconds: number;
  endSeconds: number;
  /** False on the later days of an event over midnight. */
  startsHere: boolean;
  /** False on the earlier days of an event over midnight. */
  endsHere: boolean;
  /** An earlier column of the day shows the same booking: its team member's, or another room's. */
  isRepeated?: boolean;
  /** The times of the whole event, such as "10:00 – 10:45"; empty when it takes all day. */
  timeLabel: string;
  /** Filtered events are still drawn, but faded. */
  isHiddenByVisibilityFilters: boolean;
}

/** The icons for how far a booking has been paid and anything unusual about it, the most important first. */
export type EventIconName =
  | 'arrived'
  | 'unpaid'
  | 'paid'
  | 'refunded'
  | 'requested'
  | 'new-client'
  | 'note'
  | 'group'
  | 'repeat';

/** A part of a booking in which the person is free or otherwise busy, in seconds after midnight. */
export interface EventSegment {
  type: 'PROCESSING' | 'BLOCKED';
  startSeconds: number;
  endSeconds: number;
}

export interface BookingEvent extends EventBase {
  type: 'booking';
  /** Missing for a walk-in. */
  client: string | null;
  service: string;
  status: BookingStatus;
  color: AppointmentColorKey;
  icons: readonly EventIconName[];
  segments: readonly EventSegment[];
  /** The record from the server, for details that the box doesn't show. */
  record: BookingRecord;
}

export interface BlockedTimeEvent extends EventBase {
  type: 'blocked-time';
  title: string;
  /** The emoji of its type. The week and month views show it; a day's boxes don't need it. */
  emoji: string;
  record: BlockedTimeRecord;
}

/** Leave, such as a holiday. */
export interface TimeOffEvent extends EventBase {
  type: 'time-off';
  title: string;
  record: TimeOffRecord;
}

/** Time during which the person works at another location. */
export interface IndicatorEvent extends EventBase {
  type: 'unavailability-indicator';
  indicatorKind: string;
  title: string;
}

export type CalendarEvent = BookingEvent | BlockedTimeEvent | TimeOffEvent | IndicatorEvent;
