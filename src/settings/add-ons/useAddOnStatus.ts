import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { AddOn } from '#src/settings/shared/addOns.ts';

/** Whether an add-on is on; it follows what other windows and the services do. */
export function useAddOnStatus({ slug, readStatus, statusTables = [] }: AddOn) {
  const { data, error, isLoading, reload, retry } = useNewestRead(readStatus && slug, async () =>
    readStatus?.(),
  );
  useTableChanges(statusTables, reload);
  return { status: data, error, isLoading, retry };
}
