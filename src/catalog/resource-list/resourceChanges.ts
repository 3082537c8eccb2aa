/*
 * Sends changes to resources and their types, and tells the user how each one ended. Every write
 * passes through `runResourceChange`, which waits for the answer, shows a toast and invalidates
 * the shared cache. Order is saved in two ways: `saveDrop` turns a single drop into one move with
 * a position, while `reorderResources` joins a whole edited order with the stored one.
 */
import { headerIdOf } from '#src/catalog/menu-order/groupedOrder.ts';
import { readResourceTypes, type ResourceType } from '#src/catalog/resources/useResourceTypes.ts';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { __ } from '#src/catalog/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';

import * as mutations from '#src/catalog/resources/resourcesMutations.graphql.ts';

/** A type with its resources as a group of the sortable list. */
export type TypeGroup = ResourceType & { items: ResourceType['resources'] };

/**
 * `items` is filtered, but `resources` stays complete through the spread. An empty location keeps
 * everything.
 */
export const toGroups = (types: readonly ResourceType[], locationId: string): TypeGroup[] =>
  types.map((type) => ({
    ...type,
    items: type.resources.filter((resource) => !locationId || resource.locationId === locationId),
  }));

/** Shows the result, and returns whether it was successful. Either way, everything that shows resources reloads. */
export async function runResourceChange(
  write: PromiseLike<{ data?: unknown; error?: unknown }>,
  done: string,
  failed: string,
) {
  const { data, error } = await write;
  // Data that comes with an error counts as a failure, and so does an answer with neither.
  const isDone = Boolean(data) && !error;
  if (isDone) toastService.addSuccessToast(done);
  else reportAndToastError(error ?? new Error('Mutation returned no data'), failed);
  resourceRequestCache.invalidateCache();
  return isDone;
}

export const deleteResource = (id: string) =>
  runResourceChange(
    mainGraphqlClient.mutation(mutations.deleteResource, { input: { id } }),
    __('Resource deleted'),
    __('Failed to delete resource'),
  );

export const deleteResourceType = (id: string) =>
  runResourceChange(
    mainGraphqlClient.mutation(mutations.deleteResourceType, { input: { id } }),
    __('Resource type deleted'),
    __('Failed to delete resource type'),
  );

export const moveResource = (id: string, resourceTypeId: string, position: number) =>
  runResourceChange(
    mainGraphqlClient.mutation(mutations.moveResource, { input: { id, resourceTypeId, position } }),
    __('Resource moved'),
    __('Failed to move resource. Refresh page please.'),
  );

export const moveResourceType = (id: string, position: number) =>
  runResourceChange(
    mainGraphqlClient.mutation(mutations.moveResourceType, { input: { id, position } }),
    __('Resource type moved'),
    __('Failed to move resource type. Refresh page please.'),
  );

/**
 * Only ids are sent. The order of the two nested lists is the new order.
 */
const toReorderResourceTypesInput = (groups: readonly TypeGroup[]) => ({
  resourceTypes: groups.map(({ id, items }) => ({
    id,
    resources: items.map((resource) => ({ id: resource.id })),
  })),
});

const sendOrder = (before: readonly TypeGroup[], mine: readonly TypeGroup[]) =>
  writeJoined(readResourceTypes, (types) => {
    // The stored types are grouped without a location, so they are as complete as `before` and
    // `mine`. Leaving out the hidden resources here would make them look removed.
    const { joined } = joinChanges({ before, mine, stored: toGroups(types, '') });
    const input = toReorderResourceTypesInput(joined);
    return mainGraphqlClient.mutation(mutations.reorderResourceTypes, { input }).toPromise();
  });

/** Applies the new order to the one that is currently stored. */
export const reorderResources = (before: readonly TypeGroup[], mine: readonly TypeGroup[]) =>
  runResourceChange(
    sendOrder(before, mine).catch((error: unknown) => ({ data: undefined, error })),
    __('Resources reordered'),
    __('Failed to reorder resources'),
  );

/**
 * Saves a drop. Resources of other locations may be hidden, so the new place is given by the neighbour in the complete
 * list.
 */
export function saveDrop(shown: readonly TypeGroup[], all: readonly ResourceType[], movedId: string) {
  const typePlace = shown.findIndex((group) => headerIdOf(group) === movedId);
  // The filter by location removes resources but no types, so the place among the shown groups is
  // also the place among all.
  if (typePlace >= 0) return moveResourceType(shown[typePlace]!.id, typePlace);
  const { id: typeId, items } = shown.find((group) => group.items.some(({ id }) => id === movedId))!;
  const next = items[items.findIndex(({ id }) => id === movedId) + 1];
  // The position counts without the moved resource. If A, X, B, C are stored, X is hidden and C is
  // dropped before B, the others are A, X, B and the position is 2, giving A, X, C, B. Without a
  // next neighbour, the resource goes to the end, after hidden ones too.
  const others = all.find(({ id }) => id === typeId)?.resources.filter(({ id }) => id !== movedId) ?? [];
  return moveResource(movedId, typeId, next ? others.findIndex(({ id }) => id === next.id) : others.length);
}
