import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Follows the form once an email has been requested. */
export const ExportingModal = createModalRoute(
  loadableWithRetry(() => import('./Exporting.tsx')),
  'exporting',
);
