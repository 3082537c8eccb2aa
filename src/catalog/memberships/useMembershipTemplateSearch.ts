/*
 * Keeps a searchable, growing list of template ids together with its loading and error state.
 * Typing empties the list at once, and when the text has settled the first page is read; loadMore
 * then appends pages at the current length. Each read takes a number from a shared counter, and
 * only the newest one may change the state.
 */
import { useEffect, useRef, useState } from 'react';
import { membershipTemplatesApi } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';

const PAGE_SIZE = 25;
const TYPING_PAUSE = 500;

const START = {
  queriedMembershipIds: [] as readonly string[],
  hasError: false,
  isLoading: true,
  initialLoading: true,
  totalCount: undefined as number | undefined,
  totalEntries: 0,
};

/** Loads the membership templates page by page, and stores them in the tables. */
export function useMembershipTemplateSearch() {
  const [list, setList] = useState(START);
  // Every key press makes a new object. Typing and deleting a letter clears the list, so it has to load again although
  // the text is the same.
  const [typed, setTyped] = useState({ search: '' });
  const settled = useDebouncedValue(typed, TYPING_PAUSE);
  // Number of the latest read. A read whose own number is lower has been overtaken, and its answer
  // is dropped.
  const newest = useRef(0);
  const open = useOpenRead();

  const readPage = useStableCallback(async (offset: number, isFollowing = false) => {
    const turn = ++newest.current;
    const change = (values: (before: typeof START) => Partial<typeof START>) =>
      turn === newest.current && setList((before) => ({ ...before, ...values(before) }));
    const ended = { isLoading: false, initialLoading: false };

    // A repeated read stays in the background: it doesn't show the list as loading.
    if (!isFollowing) change(() => ({ isLoading: true, hasError: false }));
    try {
      // A repeat covers everything on screen in one request: with 60 ids loaded it asks for 60
      // from offset 0, with none for 25.
      const limit = isFollowing ? Math.max(PAGE_SIZE, list.queriedMembershipIds.length) : PAGE_SIZE;
      const { data, meta } = await askFor(open, () =>
        membershipTemplatesApi.indexMembershipTemplates({ limit, offset, search: settled.search }),
      );
      // Ids before the offset stay and the rest is replaced. Offset 50 keeps the first 50 and
      // appends; offset 0 replaces the whole list.
      change(({ queriedMembershipIds: before }) => ({
        ...ended,
        queriedMembershipIds: [...before.slice(0, offset), ...data.map(({ id }) => id)],
        totalCount: Number(meta?.totalCount ?? 0),
        totalEntries: Number(meta?.totalEntries ?? 0),
      }));
    } catch {
      // A total of 0 makes hasMore false, so loadMore does nothing after a failure until retry is
      // called. A failed repeat leaves the list as it is.
      if (!isFollowing) change(() => ({ ...ended, hasError: true, totalCount: 0, totalEntries: 0 }));
    }
  });
  useRepeat(open, () => readPage(0, true));
  useEffect(() => void readPage(0), [settled, readPage]);

  const loaded = list.queriedMembershipIds.length;
  // Before the first answer the total is unknown, which counts as having more.
  const hasMore = list.totalCount === undefined || loaded < list.totalCount;
  return {
    ...list,
    hasMore,
    searchValue: typed.search,
    setSearchValue: useStableCallback((search: string) => {
      // Overtakes a read that is still running. Without this, its answer for the old text could
      // fill the list that is cleared below, before the new text has settled.
      newest.current += 1;
      setTyped({ search });
      setList((before) => ({ ...before, queriedMembershipIds: [], isLoading: true, hasError: false }));
    }),
    loadMore: useStableCallback(() => {
      if (!list.isLoading && hasMore) void readPage(loaded);
    }),
    /** Asks once more for the page that failed. */
    retry: useStableCallback(() => readPage(loaded)),
  };
}
