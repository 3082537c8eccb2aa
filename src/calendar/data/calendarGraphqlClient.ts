import {
  createRequest,
  fetchExchange,
  type AnyVariables,
  type OperationContext,
  type TypedDocumentNode,
} from '@urql/core';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { graphqlBaseOptions } from '#src/core/graphql/mainGraphqlClient.ts';
import { settings } from '#src/core/startup/settings.ts';

/** Keeps no answers: a day of forty people is kept by the calendar's own stores, column by column. */
const client = createGraphqlClient({
  ...graphqlBaseOptions,
  requestPolicy: 'network-only',
  exchanges: [fetchExchange],
});

/** Shifts, leave and blocked times of the team come from a service of their own. */
export const WORKING_HOURS_SERVICE = { url: `${settings.STAFF_WORKING_HOURS_API_URL ?? ''}/graphql` };

let questions = 0;

/** Asks the server, and fails when it has no answer. */
export async function askServer<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
): Promise<Data> {
  // The client gives one answer to all who ask the same at once. After a change only a new one will do.
  const request = { ...createRequest(document, variables), key: --questions };
  const { data, error } = await client.executeQuery(request, context).toPromise();
  if (!data) throw error ?? new Error('The server gave no answer.');
  return data;
}
