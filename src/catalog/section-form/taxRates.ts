/*
 * Tracks the state of fetching the tax rates: loading, fetched or failed. The rates themselves
 * aren't kept in this store.
 */
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { readTaxRateList } from '#src/settings/shared/taxesApi.ts';

const fetchStore = createResettableStore(
  () => ({ error: null as Error | null, hasFetched: false, isLoading: false }),
  ({ get, set, getGeneration }) => ({
    /** If it fails, the store keeps the `error`. */
    async fetchTaxes() {
      // Callers that come during a fetch return at once, without waiting for its outcome.
      if (get().isLoading) return;
      const generation = getGeneration();
      set({ error: null, isLoading: true });
      const outcome = await readTaxRateList().then(
        () => ({ hasFetched: true }),
        (error: unknown) => ({ error: error instanceof Error ? error : new Error(String(error)) }),
      );
      // If the generation has changed during the wait, the outcome belongs to an earlier state and
      // is dropped.
      if (generation === getGeneration()) set({ ...outcome, isLoading: false });
    },
  }),
);

export const taxRatesFetchStore = Object.assign(fetchStore, { resetStore: fetchStore.reset });
