import { FinalButtons } from '#src/checkout/payment-method/FinalButtons.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { CHECKOUT_STEPS, goToStep } from './stepOrder.ts';

/** On to the next step; on the last one, the end of the sale. */
export function NextStepButton({ nextStep }: { nextStep?: CheckoutStepKey }) {
  const { order } = useCheckoutOrderContext();
  if (!nextStep) return order && <FinalButtons order={order} />;
  return (
    <Button size="l" isFull isDisabled={!order?.items.length} onAction={() => goToStep(nextStep)}>
      {CHECKOUT_STEPS[nextStep].continueText()}
    </Button>
  );
}
