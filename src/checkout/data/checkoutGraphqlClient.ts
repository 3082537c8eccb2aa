import { fetchExchange } from '@urql/core';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { graphqlBaseOptions, sharedExchanges } from '#src/core/graphql/mainGraphqlClient.ts';
import { sendAgainOnlineExchange } from '#src/core/graphql/sendAgainOnlineExchange.ts';
import { orderCacheExchange } from './orderCacheExchange.ts';

/** For the views of orders, below a `<Provider value={checkoutGraphqlClient}>`. Import it only behind an `import()`. */
export const checkoutGraphqlClient = createGraphqlClient({
  ...graphqlBaseOptions,
  requestPolicy: 'cache-and-network',
  exchanges: [
    orderCacheExchange,
    // Behind the cache, so that what a write shows in advance stays until then.
    sendAgainOnlineExchange(({ context }) => Boolean(context.waitsForLine)),
    ...sharedExchanges,
    fetchExchange,
  ],
});
