import { useRef } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __ } from '#src/checkout/texts.ts';
import type { Checkout_PaymentDetailsInput } from '#src/core/graphql/types.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { composeValidators } from '#src/core/validators/formValidators.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  formatOnlineTransactionFee,
  useCardNotPresentPricing,
} from '#src/payment-processing/shared/cardNotPresentPricing.ts';
import {
  CardEntryError,
  CardFields,
  type CardFieldsHandle,
} from '#src/payment-processing/shared/CardFields.tsx';
import { AmountEntryModal, type AmountEntryProps } from './AmountEntryModal.tsx';
import { manualCardEntryAmountRules } from './paymentAmounts.ts';

interface ManualCardEntryProps extends Pick<AmountEntryProps, 'initialValue' | 'amountToPay' | 'onBack'> {
  /** The largest amount that may be charged to a typed card. */
  maxAmount: number;
  /** Whether the card is charged at once, or only added to other payments. */
  isChargedNow: (amount: string) => boolean;
  /** Returns false for an invalid amount, before the card is read. */
  mayPay?: (amount: string) => boolean;
  /** Takes the payment. It continues after the dialog has closed, and shows its own result. */
  onPay: (payment: { amount: string; paymentDetails: Checkout_PaymentDetailsInput }) => unknown;
  closeModal: () => void;
}

/** For a card whose number the client reads out. It is typed into the payment provider's frames. */
export default function ManualCardEntry({
  maxAmount,
  isChargedNow,
  mayPay = () => true,
  onPay,
  closeModal,
  ...amounts
}: ManualCardEntryProps) {
  const { payments: seesPrices } = usePermissions();
  const { format } = useOrderMoney();
  const card = useRef<CardFieldsHandle>(null);

  async function submit({ amount }: { amount: string }) {
    if (!mayPay(amount)) return;
    try {
      const { token, brand } = await card.current!.createToken();
      void onPay({ amount, paymentDetails: { manualCardEntry: { cardBrand: brand, token } } });
      closeModal();
      // Stays busy until the browser has gone back, so that a second Enter pays nothing.
      await new Promise((done) => setTimeout(done, 1000));
    } catch (error) {
      if (!(error instanceof CardEntryError))
        reportAndToastError(error, __('The card couldn’t be read. Nothing was charged.'));
    }
  }
  return (
    <AmountEntryModal
      {...amounts}
      title={__('Manual card entry')}
      inputLabel={__('Amount')}
      validateMaxAmount
      validate={composeValidators(...manualCardEntryAmountRules(maxAmount))}
      submitLabel={(amount) =>
        amount && isChargedNow(amount)
          ? __('Charge %{amount}', { amount: format(amount) })
          : __('Add payment')
      }
      onSubmit={submit}
      onClose={closeModal}
    >
      {() => (
        <>
          <CardFields ref={card} />
          <Text font="body-xs-regular" color="neutralFaded">
            {Number.isFinite(maxAmount) &&
              __('You can charge up to %{amount} when you enter card details manually.', {
                amount: format(String(maxAmount)),
              })}{' '}
            {seesPrices && <TransactionFee />}
          </Text>
        </>
      )}
    </AmountEntryModal>
  );
}

function TransactionFee() {
  const { formatPrice } = usePriceFormatter();
  const fee = formatOnlineTransactionFee(useCardNotPresentPricing().pricing, formatPrice);
  return fee && __('Quorvel charges %{fee} for this payment.', { fee });
}
