import { fetchExchange, type Exchange } from '@urql/core';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { watchChannelSocketReconnect } from '#src/core/graphql/liveCalendarSocket.ts';
import { graphqlBaseOptions, sharedExchanges } from '#src/core/graphql/mainGraphqlClient.ts';
import { connectCacheExchange } from './connectCacheExchange.ts';
import { lateAnswerExchange } from './lateAnswerExchange.ts';
import { refetchOnReconnectExchange, triggerRefetchOnReconnect } from './refetchOnReconnectExchange.ts';
import { subscriptionCustomerGuardExchange } from './subscriptionCustomerGuardExchange.ts';

const RECONNECT_PAUSE = 1000;

// Each workspace has a client of its own behind this one, and only that client knows its queries.
const followingReconnects: Exchange = (input) => {
  const refetch = () => triggerRefetchOnReconnect(input.client);
  watchChannelSocketReconnect(rateLimit(refetch, { interval: RECONNECT_PAUSE, eager: true }));
  return refetchOnReconnectExchange(input);
};

/** For the client inbox, below a `<Provider value={connectGraphqlClient}>`. Import it only behind an `import()`. */
export const connectGraphqlClient = createGraphqlClient({
  ...graphqlBaseOptions,
  requestPolicy: 'cache-and-network',
  exchanges: [
    followingReconnects,
    connectCacheExchange,
    subscriptionCustomerGuardExchange,
    lateAnswerExchange,
    ...sharedExchanges,
    fetchExchange,
  ],
});
