import { cacheExchange, fetchExchange } from '@urql/core';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { graphqlAt } from '#src/core/startup/settings.ts';

/**
 * This service identifies the person by the session and the workspace by the appointments, so it needs none of our
 * headers.
 */
const createGroupClient = () =>
  createGraphqlClient({
    url: graphqlAt('GROUP_APPOINTMENTS_API_URL'),
    fetchOptions: { credentials: 'include', headers: { accept: 'application/json' } },
    exchanges: [cacheExchange, fetchExchange],
    requestPolicy: 'network-only',
    preferGetMethod: false,
  });

export const groupAppointmentsClient = createGroupClient();

/** A separate cache, so that writes don't trigger another request for a group that has just ended. */
export const groupQueryClient = createGroupClient();
