import type { ComponentType } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { AddToOrderStep } from '#src/checkout/items/AddToOrderStep.tsx';
import { PaymentMethodsStep } from '#src/checkout/payment-method/PaymentMethodsStep.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { getStepKeys } from './stepOrder.ts';

/** A step without a view is not offered. */
export const STEP_VIEWS: Partial<Record<CheckoutStepKey, ComponentType>> = {
  addToOrder: AddToOrderStep,
  paymentMethods: PaymentMethodsStep,
};

/** The steps of this checkout, in their order. */
export function useCheckoutSteps(): CheckoutStepKey[] {
  const { isPayForUnpaid } = useCheckoutOrderContext();
  const { canAddTipsAtCheckout } = usePermissions();
  const isTippingEnabled = canAddTipsAtCheckout && !isPayForUnpaid && Boolean(STEP_VIEWS.tips);
  return getStepKeys({ isTippingEnabled, isPayForUnpaid });
}
