import { create } from 'zustand';
import { everyMinute } from '#src/core/dates/everyMinute.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';

function readClock() {
  const now = momentIn(getCalendarTimeZone());
  return { today: now.toPlainDate().toString(), nowSeconds: now.hour * 3600 + now.minute * 60 };
}

/** What the business's clock shows: the day, and the minute in seconds after midnight. */
export const calendarClock = create(readClock);

const tick = () => calendarClock.setState(readClock());

/** Starts the clock. Returns the function that stops it. */
export function startClock(): () => void {
  tick();
  const stops = [everyMinute(tick), calendarSettingsStore.subscribe(tick)];
  return () => stops.forEach((stop) => stop());
}
