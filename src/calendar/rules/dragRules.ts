import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import type { BookingEvent, CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { DraggedEvent, DraggedTimes, TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { addDays } from './calendarDays.ts';
import {
  BLOCKED_TIME_LATEST_END,
  DAY_SECONDS,
  MAXIMUM_BOOKING_EXTEND,
  MINIMUM_TIME_STEP,
} from './daySeconds.ts';

export interface Point {
  x: number;
  y: number;
}

type Coordinates = Pick<MouseEvent, 'clientX' | 'clientY'>;
type AnyPointer = Coordinates | { changedTouches: ArrayLike<Coordinates> };

/** The position of the mouse, or of the finger that has just moved. */
export function getPointerCoordinates(event: AnyPointer): Point {
  const { clientX, clientY } = 'changedTouches' in event ? event.changedTouches[0]! : event;
  return { x: clientX, y: clientY };
}

export const DRAG_THRESHOLD = 10;

/** A pressed button is never quite still: only beyond this distance does it count as a drag. */
export function isBeyondDragThreshold(event: AnyPointer, origin: Point | undefined): boolean {
  if (!origin) return false;
  const { x, y } = getPointerCoordinates(event);
  return Math.max(Math.abs(x - origin.x), Math.abs(y - origin.y)) >= DRAG_THRESHOLD;
}

/** Appointments that have taken place, or never will, can't be moved. */
export const isDraggable = (event: CalendarEvent): event is BookingEvent =>
  event.type === 'booking' && !isFinalBookingStatus(event.status);

type Times = Pick<DraggedTimes, 'start' | 'end'>;

type TimedEvent = Times & { event: Pick<CalendarEvent, 'type'> };

/**
 * The new times of an event whose start is dragged to a time: in steps, with the same length, and still on that day.
 */
export function getMovedTimes({ start, end, event }: TimedEvent, wanted: number, began: number): Times {
  const length = end - start;
  // An event that began between two steps can be put back exactly where it was.
  const isBack = Math.abs(wanted - began) < MINIMUM_TIME_STEP / 2;
  const snapped = isBack ? began : Math.round(wanted / MINIMUM_TIME_STEP) * MINIMUM_TIME_STEP;
  // When dragged by its part after midnight, an event still begins the evening before.
  const earliest = began < 0 ? MINIMUM_TIME_STEP - length : 0;
  // Only bookings may continue after midnight.
  const latest =
    event.type === 'blocked-time' ? BLOCKED_TIME_LATEST_END - length : DAY_SECONDS - MINIMUM_TIME_STEP;
  const moved = Math.max(Math.min(snapped, latest), earliest);
  return { start: moved, end: moved + length };
}

/** The new end of an event whose end is dragged to a time; nothing if it doesn't change. */
export function getExtendedEnd(
  { start, end, event }: TimedEvent,
  wanted: number,
  fixedLength = 0,
): number | undefined {
  const length = Math.max(wanted - start, fixedLength + MINIMUM_TIME_STEP);
  if (event.type === 'booking' && length > MAXIMUM_BOOKING_EXTEND) return undefined;
  const stepped = start + Math.ceil(length / MINIMUM_TIME_STEP) * MINIMUM_TIME_STEP;
  const next = event.type === 'blocked-time' ? Math.min(stepped, BLOCKED_TIME_LATEST_END) : stepped;
  return next !== end && next > start ? next : undefined;
}

export const isSameColumn = (a: Pick<TimelinePlace, 'id' | 'type'>, b: Pick<TimelinePlace, 'id' | 'type'>) =>
  a.id === b.id && a.type === b.type;

/** The index of a column and day among those on a page, or -1. */
export const findTimelineIndex = (timelines: readonly TimelinePlace[], place: TimelinePlace) =>
  timelines.findIndex((timeline) => isSameColumn(timeline, place) && timeline.date === place.date);

/** The day and the time at which the event begins. */
export function getStartOf({ timeline, start }: DraggedEvent) {
  const days = Math.floor(start / DAY_SECONDS);
  return { date: days ? addDays(timeline.date, days) : timeline.date, seconds: start - days * DAY_SECONDS };
}

/** A finished drag: where the event began, and where it was dropped. */
export interface Drop {
  from: DraggedEvent;
  to: DraggedEvent;
}

export function getDropChanges({ from, to }: Drop) {
  const [before, after] = [getStartOf(from), getStartOf(to)];
  return {
    day: before.date !== after.date,
    time: before.seconds !== after.seconds,
    column: !isSameColumn(from.timeline, to.timeline),
    length: from.end - from.start !== to.end - to.start,
  };
}

/** Whether one of several services moves to another day, which takes it out of its appointment. */
export const isSplitting = (drop: Drop) =>
  drop.to.event.type === 'booking' &&
  drop.to.event.record.details.relatedBookingIds.length > 0 &&
  getDropChanges(drop).day;

interface RoomChange {
  resourceIds?: readonly string[] | null;
  /** The resource of the column where the event was picked up, and that of the column where it was dropped. */
  initialRoomId?: string;
  roomId?: string;
}

/** The resources of an event after it has been moved. */
export function movedEventResourceIds({ resourceIds, initialRoomId, roomId }: RoomChange): string[] {
  const before = resourceIds?.length ? [...resourceIds] : initialRoomId ? [initialRoomId] : [];
  if (!roomId || roomId === initialRoomId) return before;
  if (!initialRoomId) return [roomId];
  const after = before.includes(initialRoomId)
    ? before.map((id) => (id === initialRoomId ? roomId : id))
    : [...before, roomId];
  return [...new Set(after)];
}
