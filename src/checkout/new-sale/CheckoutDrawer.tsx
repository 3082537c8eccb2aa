/*
 * Lays out the checkout drawer, with the current step on one side and the cart on the other. The
 * selected step is checked against the steps this order allows, and the result drives the progress
 * bar, the slide, the footer and the cart alike. If the two differ, an effect moves the selection
 * to the allowed step. Dialogs and routes that need an order are mounted only once there is one.
 */
import { useEffect } from 'react';
import { Cart } from '#src/checkout/cart/Cart.tsx';
import { CartModals } from '#src/checkout/cart/CartModals.tsx';
import { CheckoutClientPicker } from '#src/checkout/cart/CheckoutClientPicker.tsx';
import { PaymentMethodRoutes } from '#src/checkout/payment-method/PaymentMethodRoutes.tsx';
import { __ } from '#src/checkout/texts.ts';
import { TipRoutes } from '#src/checkout/tips/TipRoutes.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { CheckoutErrorPlaceholder } from './CheckoutErrorPlaceholder.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { useSelectedStep } from './checkoutPlace.ts';
import { CheckoutProgressSteps } from './CheckoutProgressSteps.tsx';
import { checkoutTimingEvents } from './checkoutTimingEvents.ts';
import { NarrowFooter } from './NarrowFooter.tsx';
import { NextStepButton } from './NextStepButton.tsx';
import { goToStep, resolveStep } from './stepOrder.ts';
import { StepSlide } from './StepSlide.tsx';
import { useCheckoutSteps } from './stepViews.ts';
import { useConfirmExitSale } from './useConfirmExitSale.tsx';
import { useLeaveWhenSettled } from './useLeaveWhenSettled.ts';

/** Gets the phone ready while the cart is being filled. */
function TapToPayInitializer() {
  const { order, locationId } = useCheckoutOrderContext();
  const { initialize } = useTapToPay();
  // Reduced to a plain value so that the effect below depends on whether the method is offered,
  // not on the order object. An order that is read again with the same methods doesn't start
  // another initialization.
  const isOffered = order?.paymentMethods.some(({ type }) => type === 'TAP_TO_PAY');
  useEffect(() => {
    // If this fails, the phone shows the error when a card is to be taken.
    if (locationId && isOffered) initialize(locationId).catch(() => {});
  }, [locationId, isOffered, initialize]);
  return null;
}

const CART_WIDTH = 400;

export function CheckoutDrawer() {
  const { order, error, refetch } = useCheckoutOrderContext();
  const steps = useCheckoutSteps();
  const selectedStep = useSelectedStep();
  // The steps depend on the order, so they aren't known until it has loaded.
  const step = order ? resolveStep(selectedStep, steps, order.items.length > 0) : selectedStep;
  // Passes the step before the current one. On the first step the index is 0 - 1 = -1, which gives
  // undefined: there is no step to go back to.
  const { confirmExitSale, question } = useConfirmExitSale(steps[steps.indexOf(step) - 1]);
  useLeaveWhenSettled();
  // The empty list ties this to the mounting of the drawer, so changes of step or order don't
  // report it again.
  useEffect(() => checkoutTimingEvents.drawerInit(), []);
  // Runs after rendering because it changes the selection. The comparison ends the cycle once both
  // agree, and while no order is loaded they are equal, so a step chosen in advance isn't lost.
  useEffect(() => {
    if (step !== selectedStep) goToStep(step);
  }, [step, selectedStep]);

  // The same element goes into the narrow footer and the cart, so both lead to the same step. With
  // three steps, the last has index 2, and steps[3] gives the button undefined as its next step.
  const action = <NextStepButton nextStep={steps[steps.indexOf(step) + 1]} />;
  return (
    <Drawer isOpen layout="wide" onClose={confirmExitSale} aria-label={__('Checkout')}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<CheckoutProgressSteps steps={steps} selectedStep={step} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        {error ? (
          <CheckoutErrorPlaceholder error={error} reinitialize={refetch} />
        ) : (
          <StepSlide step={step} />
        )}
        <NarrowFooter step={step}>{action}</NarrowFooter>
      </Drawer.View.Primary>
      <Drawer.View.Secondary width={CART_WIDTH} backgroundColor="faded" subdrawers={<CheckoutClientPicker />}>
        <Cart step={step}>{action}</Cart>
      </Drawer.View.Secondary>
      {order && <CartModals order={order} />}
      {order && <PaymentMethodRoutes order={order} />}
      {order && <TipRoutes order={order} />}
      <TapToPayInitializer />
      {question}
    </Drawer>
  );
}
