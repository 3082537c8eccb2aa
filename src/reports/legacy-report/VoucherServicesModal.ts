/*
 * Makes a modal route, loaded when needed, that is opened with a sold voucher's id.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const VoucherServicesModal = createModalRoute(
  loadableWithRetry(() => import('#src/catalog/shared/VoucherServicesView.tsx')),
  'voucherServices',
  'soldVoucherId',
);
