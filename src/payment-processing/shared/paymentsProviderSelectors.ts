/*
 * Selects the payments provider of the first Provider in the store, or undefined without one.
 */
import { Provider } from '#src/core/entities/Provider.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

export const paymentsProviderSelectors = wrapSelectors({
  getPaymentsProvider: (session) => session.first(Provider)?.paymentsProvider,
});
