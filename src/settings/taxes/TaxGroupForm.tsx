/*
 * The fields of a tax group and the check of its members. Each member has a row with a select, and
 * a row may stay at "no tax". The form, its values and saving belong to whoever renders it around
 * these fields.
 */
import { formValidators } from '#src/core/validators/formValidators.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { NO_TAX, type TaxRate } from '#src/settings/shared/TaxRate.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TaxRateSelectField } from './TaxRateSelectField.tsx';

/**
 * The upper limit of rows. There are never more rows than taxes: two taxes give two rows, five
 * give three.
 */
export const MOST_GROUP_MEMBERS = 3;

export interface TaxGroupValues {
  name: string;
  /** By row, the id or "no-tax". */
  members: Record<`${number}`, string>;
}

const Fields = FormBinding.of<TaxGroupValues>();

/**
 * The ids in the order of their rows, without the rows left at "no tax".
 */
export const chosenMembers = ({ members }: TaxGroupValues) =>
  Object.values(members).filter((id) => id !== NO_TAX);

/**
 * Puts each error at the index of its row. With A, "no-tax", "no-tax" only one tax is chosen, so
 * the first empty row, the second, asks for more and the third stays quiet. With A, A, "no-tax"
 * the count is two, and the second row is reported as a repeat.
 */
export function validateTaxGroup(values: TaxGroupValues) {
  const isShort = chosenMembers(values).length < 2;
  const members = Object.values(values.members).map((id, row, all) => {
    const isFirst = all.indexOf(id) === row;
    if (id === NO_TAX) return isShort && isFirst ? __('A group needs at least two taxes') : undefined;
    return isFirst ? undefined : __('This tax is already in the group');
  });
  // Without an error the result has to be undefined, not a list of undefined entries.
  return members.some(Boolean) ? { members } : undefined;
}

interface TaxGroupFormProps {
  /** The single rates to choose from. */
  taxes: readonly TaxRate[];
  taxGroupId?: string;
  closeModal: () => void;
  onDeletePress?: () => unknown;
}

export const TaxGroupForm = ({ taxes, taxGroupId, closeModal, onDeletePress }: TaxGroupFormProps) => (
  <SettingsModalForm
    formId="tax-group"
    title={taxGroupId ? __('Edit tax group') : __('Add new tax group')}
    description={__(
      'Combine multiple taxes into a group, each tax still shows individually on sales receipts and reports. To apply this group to your products and services, adjust your tax default settings.',
    )}
    width="medium"
    isEdit={Boolean(taxGroupId)}
    onDelete={onDeletePress}
    onClose={closeModal}
  >
    <Fields.TextField
      name="name"
      label={__('Tax group name')}
      maxLength={100}
      validate={formValidators.required()}
    />
    {taxes.slice(0, MOST_GROUP_MEMBERS).map(({ id }, row) => (
      <TaxRateSelectField<TaxGroupValues>
        key={id}
        name={`members.${row}`}
        label={__('Tax %{number}', { number: row + 1 })}
        taxRates={taxes}
      />
    ))}
  </SettingsModalForm>
);
