/*
 * Pairs each step with its view and works out which steps the current checkout goes through. The
 * map covers all the steps, while the hook may leave some out, so a view in the map isn't
 * necessarily reachable.
 */
import type { ComponentType } from 'react';
import { AddToOrderStep } from '#src/checkout/items/AddToOrderStep.tsx';
import { PaymentMethodsStep } from '#src/checkout/payment-method/PaymentMethodsStep.tsx';
import { useTipping } from '#src/checkout/shared/useTipping.ts';
import { TipsStep } from '#src/checkout/tips/TipsStep.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { getStepKeys } from './stepOrder.ts';

export const STEP_VIEWS: Record<CheckoutStepKey, ComponentType> = {
  addToOrder: AddToOrderStep,
  tips: TipsStep,
  paymentMethods: PaymentMethodsStep,
};

/** The steps of this checkout, in their order. */
export function useCheckoutSteps(): CheckoutStepKey[] {
  const { isPayForUnpaid, locationId } = useCheckoutOrderContext();
  // Paying for something unpaid skips the tips even where the location offers them, which leaves
  // payment as the only step.
  const isTippingEnabled = useTipping(locationId).isOffered && !isPayForUnpaid;
  return getStepKeys({ isTippingEnabled, isPayForUnpaid });
}
