import { createResettableStore } from '#src/core/store/createResettableStore.ts';

interface State {
  /** The days on the screen have been loaded at least once. */
  initialPayloadFetched: boolean;
  /** The person is waiting for the days on the screen. */
  fetchingData: boolean;
  /** Why the days on the screen can't be shown. */
  error: unknown;
  /** The days are shown, but couldn't be refreshed. */
  isOutOfDate: boolean;
}

/** The state of loading for the days on the screen. */
export const calendarPayloadStore = createResettableStore(
  (): State => ({ initialPayloadFetched: false, fetchingData: false, error: null, isOutOfDate: false }),
  () => ({}),
);
