import { getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { addDays, notPastViewStart } from '#src/calendar/rules/calendarDays.ts';
import { withTimeout } from '#src/core/browser/timers.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { firstFreeStart } from '#src/calendar/rules/firstFreeStart.ts';
import { isCalendarOpen } from '#src/calendar/rules/openCalendar.ts';
import type { CalendarSlot } from '#src/calendar/shared/calendarOffers.ts';
import { isCalendarPath } from '#src/calendar/state/calendarAddress.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import { nextSlotStartSeconds } from '#src/calendar/state/readCalendar.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';

/** The first free slot of a day on the screen. Its hours may not be known yet, or it may have none. */
function firstFreeOn(date: string, column: CalendarSlot['column'], slotSeconds: number) {
  const columns = getShownTimelines().filter(
    (shown) =>
      shown.date === date &&
      shown.hoursLabel &&
      (!column || (shown.id === column.id && shown.type === column.type)),
  );
  return firstFreeStart(columns, slotSeconds);
}

/**
 * Today, the next slot on the business's clock: after the last one comes tomorrow's first. On other days, the first
 * free one.
 */
export function nextSlotOn(date: string, column?: CalendarSlot['column']): CalendarSlot {
  const { timelineInterval } = calendarViewSizesStore.getState();
  const seconds = nextSlotStartSeconds(timelineInterval);
  if (date !== momentIn(getCalendarTimeZone()).toPlainDate().toString())
    return {
      date,
      seconds: firstFreeOn(date, column, timelineInterval) ?? seconds,
      column,
      isProposed: !column,
    };
  return { date: seconds === 0 ? addDays(date, 1) : date, seconds, column, isProposed: !column };
}

/**
 * Where "Add" starts: the first day on the screen that hasn't passed, in its column if there is only one.
 */
function readPlaceToAdd() {
  const now = momentIn(getCalendarTimeZone());
  const today = now.toPlainDate().toString();
  const shown = isCalendarPath(window.location.pathname) ? calendarStore.getState() : undefined;
  const { weekStart } = calendarSettingsStore.getState();
  const date = notPastViewStart(shown?.calendarDate, now, shown?.calendarView, weekStart) || today;
  const [only, ...others] = shown?.columns?.filter(({ isFormer }) => !isFormer) ?? [];
  return { date, today, shown, column: others.length ? undefined : only };
}

export const readDayToAdd = () => readPlaceToAdd().date;

/** How many milliseconds "Add" waits for the hours of a day. After that, it proposes the next slot's time. */
const PATIENCE = 2000;

/** The slot that "Add" starts with. The month shows no hours, so those of the day are read once they are needed. */
export async function findSlotToAdd(): Promise<CalendarSlot> {
  const { date, today, shown, column } = readPlaceToAdd();
  const slot = nextSlotOn(date, column);
  if (date === today || shown?.calendarView !== CALENDAR_VIEW.MONTH || !isCalendarOpen(shown)) return slot;
  const { timelineInterval } = calendarViewSizesStore.getState();
  const reading = import('./readFirstFreeStart.ts').then(({ readFirstFreeStart }) =>
    readFirstFreeStart(shown, date, timelineInterval),
  );
  try {
    return { ...slot, seconds: (await withTimeout(reading, PATIENCE)) ?? slot.seconds };
  } catch (error) {
    reportError(error, {}, { area: 'calendar' });
    return slot;
  }
}
