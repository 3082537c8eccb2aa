/*
 * Builds the calendar state that views get when it lives in the central store. Reads go through
 * sources, each narrowed to one selected value; parameters, selection and sizes are written to the
 * hook stores and then dispatched to the central store. Once initListener has run, followAddress
 * gets the setters for parameters and selection, while redirect works in the other direction and
 * only writes the address.
 */
import { store, type StoreState } from '#src/core/store/store.ts';
import { calendarActionStore } from '#src/calendar/state/calendarActionStore.ts';
import type {
  CalendarParamsState,
  CalendarSelectionState,
  CalendarSizesState,
  CalendarState,
  Source,
} from '#src/calendar/state/CalendarState.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import { createDragStateActions } from '#src/calendar/state/dragStateActions.ts';
import { followAddress, writeAddress } from '#src/calendar/state/followAddress.ts';
import { calendarSelectors } from './calendarSelectors.ts';
import { legacyCalendarActions } from './legacyCalendarActions.ts';

function sourceOf<State>(select: (state: StoreState) => State): Source<State> {
  const getState = () => select(store.getState());
  const initial = getState();
  return {
    getState,
    // Read once when this module loads, so later changes to the store don't alter it.
    getInitialState: () => initial,
    subscribe(listener) {
      // Each subscriber remembers its own last value. The store reports changes to unrelated parts
      // too, and the comparison by identity keeps those from the listener.
      let known = getState();
      return store.subscribe(() => {
        const before = known;
        known = getState();
        if (known !== before) listener(known, before);
      });
    },
  };
}

const params = sourceOf(calendarSelectors.getCalendarParams);
const drag = sourceOf(calendarSelectors.getCalendarDrag);

// Code outside the views always reads the hook stores, so every change is written there first.
function setParams(next: CalendarParamsState) {
  calendarStore.setState(next);
  legacyCalendarActions.setCalendarParams(next);
}
function setSelection(changes: Partial<CalendarSelectionState>) {
  calendarActionStore.setState(changes);
  legacyCalendarActions.setCalendarSelection(changes);
}
/**
 * After initListener, the first write may already pass timelineInterval on through the
 * subscription; the second then finds equal sizes and keeps them.
 */
function setSizes(changes: Partial<CalendarSizesState>) {
  calendarViewSizesStore.setState(changes);
  legacyCalendarActions.setCalendarSizes(changes);
}

/** Both versions of the state take the length of a slot from the same store. */
const applyStoredTimeSlotMinutes = () =>
  legacyCalendarActions.setCalendarSizes({
    timelineInterval: calendarViewSizesStore.getState().timelineInterval,
  });

export const centralStoreState: CalendarState = {
  params,
  selection: sourceOf(calendarSelectors.getCalendarSelection),
  sizes: sourceOf(calendarSelectors.getCalendarSizes),
  drag,
  dragActions: createDragStateActions(drag.getState, legacyCalendarActions.setCalendarDrag),

  // The stored slot length is applied before subscribing, because a subscription reports only
  // later changes. The caller must run the returned function to end both subscriptions.
  initListener() {
    applyStoredTimeSlotMinutes();
    const stops = [
      calendarViewSizesStore.subscribe(applyStoredTimeSlotMinutes),
      followAddress({ getParams: params.getState, setParams, setSelection }),
    ];
    return () => stops.forEach((stop) => stop());
  },

  // The current columns are left out of what is written, and the changes come last so that they
  // win over the known values.
  redirect(changes) {
    const { columns: _, ...known } = params.getState();
    writeAddress({ ...known, ...changes });
  },
  setFocusedEvent: (focusedCalendarEventId) => setSelection({ focusedCalendarEventId }),
  setSizes,
};
