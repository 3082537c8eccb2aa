/*
 * Provides the sections of the payment policy form: the choice of strategy and, for deposits and
 * for cards, the fees, cancellation window and advanced options. The sections take no values
 * through props but read them from the form's context, so they must be rendered inside that form.
 * The card and deposit sections each check the strategy and draw nothing if it isn't theirs, so a
 * parent can render them side by side. Fees for single services are edited in a separate routed
 * dialog that is opened from here.
 */
import type { ReactNode } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { noop } from '#src/core/values/checks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import {
  AutoCancellationDeadlineFields,
  FeeAmountPrefix,
  toSelectOptions,
} from '#src/payment-processing/shared/policyFields.tsx';
import {
  CANCELLATION_WINDOW_OPTIONS,
  PROTECTION_STRATEGY_TITLES,
} from '#src/payment-processing/shared/policyOptions.ts';
import { useAutoCancellationTexts } from '#src/payment-processing/shared/useAutoCancellationTexts.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { FEE_AMOUNT_TYPE_OPTIONS } from '#src/settings/shared/feeAmountTypeOptions.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  PAYMENT_POLICY_FIELDS,
  type PolicyValues,
  validateCardFees,
  validateDeposit,
  type validateFee,
  validatePercentage,
} from './policyValues.ts';
import { ServiceFeesModal } from './ServiceFeesModal.tsx';

const Fields = FormBinding.of<PolicyValues>();

const { NON_REFUNDABLE, NO_ONLINE_RESCHEDULING, ORDINARY } = CANCELLATION_WINDOW_OPTIONS;
/**
 * Empty amounts are let through while typing. Whether one is acceptable is left to each field's
 * validate function.
 */
const AMOUNT = { onlyPositive: true, allowEmpty: true } as const;

/**
 * Gives the form's current values, not the saved policy, so texts and fields follow choices that
 * haven't been saved yet.
 */
const usePolicy = () => Fields.useFormContext().values;

export function StrategySection() {
  const descriptions = {
    DEPOSIT: __(
      'Clients pay part of the price when they book. You keep this deposit if they cancel late or don’t show up.',
    ),
    CARD_CONFIRMATION: __(
      'Clients add a card when they book. You only charge it if they cancel late or don’t show up.',
    ),
    NO_PROTECTION: __('Clients book without a deposit or a card.'),
  };
  // The literal types kept by "as const" let each value index both the titles and the
  // descriptions. The titles are functions and are called while rendering.
  const options = (['DEPOSIT', 'CARD_CONFIRMATION', 'NO_PROTECTION'] as const).map((value) => ({
    value,
    label: PROTECTION_STRATEGY_TITLES[value](),
    description: descriptions[value],
  }));
  return (
    <>
      <Fields.RadioMultipleField
        name="strategy"
        label={__('How appointments are confirmed')}
        options={options}
      />
      {usePolicy().strategy === 'NO_PROTECTION' && (
        <WindowField label={__('Clients can cancel or reschedule')} none={__('At any time')} />
      )}
    </>
  );
}

/** What a window of 0 means depends on the strategy. */
const WindowField = ({ label, none }: { label: string; none: string }) => (
  <Fields.Select name="lateCancellationAndRescheduleWindowInMinutes" label={label}>
    {toSelectOptions([{ value: NON_REFUNDABLE.value, label: none }, NO_ONLINE_RESCHEDULING, ...ORDINARY])}
  </Fields.Select>
);

/**
 * Shared by the deposit and the late cancellation fee, which differ in name, label and validation
 * but have the same choice of unit.
 */
function FeeField({
  name,
  ...field
}: {
  /**
   * Limited to the two policy fields that hold a number with a unit, since the unit is read from
   * the field below.
   */
  name: 'depositFee' | 'cancellationFee';
  label: string;
  validate: typeof validateFee;
}) {
  // Taken from the form, so prefix and description change as soon as the unit is switched: a
  // percentage is "of each service", any other unit "for each service".
  const { type } = usePolicy()[name];
  return (
    <Fields.NumberFieldWithSegmentedControl
      {...AMOUNT}
      {...field}
      name={name}
      options={FEE_AMOUNT_TYPE_OPTIONS}
      prefix={<FeeAmountPrefix feeType={type} />}
      description={
        type === 'PERCENTAGE'
          ? __('Of each service in the appointment')
          : __('For each service in the appointment')
      }
    />
  );
}

const DepositAmountField = () => (
  <FeeField
    name={PAYMENT_POLICY_FIELDS.DEPOSIT_FEE}
    label={__('Deposit amount')}
    validate={validateDeposit}
  />
);

/**
 * Used with both strategies. Only the description differs, because with a deposit the amount
 * already paid counts toward the fee.
 */
const NoShowFeeField = () => (
  <Fields.AmountField
    {...AMOUNT}
    name={PAYMENT_POLICY_FIELDS.NO_SHOW_FEE_PERCENTAGE}
    label={__('No-show fee')}
    currencySymbol="%"
    description={
      usePolicy().strategy === 'DEPOSIT'
        ? __('Percentage of the appointment value. The deposit counts toward the fee.')
        : __('Percentage of the appointment value')
    }
    validate={validatePercentage}
  />
);

/**
 * Opens the dialog by navigating to its route, so nothing is passed along from the unsaved form
 * here.
 */
const ServiceFeesSection = () => (
  <SettingsSectionTitle
    title={__('Fees by service')}
    description={__('Set a different fee for some services, or no fee at all.')}
    action={
      <Button variant="secondary" qaType="edit-service-fees" onAction={() => ServiceFeesModal.navigateTo()}>
        {__('Customize')}
      </Button>
    }
  />
);

interface OptionProps {
  /**
   * These policy fields are booleans, and each serves both as the checkbox value and as the switch
   * that unfolds the nested fields.
   */
  name: 'isAutoCancellationEnabled' | 'hasMinimumValue' | 'newClientsOnly';
  label: string;
  description: string;
  /**
   * Left out for an option that is a plain checkbox. Such an option never unfolds, even when it is
   * on.
   */
  children?: ReactNode;
}

function AdvancedOption({ name, children, ...texts }: OptionProps) {
  // Unticking removes the nested fields from the form. A ticked minimum value with no amount fails
  // its required check, but once it is unticked that check no longer stands in the way of saving.
  const isOn = usePolicy()[name];
  const row = <Fields.SingleCheckboxField name={name} {...texts} />;
  // Folded fields are not in the form, so nothing hidden can be invalid.
  return (
    <ChoiceListCheckbox.Nested triggerItem={row} isExpanded={isOn && Boolean(children)}>
      {isOn && children}
    </ChoiceListCheckbox.Nested>
  );
}

/**
 * The surrounding list only groups the options. It gets an empty value and a change handler that
 * does nothing, because each checkbox inside is bound to its own form field.
 */
function AdvancedOptionsSection() {
  const autoCancellation = useAutoCancellationTexts(usePolicy().strategy);
  return (
    <>
      <SettingsSectionTitle title={__('Advanced options')} />
      <ChoiceListCheckbox
        name="limitsAndOverridesSection"
        label={__('Advanced options')}
        isLabelHidden
        value={[]}
        onChange={noop}
      >
        <AdvancedOption name="isAutoCancellationEnabled" {...autoCancellation}>
          <AutoCancellationDeadlineFields />
        </AdvancedOption>
        <AdvancedOption
          name="hasMinimumValue"
          label={__('Only for appointments above a certain amount')}
          description={__('The policy doesn’t apply to appointments below that amount')}
        >
          <Fields.AmountField
            {...AMOUNT}
            name="minimumAppointmentValue"
            label={__('Minimum appointment value')}
            prefix={<FeeAmountPrefix />}
            validate={formValidators.required()}
          />
        </AdvancedOption>
        <AdvancedOption
          name="newClientsOnly"
          label={__('Only for new clients')}
          description={__('The policy doesn’t apply to clients who have already completed an appointment')}
        />
      </ChoiceListCheckbox>
    </>
  );
}

/**
 * The late cancellation fee is validated against the whole policy and against whether services
 * have their own fees. The value being checked is laid over the policy first, so the check uses
 * that value and not the one from the last render.
 */
export function CardConfirmationSection({ hasServiceFees }: { hasServiceFees: boolean }) {
  const policy = usePolicy();
  // Comes after the hook, which has to run on every render whatever the strategy is.
  if (policy.strategy !== 'CARD_CONFIRMATION') return null;
  return (
    <>
      <FeeField
        name={PAYMENT_POLICY_FIELDS.CANCELLATION_FEE}
        label={__('Late cancellation fee')}
        validate={(cancellationFee) => validateCardFees({ ...policy, cancellationFee }, hasServiceFees)}
      />
      <WindowField label={__('Free cancellation')} none={__('Never')} />
      <NoShowFeeField />
      <ServiceFeesSection />
      <AdvancedOptionsSection />
    </>
  );
}

export function DepositSection() {
  // Number makes the comparison below work even if the select hands back its value as text: "0"
  // and 0 then match alike. The callout appears only for the non-refundable choice and explains
  // it.
  const { strategy, lateCancellationAndRescheduleWindowInMinutes: window } = usePolicy();
  if (strategy !== 'DEPOSIT') return null;
  return (
    <>
      <DepositAmountField />
      <WindowField label={__('Deposit is refundable')} none={NON_REFUNDABLE.label} />
      {Number(window) === NON_REFUNDABLE.value && <Callout description={NON_REFUNDABLE.description} />}
      <NoShowFeeField />
      <ServiceFeesSection />
      <AdvancedOptionsSection />
    </>
  );
}
