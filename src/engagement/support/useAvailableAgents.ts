/*
 * Asks the support service for the available agents, showing a cached answer first while a new one
 * is fetched.
 */
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { PREMIUM_SUPPORT_GRAPHQL_URL } from './premiumSupportClient.tsx';
import { AvailableAgents } from './support.graphql.ts';

/** Who sits at the support desk at the moment. */
export function useAvailableAgents() {
  const [{ data, fetching, error }] = useGatewayQuery({
    query: AvailableAgents,
    variables: {},
    requestPolicy: 'cache-and-network',
    context: { url: PREMIUM_SUPPORT_GRAPHQL_URL },
  });
  // Before an answer, and after a failure without data, this gives 0 and an empty list.
  const { count = 0, agents = [] } = data?.availableAgents ?? {};
  return { fetching, error, agentsCount: count, agents };
}
