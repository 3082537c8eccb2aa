/*
 * Keeps one shared answer to whether the business can borrow, and reads it again when it is an
 * hour old. useCapitalEnabled returns what the store holds and triggers the read from an effect.
 * Many components can use the hook at once, because fetch itself turns away calls that come too
 * early or during a read.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { payments_capitalSettings } from './businessLoans.graphql.ts';

const ONE_HOUR = 3_600_000;

interface CapitalSettings {
  capitalEnabled: boolean;
  isLoading: boolean;
  hasError: boolean;
  /** When the last read began. */
  lastFetched?: number;
}

/**
 * Before the first answer borrowing counts as off, so nothing about loans appears too early.
 */
const NOTHING_KNOWN: CapitalSettings = { capitalEnabled: false, isLoading: false, hasError: false };

/** Whether the business can borrow at all. Asked once an hour, however many views want to know. */
export const capitalSettingsStore = createResettableStore(
  () => NOTHING_KNOWN,
  ({ get, set, getGeneration }) => ({
    async fetch() {
      // With -Infinity as default the age of a store that was never read is infinite, so the first
      // call gets through.
      const { isLoading, lastFetched = -Infinity } = get();
      // After a read at 10:00 a call at 10:59 does nothing, and one at 11:00 reads again.
      if (isLoading || Date.now() - lastFetched < ONE_HOUR) return;
      // Remembered before the read: if the generation has moved on when the answer arrives, the
      // answer belongs to an earlier state and is dropped.
      const generation = getGeneration();
      const settle = (known: Partial<CapitalSettings>) =>
        generation === getGeneration() && set({ isLoading: false, ...known });
      // Set before the first await, so that a second caller in the same moment already finds
      // isLoading true. The time is noted here too, so a failed read also counts for the hour.
      set({ isLoading: true, hasError: false, lastFetched: Date.now() });
      try {
        const { capitalSettings } = await readOrThrow(payments_capitalSettings, {});
        settle({ capitalEnabled: capitalSettings.capitalEnabled });
      } catch {
        // capitalEnabled isn't touched, so an earlier answer stays in force after a failed read.
        settle({ hasError: true });
      }
    },
  }),
);

/**
 * With skip, or with another provider than Adyen, this hook asks for nothing but still returns
 * what the store knows.
 */
export function useCapitalEnabled(skip = false) {
  const { capitalEnabled, isLoading, hasError } = capitalSettingsStore();
  const isAdyen = useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN;
  useEffect(() => {
    if (!skip && isAdyen) void capitalSettingsStore.fetch();
  }, [skip, isAdyen]);
  return { capitalEnabled, isLoading, hasError };
}
