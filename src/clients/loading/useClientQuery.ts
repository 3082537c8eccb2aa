import type { AnyVariables, TypedDocumentNode } from 'urql';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';

/** A gateway query about clients. Most writes don't update its cache, so it is sent again after each of them. */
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
  // Without this check, a missing client would appear to have "no allergies".
  const lacksClient = (data as { customer?: unknown } | undefined)?.customer === null;
  return {
    data: lacksClient ? undefined : data,
    fetching,
    hasFailed: (Boolean(error) || lacksClient) && !fetching,
    retry,
  };
}
