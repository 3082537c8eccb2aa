import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { AddOn } from '#src/settings/shared/addOns.ts';

/** Whether an add-on is on; it follows what other windows and the services do. */
export function useAddOnStatus({ slug, readStatus }: AddOn) {
  const { data, error, isLoading, retry } = useNewestRead(readStatus && slug, async () => readStatus?.());
  return { status: data, error, isLoading, retry };
}
