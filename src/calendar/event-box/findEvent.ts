import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { eventElementId, findEventBox } from './eventElementId.ts';

interface FoundEvent {
  event: CalendarEvent;
  /** The index of its timeline on the page. */
  column: number;
  box: HTMLElement;
}

/** The event whose box an element belongs to. */
export function findEvent(
  timelines: readonly Pick<Timeline, 'events'>[],
  target: EventTarget,
): FoundEvent | undefined {
  const box = findEventBox(target);
  if (!box) return undefined;
  for (const [column, { events }] of timelines.entries()) {
    const event = events.find((candidate) => eventElementId(candidate) === box.id);
    if (event) return { event, column, box };
  }
  return undefined;
}
