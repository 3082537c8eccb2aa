/*
 * Follows one card payment for a deposit in a modal with its own route, from waiting through a
 * code or tap step to its end. The outer component receives the payment from its parent, handles
 * cancelling and decides when to leave; the inner one picks the screen that fits the payment's
 * status. Leaving is done through the parent's callbacks, so the modal doesn't decide where the
 * user goes next.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { PAYMENT_STATES } from '#src/checkout/order-payment/OrderPaymentStatusStep.tsx';
import { PaymentStatusStep } from '#src/checkout/order-payment/PaymentStatusStep.tsx';
import { PAYMENT_WORDS } from '#src/checkout/order-payment/paymentWords.ts';
import { TapToPayStep } from '#src/checkout/order-payment/TapToPayStep.tsx';
import { TextMessageCodeStep } from '#src/checkout/order-payment/TextMessageCodeStep.tsx';
import { useIsPaymentSlow } from '#src/checkout/order-payment/useIsPaymentSlow.ts';
import {
  type OrderTransaction,
  useOrderPaymentData,
} from '#src/checkout/order-payment/useOrderPaymentData.ts';
import { __ } from '#src/checkout/texts.ts';
import { toPaymentStatus } from '#src/checkout/wire.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { cancelUpfrontPayment } from './upfrontOrder.ts';

const room = css({
  display: 'flex',
  flexDirection: 'column',
  minHeight: '[420px]',
  paddingBlockStart: '200',
});

/**
 * The payment carries its order's id because both cancelling and loading the live order need it.
 */
interface ProcessingProps {
  customerId: string | null;
  quorvelPayPayment: Omit<OrderTransaction, 'errorCode' | 'electronicPaymentMethodId'> & { orderId: string };
  /** Nothing was charged. */
  onCancel: () => void;
  /** Called when the payment has ended, whether paid or not. */
  onExit: () => void;
}

function CardProcessing({
  customerId,
  quorvelPayPayment,
  onCancel,
  onExit,
  closeModal,
}: ProcessingProps & RoutedModalProps) {
  const client = useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, customerId));

  const { format } = useOrderMoney();

  // Asks for the cancellation and acts on the status that comes back. COMPLETED means the client
  // was faster, FAILED leaves at once, and another unfinished status tells the user to try again.
  // CANCELLED and null do nothing here: a cancelled payment makes the modal leave through the
  // effect below, once the status arrives in the props.
  async function handleCancel() {
    const { orderId, id, amount } = quorvelPayPayment;
    const status = await cancelUpfrontPayment(orderId, id, format(amount));
    if (status === 'COMPLETED') toastService.addInfoToast(__('The client had already paid.'));
    else if (status === 'FAILED') onCancel();
    else if (status !== null && status !== 'CANCELLED')
      toastService.addErrorToast(
        __('The payment couldn’t be canceled and is still in progress. Please try again.'),
      );
  }

  // A failure from before the modal opened is not shown again.
  const [hadFailed] = useState(quorvelPayPayment.status === 'FAILED');
  // A payment that had failed before opening counts as canceled and closes the modal. One that
  // fails while the modal is open does not, so its failed screen stays until the user acts.
  const isCanceled = hadFailed || quorvelPayPayment.status === 'CANCELLED';
  // Reads the latest onCancel without making it a dependency, so a new function from the parent
  // doesn't run the effect again.
  const leave = useEffectEvent(onCancel);
  useEffect(() => {
    if (isCanceled) leave();
  }, [isCanceled]);

  // Once canceled, the body stays empty until the parent has navigated away, and the minimum
  // height keeps the modal from collapsing.
  return (
    <Modal isOpen title={client?.name || __('Card payment')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={room}>
            {!isCanceled && (
              <CardProcessingView
                quorvelPayPayment={quorvelPayPayment}
                handleCancel={handleCancel}
                onExit={onExit}
              />
            )}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

type ViewProps = Pick<ProcessingProps, 'quorvelPayPayment' | 'onExit'> & { handleCancel: () => unknown };

function CardProcessingView({ quorvelPayPayment: { orderId, ...given }, handleCancel, onExit }: ViewProps) {
  // Also keeps the order up to date if the live connection is silent.
  const { order } = useOrderPaymentData(orderId);
  const live = order?.transactions.find(({ id }) => id === given.id);
  // The order of the spreads matters. Fields from the parent win over the live transaction, which
  // fills in those the parent left out, and the nulls cover the time before the order has loaded.
  const transaction = { electronicPaymentMethodId: null, errorCode: null, ...live, ...given };
  const { status } = transaction;
  const isSlow = useIsPaymentSlow(status);
  const facts = { transaction, isSlow, amount: useOrderMoney().format(transaction.amount) };
  const screen = { PENDING_AUTHORIZATION: 'code', FAILED: 'failed', COMPLETED: 'received' } as const;
  // A status without an entry in the table, such as PROCESSING, falls back to the 'processing'
  // words.
  const words = PAYMENT_WORDS[screen[status as keyof typeof screen] ?? 'processing'](facts);

  // The tap step needs the loaded order. Until it is there, a tap payment shows the general
  // processing screen.
  const isOnPhone = order && status === 'PROCESSING' && transaction.paymentMethodType === 'TAP_TO_PAY';

  const cancel = (
    <Button variant="secondary" size="l" isFull onAction={handleCancel}>
      {__('Cancel payment')}
    </Button>
  );
  const tryAgain = (
    <Button size="l" isFull onAction={() => onExit()}>
      {__('Try again')}
    </Button>
  );
  // The hidden output element lets screen readers announce each change of title or description. It
  // is left empty during the tap step.
  return (
    <>
      <VisuallyHidden as="output">
        {!isOnPhone && [words.title, words.description].filter(Boolean).join('. ')}
      </VisuallyHidden>
      {isOnPhone ? (
        <TapToPayStep transaction={transaction} order={order} amount={facts.amount} onCancel={handleCancel} />
      ) : status === 'PENDING_AUTHORIZATION' ? (
        <TextMessageCodeStep orderId={orderId} transaction={transaction} {...words}>
          {cancel}
        </TextMessageCodeStep>
      ) : (
        <PaymentStatusStep
          {...words}
          flowWithoutSale
          states={PAYMENT_STATES}
          status={isSlow ? 'slow' : toPaymentStatus(status)}
          onExit={onExit}
        >
          {status === 'FAILED' ? tryAgain : cancel}
        </PaymentStatusStep>
      )}
    </>
  );
}

/**
 * The route object also gives other components navigateTo and navigateBack, so they can open and
 * close the modal without sharing state.
 */
export const CardProcessingModal = createModalRoute<ProcessingProps>(CardProcessing, '/code-verification');
