import { registerPlugin } from '@capacitor/core';

type Operation =
  | 'deviceStatus'
  | 'getInstallationId'
  | 'initialize'
  | 'initiatePayment'
  | 'invalidateLocationSession'
  | 'configureLogging';

type TapToPayPlugin = Record<Operation, (options?: object) => Promise<unknown>>;

/**
 * Takes cards on the phone itself. It is ready for one location at a time. A payment is named by its `transactionId`:
 * asked for the same one again, the phone gives its first answer and charges nothing.
 */
export const TapToPay = registerPlugin<TapToPayPlugin>('TapToPay', {
  web: () => import('./tapToPayInBrowser.ts'),
});
