import { cacheExchange, fetchExchange } from '@urql/core';
import { liveCalendarSocket } from './liveCalendarSocket.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { settings } from '#src/core/startup/settings.ts';
import { channelSubscriptionExchange } from './channelSubscriptionExchange.ts';
import { createGraphqlClient } from './createGraphqlClient.ts';
import { workspaceQueryParamExchange } from './workspaceQueryParamExchange.ts';

/** For the client of a single service: `createGraphqlClient({ ...graphqlBaseOptions, exchanges: [...] })`. */
export const graphqlBaseOptions = {
  url: `${settings.PARTNERS_GRAPHQL_GATEWAY_URL ?? ''}/graphql`,
  fetchOptions: getFetchDefaults,
  // With GET, the variables would end up in the access logs, passwords among them.
  preferGetMethod: false,
};

/** These exchanges go between the cache and `fetchExchange`. */
export const sharedExchanges = [workspaceQueryParamExchange, channelSubscriptionExchange(liveCalendarSocket)];

export const mainGraphqlClient = createGraphqlClient({
  ...graphqlBaseOptions,
  exchanges: [cacheExchange, ...sharedExchanges, fetchExchange],
});
