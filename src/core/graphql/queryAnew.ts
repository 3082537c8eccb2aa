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
 * Every call is a request of its own. A client gives one answer to all who ask the same at once; after a change only
 * a new one will do.
 */
export const askAnew = <Data, Variables extends AnyVariables>(
  { executeQuery }: Pick<Client, 'executeQuery'>,
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) => executeQuery({ ...createRequest(document, variables), key: --questions }, context).toPromise();

/** For stores that keep their answers themselves: nothing is kept here. */
export const queryAnew = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) => askAnew(client, document, variables, context);

/** The same for a caller that goes by rejections. */
export const readOrThrow = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await queryAnew(document, variables));
