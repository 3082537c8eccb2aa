import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { getDayFraction } from './daySeconds.ts';

/** The times that the positions of a day's events are calculated from. */
export type SlotEvent = Pick<
  CalendarEvent,
  'key' | 'startEpoch' | 'endEpoch' | 'startSeconds' | 'endSeconds'
>;

/** An event's position among those that overlap it. */
export interface Slot {
  key: string;
  startEpoch: number;
  endEpoch: number;
  /** Where it begins across the timeline, and how wide it is, from 0 to 1. */
  left: number;
  width: number;
  /** Whether it reaches the end edge, where a gap to the slots behind it can open. */
  isLast: boolean;
}

const byStartLongerFirst = (a: SlotEvent, b: SlotEvent) =>
  a.startSeconds - b.startSeconds || b.endSeconds - a.endSeconds || (a.key < b.key ? -1 : 1);

const overlap = (a: SlotEvent, b: SlotEvent) =>
  a.startSeconds < b.endSeconds && b.startSeconds < a.endSeconds;

/** Shares the width among events that overlap each other, directly or through others. */
function shareWidth(lanes: readonly SlotEvent[][]): Slot[] {
  return lanes.flatMap((lane, index) =>
    lane.map((event) => {
      // An event also takes up the lanes beside it that are free at its time.
      const taken = lanes.findIndex(
        (other, at) => at > index && other.some((neighbour) => overlap(event, neighbour)),
      );
      const end = taken < 0 ? lanes.length : taken;
      return {
        key: event.key,
        startEpoch: event.startEpoch,
        endEpoch: event.endEpoch,
        left: index / lanes.length,
        width: (end - index) / lanes.length,
        isLast: end === lanes.length,
      };
    }),
  );
}

/** Calculates the positions of a timeline's events in one pass, so that none covers another. */
export function computeTimelineSlots(events: readonly SlotEvent[]): Slot[] {
  const slots: Slot[] = [];
  let lanes: SlotEvent[][] = [];
  let groupEnd = 0;
  for (const event of events.toSorted(byStartLongerFirst)) {
    if (event.startSeconds >= groupEnd) {
      slots.push(...shareWidth(lanes));
      lanes = [];
    }
    groupEnd = Math.max(groupEnd, event.endSeconds);
    const free = lanes.find((lane) => lane.at(-1)!.endSeconds <= event.startSeconds);
    if (free) free.push(event);
    else lanes.push([event]);
  }
  return [...slots, ...shareWidth(lanes)];
}

const remembered = new WeakMap<readonly CalendarEvent[], ReadonlyMap<string, Slot>>();

/** The positions of a timeline's boxes by the events' keys, calculated once for each list of events. */
export function getTimelineSlots(events: readonly CalendarEvent[]): ReadonlyMap<string, Slot> {
  let slots = remembered.get(events);
  if (!slots) {
    // Leave and work at other locations are drawn behind the boxes and take up no width.
    const boxes = events.filter(({ type }) => type === 'booking' || type === 'blocked-time');
    slots = new Map(computeTimelineSlots(boxes).map((slot) => [slot.key, slot]));
    remembered.set(events, slots);
  }
  return slots;
}

/** For the gap near the pointer: the first position with the event's times. Boxes are found by their key instead. */
export const getSlot = (slots: Iterable<Slot>, { startEpoch, endEpoch }: SlotEvent): Slot | undefined =>
  [...slots].find((slot) => slot.startEpoch === startEpoch && slot.endEpoch === endEpoch);

interface TimelineBox {
  timelineLeft: number;
  timelineWidth: number;
  /** The height of the whole day. */
  timelineHeight: number;
}

/** The position of an event's box, in pixels within the timeline. */
export function getEventPlacement(
  { startSeconds, endSeconds }: SlotEvent,
  { timelineLeft, timelineWidth, timelineHeight }: TimelineBox,
  { left, width }: Pick<Slot, 'left' | 'width'> = { left: 0, width: 1 },
) {
  return {
    top: getDayFraction(startSeconds) * timelineHeight,
    height: getDayFraction(endSeconds - startSeconds) * timelineHeight,
    left: timelineLeft + left * timelineWidth,
    width: width * timelineWidth,
  };
}
