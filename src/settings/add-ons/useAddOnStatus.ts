import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askAfterLoading } from '#src/core/rest/openReads.ts';
import type { AddOn } from '#src/settings/shared/addOns.ts';

/** Whether an add-on is on; it follows what other windows and the services do. */
export function useAddOnStatus({ slug, loadStatusReader }: AddOn) {
  const { data, error, isLoading, retry } = useNewestRead(loadStatusReader && slug, () =>
    askAfterLoading(loadStatusReader!, (readStatus) => readStatus()),
  );
  return { status: data, error, isLoading, retry };
}
