import type { SelectServicesProps } from '#src/catalog/service-picker/SelectServices.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** The shared services modal over this business's menu. */
export const SelectServicesModal = createModalRoute<SelectServicesProps>(
  loadableWithRetry(() => import('#src/catalog/service-picker/SelectServices.tsx')),
  'select-services-modal',
);
