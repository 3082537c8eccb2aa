import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/checkout/texts.ts';
import { PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { type TapToPayStage, useTapToPayPayment } from '#src/payment-processing/shared/useTapToPayPayment.ts';
import { PAYMENT_STATES } from './OrderPaymentStatusStep.tsx';
import { PaymentStatusStep } from './PaymentStatusStep.tsx';
import type { PaymentWords } from './paymentWords.ts';

const WORDS: Record<TapToPayStage, (amount: string) => PaymentWords> = {
  elsewhere: (amount) => ({
    title: __('Waiting for the phone'),
    description: __('The client pays %{amount} on the phone that takes this payment.', { amount }),
  }),
  waiting: (amount) => ({
    title: __('Ready for the card'),
    description: __('The client pays %{amount} on this phone.', { amount }),
  }),
  reading: (amount) => ({
    title: __('Hold the card to the phone'),
    description: __('The client pays %{amount} on this phone.', { amount }),
  }),
  silent: () => ({
    title: __('The phone gave no answer'),
    description: __('Try again. However often you do, the client is charged once.'),
  }),
  saving: () => ({ title: __('Completing the payment'), description: __('Keep the app open for a moment.') }),
  unsaved: (amount) => ({
    title: __('The card was read, but the connection failed'),
    description: __(
      "We keep the card's answer about %{amount} on this phone. Don't take the payment another way.",
      { amount },
    ),
  }),
};

interface TapToPayStepProps {
  order: { id: string; locationId: string };
  transaction: { id: string; amount: string };
  /** As it is written. */
  amount: string;
  /** The way out, while nothing can have been charged. */
  children: ReactNode;
}

/** A card that is held to this phone, or to another one. */
export function TapToPayStep({ order, transaction, amount, children }: TapToPayStepProps) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const { stage, take } = useTapToPayPayment({
    id: transaction.id,
    amount: transaction.amount,
    currencyCode,
    orderId: order.id,
    locationId: order.locationId,
  });
  const words = WORDS[stage](amount);
  const takeLabel = { waiting: __('Take payment'), silent: __('Try again'), unsaved: __('Try again') }[
    stage as string
  ];
  const isCancelable = stage === 'elsewhere' || stage === 'waiting' || stage === 'silent';
  return (
    <>
      <VisuallyHidden as="output">{`${words.title}. ${words.description}`}</VisuallyHidden>
      <PaymentStatusStep
        {...words}
        states={PAYMENT_STATES}
        status={stage === 'unsaved' || stage === 'silent' ? 'slow' : PAYMENT_STATUSES.PROCESSING}
      >
        {takeLabel && (
          <Button size="l" isFull onAction={take}>
            {takeLabel}
          </Button>
        )}
        {isCancelable && children}
      </PaymentStatusStep>
    </>
  );
}
