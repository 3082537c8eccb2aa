import { registerPlugin } from '@capacitor/core';

type Operation =
  | 'deviceStatus'
  | 'getInstallationId'
  | 'initialize'
  | 'initiatePayment'
  | 'invalidateLocationSession'
  | 'configureLogging';

type TapToPayPlugin = Record<Operation, (options?: object) => Promise<unknown>>;

/** Takes cards on the phone itself. */
export const TapToPay = registerPlugin<TapToPayPlugin>('TapToPay', {
  web: () => import('./tapToPayInBrowser.ts'),
});
