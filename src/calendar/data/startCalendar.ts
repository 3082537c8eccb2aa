import { followLiveChanges } from '#src/appointments/shared/liveChanges.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { followTimelines } from './followTimelines.ts';
import { loadCalendar } from './loadCalendar.ts';

/**
 * Starts loading the calendar's data, following changes and building timelines. Returns the function that stops all
 * this. Call it once the person's filters are loaded and the address is followed.
 */
export function startCalendar(): () => void {
  // Both versions of the state also write to the hook stores, so nothing is loaded twice when the flag arrives late and
  // switches between them.
  const stopTimelines = followTimelines(hookStoreState);
  const { refresh, stop } = loadCalendar(hookStoreState);
  const stopLiveChanges = followLiveChanges(refresh);
  return () => {
    for (const end of [stopLiveChanges, stop, stopTimelines]) end();
  };
}
