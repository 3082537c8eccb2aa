import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import type ReorderDialog from '#src/settings/reordering/ReorderDialog.tsx';

const Dialog = loadableWithRetry(
  () => import('#src/settings/reordering/ReorderDialog.tsx'),
) as typeof ReorderDialog;

/** Puts a list in order, one move at a time. The code for dragging comes when it opens. */
export const SettingsReorderModal: typeof ReorderDialog = (props) => (
  <AsideBoundary onFailure={() => props.onDismiss()}>
    <Dialog {...props} />
  </AsideBoundary>
);
