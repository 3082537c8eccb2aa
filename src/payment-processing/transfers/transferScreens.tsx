/*
 * Shows the amount, the review and the result of a transfer, which all read the answers from the
 * shared form. The review first asks whether the sending wallet requires a password, and waits
 * until that is known. A typed password goes straight into the password context, and the review
 * looks there when the person goes on. Only the fact that it is missing is kept as state.
 */
import { useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { PasswordField } from '#src/design-system/fields/PasswordField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useMerchantRequestScope } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { NO_FEE } from '#src/payment-processing/wallet/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { TransferAmountSection } from './TransferAmountSection.tsx';
import { useTransferPassword } from './TransferPasswordContext.tsx';
import { readRequiresPassword } from './transfersApi.ts';
import type { TransferValues } from './transferValues.ts';

const Fields = FormBinding.of<TransferValues>();

export function AmountStep() {
  // The wizard counts this step as ready only once there is a recipient, and choosing another
  // sender clears the recipient, so both are set here.
  const { from, to } = Fields.useFormContext().values;
  return (
    <WizardFormStep
      title={__('How much do you want to send?')}
      subtitle={__('From %{sender} to %{recipient}', { sender: from!.name, recipient: to!.name })}
    >
      <TransferAmountSection from={from!} />
    </WizardFormStep>
  );
}

const facts = css({ padding: '250' });

interface ReviewStepProps {
  /** Why the last attempt failed. */
  problem: string | undefined;
  onGoOn: () => void;
}

/** Everything that the server will check, and the password if the account requires it. */
export function ReviewStep({ problem, onGoOn }: ReviewStepProps) {
  const { from, to, amount } = Fields.useFormContext().values;
  const { goToNext } = useWizardContext();
  const scope = useMerchantRequestScope();
  const { getPassword, setPassword } = useTransferPassword();
  const [isPasswordMissing, setPasswordMissing] = useState(false);
  const asked = useNewestRead({ id: from!.id, scope }, ({ id, scope: whose }) =>
    readRequiresPassword(id, whose),
  );
  // The fee is shown in the sender's currency, like the amount.
  const money = (value: string) => formatMoney(value, { currencyCode: from!.currencyCode });

  function goOn() {
    // Reads the password at the moment of pressing, since typing it changes no state that holds
    // it. If no password is required, the answer is false and nothing stops here.
    if (asked.data && !getPassword()) return setPasswordMissing(true);
    // Clears the reason of the last failure before the wizard moves, so that coming back to this
    // step doesn't show an outdated one.
    onGoOn();
    goToNext();
  }
  const rows = [
    [__('From'), from!.name],
    [__('To'), to!.name],
    [__('Amount'), money(amount)],
    [__('Fee'), money(NO_FEE)],
  ];
  // The answer is a yes or no, so only undefined counts as not known yet. A plain truth test would
  // keep a wallet without the requirement waiting for good.
  return (
    <WizardStepFrame
      title={__('Review your transfer')}
      waiting={asked.data === undefined && { error: asked.error, retry: asked.retry }}
      onSubmit={goOn}
      goToNextButtonLabel={__('Send %{amount}', { amount: money(amount) })}
    >
      {problem && <Callout variant="error" role="alert" description={problem} />}
      <Card>
        <DescriptionList className={facts}>
          {rows.map(([title, description]) => (
            <DescriptionList.Item key={title} direction="row" title={title} description={description} />
          ))}
        </DescriptionList>
      </Card>
      {asked.data && (
        <PasswordField
          label={__('Your password')}
          autoComplete="current-password"
          // It never becomes a value of the view: see `TransferPasswordProvider`.
          onChange={({ target }) => {
            // Emptying the field stores null, so it counts as missing again.
            setPassword(target.value);
            setPasswordMissing(false);
          }}
          onKeyDown={({ key }) => key === 'Enter' && goOn()}
          error={isPasswordMissing && __('This field is required')}
        />
      )}
    </WizardStepFrame>
  );
}

export function CompletedStep() {
  // The result is a step of the same form, so the answers are still there after sending.
  const { from, to, amount } = Fields.useFormContext().values;
  return (
    <WizardStepFrame
      isSuccess
      title={__('%{amount} sent', { amount: formatMoney(amount, { currencyCode: from!.currencyCode }) })}
      subtitle={__('%{recipient} has received the money.', { recipient: to!.name })}
    />
  );
}
