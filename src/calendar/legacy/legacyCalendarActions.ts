/*
 * Writes the calendar's state to the central store. The actions read the calendar row through
 * change, work out its new fields and keep the old reference where the content is equal, since
 * subscribers compare by identity. The dragged events go to a row of their own.
 */
import { DraggingEvent } from '#src/core/entities/DraggingEvent.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import type {
  CalendarParamsState,
  CalendarSelectionState,
  CalendarSizesState,
} from '#src/calendar/state/CalendarState.ts';
import type { CalendarDragState } from '#src/calendar/state/DraggedEvent.ts';
import { LegacyCalendar } from './LegacyCalendar.ts';
import { withRooms } from './rooms.ts';

/** Keeps the old value while the new one is equal, so that nothing is drawn again. */
const keep = <Value>(known: Value, next: Value): Value => (deepEqual(known, next) ? known : next);

/**
 * The row must already exist: the callbacks take fields out of it at once and would throw on
 * undefined.
 */
function change(session: Session, next: (calendar: LegacyCalendar) => Partial<LegacyCalendar>) {
  session.update(LegacyCalendar, '0', next(session.get(LegacyCalendar, '0')!));
}

/** The actions on the calendar's state in the central store. */
export const legacyCalendarActions = bindDispatchers(
  store,
  createOrmActions({
    // Parameters are replaced as a whole, so a field absent from the new ones is dropped. Only the
    // two lists are compared with the stored ones, after conversion to rooms.
    setCalendarParams: (session, { calendarBookableAssets, columns, ...rest }: CalendarParamsState) =>
      change(session, ({ params }) => ({
        params: {
          ...rest,
          calendarBookableAssets: keep(params.calendarBookableAssets, withRooms(calendarBookableAssets)),
          columns: keep(params.columns, withRooms(columns)),
        },
      })),
    setCalendarSelection: (session, changes: Partial<CalendarSelectionState>) =>
      change(session, ({ selection }) => ({ selection: keep(selection, { ...selection, ...changes }) })),
    setCalendarSizes: (session, changes: Partial<CalendarSizesState>) =>
      change(session, ({ sizes }) => ({ sizes: keep(sizes, { ...sizes, ...changes }) })),
    // The dragged events are taken out first so that only the flags are merged into the calendar
    // row.
    setCalendarDrag(session, { draggingEvent, initialDraggingEvent, ...flags }: Partial<CalendarDragState>) {
      change(session, ({ drag }) => ({ drag: keep(drag, { ...drag, ...flags }) }));
      // Undefined leaves the stored event alone, whereas null is written and so clears it.
      if (draggingEvent !== undefined) session.update(DraggingEvent, '0', { draggingEvent });
      if (initialDraggingEvent !== undefined) session.update(DraggingEvent, '0', { initialDraggingEvent });
    },
  }),
);
