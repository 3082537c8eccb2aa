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

/** Starts the clock. Returns the function that stops it. */
export function startClock(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  function go() {
    clearTimeout(timer);
    tick();
    timer = setTimeout(go, MINUTE - (Date.now() % MINUTE));
  }
  go();
  const stopFollowing = calendarSettingsStore.subscribe(tick);
  // Timers pause while the computer sleeps, so the clock also updates when the page becomes visible again.
  const back = new AbortController();
  document.addEventListener('visibilitychange', go, { signal: back.signal });
  window.addEventListener('focus', go, { signal: back.signal });
  return () => {
    clearTimeout(timer);
    stopFollowing();
    back.abort();
  };
}
