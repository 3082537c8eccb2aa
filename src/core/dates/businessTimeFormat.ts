import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';

/** The clock that the business has chosen, for what is written outside a component. */
export const businessTimeFormat = () => providerSelectors.getProvider(store.getState())?.timeFormat ?? '12h';
