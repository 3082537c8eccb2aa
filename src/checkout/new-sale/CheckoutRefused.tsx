import { __ } from '#src/checkout/texts.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';

const FORBIDDEN = { status: 403 };

/** The drawer of somebody who may not take payments. */
export const CheckoutRefused = () => (
  <DrawerWaiting
    error={FORBIDDEN}
    headers={{ forbidden: __('You don’t have permission to check out sales') }}
  />
);
