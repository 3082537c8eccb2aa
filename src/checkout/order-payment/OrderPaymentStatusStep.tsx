/*
 * Turns the payment screen and the shared order data into one status, which selects an icon and
 * decides whether the step may leave. The title, description and actions pass through unchanged.
 */
import type { ReactNode } from 'react';
import { PAYMENT_STATUSES, toPaymentStatus } from '#src/checkout/wire.ts';
import { CardFilledIcon } from '#src/design-icons/CardFilledIcon.tsx';
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { PhoneMobileFilledIcon } from '#src/design-icons/PhoneMobileFilledIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { useOrderPaymentContext } from './OrderPaymentContext.tsx';
import type { PaymentScreen } from './paymentScreen.ts';
import { paymentStepState } from './PaymentStatusAnimation.tsx';
import { PaymentStatusStep } from './PaymentStatusStep.tsx';
import type { PaymentWords } from './paymentWords.ts';

/**
 * Used by the tap step too. The entries 'slow' and 'sale-failed' are written as plain strings
 * because they describe the display, so the strings returned by status() must match them exactly.
 */
export const PAYMENT_STATES = [
  paymentStepState(PAYMENT_STATUSES.PENDING, PhoneMobileFilledIcon),
  paymentStepState(PAYMENT_STATUSES.PROCESSING, CardFilledIcon),
  paymentStepState('slow', HourglassIcon, 'orangeRich'),
  paymentStepState(PAYMENT_STATUSES.COMPLETED, CheckBoldIcon, 'greenRich'),
  paymentStepState(PAYMENT_STATUSES.FAILED, CloseIcon, 'sanguineMoon'),
  paymentStepState('sale-failed', WarningIcon, 'orangeRich'),
];

interface StatusStepProps extends PaymentWords {
  screen: PaymentScreen;
  isSlow: boolean;
  onSuccess: () => void;
  children: ReactNode;
}

export function OrderPaymentStatusStep({ screen, isSlow, onSuccess, ...step }: StatusStepProps) {
  const { transaction, saleId } = useOrderPaymentContext();

  // The first match wins, and a sale ID beats everything else. With a sale ID, the screen
  // 'processing' and isSlow true, the result is still completed and not 'slow'; without the sale
  // ID it is 'slow'.
  function status() {
    if (saleId) return PAYMENT_STATUSES.COMPLETED;
    if (screen === 'sale-failed') return screen;
    // The order is fully paid, but its sale hasn't been created yet.
    if (screen === 'processing') return isSlow ? 'slow' : PAYMENT_STATUSES.PROCESSING;
    return toPaymentStatus(transaction?.status ?? '');
  }

  // On the 'received' screen no sale will be waited for, so a completed payment may leave although
  // saleId is null.
  return (
    <PaymentStatusStep
      {...step}
      states={PAYMENT_STATES}
      status={status()}
      saleId={saleId}
      flowWithoutSale={screen === 'received'}
      onExit={onSuccess}
    />
  );
}
