/*
 * Reads the calendar's state from two rows of the central store, one for the calendar and one for
 * the event being dragged. Lists of columns leave here with rooms turned back into resources, and
 * the drag state is merged from both rows.
 */
import { DraggingEvent } from '#src/core/entities/DraggingEvent.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import type { CalendarParamsState } from '#src/calendar/state/CalendarState.ts';
import type { CalendarDragState, DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { LegacyCalendar } from './LegacyCalendar.ts';
import { withoutRooms } from './rooms.ts';

const calendarOf = (session: Session) => session.get(LegacyCalendar, '0')!;

/**
 * A missing row and an unset field both read as null, so callers need not tell them apart.
 */
function draggedOf(session: Session) {
  const row = session.get(DraggingEvent, '0');
  return {
    draggingEvent: (row?.draggingEvent ?? null) as DraggedEvent | null,
    initialDraggingEvent: (row?.initialDraggingEvent ?? null) as DraggedEvent | null,
  };
}

export const draggingEventSelectors = wrapSelectors({
  getCalendarDraggingEvent: (session) => draggedOf(session).draggingEvent,
  getInitialDraggingEvent: (session) => draggedOf(session).initialDraggingEvent,
});

/** The calendar's state in the central store. */
export const calendarSelectors = wrapSelectors({
  getCalendarParams(session): CalendarParamsState {
    const { params } = calendarOf(session);
    // The object is built anew, but withoutRooms returns the same converted list for the same
    // stored list, so the two lists can still be compared by identity.
    return {
      ...params,
      calendarBookableAssets: withoutRooms(params.calendarBookableAssets),
      columns: withoutRooms(params.columns),
    };
  },
  getCalendarSelection: (session) => calendarOf(session).selection,
  getCalendarSizes: (session) => calendarOf(session).sizes,
  getCalendarDrag: (session): CalendarDragState => ({ ...calendarOf(session).drag, ...draggedOf(session) }),
});
