import { useState } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { readNotifications, type StaffNotification } from './staffNotificationsApi.ts';

const PAGE = 25;

export type Pages = readonly (readonly StaffNotification[])[];

const newestOf = (pages: Pages) => Number(pages.flat()[0]?.id ?? 0);

/** Loads older notifications on demand, and new ones as they happen. */
export function useNotificationFeed(group: string | undefined) {
  const [pages, setPages] = useState<Pages>([]);
  const [before, setBefore] = useState<string>();
  const [hasFetchedNewActivities, setHasFetchedNewActivities] = useState(false);

  const {
    data: received,
    error,
    isLoading,
    retry,
  } = useNewestRead({ before }, async () => {
    const page = await readNotifications({ group, before, limit: PAGE });
    setPages((known) => [...(before ? known : []), page].filter(({ length }) => length));
    return page.length;
  });

  useTableChanges(['staffNotifications'], async () => {
    const page = await readNotifications({ group, limit: PAGE }).catch(() => []);
    const isReadYet = before !== undefined || received !== undefined;
    const freshFor = (known: Pages) => page.filter(({ id }) => Number(id) > newestOf(known));
    const count = isReadYet ? freshFor(pages).length : 0;
    if (!count) return;
    setHasFetchedNewActivities(true);
    // If more has happened than fits on one page, the list starts again.
    if (count === PAGE) setBefore(undefined);
    setPages((known) =>
      count === PAGE ? [page] : [freshFor(known), ...known].filter(({ length }) => length),
    );
  });

  return {
    pages,
    newestId: pages.flat()[0]?.id,
    error,
    isLoading,
    retry,
    hasMore: received === PAGE,
    loadMore: () => setBefore(pages.at(-1)?.at(-1)?.id),
    hasFetchedNewActivities,
    setHasFetchedNewActivities,
  };
}
