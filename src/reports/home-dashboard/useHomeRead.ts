import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { HOME_TABLES } from './homeDashboardApi.ts';

/** The figures of one card, for one location or for all. They follow changes from any window. */
export function useHomeRead<Data>(locationId: string, read: (locationId: string) => Promise<Data>) {
  const answer = useNewestRead(locationId, read);
  useTableChanges(HOME_TABLES, answer.reload);
  return answer;
}
