import { useStore } from 'zustand';
import { flagStore, type FlagToggle, type FlagVariant } from './flagClient.ts';
import { getLocalFlagOverride } from './localFlagOverride.ts';

const toggleNamed = (toggles: readonly FlagToggle[], name: string) =>
  toggles.find((toggle) => toggle.name === name);

/** Whether a feature is on here and now. A flag that the service doesn't know is off. */
export const isFlagOn = (name: string, { toggles } = flagStore.getState()): boolean =>
  getLocalFlagOverride(name) ?? toggleNamed(toggles, name)?.enabled ?? false;

export const useFlag = (name: string): boolean => useStore(flagStore, (state) => isFlagOn(name, state));

export const useFlagToggle = (name: string): FlagToggle | undefined =>
  useStore(flagStore, ({ toggles }) => toggleNamed(toggles, name));

export const useFlagVariant = (name: string): FlagVariant | undefined => useFlagToggle(name)?.variant;

export const useAllFlags = (): FlagToggle[] => useStore(flagStore, ({ toggles }) => toggles);

/** `flagsReady` turns true once the service has answered or failed for the first time. */
export const useFlagsStatus = () => ({ flagsReady: useStore(flagStore, ({ isReady }) => isReady) });

/** The flag is for the older vouchers, which gift cards replace. */
export const useGiftCardsEnabled = () => !useFlag('KRENDAL_VOUCHERS_ENABLED');

/** A business sells either vouchers or gift cards: this is what it doesn't. */
export const useUnsoldKind = () => (useGiftCardsEnabled() ? 'vouchers' : 'gift-cards');
