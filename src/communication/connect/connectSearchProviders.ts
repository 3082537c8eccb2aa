import { CLIENTS_SEARCH_PROVIDER } from '#src/communication/conversations/clientsSearchProvider.tsx';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';

/** Each kind in its own type; the search treats them all alike. */
const define = <Result>(definition: ConnectSearchProviderDefinition<Result>) =>
  definition as ConnectSearchProviderDefinition;

/** In the order of their results. The team's chat adds its own before the clients. */
export const CONNECT_SEARCH_PROVIDERS: readonly ConnectSearchProviderDefinition[] = [
  define(CLIENTS_SEARCH_PROVIDER),
];
