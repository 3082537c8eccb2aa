/*
 * Turns the server's error code into a sentence for the user. Both exports read the code in the
 * same way, so a failure without one gives no text and doesn't count as a taken code. The caller
 * then supplies its own words, as the cart actions do.
 */
import type { CombinedError } from '@urql/core';
import { getOrderErrorCode } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';
import type { OrderErrorCode } from '#src/checkout/wire.ts';

/**
 * Functions rather than strings, so that a text is looked up when it is shown and not when the
 * module loads.
 */
const REFUSALS: Partial<Record<OrderErrorCode | 'FORBIDDEN', () => string>> = {
  FORBIDDEN: () => __('You don’t have permission to do this.'),
  ORDER_CHANGED: () => __('This sale has changed, so no payment was taken. Check the new total.'),
  ORDER_CLOSED: () => __('This sale has been closed.'),
  CART_FIXED: () => __('This sale’s cart can’t be changed anymore.'),
  PAYMENT_RUNNING: () => __('A payment for this sale is being processed.'),
  INVALID_AMOUNT: () => __('This amount isn’t valid for this sale. Enter a different one.'),
  ITEM_UNAVAILABLE: () => __('An item in this sale isn’t available at this location.'),
  APPOINTMENT_UNAVAILABLE: () => __('The appointment has been canceled or belongs to another sale.'),
  DISCOUNT_UNAVAILABLE: () => __('A membership or reward in this sale has been used up.'),
  INSUFFICIENT_BALANCE: () => __('There isn’t enough left on the gift card or voucher. Nothing was charged.'),
  CLIENT_REQUIRED: () => __('Add a client to sell a membership or package.'),
  CODE_TAKEN: () => __('Another gift card already has this code.'),
  PAYMENT_METHOD_UNAVAILABLE: () => __('This payment method is no longer available. Choose another one.'),
};

/**
 * Tests for the `graphQLErrors` property instead of the class; any other value has no code.
 */
const codeOf = (error: unknown) =>
  error instanceof Error && 'graphQLErrors' in error
    ? (getOrderErrorCode(error as CombinedError) as OrderErrorCode)
    : undefined;

/** Why the server said no, in words; nothing for a failure without a reason. */
export function describeRefusal(error: unknown) {
  // The result is undefined both without a code and for a code that has no entry above.
  const code = codeOf(error);
  return code && REFUSALS[code]?.();
}

/** If there is a field for the code, the field shows this error. */
export const isCodeTaken = (error: unknown) => codeOf(error) === 'CODE_TAKEN';
