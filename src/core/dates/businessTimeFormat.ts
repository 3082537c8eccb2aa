import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';

/** The business's 12- or 24-hour clock, for texts created outside a component. */
export const businessTimeFormat = () => providerSelectors.getProvider(store.getState())?.timeFormat ?? '12h';
