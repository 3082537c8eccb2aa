import { useEffect } from 'react';
import { readGeolocation } from '#src/core/rest/apiClient.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import type { VisitorLocation } from './consentPlaces.ts';

interface Lookup {
  data: VisitorLocation | null;
  error?: unknown;
  loading: boolean;
}

// A reset drops the pending answer, so the look-up starts again with it.
const geolocation = createResettableStore(
  (): Lookup => ({ data: null, error: undefined, loading: false }),
  ({ get, set }) => ({
    async lookUp() {
      if (get().loading) return;
      set({ loading: true });
      try {
        const { attributes } = (await readGeolocation()).data;
        set({ data: { ...attributes, subdivisionCode: attributes.subdivisionCode ?? '' }, loading: false });
      } catch (error) {
        set({ error, loading: false });
      }
    },
  }),
);

/** Where the visitor is, by their IP address. All callers share one request. */
export function useGeolocation({ disabled = false } = {}): Lookup {
  const lookup = geolocation();
  const isDue = !disabled && !lookup.data && !lookup.error && !lookup.loading;
  useEffect(() => {
    if (isDue) void geolocation.lookUp();
  }, [isDue]);
  return lookup;
}
