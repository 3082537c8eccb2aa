import {
  createRequest,
  fetchExchange,
  type AnyVariables,
  type Client,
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

/**
 * Sends every call as a request of its own. Normally, a client gives simultaneous callers the same answer; after a
 * change, only a new one will do.
 */
export const askAnew = <Data, Variables extends AnyVariables>(
  { executeQuery }: Pick<Client, 'executeQuery'>,
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) => executeQuery({ ...createRequest(document, variables), key: --questions }, context).toPromise();

/** For stores that keep the answers themselves: this doesn't cache them. */
export const queryAnew = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) => askAnew(client, document, variables, context);

/** The same, but rejects when the request fails. */
export const readOrThrow = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await queryAnew(document, variables));
