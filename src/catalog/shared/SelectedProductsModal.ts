import type { SelectProductsProps } from '#src/catalog/inventory/SelectProducts.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** The product picker. Its result can mean "all but these". */
export const SelectedProductsModal = createModalRoute<SelectProductsProps>(
  loadableWithRetry(() => import('#src/catalog/inventory/SelectProducts.tsx')),
  'select-products-modal',
);
