/*
 * Keeps the active packages that match a search in one `list` state and grows it page by page.
 * Typing changes `searchValue` at once, but a read waits for the debounced `searchTerm`; a new
 * term or a new set of ids starts again from the first page. `loadMore` appends the page after the
 * stored cursor, while a repeat re-reads the rows already held without showing a loading state.
 */
import { useEffect, useRef, useState } from 'react';
import {
  packages_packageTemplateCategories,
  packages_packageTemplates,
} from '#src/catalog/shared/packageTemplates.graphql.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { packages_packageTemplatesQuery } from '#src/core/graphql/types.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';

export type ListedPackage = packages_packageTemplatesQuery['packageTemplates']['edges'][number]['node'];

const TYPING_PAUSE = 300;

const START = {
  packageTemplates: [] as readonly ListedPackage[],
  nextCursor: null as string | null,
  hasMore: false,
  initialLoading: true,
  loading: true,
  error: undefined as unknown,
};

interface Wanted {
  pageSize?: number;
  /** If missing, all of them. */
  templateIds?: readonly string[];
}

/** Pages through the active packages. */
export function usePackageTemplates({ pageSize = 25, templateIds }: Wanted = {}) {
  const [searchValue, setSearchValue] = useState('');
  const searchTerm = useDebouncedValue(searchValue, TYPING_PAUSE);
  const [list, setList] = useState(START);
  const newest = useRef(0);
  const open = useOpenRead();
  const [count] = useGatewayQuery({
    query: packages_packageTemplateCategories,
    variables: { after: null, first: 1 },
    pause: templateIds !== undefined,
  });

  const readPage = useStableCallback(async (after: string | null, isFollowing = false) => {
    const turn = ++newest.current;
    // With a cursor the rows stay visible while more load; without one the list goes back to its
    // initial loading state.
    if (!isFollowing) setList((before) => (after ? { ...before, loading: true, error: undefined } : START));
    const filters = {
      state: 'ACTIVE' as const,
      ...(searchTerm && { searchTerm }),
      ...(templateIds?.length && { templateIds: [...templateIds] }),
    };
    // A repeat starts at the first page, so it must ask for as many rows as are held. With a page
    // size of 25 and 60 rows loaded, `first` is 60 and the list doesn't shrink.
    const first = isFollowing ? Math.max(pageSize, list.packageTemplates.length) : pageSize;
    const { data, error } = await askFor(open, () =>
      queryAnew(packages_packageTemplates, { after, first, filters }),
    );
    // Drops a reply once a newer read has begun, so a slow answer to an old search can't replace
    // newer rows. A failed repeat leaves the list as it was.
    if (turn !== newest.current || (isFollowing && error)) return;
    if (!data) return setList((before) => ({ ...before, loading: false, error }));
    const { edges, pageInfo } = data.packageTemplates;
    setList((before) => ({
      packageTemplates: [...(after ? before.packageTemplates : []), ...edges.map(({ node }) => node)],
      nextCursor: pageInfo.endCursor,
      hasMore: pageInfo.hasNextPage,
      initialLoading: false,
      loading: false,
      error: undefined,
    }));
  });
  useRepeat(open, () => readPage(null, true));
  // Joined into a string, because a caller may pass a new array with the same ids on every render,
  // which would restart the effect each time.
  const ids = templateIds?.join(',');
  useEffect(() => void readPage(null), [searchTerm, ids, readPage]);

  const { nextCursor, ...state } = list;
  return {
    ...state,
    searchValue,
    setSearchValue,
    /** Null if only some were asked for. */
    totalEntries: count.data?.packageTemplateCategories.totalPackageTemplatesCount ?? null,
    loadMore: useStableCallback(() => {
      if (list.hasMore && nextCursor && !list.loading) void readPage(nextCursor);
    }),
    refetch: useStableCallback(() => readPage(null)),
  };
}
