import { formatDate } from '#src/core/dates/formatDate.ts';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { type Drop, findTimelineIndex, getDropChanges, getStartOf } from '#src/calendar/rules/dragRules.ts';
import type { BoxEvent, DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { buildDraggingEvent } from '#src/calendar/state/dragStateActions.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';

export const draggedTimeLabel = ({ start, end }: DraggedEvent) =>
  `${clockLabel(start + DAY_SECONDS)} – ${clockLabel(end + DAY_SECONDS)}`;

/** "10:00 – 10:45, Friday, March 20, Priya Nair" */
export const describePlace = (time: string, date: string, column: string) =>
  __('%{time}, %{day}, %{column}', {
    time,
    day: formatDate(date, { format: 'weekday-long-day' }),
    column,
  });

export const describeDragged = (dragged: DraggedEvent) =>
  describePlace(draggedTimeLabel(dragged), getStartOf(dragged).date, dragged.timeline.name);

export const describePutBack = () => __('Move canceled. Nothing has changed.');

/** Says whether a finished drop has moved the event, as the grid shows it now. Nothing if the page has changed since. */
export function describeOutcome({ from, to }: Drop, timelines: readonly Timeline[]) {
  const { id, type } = from.event;
  for (const place of [to, from]) {
    const timeline = timelines[findTimelineIndex(timelines, place.timeline)];
    const event = timeline?.events.find((one): one is BoxEvent => one.id === id && one.type === type);
    if (!event) continue;
    const now = buildDraggingEvent({ event, timeline: timeline!, isInitial: false });
    const hasMoved = Object.values(getDropChanges({ from, to: now })).includes(true);
    return hasMoved ? __('Dropped at %{place}.', { place: describeDragged(now) }) : describePutBack();
  }
  // The event is still on the day that it was carried away from.
  return findTimelineIndex(timelines, to.timeline) < 0 ? undefined : describePutBack();
}
