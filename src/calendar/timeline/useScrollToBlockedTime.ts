import { getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { type CalendarScroll, useScrollToEvents } from './useScrollToBookingGroup.ts';

/** Scrolls the columns of the open blocked time out from under its drawer, and back when it closes. */
export function useScrollToBlockedTime({
  blockedTimeId,
  ...calendar
}: CalendarScroll & { blockedTimeId: string | null }) {
  const find = () =>
    getShownTimelines().flatMap(({ events }, column) =>
      events.flatMap((event) =>
        event.type === 'blocked-time' && event.id === blockedTimeId ? [{ column, event }] : [],
      ),
    );
  useScrollToEvents(blockedTimeId ?? '', find, calendar, 'sideways');
}
