import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { useEffect, useRef } from 'react';
import { __ } from '#src/settings/texts.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { appointmentStatusLabelsQuery } from '#src/core/graphql/types.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { HUES_WITH_WHITE_TEXT } from '#src/design-system/tokens/palettes.ts';
import { appointmentStatusLabels } from './statusLabels.graphql.ts';

type LabelRecord = appointmentStatusLabelsQuery['appointmentStatusLabels'][number];

function withColors(label: LabelRecord) {
  const hue = APPOINTMENT_COLOR_KEYS[label.color];
  const text: 'light' | 'dark' = HUES_WITH_WHITE_TEXT.has(hue) ? 'light' : 'dark';
  return { ...label, colors: { punch: { background: `custom.${hue}.punch` as const, text } } };
}

/** A tag that tells how an appointment stands: built in, or the business's own. */
export type AppointmentStatusLabel = ReturnType<typeof withColors>;

/** The business's labels, in its order. */
export const appointmentStatusLabelListStore = createResettableStore(
  (): { appointmentStatusLabels: readonly AppointmentStatusLabel[] } => ({ appointmentStatusLabels: [] }),
  () => ({}),
);
export const useAppointmentStatusLabelListStore = appointmentStatusLabelListStore;

interface FetchOptions {
  /** Shows no error if it fails. */
  silent?: boolean;
  /** Asks the server even if the labels are there. */
  force?: boolean;
}

export const appointmentStatusLabelsStore = createResettableStore(
  () => ({ isLoading: false, isFetched: false, hasFailed: false, isInitialized: false }),
  ({ get, set }) => ({
    /** Whether a view on the screen has asked for the labels already. */
    setIsInitialized: (isInitialized: boolean) => set({ isInitialized }),

    async fetch({ silent = false, force = false }: FetchOptions = {}) {
      if (get().isFetched && !force) return;
      set({ isLoading: !get().isFetched });
      const { data, error } = await mainGraphqlClient
        .query(appointmentStatusLabels, {}, { requestPolicy: 'network-only' })
        .toPromise();
      set({ isLoading: false, isFetched: get().isFetched || Boolean(data), hasFailed: !data });
      if (!data) {
        if (!silent)
          toastService.addErrorToast(__('The appointment statuses couldn’t be loaded. Please try again.'));
        throw error;
      }
      const labels = data.appointmentStatusLabels.map(withColors).toSorted(ORDER_BY_SORTING_ID);
      appointmentStatusLabelListStore.setState({ appointmentStatusLabels: labels });
    },
  }),
);
export const useAppointmentStatusLabelsStore = appointmentStatusLabelsStore;

const ignore = () => {};

followTables(['statusLabels'], () => {
  if (appointmentStatusLabelsStore.getState().isFetched)
    appointmentStatusLabelsStore.fetch({ force: true, silent: true }).catch(ignore);
});

/** For pages that show appointments' statuses: the first such page loads the labels. */
export function useAppointmentStatusLabels({ force, silent }: FetchOptions = {}) {
  const { isLoading, isInitialized } = appointmentStatusLabelsStore();
  const { fetch, setIsInitialized } = appointmentStatusLabelsStore;

  useEffect(() => {
    // Another view may have asked since this one was drawn.
    if (appointmentStatusLabelsStore.getState().isInitialized) return;
    setIsInitialized(true);
    fetch({ force, silent }).catch(ignore);
  }, [isInitialized, force, silent, fetch, setIsInitialized]);
  useEffect(() => () => setIsInitialized(false), [setIsInitialized]);

  return { fetchAppointmentStatusLabels: fetch, isLoadingAppointmentStatusLabels: isLoading };
}

let running: Promise<void> | undefined;
onDataReset(() => (running = undefined));

function fetchQuietly() {
  const { isFetched, isLoading } = appointmentStatusLabelsStore.getState();
  if (isFetched || isLoading || running) return;
  running = appointmentStatusLabelsStore
    .fetch({ silent: true })
    .catch(ignore)
    .finally(() => (running = undefined));
}

const PAUSE_AFTER_FAILURE = 30_000;

/** For single drawers and rows: however many there are, one quiet request brings the labels. */
export function useFetchAppointmentStatusLabelsOnce() {
  const { isFetched, isLoading } = appointmentStatusLabelsStore();
  const hasChecked = useRef(false);
  useEffect(() => {
    if (!hasChecked.current) fetchQuietly();
    hasChecked.current = true;
    if (isFetched || isLoading) return undefined;
    // A failure brings the next check about. At once, that would be a stream of requests.
    const timer = setTimeout(fetchQuietly, PAUSE_AFTER_FAILURE);
    return () => clearTimeout(timer);
  }, [isFetched, isLoading]);
}

/** A built-in status is named in the reader's language. */
export const statusLabelName = ({ name, systemStatus }: AppointmentStatusLabel) =>
  systemStatus ? bookingStatusLabels(systemStatus).short : name;
