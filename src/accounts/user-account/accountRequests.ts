import type { AnyVariables, TypedDocumentNode } from 'urql';
import { dataOf } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';

/** Runs a mutation and rejects if it fails. `workspaceId` sends it to another of the person's workspaces. */
export async function mutate<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  workspaceId?: string,
): Promise<Data> {
  const data = dataOf(await mainGraphqlClient.mutation(document, variables, { __pid: workspaceId }));
  if (Object.values(data).some((answer) => (answer as { success?: boolean } | null)?.success === false))
    throw new Error('The change was refused');
  return data;
}

/** Reads again on every opening, because the cache can't distinguish the workspaces' answers. */
export function useFreshQuery<Data>(
  query: TypedDocumentNode<Data, Record<string, never>>,
  workspaceId?: string,
) {
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query,
    variables: {},
    requestPolicy: 'network-only',
    context: { __pid: workspaceId },
  });
  return { data, hasFailed: Boolean(error) && !fetching, reload: () => askAgain() };
}
