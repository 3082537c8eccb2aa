import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { ConfirmAutomaticTopUpDisableModal } from '#src/communication/automated-messages/MessagingBalance.tsx';
import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { MessageAccountingAccountFragmentFragment as MessageAccount } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { formatCardBrand } from '#src/core/vocabulary/paymentCards.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { isCardOnFile } from '#src/payment-processing/shared/paymentMethodsOnFile.ts';
import { usePaymentMethodSelection } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { AmountFields, AutomaticTopUpSummary, firstValues, type TopUpValues } from './amountFields.tsx';
import { MessagePrices } from './DetailCard.tsx';
import { readTopUp } from './topUpRequests.ts';
import {
  close,
  keepAnswers,
  TOP_UP_METHOD,
  TOP_UP_WIZARD_STEPS as STEPS,
  TOP_UPS_PATH,
  useTopUpWizard,
  withAnswers,
} from './useTopUpWizard.ts';

interface StepProps {
  account: MessageAccount;
}

const choice = css({ display: 'grid', justifyItems: 'start', gap: '50', padding: '250' });
const line = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });

export function MethodStep({ account }: StepProps) {
  const choose = (topUpMethod: 'automatic' | 'manual') =>
    navigateTo(`${TOP_UPS_PATH}/${STEPS.TOP_UP}`, withAnswers({ topUpMethod }));
  return (
    <WizardStepFrame title={__('How would you like to top up?')} nextButton={null}>
      <SelectableCard qaType="automatic-value" onAction={() => choose('automatic')}>
        <div className={choice}>
          <span className={line}>
            <Text font="body-s-semibold">{__('Automatically')}</Text>
            {account.automaticTopUpConfiguration.isEnabled ? (
              <Tag variant="positive">{__('On')}</Tag>
            ) : (
              <Tag variant="accent">{__('Recommended')}</Tag>
            )}
          </span>
          <Text color="neutralFaded">
            {__(
              'We’ll top up your balance whenever it runs low, so your messages always reach your clients.',
            )}
          </Text>
        </div>
      </SelectableCard>
      <SelectableCard qaType="manual-value" onAction={() => choose('manual')}>
        <div className={choice}>
          <Text font="body-s-semibold">{__('Once')}</Text>
          <Text color="neutralFaded">{__('Top up now, and again whenever you need to.')}</Text>
        </div>
      </SelectableCard>
    </WizardStepFrame>
  );
}

export function AmountStep({ account }: StepProps) {
  const { topUpMethod, amount, threshold } = useTopUpWizard();
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const isAutomatic = topUpMethod === TOP_UP_METHOD.AUTOMATIC;
  const first = firstValues(account, isAutomatic);
  function goOn(values: TopUpValues) {
    // Keeps the answers in case somebody comes back to this step.
    keepAnswers(values);
    navigateTo(`${TOP_UPS_PATH}/${STEPS.SELECT_PAYMENT_METHOD}`, withAnswers(values));
  }
  if (!topUpMethod) return <MissingMethod />;
  return (
    <FormBinding
      initialValues={{ amount: amount || first.amount, threshold: threshold || first.threshold }}
      onSubmit={goOn}
    >
      <WizardFormStep
        title={isAutomatic ? __('Set up automatic top-ups') : __('How much do you want to add?')}
        nextButton={{ qaType: 'select-top-up-amount-submit' }}
        options={
          isAutomatic &&
          account.automaticTopUpConfiguration.isEnabled && (
            <Button
              variant="secondary"
              qaType="select-top-up-amount-disable"
              onAction={() => ConfirmAutomaticTopUpDisableModal.navigateTo()}
            >
              {__('Disable')}
            </Button>
          )
        }
      >
        <AmountFields account={account} currencyCode={currencyCode} isAutomatic={isAutomatic} />
        <MessagePrices account={account} />
      </WizardFormStep>
      <ConfirmAutomaticTopUpDisableModal.Route onDisable={close} />
    </FormBinding>
  );
}

/** Somebody has shortened the address by hand. */
function MissingMethod() {
  useEffect(() => {
    reportAndToastError(
      new Error('SelectTopUpAmount: missing top-up method'),
      __('Top-up method is not selected'),
      { area: 'automated-messages' },
    );
    redirectTo(TOP_UPS_PATH, withAnswers({}));
  }, []);
  return null;
}

/** How the method on file is called: a card by its brand, an account by its bank. */
function usePaymentMethodOnFileSummary() {
  const { partnerPaymentMethodOnFile: method, isLoading } = usePaymentMethodSelection();
  if (!method) return { isLoading };
  return isCardOnFile(method)
    ? { isLoading, last4Digits: method.last4, paymentMethodBrand: formatCardBrand(method.brand) }
    : { isLoading, last4Digits: method.ibanLast4, paymentMethodBrand: method.bankName };
}

function AutomaticResult() {
  const { isLoading, last4Digits, paymentMethodBrand } = usePaymentMethodOnFileSummary();
  const { amount, threshold } = useTopUpWizard();
  const hasMethod = Boolean(last4Digits && paymentMethodBrand);
  useEffect(() => {
    if (isLoading || hasMethod) return;
    toastService.addSuccessToast(__('Automatic top-ups are on'));
    close();
  }, [isLoading, hasMethod]);
  if (!last4Digits || !paymentMethodBrand) return null;
  return (
    <WizardStepFrame
      isSuccess
      title={__('Automatic top-ups are on')}
      subtitle={__('Paid with %{brand} •••• %{last4}', { brand: paymentMethodBrand, last4: last4Digits })}
      nextButton={{ qaType: 'done-button' }}
    >
      <div data-qa="description">
        <AutomaticTopUpSummary amount={amount} threshold={threshold} />
      </div>
    </WizardStepFrame>
  );
}

function ManualResult({ account, entryId }: StepProps & { entryId: string }) {
  const { money } = useBusinessFormats();
  const { data, error, retry } = useNewestRead(entryId, readTopUp);
  const amount = money(data?.amount ?? '0');
  const words = {
    SUCCEEDED: {
      title: __('%{amount} added', { amount }),
      subtitle: __('Your balance is now %{balance}.', { balance: money(account.balance) }),
    },
    PROCESSING: {
      title: __('Your payment is being processed'),
      subtitle: __('The money will be added to your balance as soon as your bank confirms the payment.'),
    },
    FAILED: {
      title: __('The payment was declined'),
      subtitle: __('Nothing was added to your balance.'),
    },
  }[data?.status ?? 'PROCESSING'];
  return (
    <WizardStepFrame
      isSuccess={data?.status === 'SUCCEEDED'}
      waiting={!data && { error, retry }}
      nextButton={{ qaType: 'done-button' }}
      {...(data && words)}
    />
  );
}

export function ResultStep({ account }: StepProps) {
  const { topUpMethod, entryId } = useTopUpWizard();
  if (topUpMethod === TOP_UP_METHOD.AUTOMATIC) return <AutomaticResult />;
  return <ManualResult account={account} entryId={entryId} />;
}
