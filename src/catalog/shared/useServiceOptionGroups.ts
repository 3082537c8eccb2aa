import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { toServiceOptionGroups } from './groupedServiceOptions.ts';
import { offerCatalogItemSelectors } from './offerCatalogItemSelectors.ts';
import type { OfferItem } from './OfferItem.ts';
import { readOfferCatalog } from './readOfferCatalog.ts';

export const getAllOffers = (state: StoreState) =>
  offerCatalogItemSelectors.getOfferCatalogItemList(state, null);

export interface ServiceMenuOptions {
  wholeServices?: boolean;
  /** One of `offerItemFilters`. */
  filter?: (offers: readonly OfferItem[]) => readonly OfferItem[];
}

/** Reads the menu for a picker. What is known of it shows meanwhile. */
export function useServiceOptionGroups({ wholeServices = false, filter }: ServiceMenuOptions = {}) {
  const offers = useSelector(getAllOffers);
  const [attempt, setAttempt] = useState(0);
  const [ended, setEnded] = useState<{ attempt: number; error?: unknown }>();

  useEffect(() => {
    readOfferCatalog().then(
      () => setEnded({ attempt }),
      (error: unknown) => setEnded({ attempt, error }),
    );
  }, [attempt]);

  const outcome = ended?.attempt === attempt ? ended : undefined;
  return {
    groups: useMemo(
      () => toServiceOptionGroups(filter?.(offers) ?? offers, { wholeServices }),
      [offers, wholeServices, filter],
    ),
    isLoading: !outcome && offers.length === 0,
    error: outcome?.error,
    retry: () => setAttempt(attempt + 1),
  };
}

export type ServiceMenu = ReturnType<typeof useServiceOptionGroups>;
