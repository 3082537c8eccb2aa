import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';

const NOTHING = {};

/** A query about the program. It is sent again whenever anybody changes the program. */
export function useProgramQuery<Data>(query: TypedDocumentNode<Data, typeof NOTHING>) {
  return useClientQuery(query, NOTHING);
}

/** Changes the program and refreshes every open view of it, including drawers and carts. */
export async function writeProgram<Data extends object, Variables extends AnyVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  variables: Variables,
): Promise<Data> {
  const data = await orFail(mainGraphqlClient.mutation(mutation, variables));
  notifyClientUpdated();
  return data;
}
