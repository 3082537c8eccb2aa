/*
 * Opens the form for sending an order as a modal whose route carries `orderId`.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const SendStockOrderModal = createModalRoute(
  loadableWithRetry(() => import('./SendStockOrder.tsx')),
  'send-order',
  'orderId',
);
