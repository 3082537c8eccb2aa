/*
 * Sends queries and mutations to the team's service endpoints and returns their data instead of
 * urql's result object. The service name picks the URL, which is set after the caller's context is
 * spread, so a context can add options but can't change where the request goes. Both functions
 * leave it to dataOf to turn a result without usable data into a rejection.
 */
import type { AnyVariables, OperationContext, TypedDocumentNode } from '@urql/core';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';

/**
 * Taken from the endpoint table, so a misspelled service name fails type checking.
 */
type StaffService = keyof typeof STAFF_SERVICE_ENDPOINTS;

/** Queries one of the team's services, and rejects if there is no answer. */
export const askStaffService = async <Data, Variables extends AnyVariables>(
  service: StaffService,
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) => dataOf(await queryAnew(document, variables, { ...context, url: STAFF_SERVICE_ENDPOINTS[service] }));

/** The same for a write. */
export const tellStaffService = async <Data, Variables extends AnyVariables>(
  service: StaffService,
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
) =>
  dataOf(
    await mainGraphqlClient.mutation(document, variables, {
      ...context,
      url: STAFF_SERVICE_ENDPOINTS[service],
    }),
    'unexpected error',
  );
