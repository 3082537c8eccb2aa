import { create } from 'zustand';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { calendarActionStore } from './calendarActionStore.ts';
import type { CalendarPageParams, CalendarParamsState } from './CalendarState.ts';
import { followAddress, writeAddress } from './followAddress.ts';

const store = create<CalendarParamsState>(() => ({}));
onDataReset(() => store.setState(store.getInitialState(), true));

/** Which days, location and columns the calendar shows. */
export const calendarStore = Object.assign(store, {
  initListener: () =>
    followAddress({
      getParams: store.getState,
      setParams(params) {
        const known = store.getState();
        // Keeps the same list of columns when only the day changes, so that components using it aren't rendered again.
        const columns = deepEqual(known.columns, params.columns) ? known.columns : params.columns;
        store.setState({ ...params, columns });
      },
      setSelection: (selection) => calendarActionStore.setState(selection),
    }),

  redirect(changes: Partial<CalendarPageParams>) {
    const { columns: _, ...params } = store.getState();
    writeAddress({ ...params, ...changes });
  },
});
