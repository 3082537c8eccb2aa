import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { FILE_NAME_PARTS_PATTERN } from './noteAttachments.ts';
import type { CustomerNoteAttachments } from './noteModels.ts';
import { notesApi } from './notesApi.ts';

export interface Folder {
  id: string;
  name: string;
}

const NO_FOLDER = 'none';

const NameDialog = ({
  title,
  onClose,
  children,
}: {
  title: string;
  onClose: () => void;
  children?: ReactNode;
}) => (
  <FormDialog title={title} submitLabel={__('Save')} mobileHeight="hug" onClose={onClose}>
    <FormBinding.NextDSTextField
      name="name"
      label={__('Name')}
      maxLength={100}
      validate={formValidators.required()}
    />
    {children}
  </FormDialog>
);

interface FolderFormProps {
  customerId: string;
  onSaved: (folderId: string) => void;
  onClose: () => void;
}

export function FolderForm({ customerId, onSaved, onClose }: FolderFormProps) {
  async function save(attributes: { name: string }) {
    const { body } = await notesApi.createCustomerFolder<{ data: { id: string } }>(
      {
        data: { type: 'customer-folders', attributes },
      },
      customerId,
    );
    onSaved(body.data.id);
    onClose();
  }
  return (
    <FormBinding initialValues={{ name: '' }} onSubmit={save}>
      <NameDialog title={__('New folder')} onClose={onClose} />
    </FormBinding>
  );
}

interface FileFormProps {
  file: CustomerNoteAttachments;
  folders: readonly Folder[];
  onSaved: () => void;
  onClose: () => void;
}

/** A file keeps its extension. */
export function FileForm({ file, folders, onSaved, onClose }: FileFormProps) {
  const [, stem = '', extension = ''] = FILE_NAME_PARTS_PATTERN.exec(file.fileName) ?? [];
  const initialValues = { name: stem, folderId: file.folderId ?? NO_FOLDER, visible: file.visible };
  async function save({ name, folderId, visible }: typeof initialValues) {
    const attributes = {
      fileName: name.trim() + extension,
      folderId: folderId === NO_FOLDER ? null : folderId,
      visible,
    };
    await notesApi.patchCustomerFile(file.id, { data: { type: 'customer-note-attachments', attributes } });
    onSaved();
    onClose();
  }
  return (
    <FormBinding initialValues={initialValues} onSubmit={save}>
      <NameDialog title={__('Edit file')} onClose={onClose}>
        <FormBinding.NextDSSelect name="folderId" label={__('Folder')}>
          {[{ id: NO_FOLDER, name: __('No folder') }, ...folders].map(({ id, name }) => (
            <FormBinding.NextDSSelect.Option key={id} value={id}>
              {name}
            </FormBinding.NextDSSelect.Option>
          ))}
        </FormBinding.NextDSSelect>
        <FormBinding.NextDSSwitchField name="visible" label={__('Visible to the client')} />
      </NameDialog>
    </FormBinding>
  );
}
