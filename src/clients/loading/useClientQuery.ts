import type { AnyVariables, TypedDocumentNode } from 'urql';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';

/** A question to the gateway about clients. Most writes go past its cache, so it is asked again after each. */
export function useClientQuery<Data, Variables extends AnyVariables>(
  query: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) {
  const [{ data, error, fetching }, run] = useGatewayQuery({
    query,
    variables,
    requestPolicy: 'cache-and-network',
  });
  const retry = () => run({ requestPolicy: 'network-only' });
  useClientChanges(retry, variables?.customerId as string | undefined);
  // Read as an empty answer, a missing client would have "no allergies".
  const lacksClient = (data as { customer?: unknown } | undefined)?.customer === null;
  return {
    data: lacksClient ? undefined : data,
    fetching,
    hasFailed: (Boolean(error) || lacksClient) && !fetching,
    retry,
  };
}
