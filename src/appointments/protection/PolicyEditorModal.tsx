/*
 * Lets staff change the fee, the automatic cancellation and the consent of one appointment's
 * policy in a modal. The fee can be typed as money or as a percentage of the total, but it is
 * checked, described and handed over as money. Nothing is saved here: on submit the policy goes to
 * onApply, whose owner keeps it, and the modal closes.
 */
import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import type { ProtectionChoice } from '#src/appointments/booking-items/BookingItem.ts';
import { EDIT_DRAWER_VIEWS } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { useDecimalsOfUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import {
  getFeeAmount,
  getFeePercentageOfTotal,
  toNumberOrZero,
  useFormatAmount,
} from '#src/payment-processing/shared/feeValues.ts';
import {
  AutoCancellationDeadlineFields,
  type AutoCancellationValues,
  FeeAmountPrefix,
  toAutoCancellation,
  toAutoCancellationValues,
} from '#src/payment-processing/shared/policyFields.tsx';
import { useAutoCancellationTexts } from '#src/payment-processing/shared/useAutoCancellationTexts.ts';
import { FEE_AMOUNT_TYPE_OPTIONS } from '#src/settings/shared/feeAmountTypeOptions.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { AppointmentProtectionFees } from './protectionFees.ts';

const Fields = FormBinding.of<PolicyValues>();

const PROTECTION_FEE_FORM_FIELDS = {
  feeValue: 'feeValue',
  feeType: 'feeType',
  clientConsent: 'clientConsent',
} as const;

/**
 * The fee as typed. feeValue means nothing without feeType: '20' is an amount of money with FIXED
 * and a share of the total with PERCENTAGE.
 */
interface FeeValues {
  feeValue: string;
  feeType: string;
}

interface PolicyValues extends FeeValues, AutoCancellationValues {
  clientConsent: boolean;
}

/** What a fee comes to, with the decimals of the business's currency. */
function useAmountOf(total: string) {
  // The returned function takes the values as an argument, so the validation can try out text that
  // isn't in the form yet, and the submit handler can use the same calculation.
  const { places } = usePriceFormatter();
  return ({ feeValue, feeType }: FeeValues) => getFeeAmount(feeValue, feeType, total, places);
}

/** Switching between money and percent keeps the amount. */
function FeeField({ total, isDeposit }: { total: string; isDeposit: boolean }) {
  const { values, setValues, setFieldValue } = Fields.useFormContext();
  const format = useFormatAmount();
  const amountOf = useAmountOf(total);
  const decimalsOf = useDecimalsOfUnit();
  // Converts to money before checking, so one limit serves both units. With a total of 80, 25
  // percent comes to 20 and passes, while a fixed 90 is refused. A fee equal to the total is
  // allowed.
  function validate(feeValue: string) {
    const amount = toNumberOrZero(amountOf({ ...values, feeValue }));
    if (amount > Number(total))
      return __('The amount can’t be more than the total of %{total}', { total: format(total) });
    // A deposit of zero, or an empty field, is refused because there would be nothing to collect.
    // A late cancellation fee may be zero.
    return isDeposit && !amount ? __('Enter a deposit amount') : undefined;
  }
  const { error } = Fields.useFormField(PROTECTION_FEE_FORM_FIELDS.feeValue, { validate });
  // The number of decimals depends on the chosen unit, so it changes when the unit does.
  const input = useDecimalInput({
    onlyPositive: true,
    allowEmpty: true,
    precision: decimalsOf(values.feeType),
    value: values.feeValue,
    onChange: (text) => void setFieldValue(PROTECTION_FEE_FORM_FIELDS.feeValue, text),
  });
  // The amount has to be worked out with the old unit before the new one is set. With a total of
  // 50, 20 percent becomes a fixed 10, and switching back gives 20 percent again. Unit and number
  // are set in one call, so the old number is never read with the new unit.
  function changeUnit(feeType: string) {
    const amount = amountOf(values);
    void setValues({
      ...values,
      feeType,
      feeValue: feeType === 'PERCENTAGE' ? getFeePercentageOfTotal(amount, total) : amount,
    });
  }
  return (
    <NumberFieldWithSegmentedControl
      {...input}
      name={PROTECTION_FEE_FORM_FIELDS.feeValue}
      label={isDeposit ? __('Deposit amount') : __('Late cancellation fee')}
      description={__('%{amount} of %{total}', {
        amount: format(toNumberOrZero(amountOf(values))),
        total: format(total),
      })}
      error={error}
      prefix={<FeeAmountPrefix feeType={values.feeType} />}
      options={FEE_AMOUNT_TYPE_OPTIONS}
      selectedOption={values.feeType}
      onOptionChange={changeUnit}
    />
  );
}

/**
 * The fees show what the editor starts from, and total is the price that limits the fee and that
 * percentages refer to.
 */
interface EditorProps {
  fees: AppointmentProtectionFees;
  total: string;
  isEditingAppointment: boolean;
  onApply: (policy: NonNullable<ProtectionChoice['ownPolicy']>) => void;
}

function PolicyEditor({
  fees,
  total,
  isEditingAppointment,
  onApply,
  closeModal,
}: EditorProps & RoutedModalProps) {
  const amountOf = useAmountOf(total);
  const isDeposit = fees.strategy === 'DEPOSIT';
  const autoCancellation = useAutoCancellationTexts(fees.strategy);
  // The fees carry amounts of money, so the form starts with FIXED even if the fee was entered as
  // a percentage last time.
  const feeValue = isDeposit ? fees.depositAmount : fees.cancellationFeeAmount;
  // Consent starts unticked each time the form is set up and is required, so a changed policy
  // can't be applied on an earlier agreement.
  return (
    <FormBinding<PolicyValues>
      initialValues={{
        feeValue,
        feeType: 'FIXED',
        clientConsent: false,
        ...toAutoCancellationValues(fees.autoCancellation),
      }}
      onSubmit={(values) => {
        // The percentage itself isn't handed over, just the money it comes to now: 25 percent of
        // 80 is passed on as '20' and won't follow a later change of the price. An empty fee is
        // passed on as '0'.
        onApply({
          feeAmount: String(toNumberOrZero(amountOf(values))),
          clientConsent: values.clientConsent,
          autoCancellation: toAutoCancellation(values),
        });
        closeModal();
      }}
    >
      {({ values }) => (
        <FormModal
          title={__('Edit policy')}
          description={__('For this appointment only.')}
          onClose={closeModal}
          footer={<FormSubmitButton>{__('Apply')}</FormSubmitButton>}
        >
          <FeeField total={total} isDeposit={isDeposit} />
          <Fields.SwitchField name="isAutoCancellationEnabled" {...autoCancellation} />
          {values.isAutoCancellationEnabled && (
            <AutoCancellationDeadlineFields isEditingAppointment={isEditingAppointment} />
          )}
          <Fields.SingleCheckboxField
            name={PROTECTION_FEE_FORM_FIELDS.clientConsent}
            label={__('The client has agreed to this policy')}
            validate={formValidators.requiredText(__('Confirm that the client has agreed'))}
          />
        </FormModal>
      )}
    </FormBinding>
  );
}

/**
 * The route supplies closeModal, and the other props come from the place where
 * PolicyEditorModal.Route is rendered.
 */
export const PolicyEditorModal = createModalRoute(PolicyEditor, EDIT_DRAWER_VIEWS.POLICY);
