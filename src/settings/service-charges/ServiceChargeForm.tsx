/*
 * Draws the form for adding or editing a service charge: name and description, then the rates,
 * then what the charge applies to and its tax rate. The sections take no props; they read and
 * write the values through the form context typed by `ServiceChargeValues`, so the form has to
 * stand inside a `FormBinding` that supplies them. Choosing certain item types mounts a further
 * list of checkboxes, which brings its own validation along.
 */
import { useSelector } from 'react-redux';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { TaxRateSelectField } from '#src/settings/taxes/TaxRateSelectField.tsx';
import { __ } from '#src/settings/texts.ts';
import { ITEM_KIND_FLAGS, toItemKindFlags } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ITEM_KIND_LABELS } from './itemKindLabels.ts';
import { ServiceChargeRatesSection } from './ServiceChargeRatesSection.tsx';
import { SERVICE_CHARGE_APPLY_ON, type ServiceChargeValues } from './serviceChargeValues.ts';

const Fields = FormBinding.of<ServiceChargeValues>();

const { FULL_SALE, ITEM_KINDS } = SERVICE_CHARGE_APPLY_ON;

interface ServiceChargeFormProps {
  isEdit: boolean;
  onClose: () => void;
  onDelete?: () => unknown;
}

/**
 * The props are handed on whole, so a property added to them reaches `SettingsModalForm` as well.
 */
export const ServiceChargeForm = (modal: ServiceChargeFormProps) => (
  <SettingsModalForm
    {...modal}
    title={modal.isEdit ? __('Edit service charge') : __('Add a service charge')}
    description={__(
      'Create or update fees you pass on to clients for services, supplies, or operational costs. (e.g., Green Fee or Supplies Contribution).',
    )}
    width="medium"
    skipFormStructure
    skipFormDivider
  >
    <ServiceChargeBasicsSection />
    <ServiceChargeRatesSection />
    <ServiceChargeSettingsSection />
  </SettingsModalForm>
);

const ServiceChargeBasicsSection = () => (
  <>
    <Fields.TextField
      name="name"
      label={__('Name')}
      placeholder={__('Enter name')}
      maxLength={100}
      validate={formValidators.required()}
    />
    <Fields.TextArea
      name="description"
      label={__('Description')}
      description={__('For internal use only.')}
      placeholder={__('Description for your service charge')}
    />
  </>
);

function ServiceChargeSettingsSection() {
  // The checkboxes and their validator are mounted only while ITEM_KINDS is chosen, so a new
  // charge on the whole sale isn't asked for an item type. Going back to the whole sale doesn't
  // clear the flags here; `toServiceChargeAttributes` writes them as false on saving.
  const { applyServiceChargeOn } = Fields.useFormContext().values;
  return (
    <>
      <FormStructure.Subsection.Header
        title={__('Settings')}
        description={__('Set how the service charge is applied and it’s tax rate')}
      />
      <Fields.RadioMultipleField
        name="applyServiceChargeOn"
        label={__('Applies to')}
        options={[
          { value: FULL_SALE, label: __('The whole sale') },
          { value: ITEM_KINDS, label: __('Certain item types') },
        ]}
      />
      {applyServiceChargeOn === ITEM_KINDS && <ItemKindChoices />}
      <ServiceChargeTaxRateSelect />
    </>
  );
}

function ItemKindChoices() {
  const { values, initialValues, setValues } = Fields.useFormContext();
  // A charge that already applies to vouchers keeps the option even with the flag off, so that it
  // can be seen and unticked. The test uses the initial values because with the current ones the
  // option would vanish at the moment it is unticked.
  const hasVouchers = useFlag('KRENDAL_VOUCHERS_ENABLED') || initialValues.applyToVouchers;
  // The form holds one boolean per item kind, while the list wants an array of the ticked ones, in
  // the order of ITEM_KIND_FLAGS.
  const chosen = ITEM_KIND_FLAGS.filter((flag) => values[flag]);
  // The first field shows the error for all of them.
  const { error } = Fields.useFormField('applyToServices', {
    // The check looks at all ticked kinds and not at the value of `applyToServices`, so ticking
    // only products passes although that field itself is false.
    validate: () => (chosen.length > 0 ? undefined : __('Choose at least one item type')),
  });
  // On a change, `toItemKindFlags` builds the booleans anew from the ticked flags, so an unticked
  // kind becomes false, and one `setValues` writes them together. The error is dropped as soon as
  // something is ticked, whatever the field still reports.
  return (
    <ChoiceListCheckbox
      label={__('Item types')}
      error={chosen.length > 0 ? undefined : error}
      value={chosen}
      onChange={(flags) => void setValues({ ...values, ...toItemKindFlags((flag) => flags.includes(flag)) })}
    >
      {ITEM_KIND_FLAGS.filter((flag) => hasVouchers || flag !== 'applyToVouchers').map((flag) => (
        <ChoiceListCheckbox.Item key={flag} value={flag} label={ITEM_KIND_LABELS[flag]()} />
      ))}
    </ChoiceListCheckbox>
  );
}

function ServiceChargeTaxRateSelect() {
  // The rates are only read from the store here. `ServiceChargesPage` requests them and doesn't
  // render the modals until they have arrived.
  const taxRates = useSelector(taxRateSelectors.getTaxRatesList);
  return (
    <TaxRateSelectField<ServiceChargeValues>
      name="taxRateId"
      label={__('Tax rate')}
      noTaxLabel={__('No tax rate applied')}
      taxRates={taxRates}
    />
  );
}
