/*
 * Keeps two states: what was asked last and what was found last. A new text, a change to the
 * clients or loadMore sets a new `asked` object, and the effect then searches for it. The answer
 * stores that same object in `to`, so comparing the two tells whether a search is still running.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { searchCustomers } from '#src/clients/shared/customersApi.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { StoreState } from '#src/core/store/store.ts';

const PAGE_SIZE = 20;

interface Asked {
  query: string;
  offset: number;
}

interface Found {
  /** The last search that was answered, successfully or not. */
  to?: Asked;
  ids: readonly string[];
  /**
   * With pages of 20, offset 20 and a total of 41 leave more to load, but a total of 40 doesn't.
   */
  hasMore: boolean;
  hasFailed: boolean;
}

/** The clients that match a text, page by page. The previous results stay until the new ones arrive. */
export function useCustomerSearch(query: string) {
  const [asked, ask] = useState<Asked>({ query, offset: 0 });
  const [found, setFound] = useState<Found>({ ids: [], hasMore: false, hasFailed: false });
  // Set during render, so React renders again before any effect runs and the old text isn't
  // searched once more.
  if (asked.query !== query) ask({ query, offset: 0 });
  useClientChanges(() => ask({ query, offset: 0 }));

  useEffect(() => {
    let isWanted = true;
    // A first page replaces the earlier ids, and a later one is added to them. The Set drops a
    // client that turns up on two pages.
    const kept = ({ ids }: Found) => (asked.offset ? ids : []);
    searchCustomers({ ...asked, limit: PAGE_SIZE }).then(
      ({ ids, total }) =>
        isWanted &&
        setFound((before) => ({
          to: asked,
          ids: [...new Set([...kept(before), ...ids])],
          hasMore: asked.offset + PAGE_SIZE < total,
          hasFailed: false,
        })),
      () =>
        isWanted && setFound((before) => ({ to: asked, ids: kept(before), hasMore: false, hasFailed: true })),
    );
    // A late answer to an earlier search must not overwrite a newer one.
    return () => {
      isWanted = false;
    };
  }, [asked]);

  const customers = useSelector((state: StoreState) =>
    customerSearchResultSelectors.getCustomerV2SearchResults(state, found.ids),
  );
  // Compares identity, so asking for the same text and offset again also counts as loading.
  const isLoading = found.to !== asked;
  return {
    customers,
    isLoading,
    answeredQuery: found.to?.query,
    hasMore: found.hasMore,
    fetchFailed: found.hasFailed && !isLoading,
    /** After a failure it asks for the same page again. */
    loadMore: () => {
      if (isLoading || !(found.hasMore || found.hasFailed)) return;
      // After the page at offset 0 comes offset 20. If that one fails, 20 is asked for again.
      ask({ query, offset: asked.offset + (found.hasFailed ? 0 : PAGE_SIZE) });
    },
  };
}
