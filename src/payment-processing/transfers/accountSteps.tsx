/*
 * Asks which wallet sends and who receives, and reads the possible recipients for that wallet.
 * Choices are written to the shared form, and an earlier choice clears what depends on it: a new
 * sender empties the recipient, and the recipients are then read for that sender, whom the hook
 * takes from the same form. The recipient steps get the hook's result as props and move the wizard
 * on themselves, so they have no next button.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { useMerchantRequestScope } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { readTransferRecipients } from './transfersApi.ts';
import { TRANSFER_ACCOUNT_TYPES as TYPE, TRANSFER_WIZARD_STEPS as STEP } from './transferSteps.ts';
import type { TransferValues } from './transferValues.ts';

const Fields = FormBinding.of<TransferValues>();

interface SourceStepProps {
  sources: readonly Wallet[];
  /** Which step comes next depends on the recipients. */
  isReadingRecipients: boolean;
}

export function SourceStep({ sources, isReadingRecipients }: SourceStepProps) {
  const { values, setValues } = Fields.useFormContext();
  // Who can be reached depends on the wallet.
  const choose = (id: string) =>
    void setValues({ ...values, from: sources.find((one) => one.id === id) ?? null, toType: '', to: null });
  return (
    <WizardStepFrame title={__('From')} nextButton={{ isDisabled: !values.from || isReadingRecipients }}>
      <ChoiceListRadio isLabelHidden label={__('From')} value={values.from?.id ?? null} onChange={choose}>
        {sources.map(({ id, name, settledBalance, currencyCode }) => (
          <ChoiceListRadio.Item
            key={id}
            value={id}
            label={name}
            description={__('%{amount} available', { amount: formatMoney(settledBalance, { currencyCode }) })}
          />
        ))}
      </ChoiceListRadio>
    </WizardStepFrame>
  );
}

/** The recipients to whom the chosen wallet can send, and their types. */
export function useRecipients() {
  const { values } = Fields.useFormContext();
  const scope = useMerchantRequestScope();
  const id = values.from?.id;
  // Undefined stands for no request, as long as no sender is chosen.
  const { data, error, retry } = useNewestRead(id === undefined ? undefined : { id, scope }, (asked) =>
    readTransferRecipients(asked.id, asked.scope),
  );
  // Drops recipients whose type has no name below, because the steps look up a name for each type
  // they get. A recipient of type `bankAccount`, for instance, reaches no step.
  const recipients = (data ?? []).filter(({ type }) => type in TYPE_NAMES);
  // Each type occurs once, in the order of its first recipient: employee, location, employee gives
  // employee, location. Waiting ends as soon as there is data, even if that is an empty list.
  return {
    recipients,
    types: [...new Set(recipients.map(({ type }) => type))],
    waiting: !data && { error, retry },
  };
}

type StepProps = ReturnType<typeof useRecipients>;

/**
 * Doubles as the list of types that can be chosen: one that is added to `TRANSFER_ACCOUNT_TYPES`
 * stays hidden until it has a name here. The names are functions, so that the text is looked up
 * when it is shown.
 */
const TYPE_NAMES: Record<string, () => string> = {
  [TYPE.LOCATION]: () => __('Another location'),
  [TYPE.EMPLOYEE]: () => __('Team member'),
  [TYPE.PERSONAL_TO_MERCHANT]: () => __('My merchant wallet'),
  [TYPE.MERCHANT_TO_PERSONAL]: () => __('My personal wallet'),
};

/** Each person has only one of these, so its type is its name. */
const OWN_WALLETS: readonly string[] = [TYPE.PERSONAL_TO_MERCHANT, TYPE.MERCHANT_TO_PERSONAL];

interface ChoicesProps {
  choices: readonly { id: string; name: string }[];
  selectedId: string | undefined;
  onChoose: (id: string) => void;
}

/** Pressing a choice goes on to the next step. */
const Choices = ({ choices, selectedId, onChoose }: ChoicesProps) =>
  choices.map(({ id, name }) => (
    <SelectableCard key={id} isSelected={id === selectedId} aria-label={name} onAction={() => onChoose(id)}>
      <Text font="body-s-semibold" css={{ padding: '250' }}>
        {name}
      </Text>
    </SelectableCard>
  ));

/** If all recipients are of one type, they are listed here at once. */
export function RecipientTypeStep(props: StepProps) {
  const { recipients, types, waiting } = props;
  const { values, setValues } = Fields.useFormContext();
  const { goTo } = useWizardContext();
  // Stands in for the recipient step, which the wizard leaves out in this case. The return comes
  // after the hooks, so that their order stays the same between renders.
  if (types.length === 1) return <RecipientStep {...props} type={types[0]!} />;
  function choose(toType: string) {
    // Two are enough to tell one recipient from several. A single one is chosen at once and its
    // step is skipped; with several, null drops an earlier choice.
    const [first = null, second] = recipients.filter(({ type }) => type === toType);
    void setValues({ ...values, toType, to: second ? null : first });
    goTo(second ? STEP.SELECT_ACCOUNT_TO_STEP : STEP.SEND_MONEY);
  }
  return (
    <WizardStepFrame
      title={__('Where should the money go?')}
      subtitle={!waiting && !types.length && __('There’s no other wallet you can send money to.')}
      waiting={waiting}
      nextButton={null}
    >
      <Choices
        choices={types.map((type) => ({ id: type, name: TYPE_NAMES[type]!() }))}
        selectedId={values.toType}
        onChoose={choose}
      />
    </WizardStepFrame>
  );
}

export function RecipientStep({ recipients, waiting, type }: StepProps & { type: string }) {
  const { values, setValues } = Fields.useFormContext();
  const { goTo } = useWizardContext();
  function choose(id: string) {
    // Sets the type as well, because with only one type nobody has pressed a choice that would
    // have set it.
    void setValues({ ...values, toType: type, to: recipients.find((one) => one.id === id) ?? null });
    goTo(STEP.SEND_MONEY);
  }
  return (
    <WizardStepFrame title={__('To')} waiting={waiting} nextButton={null}>
      <Choices
        choices={recipients
          .filter((one) => one.type === type)
          .map(({ id, name }) => ({ id, name: OWN_WALLETS.includes(type) ? TYPE_NAMES[type]!() : name }))}
        selectedId={values.to?.id}
        onChoose={choose}
      />
    </WizardStepFrame>
  );
}
