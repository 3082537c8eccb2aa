/*
 * Defines the model that keeps the calendar's params, selection and sizes, and its drag state
 * without the dragged events, as a single row of the central store.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { calendarActionStore } from '#src/calendar/state/calendarActionStore.ts';
import type {
  BookableAsset,
  CalendarColumn,
  CalendarPageParams,
  CalendarSelectionState,
  CalendarSizesState,
} from '#src/calendar/state/CalendarState.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import type { CalendarDragState } from '#src/calendar/state/DraggedEvent.ts';
import { NO_DRAG } from '#src/calendar/state/dragStateActions.ts';
import type { WithRooms } from './rooms.ts';

/**
 * Everything is optional because the row starts with empty params. Assets and columns are replaced
 * by their `WithRooms` forms, in which a resource has the type `room`.
 */
interface LegacyCalendarParams extends Partial<Omit<CalendarPageParams, 'calendarBookableAssets'>> {
  calendarBookableAssets?: readonly WithRooms<BookableAsset>[];
  columns?: readonly WithRooms<CalendarColumn>[];
}

/** The calendar's state in the central store: one row that always exists. */
export interface LegacyCalendar {
  id: '0';
  params: LegacyCalendarParams;
  selection: CalendarSelectionState;
  sizes: CalendarSizesState;
  /** The dragged event is kept in its own row. */
  drag: Omit<CalendarDragState, 'draggingEvent' | 'initialDraggingEvent'>;
}

export const LegacyCalendar = new ApiModel<LegacyCalendar>({
  modelName: 'LegacyCalendar',
  jsonApiType: 'legacy-calendar',
  // Selection and sizes start from the initial states of the hook stores, so both homes of the
  // state begin with the same values.
  prepareInitialState: () => [
    {
      id: '0',
      params: {},
      selection: calendarActionStore.getInitialState(),
      sizes: calendarViewSizesStore.getInitialState(),
      drag: NO_DRAG,
    },
  ],
});
