import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { type DashboardQuestion, readDashboard } from './dashboardClient.ts';
import { readKept } from './keptDashboards.ts';

interface Options {
  onOtherComparison?: (asked: DashboardQuestion, compareTo: string) => void;
  /** In milliseconds: an answer of this age is used again, unless something has changed. */
  keptFor?: number;
}

/** A dashboard's figures, which follow what any window sells or books. */
export function useDashboard(question: DashboardQuestion, { onOtherComparison, keptFor = 0 }: Options = {}) {
  const read = useNewestRead(question, (asked) =>
    readKept(asked, keptFor, () =>
      readDashboard(asked, {
        updateCompareToSearchParam: (compareTo) => onOtherComparison?.(asked, compareTo),
      }),
    ),
  );
  useTableChanges(read.data?.changedBy ?? [], read.reload);
  return read;
}
