import { useState } from 'react';
import { readAlertsList } from '#src/core/entities/alerts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

const PAGE = 10;

/**
 * Always reads from the newest on, even if the tables have news from an earlier visit: more may have been published.
 */
export function useNewsPages() {
  const [offset, setOffset] = useState(0);
  const { data: received, ...reading } = useNewestRead(offset, async () => {
    const { body } = await readAlertsList<{ data: unknown[] }>({ offset, limit: PAGE });
    return body.data.length;
  });
  return {
    ...reading,
    hasNewest: offset > 0 || received !== undefined,
    hasMore: received === PAGE,
    loadMore: () => setOffset(offset + PAGE),
  };
}
