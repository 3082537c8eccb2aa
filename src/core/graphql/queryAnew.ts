import {
  createRequest,
  fetchExchange,
  type AnyVariables,
  type OperationContext,
  type TypedDocumentNode,
} from '@urql/core';
import { dataOf } from './answers.ts';
import { createGraphqlClient } from './createGraphqlClient.ts';
import { graphqlBaseOptions } from './mainGraphqlClient.ts';
import { workspaceQueryParamExchange } from './workspaceQueryParamExchange.ts';

const client = createGraphqlClient({
  ...graphqlBaseOptions,
  requestPolicy: 'network-only',
  exchanges: [workspaceQueryParamExchange, fetchExchange],
});

let questions = 0;

/** For stores that keep their answers themselves: every call is a request of its own, and nothing is kept here. */
export function queryAnew<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) {
  // The client gives one answer to all who ask the same at once. After a change only a new one will do.
  const request = { ...createRequest(document, variables), key: --questions };
  return client.executeQuery(request, context).toPromise();
}

/** The same for a caller that goes by rejections. */
export const readOrThrow = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await queryAnew(document, variables));
