import { DraggingEvent } from '#src/core/entities/DraggingEvent.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { CalendarDragState, CalendarParamsState } from '#src/calendar/state/CalendarState.ts';
import { LegacyCalendar } from './LegacyCalendar.ts';
import { withoutRooms } from './rooms.ts';

const calendarOf = (session: Session) => session.get(LegacyCalendar, '0')!;

/** The calendar that lives in the central store. */
export const calendarSelectors = wrapSelectors({
  getCalendarParams(session): CalendarParamsState {
    const { params } = calendarOf(session);
    return {
      ...params,
      calendarBookableAssets: withoutRooms(params.calendarBookableAssets),
      columns: withoutRooms(params.columns),
    };
  },
  getCalendarSelection: (session) => calendarOf(session).selection,
  getCalendarSizes: (session) => calendarOf(session).sizes,
  getCalendarDrag(session): CalendarDragState {
    const { mouseDragInProgress, touchDragInProgress } = calendarOf(session);
    const { draggingEvent, initialDraggingEvent } = session.get(DraggingEvent, '0')!;
    return {
      mouseDragInProgress,
      touchDragInProgress,
      draggingEvent: draggingEvent as CalendarEvent | null,
      initialDraggingEvent: initialDraggingEvent as CalendarEvent | null,
    };
  },
});
