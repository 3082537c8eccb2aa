/*
 * Keeps and reads the choice of clients who get a campaign, without needing the full list of
 * clients. With `allSelected` only the exceptions in `excludedCustomerIds` count, without it only
 * `includedCustomerIds`; the other list is ignored. The functions leave the selection they are
 * given unchanged.
 */
import type { AudienceSelection } from '#src/marketing/wire.ts';

/** Everybody. */
export const DEFAULT_AUDIENCE_SELECTION: AudienceSelection = {
  allSelected: true,
  excludedCustomerIds: [],
  includedCustomerIds: [],
};

export const isSelected = (
  { allSelected, includedCustomerIds, excludedCustomerIds }: AudienceSelection,
  clientId: string,
) => (allSelected ? !excludedCustomerIds.includes(clientId) : includedCustomerIds.includes(clientId));

/** Clients that were never on the screen follow the rule for everybody. */
export function withClient(selection: AudienceSelection, clientId: string): AudienceSelection {
  // The same call works both ways: with everybody selected, the first call for `b` excludes them
  // and the second brings them back.
  const list = selection.allSelected ? 'excludedCustomerIds' : 'includedCustomerIds';
  const named = selection[list];
  return {
    ...selection,
    [list]: named.includes(clientId) ? named.filter((id) => id !== clientId) : [...named, clientId],
  };
}

/**
 * 300 clients with one exclusion give 299. The floor of 0 holds if more ids are excluded than
 * `all` counts.
 */
export const countSelected = (
  { allSelected, includedCustomerIds, excludedCustomerIds }: AudienceSelection,
  all: number,
) => (allSelected ? Math.max(0, all - excludedCustomerIds.length) : includedCustomerIds.length);

export const AUDIENCE_CLIENT_FILTER = { ALL: 'all', INCLUDED: 'included', EXCLUDED: 'excluded' } as const;
export type AudienceClientFilter = (typeof AUDIENCE_CLIENT_FILTER)[keyof typeof AUDIENCE_CLIENT_FILTER];

/** The named clients, where the filter asks for just them: they can be read without the others. */
export function idsUnder(filter: AudienceClientFilter, selection: AudienceSelection) {
  // `undefined` means that the named ids don't answer the filter, as for “included” while
  // everybody is selected: the clients themselves have to be filtered.
  const { allSelected, includedCustomerIds, excludedCustomerIds } = selection;
  if (filter === 'included' && !allSelected) return includedCustomerIds;
  return filter === 'excluded' && allSelected ? excludedCustomerIds : undefined;
}

/**
 * For “excluded” the right side of the comparison is `false`, so those who aren't selected stay.
 */
export const filterAudienceClients = <Client extends { id: string }>(
  clients: readonly Client[],
  selection: AudienceSelection,
  filter: AudienceClientFilter,
) =>
  filter === 'all'
    ? clients
    : clients.filter(({ id }) => isSelected(selection, id) === (filter === 'included'));
