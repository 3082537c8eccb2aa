import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { type DashboardQuestion, readDashboard } from './dashboardClient.ts';

/** A dashboard's figures, which follow what any window sells or books. */
export function useDashboard(
  question: DashboardQuestion,
  onOtherComparison?: (asked: DashboardQuestion, compareTo: string) => void,
) {
  const read = useNewestRead(question, (asked) =>
    readDashboard(asked, {
      updateCompareToSearchParam: (compareTo) => onOtherComparison?.(asked, compareTo),
    }),
  );
  useTableChanges(read.data?.changedBy ?? [], read.reload);
  return read;
}
