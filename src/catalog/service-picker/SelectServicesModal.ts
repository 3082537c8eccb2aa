import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { SelectServicesProps } from './SelectServices.tsx';

/** The shared services modal over this business's menu. */
export const SelectServicesModal = createModalRoute<SelectServicesProps>(
  loadableWithRetry(() => import('./SelectServices.tsx')),
  'select-services-modal',
);
