import { createResettableStore } from '#src/core/store/createResettableStore.ts';

interface State {
  /** The days on the screen have been there once. */
  initialPayloadFetched: boolean;
  /** Somebody waits for the days on the screen. */
  fetchingData: boolean;
  /** Why they can't be shown. */
  error: unknown;
  /** They are shown, but could not be read anew. */
  isOutOfDate: boolean;
}

/** How far the calendar's data is. */
export const calendarPayloadStore = createResettableStore(
  (): State => ({ initialPayloadFetched: false, fetchingData: false, error: null, isOutOfDate: false }),
  () => ({}),
);
