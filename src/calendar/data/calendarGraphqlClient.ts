import type { AnyVariables, OperationContext, TypedDocumentNode } from '@urql/core';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';

/** Shifts, leave and blocked times of the team come from a service of their own. */
export const WORKING_HOURS_SERVICE = { url: STAFF_SERVICE_ENDPOINTS.staffWorkingHours };

/**
 * Sends a query and rejects when the answer is empty. It isn't cached here: the calendar's own stores keep the data by
 * column.
 */
export async function askServer<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
): Promise<Data> {
  const { data, error } = await queryAnew(document, variables, context);
  if (!data) throw error ?? new Error('The server gave no answer.');
  return data;
}
