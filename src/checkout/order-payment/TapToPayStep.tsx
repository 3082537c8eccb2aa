/*
 * Guides the user through a card payment on a phone, with words and buttons that follow from the
 * stage of the tap-to-pay hook. The hook runs the payment and returns one function for the main
 * button, whatever its label says. The tables below decide for each stage which text, icon and
 * buttons appear. This step doesn't show completion: the drawer replaces it when the transaction
 * is complete.
 */
import { useSelector } from 'react-redux';
import type { MaybeUnanswered } from '#src/checkout/shared/UnansweredPaymentNotice.tsx';
import { __ } from '#src/checkout/texts.ts';
import { PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { type TapToPayStage, useTapToPayPayment } from '#src/payment-processing/shared/useTapToPayPayment.ts';
import { PAYMENT_STATES } from './OrderPaymentStatusStep.tsx';
import { PaymentStatusStep } from './PaymentStatusStep.tsx';
import type { PaymentWords } from './paymentWords.ts';

/**
 * The record type demands an entry for each stage, so a new stage won't compile without words. The
 * entries are functions, so texts are translated when the step renders and the amount can be
 * filled in.
 */
const WORDS: Record<TapToPayStage, (amount: string) => PaymentWords> = {
  elsewhere: (amount) => ({
    title: __('Waiting for the phone'),
    description: __('The client will pay %{amount} on the phone that’s taking this payment.', { amount }),
  }),
  waiting: (amount) => ({
    title: __('Ready to take payment'),
    description: __('The client will pay %{amount} on this phone.', { amount }),
  }),
  reading: (amount) => ({
    title: __('Hold the card near the phone'),
    description: __('The client will pay %{amount} on this phone.', { amount }),
  }),
  busy: () => ({
    title: __('Another payment is still waiting for a card'),
    description: __(
      'This phone can only take one card payment at a time. Finish or cancel the other payment first.',
    ),
  }),
  refused: () => ({
    title: __('The phone can’t take cards right now'),
    description: __('Nothing was charged. Try again, or take the payment another way.'),
  }),
  // It isn't known here whether the card was charged, which is why this stage offers another check
  // but no cancelling.
  silent: () => ({
    title: __('The phone didn’t respond'),
    description: __(
      'We don’t know yet whether the card was charged. Check again: the client won’t be charged twice.',
    ),
  }),
  unknown: (amount) => ({
    title: __('The phone still isn’t responding'),
    description: __(
      '%{amount} may have been charged. Ask the client to check their account, or try the phone again.',
      { amount },
    ),
  }),
  saving: () => ({ title: __('Completing the payment'), description: __('Keep the app open for a moment.') }),
  // The card has already been read, so this stage has a retry and no cancel button. Taking the
  // money another way could charge the client twice.
  unsaved: (amount) => ({
    title: __('The card was read, but the connection failed'),
    description: __(
      'The %{amount} payment is saved on this phone. Try again to complete it, and don’t take the payment another way.',
      { amount },
    ),
  }),
};

/**
 * The stages 'elsewhere', 'reading' and 'saving' have no entry and give undefined, which hides the
 * main button. The cast to string allows the lookup of stages that are missing from the object.
 */
const takeLabel = (stage: TapToPayStage) =>
  ({
    waiting: __('Take payment'),
    busy: __('View the other payment'),
    refused: __('Try again'),
    silent: __('Check again'),
    unknown: __('Check again'),
    unsaved: __('Try again'),
  })[stage as string];

/**
 * These stages get the hourglass of the 'slow' state; the rest show the processing icon.
 */
const SLOW: readonly TapToPayStage[] = ['busy', 'refused', 'silent', 'unknown', 'unsaved'];
/** The stages in which nothing was charged, or in which that can't be found out. */
const CANCELABLE: readonly TapToPayStage[] = ['elsewhere', 'waiting', 'busy', 'refused', 'unknown'];

interface TapToPayStepProps {
  order: { id: string; locationId: string };
  /**
   * Besides the ID it carries the raw amount for the hook, whereas the amount prop is already
   * formatted and used just in texts.
   */
  transaction: MaybeUnanswered & { id: string };
  /** The formatted amount. */
  amount: string;
  onCancel: () => unknown;
}

/** A payment by holding a card to this phone, or to another one. */
export function TapToPayStep({ order, transaction, amount, onCancel }: TapToPayStepProps) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // The transaction ID, not the order ID alone, identifies the payment, since one order can have
  // several transactions.
  const { stage, take } = useTapToPayPayment({
    id: transaction.id,
    amount: transaction.amount,
    unansweredPhoneId: transaction.unansweredPhoneId,
    currencyCode,
    orderId: order.id,
    locationId: order.locationId,
  });
  const words = WORDS[stage](amount);
  const label = takeLabel(stage);

  // In the stage 'silent' the status is 'slow', the label is "Check again" and there is no cancel
  // button. In 'unknown' the label is the same, but cancelling is offered too. The hidden output
  // repeats the words for screen readers, because the drawer leaves its own output empty during
  // this step.
  return (
    <>
      <VisuallyHidden as="output">{`${words.title}. ${words.description}`}</VisuallyHidden>
      <PaymentStatusStep
        {...words}
        states={PAYMENT_STATES}
        status={SLOW.includes(stage) ? 'slow' : PAYMENT_STATUSES.PROCESSING}
      >
        {label && (
          <Button size="l" isFull onAction={take}>
            {label}
          </Button>
        )}
        {CANCELABLE.includes(stage) && (
          <Button variant="secondary" size="l" isFull onAction={() => onCancel()}>
            {__('Cancel payment')}
          </Button>
        )}
      </PaymentStatusStep>
    </>
  );
}
