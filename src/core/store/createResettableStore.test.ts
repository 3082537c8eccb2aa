/*
 * Checks that a reset restores the first state while a request is open, and that the action can
 * tell by the generation.
 */
import { expect, test } from 'vitest';
import { createResettableStore } from './createResettableStore.ts';
import { resetData } from './dataEpoch.ts';

test('a reset brings back the first state and tells a late answer that it is late', async () => {
  const answer = Promise.withResolvers<string[]>();
  const useTaxes = createResettableStore(
    () => ({ rates: [] as string[], isLoading: false }),
    ({ set, getGeneration }) => ({
      async fetchTaxes() {
        const generation = getGeneration();
        set({ isLoading: true });
        const rates = await answer.promise;
        if (generation === getGeneration()) set({ rates, isLoading: false });
      },
    }),
  );

  const fetching = useTaxes.fetchTaxes();
  expect(useTaxes.getState().isLoading).toBe(true);
  resetData();
  answer.resolve(['VAT']);
  await fetching;
  expect(useTaxes.getState()).toEqual({ rates: [], isLoading: false });
  // The promise is already resolved, and no reset comes between the two generation checks this
  // time, so the rates are stored.
  await useTaxes.fetchTaxes();
  expect(useTaxes.getState().rates).toEqual(['VAT']);
});
