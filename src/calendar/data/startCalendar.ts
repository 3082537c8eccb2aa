import { followLiveChanges } from '#src/appointments/shared/liveChanges.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { followTimelines } from './followTimelines.ts';
import { loadCalendar } from './loadCalendar.ts';

/**
 * Brings the calendar to life, until the function that it gives back is called: it reads what is to be seen, keeps it
 * up to date and turns it into timelines. For the page, once the person's filters are there and the address is followed.
 */
export function startCalendar(): () => void {
  // Both homes of the state write to the hook stores. So a flag that arrives late and moves it has nothing read twice.
  const stopTimelines = followTimelines(hookStoreState);
  const { refresh, stop } = loadCalendar(hookStoreState);
  const stopLiveChanges = followLiveChanges(refresh);
  return () => {
    for (const end of [stopLiveChanges, stop, stopTimelines]) end();
  };
}
