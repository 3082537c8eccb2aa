import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { TAP_TO_PAY_WORD } from '#src/payment-processing/paths.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Introduces taking cards on the phone and sets it up, for one location or, with "all", for a chosen one. */
export const TapToPayModal = createModalRoute(
  loadableWithRetry(() => import('#src/payment-processing/tap-to-pay/TapToPaySetup.tsx')),
  TAP_TO_PAY_WORD,
  'locationId',
);
