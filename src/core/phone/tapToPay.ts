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
 * Takes card payments on the phone itself, for one location at a time. `transactionId` identifies a payment: when asked
 * for the same one again, the phone returns its first answer and charges nothing.
 */
export const TapToPay = registerPlugin<TapToPayPlugin>('TapToPay', {
  web: () => import('./tapToPayInBrowser.ts'),
});
