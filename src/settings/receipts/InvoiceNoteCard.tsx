/*
 * Shows the invoice note of one location in a card and lets it be edited in a routed modal. The
 * card keeps only the id of the chosen location and passes it on through the route, where
 * EditInvoiceNote looks the record up in the store again. FormBinding gets the starting text,
 * InvoiceNoteForm draws and validates the field, and a submit goes through saveAndClose to
 * saveInvoiceNote.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { Location } from '#src/core/entities/Location.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsLocationSelect } from '#src/settings/shared/SettingsLocationSelect.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { __ } from '#src/settings/texts.ts';
import { INVOICE_NOTE_LIMIT } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { saveInvoiceNote } from './receipts.ts';

interface InvoiceNoteValues {
  invoiceNote: string;
}

const Fields = FormBinding.of<InvoiceNoteValues>();

/** The note of one of these locations at a time. */
export function InvoiceNoteCard({ locations }: { locations: readonly Location[] }) {
  const [chosenId, setChosenId] = useState<string>();
  // Before a choice, or when the chosen location has left the list, the first location is shown.
  // The list must not be empty: the assertion only silences the type checker, and destructuring
  // undefined would throw. SalesAndReceiptsPage renders the card only when it has at least one
  // location.
  const { id, invoiceNote } = locations.find((location) => location.id === chosenId) ?? locations[0]!;
  return (
    <SettingsCard
      title={__('Invoice note')}
      description={__('Add information displayed on the invoice for this location')}
      titleSuffix={
        <Link
          text={__('Edit')}
          aria-label={__('Edit invoice note')}
          onAction={() => InvoiceNoteModal.navigateTo([id])}
        />
      }
    >
      <SettingsLocationSelect value={id} onChange={setChosenId} />
      <Text
        color={invoiceNote ? undefined : 'neutralFaded'}
        overflow="break"
        css={{ whiteSpace: 'pre-line' }}
      >
        {invoiceNote || __('No note added')}
      </Text>
    </SettingsCard>
  );
}

const InvoiceNoteForm = ({ onClose }: { onClose: () => void }) => (
  <SettingsModalForm
    formId="invoiceNoteForm"
    title={__('Invoice note')}
    description={__('Note displayed on client invoices from this location')}
    width="medium"
    isEdit
    onClose={onClose}
  >
    <Fields.TextArea
      name="invoiceNote"
      label={__('Invoice note')}
      placeholder={__('Add information displayed on the invoice for this location')}
      maxLength={INVOICE_NOTE_LIMIT}
      validate={[
        formValidators.requiredText(__('Invoice note is required')),
        formValidators.maxLength(
          INVOICE_NOTE_LIMIT,
          __('Invoice note must be less than or equal to 100 characters'),
        ),
      ]}
    />
  </SettingsModalForm>
);

/**
 * A missing location and a null note both become '', so the text area gets a string in either
 * case.
 */
const toValues = (location?: Location | null) => ({ invoiceNote: location?.invoiceNote ?? '' });

function EditInvoiceNote({ match, closeModal }: RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    locationSelectors.getLocation(state, match.params.locationId),
  );
  const location = useOpenedRecord(stored, closeModal);
  if (!location) return null;
  // Loads the list first and then asks the store directly, since `stored` still has the value of
  // the render that created this function. The `!` is needed because TypeScript doesn't carry the
  // null check above into a hoisted function declaration.
  async function read() {
    await readLocationList();
    return toValues(locationSelectors.getLocation(store.getState(), location!.id));
  }
  const save = saveAndClose<InvoiceNoteValues>({
    save: ({ invoiceNote }) => saveInvoiceNote(location.id, invoiceNote),
    done: __('Invoice note updated'),
    close: closeModal,
  });
  return (
    <FormBinding initialValues={toValues(location)} stored={{ read, tables: ['locations'] }} onSubmit={save}>
      <InvoiceNoteForm onClose={closeModal} />
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter. It has to match `match.params.locationId` above,
 * and the card supplies its value with navigateTo([id]).
 */
export const InvoiceNoteModal = createModalRoute(EditInvoiceNote, 'invoice-note', 'locationId');
