import { addDays, notPastViewStart } from '#src/calendar/rules/calendarDays.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import type { CalendarSlot } from '#src/calendar/shared/calendarOffers.ts';
import { isCalendarPath } from '#src/calendar/state/calendarAddress.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import { nextSlotStartSeconds } from '#src/calendar/state/readCalendar.ts';

/** The next slot on a day, counted from the business's clock. After today's last slot comes tomorrow's first. */
export function nextSlotOn(date: string, column?: CalendarSlot['column']): CalendarSlot {
  const seconds = nextSlotStartSeconds(calendarViewSizesStore.getState().timelineInterval);
  const isToday = date === momentIn(getCalendarTimeZone()).toPlainDate().toString();
  return { date: isToday && seconds === 0 ? addDays(date, 1) : date, seconds, column };
}

/**
 * The slot that "Add" starts with: the first day on the screen that hasn't passed, in its column if there is only one.
 */
export function readSlotToAdd(): CalendarSlot {
  const now = momentIn(getCalendarTimeZone());
  const shown = isCalendarPath(window.location.pathname) ? calendarStore.getState() : undefined;
  const { weekStart } = calendarSettingsStore.getState();
  const date = notPastViewStart(shown?.calendarDate, now, shown?.calendarView, weekStart);
  return nextSlotOn(
    date || now.toPlainDate().toString(),
    shown?.columns?.length === 1 ? shown.columns[0] : undefined,
  );
}
