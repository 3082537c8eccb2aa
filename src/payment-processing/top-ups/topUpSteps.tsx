/*
 * Draws the steps of a top-up: choosing an amount, paying and the result. The payment step does
 * the work. Its button submits the shared billing and payment form, which hands a saved payment
 * method back; the step then creates the top-up, pays it with the card on file and reports its id
 * to the parent, which reads how it went. If the bank wants to confirm the person, its address
 * comes back from the form's submit and the browser leaves.
 */
import { useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { leaveForBank } from '#src/payment-processing/payment-form/bankRedirect.ts';
import { BillingAndPaymentForm } from '#src/payment-processing/shared/BillingAndPaymentForm.tsx';
import { PaymentFormError } from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { usePlatformPaymentSubmit } from '#src/payment-processing/shared/usePlatformPaymentSubmit.ts';
import { usePurchaseBilling } from '#src/payment-processing/shared/usePurchaseBilling.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { WalletAmountField } from '#src/payment-processing/wallet/WalletAmountField.tsx';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { PLATFORM_PAYMENT_REFUSAL } from '#src/payment-processing/wire.ts';
import { NO_FEE, type WalletTopUpFields } from '#src/payment-processing/wallet/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { createTopUp, payWithCardOnFile } from './topUpsApi.ts';

interface StepProps {
  wallet: Wallet;
  /** Decimal text; empty until it is chosen. */
  amount: string;
}

/**
 * Creates nothing yet: the submitted amount only goes to the parent, and it comes back as the
 * initial value if the person returns to this step.
 */
export const AmountStep = ({
  wallet,
  amount,
  onChosen,
}: StepProps & { onChosen: (amount: string) => void }) => (
  <FormBinding initialValues={{ amount }} onSubmit={(values) => onChosen(values.amount)}>
    <WizardFormStep
      title={__('How much do you want to add?')}
      subtitle={__('The money will go to %{name}’s wallet.', { name: wallet.name })}
    >
      <WalletAmountField currencyCode={wallet.currencyCode} />
    </WizardFormStep>
  </FormBinding>
);

/**
 * A completed top-up has no text here, because it gets a step of its own. The entries are
 * functions, so a translation is looked up when the text is shown and not when the module loads.
 */
const LAST_TRIES: Partial<Record<WalletTopUpFields['status'], () => string>> = {
  failed: () => __('The payment was declined, and no money was added. Choose another way to pay.'),
  pending: () => __('Your bank hasn’t confirmed the payment, and no money was added. Pay again to continue.'),
  initiated: () => __('The payment wasn’t completed, and no money was added. Pay again to continue.'),
};

interface PaymentStepProps extends StepProps {
  /** The address to which the bank leads back. */
  returnPath: string;
  /** The last try. */
  topUp: WalletTopUpFields | undefined;
  /** Called once the top-up has been sent, whatever becomes of it. */
  onBegun: (id: string) => unknown;
}

export function PaymentStep({ wallet, amount, returnPath, topUp, onBegun }: PaymentStepProps) {
  const { profile, isBillingInformationSetUp, billingWaiting } = usePurchaseBilling();
  // The type is that of fill's result: the bank's address, or undefined if there is no need to
  // leave.
  const { submit, ...forms } = usePlatformPaymentSubmit<string | undefined>();
  const [isPaying, setPaying] = useState(false);
  const [problem, setProblem] = useState<string>();
  // Beginning takes no money yet.
  const withKey = useIdempotencyKey<object>(() => false);

  /** Returns the bank's address if the bank wants to confirm the person's identity first. */
  async function fill(paymentPreferenceId: string) {
    // The return path is made absolute against the current page and takes over its query, so the
    // chosen amount is still in the address after the visit to the bank.
    const returnUrl = new URL(returnPath, location.href);
    returnUrl.search = location.search;
    const order = {
      walletId: wallet.id,
      amount,
      fee: NO_FEE,
      paymentPreferenceId,
      returnUrl: returnUrl.href,
    };
    // The key is added only inside the callback, so the order given to withKey holds just what is
    // bought and how it is paid.
    const { id, paymentId, paymentToken } = await withKey(order, (idempotencyKey) =>
      createTopUp({ ...order, idempotencyKey }),
    );
    // If the answer got lost, the top-up itself says how it went.
    const answer = await payWithCardOnFile(paymentId, paymentToken).catch(() => undefined);
    // This comes before the return, because pay leaves for the bank as soon as it has the address,
    // and the parent has to record the top-up's id before that.
    await onBegun(id);
    return answer?.redirect_url;
  }

  async function pay() {
    // Stops a second submit while the first is still running, so that it can't begin another
    // top-up.
    if (isPaying) return;
    setPaying(true);
    setProblem(undefined);
    try {
      const bank = await submit(isBillingInformationSetUp);
      // Leaves isPaying on, so the button stays pending while the browser goes to the bank.
      if (bank) return leaveForBank(bank);
    } catch (error) {
      // A PaymentFormError sets no problem here. Other errors do, and a payment method that has
      // become unavailable gets its own text, because trying again with it wouldn't help.
      if (!(error instanceof PaymentFormError))
        setProblem(
          hasApiErrorCode(error, PLATFORM_PAYMENT_REFUSAL.METHOD_UNAVAILABLE)
            ? __('This payment method can’t be used anymore. Choose another one.')
            : __('The payment couldn’t be started, and no money was added. Please try again.'),
        );
    }
    setPaying(false);
  }

  const price = formatMoney(amount, { currencyCode: wallet.currencyCode });
  // A problem from this attempt comes before the state of the last one, which is hidden during a
  // new attempt. With a failed top-up, pressing Pay clears the problem and sets isPaying, so the
  // callout disappears until the attempt ends.
  const shownProblem = problem ?? (topUp && !isPaying && LAST_TRIES[topUp.status]?.());
  return (
    <WizardStepFrame
      title={__('Add %{amount}', { amount: price })}
      subtitle={__('To %{name}’s wallet, free of charge', { name: wallet.name })}
      onSubmit={pay}
      isPending={isPaying}
      waiting={billingWaiting}
      goToNextButtonLabel={__('Pay %{amount}', { amount: price })}
    >
      <BillingAndPaymentForm
        {...forms}
        profile={profile}
        onSuccess={({ paymentPreferenceId }) => fill(paymentPreferenceId)}
      />
      {shownProblem && <Callout variant="error" role="alert" description={shownProblem} />}
    </WizardStepFrame>
  );
}

/**
 * The amount comes from the top-up itself and not from the address, so it is the one that was
 * recorded.
 */
export const DoneStep = ({ wallet, topUp }: { wallet: Wallet; topUp: WalletTopUpFields }) => (
  <WizardStepFrame
    isSuccess
    title={__('%{amount} added', {
      amount: formatMoney(topUp.amount, { currencyCode: wallet.currencyCode }),
    })}
    subtitle={__('The money is in %{name}’s wallet.', { name: wallet.name })}
  />
);
