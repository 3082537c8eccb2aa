import type { BookingStatus } from '#src/core/wire.ts';
import type { AppointmentColorKey } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { BookingRecord } from '#src/calendar/data/bookingsQuery.ts';
import type { BlockedTimeRecord, TimeOffRecord } from '#src/calendar/data/absenceRecords.ts';

/**
 * What stands in a column on one day. It is made once, when its data arrives: place and texts are there already, so
 * that drawing it needs no date, no time zone and no formatter. Over midnight it is two events, one for each day.
 */
interface EventBase {
  /** The booking's or the blocked time's. */
  id: string;
  /** Its type and id, "booking-42": different for everything in one column. */
  key: string;
  /** "e-7" */
  columnKey: string;
  /** "2026-03-19": the day on which it is drawn. */
  dayKey: string;
  /** The whole event's moments in milliseconds, whatever the day; the end is the first moment after it. */
  startEpoch: number;
  endEpoch: number;
  /** What the business's clock shows on this day, in seconds after midnight: 0 to 86,400. */
  startSeconds: number;
  endSeconds: number;
  /** False on the later days of an event over midnight. */
  startsHere: boolean;
  /** False on its earlier days. */
  endsHere: boolean;
  /** It also stands in an earlier column of the day: with its team member, or in another room. */
  isRepeated?: boolean;
  /** The whole event's: "10:00 – 10:45"; empty when it takes all day. */
  timeLabel: string;
  /** Drawn all the same, in the hidden style. */
  isHiddenByVisibilityFilters: boolean;
}

/** What is unusual about a booking, the most telling first. */
export type EventIconName = 'arrived' | 'unpaid' | 'requested' | 'new-client' | 'note' | 'group' | 'repeat';

/** A part of a booking in which the person is free or kept busy otherwise, on the day's clock. */
export interface EventSegment {
  type: 'PROCESSING' | 'BLOCKED';
  startSeconds: number;
  endSeconds: number;
}

export interface BookingEvent extends EventBase {
  type: 'booking';
  /** Nobody for a walk-in. */
  client: string | null;
  service: string;
  status: BookingStatus;
  color: AppointmentColorKey;
  icons: readonly EventIconName[];
  segments: readonly EventSegment[];
  /** As it arrived, for whoever wants more than the box shows. */
  record: BookingRecord;
}

export interface BlockedTimeEvent extends EventBase {
  type: 'blocked-time';
  title: string;
  /** Of its type. A day's box is calmer without it, a line of the week or month is found by it. */
  emoji: string;
  record: BlockedTimeRecord;
}

/** Leave. */
export interface TimeOffEvent extends EventBase {
  type: 'time-off';
  title: string;
  record: TimeOffRecord;
}

/** The person works at another location meanwhile. */
export interface IndicatorEvent extends EventBase {
  type: 'unavailability-indicator';
  indicatorKind: string;
  title: string;
}

export type CalendarEvent = BookingEvent | BlockedTimeEvent | TimeOffEvent | IndicatorEvent;
