import { createResettableStore } from '#src/core/store/createResettableStore.ts';

interface PreviewState {
  /** Why the latest calculation failed. */
  previewV2LastErrorCode: string | null;
  previewV2HasEverSucceeded: boolean;
  /** What the latest calculation was asked. */
  lastUsedQueryInput?: unknown;
}

/** How the calculation of the open appointment's prices has gone. */
export const purchaseOrderStore = createResettableStore(
  (): PreviewState => ({ previewV2LastErrorCode: null, previewV2HasEverSucceeded: false }),
  () => ({}),
);
