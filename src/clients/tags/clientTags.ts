/*
 * Reads the business's tag definitions and makes every change to them and to clients' tags. Each
 * write waits for its mutation and then calls `notifyClientUpdated`, so a rejected write announces
 * nothing and the error reaches the caller. `changeTags` builds on `removeTags` and `assignTags`
 * to turn two lists of ids into the fewest requests.
 */
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { onlyOne } from '#src/clients/shared/clientWrites.ts';
import { nodesOf, orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import {
  customers_bulkAssignTagsToCustomers,
  customers_bulkRemoveTagsFromCustomers,
  customers_createTagDefinition,
  customers_deleteTagDefinition,
  customers_updateTagDefinition,
  WorkspaceTagDefinitions,
} from './clientTags.graphql.ts';

/** Every tag of the business, by name. */
export function useTagDefinitions() {
  const { data, ...state } = useClientQuery(WorkspaceTagDefinitions, {});
  // `tags` stays undefined until there is data, which lets the editor tell loading from a business
  // without tags.
  return { tags: data && nodesOf(data.tagDefinitions), ...state };
}

export async function createTag(name: string) {
  const data = await orFail(mainGraphqlClient.mutation(customers_createTagDefinition, { input: { name } }));
  notifyClientUpdated();
  // `TagsEditor` needs the id of the new tag to add it to the choice.
  return data.createTagDefinition.tagDefinition;
}

export async function renameTag(id: string, name: string) {
  await orFail(mainGraphqlClient.mutation(customers_updateTagDefinition, { input: { id, name } }));
  notifyClientUpdated();
}

export async function deleteTag(id: string) {
  await orFail(mainGraphqlClient.mutation(customers_deleteTagDefinition, { input: { id } }));
  notifyClientUpdated();
}

export async function assignTags(customerIds: readonly string[], tagDefinitionIds: readonly string[]) {
  // The copies turn the readonly lists into plain arrays for the mutation's input.
  const input = { customerIds: [...customerIds], tagDefinitionIds: [...tagDefinitionIds] };
  await orFail(mainGraphqlClient.mutation(customers_bulkAssignTagsToCustomers, { input }));
  notifyClientUpdated(onlyOne(customerIds));
}

export async function removeTags(customerIds: readonly string[], tagDefinitionIds: readonly string[]) {
  const input = { customerIds: [...customerIds], tagDefinitionIds: [...tagDefinitionIds] };
  await orFail(mainGraphqlClient.mutation(customers_bulkRemoveTagsFromCustomers, { input }));
  notifyClientUpdated(onlyOne(customerIds));
}

/** Sends only what this person has changed, so tags that somebody else has added or removed stay that way. */
export async function changeTags(customerId: string, before: readonly string[], after: readonly string[]) {
  // From `a, b` to `b, c`, `a` is removed, `c` is added and `b` isn't sent. Equal lists send
  // nothing, and order doesn't matter.
  const removed = before.filter((id) => !after.includes(id));
  const added = after.filter((id) => !before.includes(id));
  // The number of tags is limited, so the removed ones make room first.
  if (removed.length) await removeTags([customerId], removed);
  // Runs only after the removal has succeeded; if that rejects, nothing is added.
  if (added.length) await assignTags([customerId], added);
}
