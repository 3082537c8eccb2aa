import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';

/** When somebody works on a day, or that nobody expects them. */
export function hoursLabel({ highlights, hoursLabel: hours }: Timeline, isClosed: boolean): string {
  if (isClosed) return __('Closed');
  return highlights.length ? hours : __('Day off');
}
