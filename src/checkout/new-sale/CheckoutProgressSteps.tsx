/*
 * Shows how far the sale has come and lets the user jump between steps. Steps stay disabled while
 * the cart is empty, and the current one has no action.
 */
import { __ } from '#src/checkout/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { ProgressSteps } from '#src/design-system/progress-steps/ProgressSteps.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { CHECKOUT_STEPS, goToStep, isLaterStep } from './stepOrder.ts';

interface ProgressProps {
  steps: readonly CheckoutStepKey[];
  selectedStep: CheckoutStepKey;
}

export function CheckoutProgressSteps({ steps, selectedStep }: ProgressProps) {
  const { order, isFetching } = useCheckoutOrderContext();
  if (isFetching) return <Skeleton width={124} height={20} />;
  // A single step is no progress to show, so the bar appears from two steps on.
  if (!order || steps.length < 2) return null;

  // The current step is ruled out first, so what isn't later must be earlier. With the second of
  // three steps selected, the variants are previous, current and future.
  const variantOf = (key: CheckoutStepKey) => {
    if (key === selectedStep) return 'current';
    return isLaterStep(selectedStep, key) ? 'future' : 'previous';
  };
  return (
    <ProgressSteps aria-label={__('Steps')}>
      {steps.map((key) => (
        <ProgressSteps.Item
          key={key}
          text={CHECKOUT_STEPS[key].text()}
          variant={variantOf(key)}
          enabled={order.items.length > 0}
          onAction={key === selectedStep ? undefined : () => goToStep(key)}
        />
      ))}
    </ProgressSteps>
  );
}
