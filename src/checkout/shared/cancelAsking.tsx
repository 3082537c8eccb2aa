import { __ } from '#src/checkout/texts.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { type Confirmation, confirm } from '#src/shared-ui/confirm/confirm.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';

/**
 * Cancels a payment or a draft. If a phone hasn't said yet whether it charged the card, asks first, and then cancels
 * with the confirmation. Resolves with null if the person decides against it.
 */
export async function cancelAsking<Result extends { error?: unknown }>(
  cancel: (isConfirmed: boolean) => Promise<Result>,
  questionFor: (refused: Result) => Confirmation,
): Promise<Result | null> {
  const result = await cancel(false);
  if (!hasApiErrorCode(result.error, UNCONFIRMED)) return result;
  let confirmed: Result | null = null;
  const onConfirm = async () => {
    confirmed = await cancel(true);
  };
  await confirm({ ...questionFor(result), variant: 'warning', onConfirm }).catch(() => {});
  return confirmed;
}

export const paymentQuestion = (amount: string): Confirmation => ({
  title: __('Cancel without waiting for a response?'),
  content: __('The card may have been charged %{amount}. The sale will show a reminder until it’s paid.', {
    amount,
  }),
  ctaLabel: __('Cancel payment'),
  cancelLabel: __('Keep waiting'),
});
