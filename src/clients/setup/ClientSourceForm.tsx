/*
 * Shows the modal form for adding or editing a client source. With an id that is found in the
 * store, the form starts from that source and can read it again from the server; otherwise it
 * starts empty and active. Saving creates or updates depending on whether an id was given, and the
 * form closes only after a truthy result.
 */
import { useState } from 'react';
import { nameOfSource } from '#src/clients/shared/nameOfSource.ts';
import { __ } from '#src/clients/texts.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { referralSourceSelectors } from './clientSettingSelectors.ts';
import { readSources, useClientSourceMutations } from './clientSources.ts';

const Fields = FormBinding.of<ClientSourceValues>();

interface ClientSourceValues {
  clientSourceName: string;
  clientSourceActive: boolean;
}

const toValues = (
  source?: Parameters<typeof nameOfSource>[0] & { isActive: boolean },
): ClientSourceValues => ({
  clientSourceName: source ? nameOfSource(source) : '',
  clientSourceActive: source?.isActive ?? true,
});

/**
 * `readSources` has to finish first, because the list is then taken from the store. A source that
 * is no longer in it is reported as GONE.
 */
async function readValues(sourceId: string) {
  await readSources();
  const sources = referralSourceSelectors.getSortedReferralSourceList(store.getState());
  const source = sources.find(({ id }) => id === sourceId);
  if (!source) throw GONE;
  return toValues(source);
}

interface ClientSourceFormProps {
  clientSourceId?: string;
  isEdit?: boolean;
  onDelete?: (id: string) => unknown;
  onClose: () => void;
}

export function ClientSourceForm({ clientSourceId, isEdit, onDelete, onClose }: ClientSourceFormProps) {
  // Read once when the form opens, so later changes in the store don't swap or remove the source
  // under the person editing it.
  const [sources] = useState(() => referralSourceSelectors.getSortedReferralSourceList(store.getState()));
  const source = sources.find(({ id }) => id === clientSourceId);
  const { createSource, updateSource } = useClientSourceMutations();

  async function save({ clientSourceName, clientSourceActive: isActive }: ClientSourceValues) {
    // The field shows the result of `nameOfSource`, which may differ from the stored name. A
    // default source therefore sends its stored name back unchanged.
    const name = source?.isDefault ? source.name : clientSourceName.trim();
    if (await (clientSourceId ? updateSource(clientSourceId, name, isActive) : createSource(name, isActive)))
      onClose();
  }

  // Outer spaces and case are ignored, so " Friend " clashes with "friend". The source being
  // edited is skipped, or it would clash with itself.
  const isUnique = (text: string) =>
    sources.some(({ id, name }) => id !== clientSourceId && name.toLowerCase() === text.trim().toLowerCase())
      ? __('A source with this name already exists')
      : undefined;

  return (
    <FormBinding
      initialValues={toValues(source)}
      stored={source && { read: () => readValues(source.id), tables: ['clientSources'] }}
      onSubmit={save}
    >
      <SettingsModalForm
        formId="client-source-create-form"
        width="medium"
        title={isEdit ? __('Edit client sources') : __('Add client sources')}
        isEdit={isEdit}
        onDelete={source && !source.isDefault ? () => onDelete?.(source.id) : undefined}
        onClose={onClose}
      >
        <Fields.TextField
          name="clientSourceName"
          label={__('Client source name')}
          placeholder={__('e.g. Location promotion')}
          disabled={source?.isDefault}
          validate={[formValidators.required(), formValidators.maxLength(50), isUnique]}
        />
        <Fields.SingleCheckboxField name="clientSourceActive" label={__('Active')} />
      </SettingsModalForm>
    </FormBinding>
  );
}
