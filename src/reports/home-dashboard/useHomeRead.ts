import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { HOME_TABLES } from './homeDashboardApi.ts';

/** One card's figures, at one location or without any at all. They follow what any window does. */
export function useHomeRead<Data>(locationId: string, read: (locationId: string) => Promise<Data>) {
  const answer = useNewestRead(locationId, read);
  useTableChanges(HOME_TABLES, answer.reload);
  return answer;
}
