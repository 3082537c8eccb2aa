import { CLIENTS_SEARCH_PROVIDER } from '#src/communication/conversations/clientsSearchProvider.tsx';
import {
  CHANNELS_SEARCH_PROVIDER,
  MESSAGES_SEARCH_PROVIDER,
  PEOPLE_SEARCH_PROVIDER,
} from '#src/communication/team-chat/teamSearchProviders.tsx';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';

/** Each kind in its own type; the search treats them all alike. */
const define = <Result>(definition: ConnectSearchProviderDefinition<Result>) =>
  definition as ConnectSearchProviderDefinition;

/** In the order of their results. */
export const CONNECT_SEARCH_PROVIDERS: readonly ConnectSearchProviderDefinition[] = [
  define(MESSAGES_SEARCH_PROVIDER),
  define(CHANNELS_SEARCH_PROVIDER),
  define(PEOPLE_SEARCH_PROVIDER),
  define(CLIENTS_SEARCH_PROVIDER),
];
