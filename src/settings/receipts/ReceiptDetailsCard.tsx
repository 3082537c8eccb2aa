/*
 * Shows the receipt details that all locations share and edits them in a routed modal. TEXTS and
 * SWITCHES drive both the card and the form, so an entry added there appears in both, in the same
 * order. The stored record comes in as a prop of the card and of the modal; the form works on a
 * copy without the id, and a submit passes on the whole set of values.
 */
import { Link } from '#src/design-system/links/Link.tsx';
import { SettingsAddableDetailsGrid } from '#src/settings/hub/SettingsDetailsGrid.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __ } from '#src/settings/texts.ts';
import type { ReceiptDetailsValues } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ReceiptDetails } from './receiptRecords.ts';
import { readReceiptDetails, useUpdateProviderInvoiceSettings } from './receipts.ts';

const Fields = FormBinding.of<ReceiptDetailsValues>();

/**
 * The labels are functions so that `__` runs at each render and not once when the module loads.
 * `as const` keeps the keys as literal types, which lets `details[key]` and the field names be
 * checked.
 */
const TEXTS = [
  { key: 'title', label: () => __('Receipt title'), limit: 50 },
  { key: 'customLine1', label: () => __('Custom line 1'), limit: 100 },
  { key: 'customLine2', label: () => __('Custom line 2'), limit: 100 },
  { key: 'footer', label: () => __('Receipt footer'), limit: 255 },
] as const;

const SWITCHES = [
  { key: 'showClientContact', label: () => __('Client’s phone number and email') },
  { key: 'showClientAddress', label: () => __('Client’s address') },
] as const;

export function ReceiptDetailsCard({ details }: { details: ReceiptDetails }) {
  const edit = () => ReceiptDetailsEditModal.navigateTo();
  // Texts are passed on as they are stored, while a switch is turned into words: showClientAddress
  // false gives 'Not shown'.
  const items = [
    ...TEXTS.map(({ key, label }) => ({ key, label: label(), description: details[key] })),
    ...SWITCHES.map(({ key, label }) => ({
      key,
      label: label(),
      description: details[key] ? __('Shown') : __('Not shown'),
    })),
  ];
  return (
    <SettingsCard
      title={__('Receipt details')}
      description={__('These details are the same at every location')}
      titleSuffix={<Link text={__('Edit')} aria-label={__('Edit receipt details')} onAction={edit} />}
    >
      <SettingsAddableDetailsGrid items={items} onAdd={edit} />
    </SettingsCard>
  );
}

/**
 * Takes the id out, because the rest becomes the form's values and later the attributes of the
 * update request.
 */
function toValues(details: ReceiptDetails): ReceiptDetailsValues {
  const { id: _, ...values } = details;
  return values;
}

function EditReceiptDetails({ details, closeModal }: RoutedModalProps & { details: ReceiptDetails }) {
  const update = useUpdateProviderInvoiceSettings();
  // After a failure it stays, with all that was typed.
  const save = async (values: ReceiptDetailsValues) => {
    // `update` reports a failure by resolving to false, not by throwing, so its result has to be
    // tested here.
    if (await update(values)) closeModal();
  };
  return (
    <FormBinding
      initialValues={toValues(details)}
      stored={{ read: async () => toValues(await readReceiptDetails()), tables: ['sellingSettings'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        title={__('Receipt details')}
        description={__('Custom lines appear under your address. Use them for a tax number, for example.')}
        width="medium"
        isEdit
        onClose={closeModal}
      >
        {TEXTS.map(({ key, label, limit }) => {
          const Field = key === 'footer' ? Fields.TextArea : Fields.TextField;
          return <Field key={key} name={key} label={label()} maxLength={limit} />;
        })}
        {SWITCHES.map(({ key, label }) => (
          <Fields.SwitchField key={key} name={key} label={label()} />
        ))}
      </SettingsModalForm>
    </FormBinding>
  );
}

export const ReceiptDetailsEditModal = createModalRoute<{ details: ReceiptDetails }>(
  EditReceiptDetails,
  'edit',
);
