import { formatDate } from '#src/core/dates/formatDate.ts';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { getStartOf } from '#src/calendar/rules/dragRules.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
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
