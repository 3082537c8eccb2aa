import type { BookableAssetType, CalendarAction, CalendarView } from '#src/calendar/wire.ts';
import type { CalendarDragState } from './DraggedEvent.ts';
import type { DragStateActions } from './dragStateActions.ts';

/** A choice of columns: a team member or resource by its id, "all" of a kind, or the team members "working" that day. */
export interface BookableAsset {
  type: BookableAssetType;
  id: string;
}

/** What the address says: a colleague who opens it sees the same. */
export interface CalendarPageParams {
  /** "2026-03-19", the first day shown. */
  calendarDate: string;
  calendarView: CalendarView;
  calendarLocationId: string;
  calendarBookableAssets: readonly BookableAsset[];
}

/** A column as it stands in the grid. */
export interface CalendarColumn extends BookableAsset {
  name: string;
  /** Somebody who takes no bookings any more. On a day without an old one they have no column. */
  isFormer?: boolean;
}

/** Nothing is set until the parameters have settled: then all of them are. */
export interface CalendarParamsState extends Partial<CalendarPageParams> {
  /**
   * The chosen columns one by one, "all" and "working" written out; who is off that day is among them. Missing while
   * the location's resources are on their way and matter.
   */
  columns?: readonly CalendarColumn[];
}

/** What the route says besides: a task that waits for a click on the calendar, and what is open beside it. */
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
  /** What the view measured last; the next one starts from it. */
  sizes: unknown;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Where on the day the time selection stands, from 0 to 1. */
  timeSelectionFract: number | null;
  /** The height of a slot's row in pixels. */
  intervalHeight: number;
  translateLeft: number;
  /** Replaced by the view that can scroll to today. */
  scrollToToday: (isToday?: boolean) => void;
}

/** Holds a value that changes: `useStore` reads it, so does code outside the views. */
export interface Source<State> {
  getState(): State;
  getInitialState(): State;
  subscribe(listener: (state: State, before: State) => void): () => void;
}

/**
 * Everything that the calendar's views remember. They stand on this interface alone, so that the state can live in
 * small hook stores or in the central store, and nobody notices which.
 */
export interface CalendarState {
  params: Source<CalendarParamsState>;
  selection: Source<CalendarSelectionState>;
  sizes: Source<CalendarSizesState>;
  drag: Source<CalendarDragState>;
  dragActions: DragStateActions;
  /** Begins to follow the address, and gives the function that stops it. */
  initListener(): () => void;
  /** Moves the calendar: what is given changes, the rest stays. The address follows. */
  redirect(changes: Partial<CalendarPageParams>): void;
  setFocusedEvent(id: string | undefined): void;
  setSizes(changes: Partial<Omit<CalendarSizesState, 'timelineInterval'>>): void;
}
