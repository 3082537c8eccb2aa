/*
 * Hands on the route of the Tap to Pay modal as the default export.
 */
import { TapToPayModal } from '#src/payment-processing/shared/TapToPayModal.ts';

export default TapToPayModal.Route;
