/*
 * Reads the catalog's items and returns the ids of the services among them, or rejects if the read
 * fails.
 */
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { staff_teamMembersForm_getServiceIds } from './serviceIds.graphql.ts';

/** Every service that can be booked. */
export async function readServiceIds(): Promise<string[]> {
  const { catalogItems } = await readOrThrow(staff_teamMembersForm_getServiceIds, {});
  // An item without a service id adds an empty list, which flatMap removes.
  return catalogItems.edges.flatMap(({ node }) => node.service?.id ?? []);
}
