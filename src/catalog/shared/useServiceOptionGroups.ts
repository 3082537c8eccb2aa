/*
 * Supplies service pickers with grouped options from the offers held in the store. The hook
 * selects those offers, has `readOfferCatalog` loaded on mount, and regroups when the offers or
 * the options change, so a picker fills or updates itself as the load arrives.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { toServiceOptionGroups } from '#src/catalog/service-picker/groupedServiceOptions.ts';
import { offerCatalogItemSelectors } from '#src/catalog/services/offerCatalogItemSelectors.ts';
import { readOfferCatalog } from '#src/catalog/services/readOfferCatalog.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { StoreState } from '#src/core/store/store.ts';
import type { OfferItem } from './OfferItem.ts';

export const getAllOffers = (state: StoreState) =>
  offerCatalogItemSelectors.getOfferCatalogItemList(state, null);

export interface ServiceMenuOptions {
  wholeServices?: boolean;
  /** One of `offerItemFilters`. */
  filter?: (offers: readonly OfferItem[]) => readonly OfferItem[];
}

/** Loads the menu for a picker, which shows the known one until then. */
export function useServiceOptionGroups({ wholeServices = false, filter }: ServiceMenuOptions = {}) {
  // `isLoading` needs an empty list, so reloading behind a known menu shows no waiting state. Pass
  // a `filter` with a stable identity, because a new function on each render defeats the memo
  // below.
  const offers = useSelector(getAllOffers);
  const { loading, error, retry } = useLoadOnMount(readOfferCatalog);
  return {
    groups: useMemo(
      () => toServiceOptionGroups(filter?.(offers) ?? offers, { wholeServices }),
      [offers, wholeServices, filter],
    ),
    isLoading: loading && offers.length === 0,
    error,
    retry,
  };
}

export type ServiceMenu = ReturnType<typeof useServiceOptionGroups>;
