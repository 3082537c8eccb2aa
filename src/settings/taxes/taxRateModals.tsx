/*
 * One form creates and edits a single tax rate. AddTaxRateModal opens it empty, and
 * EditTaxRateModal looks up the rate by the id in the route. The rate is handled as text from the
 * field to saveTaxRate, and keepRate tidies it on the way.
 */
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import type { TaxRate } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { confirmTaxDeletion } from './confirmTaxDeletion.ts';
import { readTax, saveTaxRate } from './taxWrites.ts';

interface TaxRateValues {
  name: string;
  /**
   * Text, so that unfinished input such as "8." can stay in the field. keepRate turns a comma into
   * a point and cuts extra decimals: "8,87512" becomes "8.87512" and then "8.8751".
   */
  rate: string;
}

/**
 * Ties the fields to TaxRateValues, so that the compiler can check their names.
 */
const Fields = FormBinding.of<TaxRateValues>();

/** Up to four decimals, and no zeros added: 20 and 8.875 both read as typed. */
const keepRate = (text: string) =>
  /^\d*\.?\d{0,4}/.exec(text.replace(',', '.').replaceAll(/[^\d.]/g, ''))?.[0];

/**
 * A stored rate of 0 reads as "0", because ?? replaces only null and undefined. A new tax starts
 * with an empty rate, which the required validator refuses.
 */
const toValues = (tax?: TaxRate): TaxRateValues => ({
  name: tax?.name ?? '',
  rate: String(tax?.rate ?? ''),
});

/**
 * Whether a tax is given decides the title, whether there is a stored record to read again, and
 * whether saving updates or creates.
 */
function TaxRateForm({ tax, closeModal }: RoutedModalProps & { tax?: TaxRate }) {
  const save = saveAndClose<TaxRateValues>({
    save: (values) => saveTaxRate(tax?.id, values),
    done: __('Tax rate saved'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={toValues(tax)}
      stored={tax && { read: async () => toValues(await readTax(tax.id)), tables: ['taxRates'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={tax ? __('Edit tax rate') : __('Add new tax rate')}
        description={__('To apply this rate to your products and services, change your tax defaults.')}
        width="medium"
        isEdit={Boolean(tax)}
        onDelete={async () => tax && (await confirmTaxDeletion(tax)) && closeModal()}
        onClose={closeModal}
      >
        <Fields.TextField
          name="name"
          label={__('Tax name')}
          maxLength={100}
          validate={formValidators.required()}
        />
        <Fields.NumberField
          name="rate"
          label={__('Tax rate')}
          prefix={<NumberField.TextPrefix>%</NumberField.TextPrefix>}
          normalize={keepRate}
          validate={[formValidators.required(), formValidators.range(0, 100)]}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

function EditTaxRate(modal: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    taxRateSelectors.getTaxRate(state, modal.match.params.taxRateId),
  );
  const tax = useOpenedRecord(stored, modal.closeModal);
  // Without a record nothing is rendered; passing undefined on would open the form for a new rate.
  return tax && <TaxRateForm {...modal} tax={tax} />;
}

export const AddTaxRateModal = createModalRoute(TaxRateForm, 'add-tax-rate');
export const EditTaxRateModal = createModalRoute(EditTaxRate, 'edit-tax-rate', 'taxRateId');
