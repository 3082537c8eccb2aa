import { cacheExchange, fetchExchange } from '@urql/core';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { graphqlAt, settings } from '#src/core/startup/settings.ts';

/** The service knows the person from the session and the workspace from the appointments. It takes no header of ours. */
const createGroupClient = () =>
  createGraphqlClient({
    url: graphqlAt(settings.GROUP_APPOINTMENTS_API_URL),
    fetchOptions: { credentials: 'include', headers: { accept: 'application/json' } },
    exchanges: [cacheExchange, fetchExchange],
    requestPolicy: 'network-only',
    preferGetMethod: false,
  });

export const groupAppointmentsClient = createGroupClient();

/** With a cache of its own, so that no write makes it ask again for a group that has just ended. */
export const groupQueryClient = createGroupClient();
