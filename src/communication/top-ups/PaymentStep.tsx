/*
 * Takes the payment for a top-up, or saves the payment method for automatic ones. PaymentStep
 * holds the payment's state and PaymentView draws it with the live form values. On submit, pay
 * keeps the answers and calls submit, buy sends the request, and follow turns the resulting status
 * into the result page, a modal or an error. A manual payment's key lives in unsettledTry from
 * before the request until its outcome is known, so that a reload or a lost answer leads to the
 * earlier payment first.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { BillingAndPaymentForm } from '#src/payment-processing/shared/BillingAndPaymentForm.tsx';
import { useCardNotPresentPricing } from '#src/payment-processing/shared/cardNotPresentPricing.ts';
import type { PlatformPayment } from '#src/payment-processing/shared/PlatformPaymentMethodForm.tsx';
import { PaymentFormError } from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { usePlatformPaymentSubmit } from '#src/payment-processing/shared/usePlatformPaymentSubmit.ts';
import { usePurchaseBilling } from '#src/payment-processing/shared/usePurchaseBilling.ts';
import { useBillingTax, useBillingTaxAddress } from '#src/settings/shared/billingInformation.ts';
import { getBillingTaxSummary } from '#src/settings/shared/billingTaxSummary.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { AmountFields, AutomaticTopUpSummary, firstValues, type TopUpValues } from './amountFields.tsx';
import { pollTopUpStatus } from './pollTopUpStatus.ts';
import {
  createTopUp,
  findTopUp,
  saveAutomaticTopUp,
  type TopUpEntry,
  toTopUpPaymentType,
} from './topUpRequests.ts';
import { unsettledTry } from './unsettledTry.ts';
import {
  close,
  currentAnswers,
  keepAnswers,
  TOP_UP_METHOD,
  TOP_UP_WIZARD_STEPS as STEPS,
  TOP_UPS_PATH,
  useTopUpWizard,
  withAnswers,
} from './useTopUpWizard.ts';

/**
 * PaymentView takes the same props with both required, so the default of withAmount is set in one
 * place, in PaymentStep.
 */
interface StepProps {
  account: MessageAccount;
  /** Asks for the amount, too, where it has no step of its own. */
  withAmount?: boolean;
}

/** Stands for an entry's id: an automatic top-up has no entry yet. */
const SAVED = 'saved';

/**
 * The result replaces the payment, so that Back never leads to a form that pays again. Somebody who has left while the
 * bank took its time isn't brought back.
 */
function showResult(entryId: string) {
  if (currentHistory().location.pathname.startsWith(TOP_UPS_PATH))
    redirectTo(`${TOP_UPS_PATH}/${STEPS.SUCCESSFULLY_TOPPED_UP}`, withAnswers({ entryId }));
}

/** The amount to pay, with tax. Until the billing details are saved, the tax follows the address being typed. */
function useTotal(amount: string, isBillingInformationSetUp: boolean) {
  // Until the tax is known and the amount is a positive number there is no total: the button then
  // says just "Pay", the total is hidden and the payment form gets no amount. The comparison is
  // negated so that a text that isn't a number, which becomes NaN, is turned away too. An amount
  // of 50 with 10.50 tax gives 60.50 to pay; without a tax value, 0 is added.
  const { money } = useBusinessFormats();
  const typed = useBillingTaxAddress();
  const { tax } = useBillingTax(isBillingInformationSetUp ? 'saved' : typed);
  if (!tax || !(Number(amount) > 0)) return undefined;
  const summary = getBillingTaxSummary(tax, tax.isReverseChargeApplicable, roundAmount(amount, 2), money);
  return {
    toPay: addAmounts(amount, summary.tax.value?.value ?? 0),
    tax: summary.tax.formattedValue,
    total: summary.totalFormatted,
  };
}

function TopUpTotal({ tax, total }: { tax?: string; total: string | null }) {
  return (
    <div>
      <Text font="header-m-semibold">{total}</Text>
      <Text color="neutralFaded">
        {tax ? __('Top-up amount, including %{tax} tax', { tax }) : __('Top-up amount')}
      </Text>
    </div>
  );
}

/** The payment ends without us, and the next one is a separate one. */
function leaveInProcess() {
  // Up to here the key was kept, so a reload while the modal is open still finds this payment and
  // follows it again.
  unsettledTry.settle();
  close();
}

const PaymentInProcessModal = () => (
  <ConfirmationModal
    isOpen
    qaType="payment-in-process-modal"
    title={__('Your payment is being processed')}
    description={__(
      'Your bank needs a little more time. The money will be added to your balance as soon as the payment is confirmed. You can keep working in the meantime.',
    )}
    confirmButtonText={__('Got it')}
    cancelButtonText={null}
    onConfirm={leaveInProcess}
    onClose={leaveInProcess}
  />
);

/** The payment method, and whom to bill. A manual top-up is paid now, an automatic one whenever the balance is low. */
export function PaymentStep({ account, withAmount = false }: StepProps) {
  const { topUpMethod, amount, threshold } = useTopUpWizard();
  const isAutomatic = topUpMethod === TOP_UP_METHOD.AUTOMATIC;
  // Worked out once, on the first render, so later changes to the account or the address don't
  // alter what the form began with. An answer already given in the wizard wins over the account's
  // own value, for each of the two fields separately.
  const [initialValues] = useState(() => {
    const first = firstValues(account, isAutomatic);
    return { amount: amount || first.amount, threshold: threshold || first.threshold };
  });
  const { profile, isBillingInformationSetUp, billingWaiting } = usePurchaseBilling();
  // pay calls submit, and the other values go to BillingAndPaymentForm. That form gets buy as its
  // onSuccess, and the entry that buy returns is what pay waits for; undefined stands for a saved
  // automatic top-up.
  const { submit, ...forms } = usePlatformPaymentSubmit<TopUpEntry | undefined>();
  const { pricing, ...reading } = useCardNotPresentPricing();
  // Credits run out one day, so an automatic top-up needs a card or a bank account.
  const mayUseCredits = !isAutomatic && pricing?.creditsAllowedForMessageAccounting;
  const [isPaying, setPaying] = useState(false);
  const [isInProcess, setInProcess] = useState(false);
  const [problem, setProblem] = useState<string>();

  /** Continues according to the payment's status. Only a failed payment may be tried again. */
  async function follow({ id, status }: TopUpEntry) {
    // With the default polling, a status still PROCESSING after five checks, each after a pause of
    // 2 seconds, opens the modal: about ten seconds plus the requests. That branch returns before
    // settle, because the outcome is still open. SUCCEEDED leads to the result, and whatever other
    // status remains is shown as declined.
    const latest = await pollTopUpStatus(id, status);
    if (latest === 'PROCESSING') return setInProcess(true);
    unsettledTry.settle();
    if (latest === 'SUCCEEDED') return showResult(id);
    setProblem(__('The payment was declined, and no money was added. Choose another way to pay.'));
  }

  // Back here after a reload or a lost answer: what was sent before is followed before anything can be paid again.
  const [earlierTry] = useState(() => (isAutomatic ? '' : unsettledTry.get()));
  // The entry is wrapped in an object so that a finished search that found nothing still counts as
  // data. With a bare null, waiting below would never end. A found entry is followed before the
  // read completes, so the form stays covered while its status is polled.
  const earlier = useNewestRead(earlierTry || undefined, async (key) => {
    const entry = await findTopUp(key);
    if (entry) await follow(entry);
    return { entry };
  });

  async function buy({ paymentMethod, paymentPreferenceId }: PlatformPayment) {
    // Read from the kept answers and not from the form, which works because pay calls keepAnswers
    // before submit. Changing that order would send older amounts.
    const answers = currentAnswers();
    if (isAutomatic) {
      await saveAutomaticTopUp({
        topUpAmount: answers.amount,
        topUpThreshold: answers.threshold,
        paymentPreferenceId,
      });
      return undefined;
    }
    // Checked before unsettledTry.begin, so a method that can't pay for a top-up throws without
    // starting a try.
    const paymentType = toTopUpPaymentType(paymentMethod);
    if (!paymentType) throw new Error(`A top-up can't be paid by ${paymentMethod}`);
    return createTopUp({
      idempotencyKey: unsettledTry.begin(),
      amount: answers.amount,
      paymentType,
      paymentPreferenceId,
    });
  }

  async function explain(error: unknown) {
    // These errors get no callout from this step.
    if (error instanceof PaymentFormError) return;
    if (isAutomatic)
      return setProblem(
        __('Automatic top-ups couldn’t be set up. Everything you entered is still here. Please try again.'),
      );
    // An error here doesn't prove that nothing was paid, as the answer may have been lost after
    // the request arrived. So the key is looked up: a found entry is followed like a fresh one, no
    // entry means the payment didn't start, and a failed lookup leaves the outcome open, which the
    // text then says.
    try {
      const entry = await findTopUp(unsettledTry.get());
      if (entry) return await follow(entry);
      setProblem(__('The payment couldn’t be started, and no money was added. Please try again.'));
    } catch {
      setProblem(
        __('We don’t know yet whether the payment went through. Try again: you won’t be charged twice.'),
      );
    }
  }

  // Ignores a submit while a payment is under way, and clears the last problem before starting. An
  // error from submit or follow ends in explain, so the button is released at the end in either
  // case.
  async function pay(values: TopUpValues) {
    if (isPaying) return;
    setPaying(true);
    setProblem(undefined);
    keepAnswers(values);
    try {
      const entry = await submit(isBillingInformationSetUp);
      await (entry ? follow(entry) : showResult(SAVED));
    } catch (error) {
      await explain(error);
    }
    setPaying(false);
  }

  // One reason to wait at a time, in order of weight: an earlier payment whose outcome isn't
  // known, then the billing details, then the pricing. Each brings its own retry, so that trying
  // again repeats the read that is missing.
  const waiting =
    earlierTry && !earlier.data
      ? { error: earlier.error, retry: earlier.retry }
      : billingWaiting || (reading.loading && { error: undefined, retry: reading.retry });
  return (
    <FormBinding initialValues={initialValues} onSubmit={pay}>
      {({ values, submitForm }) => (
        <PaymentView
          account={account}
          values={values}
          isAutomatic={isAutomatic}
          isPaying={isPaying}
          waiting={waiting}
          withAmount={withAmount}
          isBillingInformationSetUp={isBillingInformationSetUp}
          onSubmit={submitForm}
        >
          {(toPay) => (
            <>
              <BillingAndPaymentForm
                {...forms}
                profile={profile}
                credits={
                  mayUseCredits ? { creditsBalance: account.creditsBalance, amount: toPay } : undefined
                }
                onSuccess={buy}
              />
              {problem && <Callout variant="error" role="alert" description={problem} />}
              {isInProcess && <PaymentInProcessModal />}
            </>
          )}
        </PaymentView>
      )}
    </FormBinding>
  );
}

/** A bank account is added at the bank's own page: what was typed must be there on the return. */
function KeptInAddress({ amount, threshold }: TopUpValues) {
  // Runs on the first render and whenever one of the texts changes. It is rendered only along with
  // the amount fields; without them, the amounts already come from the wizard's answers.
  useEffect(() => keepAnswers({ amount, threshold }), [amount, threshold]);
  return null;
}

/**
 * The values are the form's live ones, not those it began with, so the total and the button follow
 * the typing.
 */
interface ViewProps extends Required<StepProps> {
  values: TopUpValues;
  isAutomatic: boolean;
  isPaying: boolean;
  isBillingInformationSetUp: boolean;
  waiting: ReturnType<typeof usePurchaseBilling>['billingWaiting'];
  onSubmit: () => unknown;
  /** Receives the amount to pay, with its tax. */
  children: (toPay: string | undefined) => ReactNode;
}

function PaymentView({
  account,
  values,
  isAutomatic,
  isPaying,
  isBillingInformationSetUp,
  waiting,
  withAmount,
  onSubmit,
  children,
}: ViewProps) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // A hook can't be called in the form's render callback, where the live values are, so the view
  // is a component of its own.
  const total = useTotal(values.amount, isBillingInformationSetUp);
  const payLabel = total ? __('Pay %{amount}', { amount: total.total ?? '' }) : __('Pay');
  return (
    <WizardStepFrame
      title={isAutomatic ? __('How do you want to pay for top-ups?') : __('Review and pay')}
      onSubmit={onSubmit}
      isPending={isPaying}
      waiting={waiting}
      goToNextButtonLabel={isAutomatic ? __('Enable automatic top-ups') : payLabel}
      nextButton={{ qaType: 'select-payment-method-submit' }}
    >
      {withAmount && (
        <FormBinding.Form>
          <AmountFields account={account} currencyCode={currencyCode} isAutomatic={isAutomatic} />
          <KeptInAddress {...values} />
        </FormBinding.Form>
      )}
      {!withAmount && isAutomatic && <AutomaticTopUpSummary {...values} balance={account.balance} />}
      {!isAutomatic && total && <TopUpTotal {...total} />}
      {children(total?.toPay)}
    </WizardStepFrame>
  );
}
