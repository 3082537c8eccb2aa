/*
 * Finds records for the palette. useSearchGroups picks the groups that the person's permissions
 * allow, in their set order; useSearchHits then runs each group's own search function, loaded on
 * demand, and drops groups without hits.
 */
import { use } from 'react';
import { hasPermissions, type PermissionDemand } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { moduleRegistry, type SearchGroup } from '#src/core/registry/moduleRegistry.ts';

/**
 * Counted on the text as it is passed in: "a" asks for nothing, "an" does.
 */
const SHORTEST_TEXT = 2;
const TYPING_PAUSE = 150;

/** The kinds of records that this person may look for. */
export function useSearchGroups(): readonly SearchGroup[] {
  const permissions = use(PermissionsContext);
  return moduleRegistry
    .getFeatures()
    .flatMap(({ searchGroup }) => searchGroup ?? [])
    .filter(({ access }) => hasPermissions(permissions, access as PermissionDemand))
    .toSorted((a, b) => a.order - b.order);
}

const findIn = (text: string) => async (group: SearchGroup) => {
  const { default: find } = await importWithRetry(group.load);
  return { label: group.label(), hits: await find(text) };
};

/** The records that match a text. Those for the previous text stay until the new ones arrive. */
export function useSearchHits(groups: readonly SearchGroup[], text: string) {
  // Undefined stands for no question, and it empties the results below even if earlier data is
  // still held.
  const asked = groups.length && text.length >= SHORTEST_TEXT ? text : undefined;
  // All groups are searched at once and arrive together, in the order of the groups, whichever
  // answers first.
  const read = useNewestRead(asked, (query) => Promise.all(groups.map(findIn(query))), TYPING_PAUSE);
  return {
    ...read,
    found: asked === undefined ? [] : (read.lastData ?? []).filter(({ hits }) => hits.length > 0),
  };
}
