import { calendarActionStore } from './calendarActionStore.ts';
import { calendarDragStore } from './calendarDragStore.ts';
import type { CalendarState } from './CalendarState.ts';
import { calendarStore } from './calendarStore.ts';
import { calendarViewSizesStore } from './calendarViewSizesStore.ts';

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
  setSizes: (changes) => calendarViewSizesStore.setState(changes),
};
