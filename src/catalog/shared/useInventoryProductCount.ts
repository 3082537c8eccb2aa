/*
 * Reads the number of products for views, which share a request while it runs.
 */
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { inventoryApi } from './inventoryApi.ts';

/**
 * Holds the request and not its answer: it is cleared on completion, so a later ask reads anew.
 */
let running: Promise<number | null> | undefined;
onDataReset(() => (running = undefined));

async function readCount() {
  try {
    const { body } = await inventoryApi.readInventoryCount<{ meta?: { numberOfProducts?: number } }>();
    return body.meta?.numberOfProducts ?? null;
  } catch {
    // Shown by the shared request, so several waiting views cause one toast.
    toastService.addErrorToast(__('Failed to fetch inventory'));
    return null;
  } finally {
    running = undefined;
  }
}

/** How many products there are. Views that ask at the same time share one request. */
export function useInventoryProductCount({ enabled = true } = {}) {
  const { data = null, isLoading } = useNewestRead(enabled ? {} : undefined, () => (running ??= readCount()));
  // `totalCount` is null as long as there is no count, also after a failure.
  return { isLoading, totalCount: data };
}
