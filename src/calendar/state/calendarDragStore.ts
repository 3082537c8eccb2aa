import { create } from 'zustand';
import type { CalendarDragState } from './CalendarState.ts';

/** The event under the pointer while it is moved or made longer, and where it began. */
export const calendarDragStore = create<CalendarDragState>(() => ({
  mouseDragInProgress: false,
  touchDragInProgress: false,
  draggingEvent: null,
  initialDraggingEvent: null,
}));
