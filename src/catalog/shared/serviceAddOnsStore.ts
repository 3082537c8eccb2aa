/*
 * Reads the add-on groups and offers them in two ways: as a plain list, or through a store that
 * also tracks loading and failure. Both go through `askForGroups`, which shows the error toast, so
 * callers needn't show another. `addOnGroupsOfService` then picks one service's groups from a
 * list.
 */
import { __ } from '#src/catalog/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { catalog_serviceAddOnGroupsQuery } from '#src/core/graphql/types.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { catalog_serviceAddOnGroups } from './catalogItems.graphql.ts';

/** The add-ons that can be chosen with a service. A limit of 0 means no limit. */
export type ServiceAddOnGroup = NonNullable<catalog_serviceAddOnGroupsQuery['serviceAddOnGroups'][number]>;
export type ServiceAddOn = ServiceAddOnGroup['serviceAddOns'][number];

async function askForGroups(): Promise<{ groups?: ServiceAddOnGroup[]; error?: unknown }> {
  // `network-only` goes past the GraphQL client's cache, so each call asks the server.
  const { data, error } = await dropAfterReset(
    mainGraphqlClient.query(catalog_serviceAddOnGroups, {}, { requestPolicy: 'network-only' }).toPromise(),
  );
  // Data is tested first, so an answer with both data and an error counts as a success. Null
  // groups are dropped.
  if (data) return { groups: data.serviceAddOnGroups.filter((group) => group !== null) };
  toastService.addErrorToast(__('Couldn’t retrieve service add-ons. Please try again.'));
  return { error };
}

/**
 * A failure gives an empty list, which the caller can't tell from having no groups.
 */
export const readServiceAddOnGroups = async () => (await askForGroups()).groups ?? [];

export const serviceAddOnsStore = createResettableStore(
  () => ({
    serviceAddOnGroups: [] as readonly ServiceAddOnGroup[],
    isLoading: false,
    isFetched: false,
    hasError: false,
  }),
  ({ set }) => ({
    /** Shows an error and rejects if it fails. */
    async fetch() {
      set({ isLoading: true, hasError: false });
      const { groups, error } = await askForGroups();
      // After a failure the groups from an earlier fetch stay, and so does `isFetched`.
      set({
        isLoading: false,
        ...(groups ? { serviceAddOnGroups: groups, isFetched: true } : { hasError: true }),
      });
      // Thrown last, so the flags are already settled when the caller sees the rejection.
      if (!groups) throw error;
    },
  }),
);
export const useServiceAddOnsStore = serviceAddOnsStore;

export const addOnGroupsOfService = (groups: readonly ServiceAddOnGroup[], serviceId: string) =>
  groups.filter((group) => group.serviceAddOnGroupAssignments.some((to) => to.serviceId === serviceId));
