import type { BookableAssetType, CalendarAction, CalendarView } from '#src/calendar/wire.ts';
import type { CalendarDragState } from './DraggedEvent.ts';
import type { DragStateActions } from './dragStateActions.ts';

/** A choice of columns: a team member or resource by id, "all" of a kind, or the team members "working" that day. */
export interface BookableAsset {
  type: BookableAssetType;
  id: string;
}

/** The part of the state that is kept in the address, so that a colleague who opens the link sees the same. */
export interface CalendarPageParams {
  /** "2026-03-19", the first day shown. */
  calendarDate: string;
  calendarView: CalendarView;
  calendarLocationId: string;
  calendarBookableAssets: readonly BookableAsset[];
}

/** A column as shown in the grid. */
export interface CalendarColumn extends BookableAsset {
  name: string;
  /** Set for people who take no more bookings, and for nobody. They have a column only on days with bookings. */
  isFormer?: boolean;
}

/** Empty until the address has been read; then everything is set at once. */
export interface CalendarParamsState extends Partial<CalendarPageParams> {
  /**
   * The chosen columns one by one, with "all" and "working" resolved, including people who are off that day. Missing
   * while the location's resources are needed but not yet loaded.
   */
  columns?: readonly CalendarColumn[];
}

/** The rest of what the route says: a task that waits for a pick on the calendar, and what is open beside it. */
export interface CalendarSelectionState {
  calendarAction: CalendarAction | undefined;
  calendarActionObjectId: string | null;
  selectedBookingId: string | null;
  selectedBlockedTimeId: string | null;
  selectedAppointmentId: string | null;
  selectedAppointmentGroupId: string | null;
  focusedCalendarEventId: string | undefined;
}

export interface CalendarSizesState {
  /** The sizes that a view has measured last, as a starting point for the next one. */
  sizes: unknown;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** The position of the time selection on the day, from 0 to 1. */
  timeSelectionFract: number | null;
  /** The height of a slot's row in pixels. */
  intervalHeight: number;
  translateLeft: number;
  /** Set by the view that can scroll to today. */
  scrollToToday: (isToday?: boolean) => void;
}

/** A value that changes. Views read it with `useStore`, other code directly. */
export interface Source<State> {
  getState(): State;
  getInitialState(): State;
  subscribe(listener: (state: State, before: State) => void): () => void;
}

/**
 * Everything that the calendar's views remember. Views depend only on this interface, so the state can live in small
 * hook stores or in the central store.
 */
export interface CalendarState {
  params: Source<CalendarParamsState>;
  selection: Source<CalendarSelectionState>;
  sizes: Source<CalendarSizesState>;
  drag: Source<CalendarDragState>;
  dragActions: DragStateActions;
  /** Begins to follow the address, and gives the function that stops it. */
  initListener(): () => void;
  /** Changes where the calendar is. Values that aren't given stay the same. The address follows. */
  redirect(changes: Partial<CalendarPageParams>): void;
  setFocusedEvent(id: string | undefined): void;
  setSizes(changes: Partial<Omit<CalendarSizesState, 'timelineInterval'>>): void;
}
