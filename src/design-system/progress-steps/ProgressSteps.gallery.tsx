/*
 * Shows a checkout with a step of each kind: taken, current, open ahead of time, and still locked.
 */
import { ProgressSteps } from './ProgressSteps.tsx';

export default {
  Checkout: () => (
    <ProgressSteps>
      <ProgressSteps.Item variant="previous" text="Cart" linkTo="/dev/gallery/progress-steps?step=cart" />
      <ProgressSteps.Item variant="current" text="Tips" />
      <ProgressSteps.Item enabled text="Payment" linkTo="/dev/gallery/progress-steps?step=payment" />
      <ProgressSteps.Item text="Receipt" />
    </ProgressSteps>
  ),
};
