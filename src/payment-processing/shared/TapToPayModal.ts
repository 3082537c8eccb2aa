import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { TAP_TO_PAY_WORD } from '#src/payment-processing/paths.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Presents taking cards on the phone, and sets it up for a location, or for one that is chosen there: "all". */
export const TapToPayModal = createModalRoute(
  loadableWithRetry(() => import('#src/payment-processing/tap-to-pay/TapToPaySetup.tsx')),
  TAP_TO_PAY_WORD,
  'locationId',
);
