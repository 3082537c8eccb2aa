/*
 * Creates the GraphQL client for the support service when it is first needed and hands the same
 * one to everybody after that. Plain functions call the getter directly; components get the client
 * through the provider, which puts it into urql's context. Both ways share one module variable, so
 * they also share one cache exchange.
 */
import { cacheExchange, type Client, type ClientOptions, fetchExchange } from '@urql/core';
import type { ReactNode } from 'react';
import { Provider } from 'urql';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { workspaceQueryParamExchange } from '#src/core/graphql/workspaceQueryParamExchange.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { graphqlAt } from '#src/core/startup/settings.ts';

export const PREMIUM_SUPPORT_GRAPHQL_URL = graphqlAt('PREMIUM_SUPPORT_API_URL');

interface Configured {
  apiConfig?: Partial<ClientOptions>;
}

let client: Client | undefined;

/** The one client of the support service. Only the first caller's configuration counts. */
export function premiumSupportGraphqlClient({ apiConfig = {} }: Configured = {}): Client {
  // The exchanges are taken out so that the spread below can't replace the list; they are appended
  // instead. A caller may override the fetch options and the request policy, but not the address
  // or the request method, which come after the spread.
  const { exchanges = [], ...config } = apiConfig;
  client ??= createGraphqlClient({
    fetchOptions: getFetchDefaults,
    requestPolicy: 'network-only',
    ...config,
    url: PREMIUM_SUPPORT_GRAPHQL_URL,
    preferGetMethod: false,
    exchanges: [cacheExchange, workspaceQueryParamExchange, fetchExchange, ...exchanges],
  });
  return client;
}

interface ProviderProps extends Configured {
  children: ReactNode | ((provided: { client: Client }) => ReactNode);
}

export function PremiumSupportGraphqlProvider({ apiConfig, children }: ProviderProps) {
  const provided = premiumSupportGraphqlClient({ apiConfig });
  return (
    <Provider value={provided}>
      {typeof children === 'function' ? children({ client: provided }) : children}
    </Provider>
  );
}
