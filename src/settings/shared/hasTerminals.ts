/*
 * Decides from the store whether a business can have card terminals, by its payments provider and
 * its country. `hasTerminals` reads the state at the moment of the call and doesn't subscribe, so
 * a component that calls it isn't rendered again when the store changes.
 */
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';

/** Where the provider takes cards online only. */
const HIDDEN_COUNTRIES = ['IN', 'SA'];

/**
 * An undefined country isn't in the list, so it doesn't count as hidden.
 */
export const isTerminalsHiddenCountry = (countryCode: string | undefined) =>
  HIDDEN_COUNTRIES.includes(countryCode ?? '');

/** Whether the business can have card terminals. */
export function hasTerminals() {
  const state = store.getState();
  return (
    paymentsProviderSelectors.getPaymentsProvider(state) === PAYMENTS_PROVIDER.ADYEN &&
    !isTerminalsHiddenCountry(providerSelectors.getProviderCountryCode(state))
  );
}
