import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import { followTimelines } from './followTimelines.ts';
import { followLiveChanges } from './liveChanges.ts';
import { loadCalendar } from './loadCalendar.ts';

/**
 * Brings the calendar to life, until the function that it gives back is called: it follows the address, reads what
 * is to be seen, keeps it up to date and turns it into timelines. For the page's first effect, once the person's
 * filters are there.
 */
export function startCalendar(state: CalendarState): () => void {
  const stopListening = state.initListener();
  const stopTimelines = followTimelines(state);
  const { refresh, stop } = loadCalendar(state);
  const stopLiveChanges = followLiveChanges(refresh);
  return () => {
    for (const end of [stopLiveChanges, stop, stopTimelines, stopListening]) end();
  };
}
