import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { type CheckoutStepKey, moveInCheckout } from './checkoutPlace.ts';

interface Step {
  path: string;
  sortingId: number;
  text: () => string;
  /** The label of the button that leads to this step. */
  continueText: () => string;
}

export const CHECKOUT_STEPS: Record<CheckoutStepKey, Step> = {
  addToOrder: { path: '', sortingId: 0, text: () => __('Cart'), continueText: () => __('Back to cart') },
  tips: {
    path: CHECKOUT_PATHS.TIPS,
    sortingId: 1,
    text: () => __('Tips'),
    continueText: () => __('Continue to tips'),
  },
  paymentMethods: {
    path: CHECKOUT_PATHS.PAYMENT_METHOD,
    sortingId: 2,
    text: () => __('Payment'),
    continueText: () => __('Continue to payment'),
  },
};

export const goToStep = (key: CheckoutStepKey) => moveInCheckout(CHECKOUT_STEPS[key].path);

export const isLaterStep = (from: CheckoutStepKey, to: CheckoutStepKey) =>
  CHECKOUT_STEPS[to].sortingId > CHECKOUT_STEPS[from].sortingId;

export const getStepKeys = (mode: {
  isTippingEnabled: boolean;
  isPayForUnpaid: boolean;
}): CheckoutStepKey[] => [
  ...(mode.isPayForUnpaid ? [] : ['addToOrder' as const]),
  ...(mode.isTippingEnabled ? ['tips' as const] : []),
  'paymentMethods',
];

/** The step to show for an address: its own, or the next one that exists. With an empty cart it is the first step. */
export const resolveStep = (
  selected: CheckoutStepKey,
  steps: readonly CheckoutStepKey[],
  hasItems: boolean,
) => (hasItems ? steps.find((key) => !isLaterStep(key, selected)) : undefined) ?? steps[0]!;
