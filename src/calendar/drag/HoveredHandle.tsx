import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { getTimelineSlots } from '#src/calendar/rules/timelineSlots.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { dragPermissionStore } from './dragPermissionStore.ts';
import { EventExtendHandle } from './EventExtendHandle.tsx';
import { canPickUp } from './pickUp.ts';

interface HoveredHandleProps {
  timelines: TimelinePage;
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

/** One handle for the whole grid: it lies on the box under the pointer. */
export function HoveredHandle({ timelines, timelineInterval, scale }: HoveredHandleProps) {
  const state = useCalendarState();
  const isAllowed = dragPermissionStore((store) => store.allowDragAndDrop);
  const event = gridPointerStore(({ hovered }) => hovered?.event);
  if (!isAllowed || !event?.endsHere || !canPickUp(state, event)) return null;
  const column = timelines.findIndex(({ events }) => events.includes(event));
  const slot = timelines[column] && getTimelineSlots(timelines[column].events).get(event.key);
  if (!slot) return null;
  const share = 100 / timelines.length;
  const style = {
    insetInlineStart: `${(column + slot.left) * share}%`,
    // The gap that opens at the end of a box leads to the free time behind it, so no handle covers it.
    width: `calc(${slot.width * share}% - ${slot.isLast ? 16 : 0}px)`,
    marginTop: event.endSeconds * scale,
  };
  return <EventExtendHandle event={event} timelineInterval={timelineInterval} style={style} />;
}
