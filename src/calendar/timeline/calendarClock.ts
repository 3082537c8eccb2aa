import { create } from 'zustand';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';

const MINUTE = 60_000;

function readClock() {
  const now = momentIn(getCalendarTimeZone());
  return { today: now.toPlainDate().toString(), nowSeconds: now.hour * 3600 + now.minute * 60 };
}

/** What the business's clock shows: the day, and the minute in seconds after midnight. */
export const calendarClock = create(readClock);

const tick = () => calendarClock.setState(readClock());

/** Lets the clock go, until the function that it gives back is called. */
export function startClock(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  function go() {
    tick();
    timer = setTimeout(go, MINUTE - (Date.now() % MINUTE));
  }
  go();
  const stopFollowing = calendarSettingsStore.subscribe(tick);
  return () => {
    clearTimeout(timer);
    stopFollowing();
  };
}
