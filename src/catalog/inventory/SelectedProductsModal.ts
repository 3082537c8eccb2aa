import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { SelectProductsProps } from './SelectProducts.tsx';

/** The product picker. Its result can mean "all but these". */
export const SelectedProductsModal = createModalRoute<SelectProductsProps>(
  loadableWithRetry(() => import('./SelectProducts.tsx')),
  'select-products-modal',
);
