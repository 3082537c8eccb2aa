/*
 * Picks the short text that describes a person's day, taking the first reason that applies, so the
 * order of the checks is the order of precedence.
 */
import type { IndicatorEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';
import { NOBODY } from '#src/calendar/wire.ts';

export const elsewhereLabel = ({ title }: IndicatorEvent) => __('At %{location}', { location: title });

/** When somebody works on a day, or why they don't. */
export function hoursLabel(
  { id, events, highlights, hoursLabel: hours, isFormer }: Timeline,
  isClosed: boolean,
): string {
  if (id === NOBODY) return '';
  if (isFormer) return __('Not bookable');
  if (isClosed) return __('Closed');
  // Working hours win over leave: somebody with both a shift and time off on the day still shows
  // the hours.
  if (highlights.length) return hours;
  const leave = events.find((event) => event.type === 'time-off');
  if (leave) return leave.title || __('Time off');
  const elsewhere = events.find((event) => event.type === 'unavailability-indicator');
  return elsewhere ? elsewhereLabel(elsewhere) : __('Day off');
}
