/*
 * One form creates and edits tax groups, whose members are single tax rates. AddTaxGroupModal
 * opens the editor without a group, while EditTaxGroupModal first finds the group by the id in the
 * route. The editor turns a group into form values with toValues, and toFields turns them back
 * into a name and member ids for saveTaxGroup.
 */
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { NO_TAX, type TaxRate } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { confirmTaxDeletion } from './confirmTaxDeletion.ts';
import {
  chosenMembers,
  MOST_GROUP_MEMBERS,
  TaxGroupForm,
  type TaxGroupValues,
  validateTaxGroup,
} from './TaxGroupForm.tsx';
import { readTax, saveTaxGroup } from './taxWrites.ts';

const toFields = (values: TaxGroupValues) => ({ name: values.name, memberIds: chosenMembers(values) });

function TaxGroupEditor({ group, closeModal }: RoutedModalProps & { group?: TaxRate }) {
  const taxes = useSelector(taxRateSelectors.getSingleTaxRatesList);
  // Members become an object keyed by row number, with one row for each single tax up to
  // MOST_GROUP_MEMBERS. With three taxes and a group of two, rows 0 and 1 hold the members' ids
  // and row 2 holds NO_TAX, provided that the limit is at least three.
  const toValues = (stored?: TaxRate): TaxGroupValues => ({
    name: stored?.name ?? '',
    members: {
      ...taxes.slice(0, MOST_GROUP_MEMBERS).map((_, row) => stored?.taxRates?.[row]?.id ?? NO_TAX),
    },
  });
  const save = saveAndClose<TaxGroupValues>({
    // An undefined id makes saveTaxGroup create a group instead of updating one.
    save: (values) => saveTaxGroup(group?.id, toFields(values)),
    done: __('Tax group saved'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={toValues(group)}
      stored={group && { read: async () => toValues(await readTax(group.id)), tables: ['taxRates'] }}
      validate={validateTaxGroup}
      onSubmit={save}
    >
      <TaxGroupForm
        taxes={taxes}
        taxGroupId={group?.id}
        closeModal={closeModal}
        onDeletePress={async () => group && (await confirmTaxDeletion(group)) && closeModal()}
      />
    </FormBinding>
  );
}

function EditTaxGroup(modal: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    taxRateSelectors.getTaxRate(state, modal.match.params.taxGroupId),
  );
  const group = useOpenedRecord(stored, modal.closeModal);
  // Renders nothing without a group, so the editor never mistakes a missing record for a new one.
  return group && <TaxGroupEditor {...modal} group={group} />;
}

export const AddTaxGroupModal = createModalRoute(TaxGroupEditor, 'add-tax-group');
export const EditTaxGroupModal = createModalRoute(EditTaxGroup, 'edit-tax-group', 'taxGroupId');
