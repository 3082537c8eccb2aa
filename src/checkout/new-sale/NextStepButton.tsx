/*
 * Draws the button that ends a step. Without a next step it hands over to the final buttons;
 * otherwise a press passes two checks, first for a missing client and then for open sales tax,
 * before it changes the step. A check that stops the press leads to the place where the gap can be
 * filled.
 */
import { useCheckoutCustomer } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import { SalesTaxModal, useIsTaxOpen } from '#src/checkout/cart/SalesTaxModal.tsx';
import { FinalButtons } from '#src/checkout/payment-method/FinalButtons.tsx';
import { __ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { CHECKOUT_STEPS, goToStep } from './stepOrder.ts';

/** Leads to the next step; on the last one it completes the sale. */
export function NextStepButton({ nextStep }: { nextStep?: CheckoutStepKey }) {
  const { order } = useCheckoutOrderContext();
  const { openCustomerPicker } = useCheckoutCustomer().customerPicker;
  const isTaxOpen = useIsTaxOpen(order);
  // Stands after the hooks, which must run in the same order on each render.
  if (!nextStep) return order && <FinalButtons order={order} />;

  // One membership or package among other items is enough. Without an order this is undefined,
  // which counts as no.
  const needsClient =
    !order?.customerId && order?.items.some(({ type }) => type === 'MEMBERSHIP' || type === 'PACKAGE');
  function askForClient() {
    toastService.addInfoToast(__('Add a client to sell a membership or package.'));
    openCustomerPicker();
  }
  // A cart that lacks a client and has open tax asks only for the client on this press.
  function goOn() {
    if (needsClient) askForClient();
    else if (isTaxOpen) SalesTaxModal.navigateTo();
    else goToStep(nextStep!);
  }
  return (
    <OnboardingGuideAnchor
      id="continueToPayment"
      isDone={!order?.items.length}
      triggerComponent={({ ref }) => (
        <Button
          // The next step has a new button, so that a double click can't skip a step.
          key={nextStep}
          ref={ref}
          size="l"
          isFull
          isDisabled={!order?.items.length}
          onAction={goOn}
        >
          {CHECKOUT_STEPS[nextStep].continueText()}
        </Button>
      )}
    />
  );
}
