import { useEffect, useRef, useState } from 'react';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { waitlistEntriesQuery, waitlistEntriesQueryVariables } from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { waitlistEntries } from './waitlist.graphql.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

const PAGE_SIZE = 20;

/** Whatever changes the calendar or the menu can free a time, or take one. */
export const WAITLIST_TABLES = [...CALENDAR_TABLES, 'waitlistEntries', 'services'] as const;

type Question = Pick<waitlistEntriesQueryVariables, 'filter' | 'orderBy'>;
type Page = waitlistEntriesQuery['waitlistEntries'];
export type WaitlistEdge = Page['edges'][number];

export const isConnectionEdge = (value: unknown): value is WaitlistEdge =>
  typeof value === 'object' && value !== null && 'node' in value && 'cursor' in value;

/** The entries for the latest request, page by page. The previous ones stay until new ones arrive. */
export function useWaitlistList(question: Question | undefined) {
  const key = JSON.stringify(question);
  const [shown, setShown] = useState<{ key: string; page?: Page; error?: unknown }>();
  const [isLoadingMore, setLoadingMore] = useState(false);
  const newest = useRef(0);
  const own = shown?.key === key ? shown?.page : undefined;

  async function read(first: number, before: readonly WaitlistEdge[]) {
    if (!question) return;
    const turn = ++newest.current;
    setLoadingMore(before.length > 0);
    const { data, error } = await queryAnew(waitlistEntries, {
      ...question,
      first,
      after: before.at(-1)?.cursor,
    });
    if (turn !== newest.current) return;
    setLoadingMore(false);
    if (!data) return setShown({ key, page: own, error });
    // If an entry was added in the meantime, the next page repeats some that are already shown.
    const isNew = ({ node }: WaitlistEdge) => !before.some((edge) => edge.node.id === node.id);
    const page = data.waitlistEntries;
    setShown({ key, page: { ...page, edges: [...before, ...page.edges.filter(isNew)] } });
  }

  const reload = useStableCallback(() => read(Math.max(own?.edges.length ?? 0, PAGE_SIZE), []));
  useEffect(() => void reload(), [key, reload]);
  useTableChanges(WAITLIST_TABLES, reload);

  const error = shown?.key === key ? shown?.error : undefined;
  return {
    edges: shown?.page?.edges ?? [],
    totalCount: own?.totalCount,
    isLoading: !own && !error,
    isLoadingMore,
    hasMore: Boolean(own?.pageInfo.hasNextPage) && !error,
    error,
    reload,
    loadMore: () => read(PAGE_SIZE, own?.edges ?? []),
  };
}

/** Nothing for an entry without a client, or while the address names no location. */
export function useWaitlistListRow(edge: unknown) {
  const locationId = useAddressParam('location_id');
  const node = isConnectionEdge(edge) ? edge.node : undefined;
  if (!locationId || !node?.customer) return null;
  const { id, customerId, customer, attendees, availableTimeSlots, status } = node;
  return {
    id,
    customerId,
    attendees,
    customer,
    waitlistEntry: node,
    waitlistEntryForScheduling: { id, customerId, locationId, availableTimeSlots, status, attendees },
  };
}
