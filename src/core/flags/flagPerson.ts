/*
 * Reduces the store's account and provider to the four values that tell the flag service whom it
 * decides for.
 */
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import type { FlagPerson } from './FlagContextUpdater.ts';

/** The person for whom the flag service decides. */
export function getFlagPerson(state: StoreState): FlagPerson {
  const account = userAccountSelectors.getUserAccountProfile(state);
  const provider = providerSelectors.getProvider(state);
  // Whatever is missing becomes null. The provider's country wins: with FR there and DE in the
  // account, the result is FR.
  return {
    providerId: provider?.id ?? null,
    userId: account?.id ?? null,
    countryCode: provider?.countryCode ?? account?.countryCode ?? null,
    financeAccountId: provider?.financeAccountId ?? null,
  };
}
