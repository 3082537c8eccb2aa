/*
 * Edits receipt numbering in two routed modals, one for a single sequence and one with a row for
 * each sequence that has a location. Both use PrefixField and NextValueField, work on the strings
 * that toSequenceValues makes, and save through saveSequence, which turns the number back. Their
 * read functions first load the list through the API and then select from the store, so the order
 * of those two steps matters.
 */
import { useSelector } from 'react-redux';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { type BulkColumn, BulkEditForm, type BulkValues } from '#src/settings/taxes/BulkEditForm.tsx';
import { __ } from '#src/settings/texts.ts';
import { HIGHEST_RECEIPT_NUMBER, RECEIPT_PREFIX_LIMIT } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { invoiceSequenceSelectors, saveSequence, type SequenceValues, toSequenceValues } from './receipts.ts';

/**
 * Loosely typed because the two forms name their fields differently. The `Values` parameter of the
 * field components below checks the names instead.
 */
const Fields = FormBinding.of<Record<string, unknown>>();

const RECEIPT_SEQUENCE_FIELDS = {
  PREFIX: { field: 'prefix', label: () => __('Receipt No. Prefix') },
  NEXT_VALUE: { field: 'nextValue', label: () => __('Next receipt number') },
} as const;
const { PREFIX, NEXT_VALUE } = RECEIPT_SEQUENCE_FIELDS;

interface SequenceRow extends SequenceValues {
  id: string;
  name: string;
}

const RECEIPT_SEQUENCING_BULK_EDIT_COLUMNS: readonly BulkColumn<SequenceRow>[] = [
  { type: 'name', title: () => __('Location'), width: '33.33%' },
  { type: PREFIX.field, title: PREFIX.label, width: '33.33%' },
  { type: NEXT_VALUE.field, title: () => __('Next Receipt Number'), width: '33.33%' },
];

interface FieldProps<Values> {
  name: FieldName<Values>;
  label: string;
  isLabelHidden?: boolean;
}

const PrefixField = <Values,>(field: FieldProps<Values>) => (
  <Fields.TextField {...field} maxLength={RECEIPT_PREFIX_LIMIT} />
);

/**
 * Typing or pasting 'No. 1,042' leaves '1042', as everything but the digits 0 to 9 is removed. The
 * value stays a string here; saveSequence makes the number of it.
 */
const NextValueField = <Values,>(field: FieldProps<Values>) => (
  <Fields.NumberField
    {...field}
    inputMode="numeric"
    normalize={(text: string) => text.replaceAll(/\D/g, '')}
    validate={[formValidators.required(), formValidators.range(1, HIGHEST_RECEIPT_NUMBER)]}
  />
);

/**
 * A sequence without a location has no name to show, so flatMap drops it by returning an empty
 * array. The others become flat rows such as { id, name, prefix: 'A-', nextValue: '42' }.
 */
async function readSequences() {
  await providerApi.readInvoiceSequenceList();
  return invoiceSequenceSelectors
    .getInvoiceSequenceList(store.getState())
    .flatMap(({ id, location, ...sequence }) =>
      location ? [{ id, name: location.name, ...toSequenceValues(sequence) }] : [],
    );
}

function EditSequence({ match, closeModal }: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    invoiceSequenceSelectors.getInvoiceSequence(state, match.params.receiptSequenceId),
  );
  const sequence = useOpenedRecord(stored, closeModal);
  if (!sequence) return null;

  // Asks the store at the moment of the call, because the rendered `sequence` may be older by
  // then. The opened record stands in when the store no longer has the sequence.
  const readNow = () =>
    toSequenceValues(invoiceSequenceSelectors.getInvoiceSequence(store.getState(), sequence.id) ?? sequence);
  async function read() {
    await providerApi.readInvoiceSequenceList();
    return readNow();
  }
  const save = saveAndClose<SequenceValues>({
    save: (values) => saveSequence(sequence.id, changedFields(readNow(), values)),
    done: __('Receipt numbering updated'),
    close: closeModal,
  });
  return (
    <FormBinding
      initialValues={toSequenceValues(sequence)}
      stored={{ read, tables: ['locations'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Receipt numbering')}
        description={sequence.location?.name}
        width="medium"
        isEdit
        onClose={closeModal}
      >
        <PrefixField<SequenceValues> name={PREFIX.field} label={PREFIX.label()} />
        <NextValueField<SequenceValues> name={NEXT_VALUE.field} label={NEXT_VALUE.label()} />
      </SettingsModalForm>
    </FormBinding>
  );
}

function BulkEditSequences({ closeModal }: RoutedModalProps) {
  const isLabelHidden = !useIsMobile();
  return (
    <BulkEditForm
      title={__('Edit receipt numbering')}
      columns={RECEIPT_SEQUENCING_BULK_EDIT_COLUMNS}
      readRows={readSequences}
      tables={['locations']}
      renderField={(field, { type }) => {
        // Every type except 'prefix' ends up with the number field, so another editable text
        // column would need a case of its own here.
        const Field = type === PREFIX.field ? PrefixField : NextValueField;
        return <Field<BulkValues<SequenceRow>> {...field} isLabelHidden={isLabelHidden} />;
      }}
      saveRow={saveSequence}
      done={__('Receipt numbering updated')}
      onClose={closeModal}
    />
  );
}

/**
 * The parameter name has to match `match.params.receiptSequenceId` in EditSequence. The numbering
 * list fills it with navigateTo([id]).
 */
export const ReceiptSequencingEditModal = createModalRoute(
  EditSequence,
  'receipt-sequencing/edit',
  'receiptSequenceId',
);
export const ReceiptSequencingBulkEditModal = createModalRoute(BulkEditSequences, 'bulk-edit');
