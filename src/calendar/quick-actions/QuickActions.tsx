/*
 * Draws the popover for whatever quickActionsStore holds as open, and nothing otherwise. If the
 * popover fails, the store is closed too.
 */
import { useEffect } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { closeQuickActions, quickActionsStore } from './quickActionsStore.ts';

const QuickActionsPopover = loadableWithRetry(() => import('./QuickActionsPopover.tsx'));

/** One popover serves every view. */
export function QuickActions() {
  const open = quickActionsStore((store) => store.open);
  // The store outlives this component, so it is closed on unmounting; otherwise the menu would be
  // open again on return.
  useEffect(() => closeQuickActions, []);
  return (
    open && (
      <AsideBoundary onFailure={closeQuickActions}>
        <QuickActionsPopover {...open} />
      </AsideBoundary>
    )
  );
}
