/*
 * Selects the payments provider; undefined until the business is loaded.
 */
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { Provider } from './Provider.ts';

export const paymentsProviderSelectors = wrapSelectors({
  getPaymentsProvider: (session) => session.first(Provider)?.paymentsProvider,
});
