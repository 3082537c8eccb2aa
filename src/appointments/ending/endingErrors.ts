/*
 * Turns a failed GraphQL call into one sentence for the user. Known error codes have their own
 * text, which says why the action was refused or what to do first, and there is a general text to
 * fall back on.
 */
import type { CombinedError } from 'urql';
import { __ } from '#src/appointments/texts.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';

/**
 * Takes undefined too, so the error of a urql result can be passed as it is.
 */
export const describeEndingError = (error: CombinedError | undefined) =>
  getGraphqlErrorToastMessage({
    error,
    fallbackMessage: __('Something went wrong. Please try again.'),
    codeMessages: {
      FORBIDDEN: __('You don’t have permission to do this.'),
      ORDER_CHANGED: __('The amount has changed, so nothing was charged. Check it and try again.'),
      APPOINTMENT_UNAVAILABLE: __('This appointment is now part of another sale.'),
      PAYMENT_METHOD_UNAVAILABLE: __('This payment method can’t be used. Choose another one.'),
      APPOINTMENT_NOT_EDITABLE: __('This appointment can no longer be changed.'),
      APPOINTMENT_NOT_BEGUN: __('You can mark this appointment as a no-show once it has started.'),
      APPOINTMENT_IS_BEING_PAID: __(
        'A payment has been taken for this appointment. Cancel its draft sale first.',
      ),
      DEPOSIT_IS_BEING_PAID: __(
        'A Tap to Pay payment for the deposit hasn’t finished. Cancel that payment first.',
      ),
    },
  }).toastMessage;
