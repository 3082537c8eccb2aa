/*
 * Defines the two steps of the voucher wizard, their fields and the check that keeps an invalid
 * first step from being skipped. The step components share one form through useVoucherForm, so
 * values typed in one are available in the other and in the previews. VOUCHER_WIZARD_STEPS ties
 * each component to its URL, its title and the names of its fields, and the guard uses those names
 * to tell which step an error belongs to.
 */
import { useEffect, useEffectEvent } from 'react';
import { GradientField } from '#src/catalog/prepaid/GradientField.tsx';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { ChoiceSelect, FormSection, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { toPeriodOptions } from '#src/catalog/shared/validityPeriods.ts';
import { __ } from '#src/catalog/texts.ts';
import { GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { describeDiscount, type VoucherFormValues } from './voucherForm.ts';

/**
 * Binds the field components to the voucher's values, so that a misspelt field name can be caught
 * by the compiler.
 */
const Fields = FormBinding.of<VoucherFormValues>();

export const useVoucherForm = () => Fields.useFormContext();

function CreateVoucherStep() {
  // Follows the typed amounts: a value of 100 and a retail price of 80 show 20% off. It is false
  // when nothing is saved, which hides the line.
  const discount = describeDiscount(useVoucherForm().values);
  return (
    <FormSection title={VOUCHER_WIZARD_STEPS[0].title()} description={__('Step 1 of 2')}>
      <Fields.TextField name="name" label={__('Voucher name')} maxLength={255} />
      <FormStructure.Row splitEqually>
        <MoneyField<VoucherFormValues> name="value" label={__('Value')} />
        <MoneyField<VoucherFormValues> name="retailPrice" label={__('Retail price')} />
      </FormStructure.Row>
      {discount && <Text color="positive">{discount}</Text>}
      <ChoiceSelect<VoucherFormValues>
        name="expirationPeriod"
        label={__('Valid for')}
        options={toPeriodOptions(GIFT_CARD_VALIDITY_PERIODS)}
      />
      <ServicePickerField<VoucherFormValues>
        name="services"
        label={__('Included services')}
        includeSelectAll
        filter={offerItemFilters.excludeServicesDisabledForVouchers}
      />
      <Fields.SwitchField name="availableOnline" label={__('Sell online')} />
    </FormSection>
  );
}

function CustomizeVoucherStep() {
  // Switching the notes off only hides the field in this step; toVoucherAttributes passes on the
  // text together with the switch.
  const { notesEnabled } = useVoucherForm().values;
  return (
    <FormSection title={VOUCHER_WIZARD_STEPS[1].title()} description={__('Step 2 of 2')}>
      <Fields.TextArea name="description" label={__('Text above the voucher')} maxLength={1000} />
      <GradientField />
      <Fields.SwitchField name="bookNowButtonEnabled" label={__('Show a booking button')} />
      <Fields.SwitchField name="notesEnabled" label={__('Add notes for the client')} />
      {notesEnabled && <Fields.TextArea name="notes" label={__('Notes')} maxLength={1000} />}
    </FormSection>
  );
}

/**
 * The order counts: the components take their titles by index, and the guard looks up the step
 * before the current one. A new field must be listed under its step, or its errors won't send
 * anyone back.
 */
export const VOUCHER_WIZARD_STEPS = [
  {
    id: '1',
    url: '/create-voucher',
    // A function, so the text is looked up when the step is rendered and not when the module
    // loads.
    title: () => __('Voucher details'),
    component: CreateVoucherStep,
    fieldsNameInStep: ['name', 'value', 'retailPrice', 'expirationPeriod', 'services', 'availableOnline'],
  },
  {
    id: '2',
    url: '/customize-voucher',
    title: () => __('Text and color'),
    component: CustomizeVoucherStep,
    fieldsNameInStep: ['description', 'color', 'bookNowButtonEnabled', 'notesEnabled', 'notes'],
  },
] as const;

/** Returns to the previous step if that is invalid. */
export function useVoucherWizardStepGuard(currentStep: number, goToStep: (step: number) => void) {
  const { validateForm } = useVoucherForm();
  // As an effect event it sees the latest form and callback without being a dependency of the
  // effect.
  const check = useEffectEvent(async () => {
    // The first step has index 0, so there is nothing before it and no validation.
    const before = VOUCHER_WIZARD_STEPS[currentStep - 1];
    if (!before) return;
    const errors = await validateForm();
    // The whole form is validated, but errors in the current step's own fields are ignored here.
    if (before.fieldsNameInStep.some((field) => errors[field])) goToStep(currentStep - 1);
  });
  // Runs on arrival at a step, including when it is opened directly by its URL, and not on every
  // keystroke.
  useEffect(() => void check(), [currentStep]);
}
