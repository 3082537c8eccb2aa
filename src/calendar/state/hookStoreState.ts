/*
 * Gathers the calendar's separate stores into one object, which serves as the default of the
 * context that useCalendar reads. The drag store is made here, from the empty drag state. Its
 * actions are assigned onto the store itself, so `drag` and `dragActions` are the same object.
 */
import { create } from 'zustand';
import { calendarActionStore } from './calendarActionStore.ts';
import type { CalendarState } from './CalendarState.ts';
import { calendarStore } from './calendarStore.ts';
import { calendarViewSizesStore } from './calendarViewSizesStore.ts';
import { createDragStateActions, NO_DRAG } from './dragStateActions.ts';

const store = create(() => NO_DRAG);

/** The event that is being moved or resized, and where it began. */
const calendarDragStore = Object.assign(store, createDragStateActions(store.getState, store.setState));

/** The calendar's state in small hook stores. */
export const hookStoreState: CalendarState = {
  params: calendarStore,
  selection: calendarActionStore,
  sizes: calendarViewSizesStore,
  drag: calendarDragStore,
  dragActions: calendarDragStore,
  initListener: calendarStore.initListener,
  redirect: calendarStore.redirect,
  setFocusedEvent: (focusedCalendarEventId) => calendarActionStore.setState({ focusedCalendarEventId }),
  // Merged into the state, so sizes left out of `changes` keep their values.
  setSizes: (changes) => calendarViewSizesStore.setState(changes),
};
