/*
 * Formats tax rate labels and starts the reading of the tax rates. The store tracks only the state
 * of that request; the rates themselves aren't kept here.
 */
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { readTaxRateList } from '#src/settings/shared/taxesApi.ts';

export const NO_TAX = 'no-tax';

interface Rated {
  rate?: string | number | null;
}

/** "VAT (20%)", and for a group "Local (5%, 10%)". */
export function formatTaxRateLabel({
  name,
  rate,
  taxRates,
}: Rated & { name: string; taxRates?: readonly Rated[] | null }) {
  // Zero, missing and non-numeric rates drop out and duplicates merge: 5, 10 and 5 with no own
  // rate give "5%, 10%". If nothing is left, the label shows 0%.
  const rates = new Set([...(taxRates ?? []), { rate }].map((one) => Number(one.rate)).filter(Boolean));
  return `${name} (${(rates.size ? [...rates] : [0]).map((one) => `${formatNumber(one)}%`).join(', ')})`;
}

const fetchStore = createResettableStore(
  () => ({ error: null as Error | null, hasFetched: false, isLoading: false }),
  ({ get, set, getGeneration }) => ({
    /** Once for the life of the page. A failure stays in `error`. */
    async fetchTaxes() {
      // A failure leaves `hasFetched` false, so a later call tries again.
      if (get().hasFetched || get().isLoading) return;
      const generation = getGeneration();
      set({ error: null, isLoading: true });
      const outcome = await readTaxRateList().then(
        () => ({ hasFetched: true }),
        (error: unknown) => ({ error: error instanceof Error ? error : new Error(String(error)) }),
      );
      // If the generation changed during the request, the outcome is dropped and can't overwrite
      // the newer state.
      if (generation === getGeneration()) set({ ...outcome, isLoading: false });
    },
  }),
);

export const taxRatesFetchStore = Object.assign(fetchStore, { resetStore: fetchStore.reset });
