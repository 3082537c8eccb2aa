import { useState } from 'react';
import { readAlertsList } from '#src/core/entities/alerts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

const PAGE = 10;

/**
 * Reads from the newest on, also what the tables hold from an earlier opening: something may have been published since.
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
