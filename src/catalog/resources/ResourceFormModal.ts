import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { RESOURCE_MODAL_KEY, RESOURCE_MODAL_PARAMETERS } from './resourceFormConstants.ts';

/** Open it with `ResourceFormModal.navigateTo(['new', 'new'])`, or with "edit" or "duplicate" and a resource's id. */
export const ResourceFormModal = createModalRoute<{ onSuccess?: () => void; locationId?: string }>(
  loadableWithRetry(() => import('./ResourceEditor.tsx')),
  RESOURCE_MODAL_KEY,
  RESOURCE_MODAL_PARAMETERS,
);
