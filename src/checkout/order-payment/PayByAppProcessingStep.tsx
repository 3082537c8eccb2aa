import { __ } from '#src/checkout/texts.ts';
import { CashFilledIcon } from '#src/design-icons/CashFilledIcon.tsx';
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { paymentStepState } from './PaymentStatusAnimation.tsx';
import { PaymentStatusStep } from './PaymentStatusStep.tsx';

const STATES = [
  paymentStepState('PROCESSING', CashFilledIcon),
  paymentStepState('COMPLETED', CheckBoldIcon, 'greenRich'),
];

/** The client has paid on their own phone. Nothing can be done but wait for the sale. */
export const PayByAppProcessingStep = ({
  saleId,
  onSuccess,
}: {
  saleId: string | null;
  onSuccess: () => void;
}) => (
  <PaymentStatusStep
    states={STATES}
    status={saleId ? 'COMPLETED' : 'PROCESSING'}
    title={saleId ? __('Sale completed') : __('Processing payment')}
    saleId={saleId}
    onExit={onSuccess}
  />
);
