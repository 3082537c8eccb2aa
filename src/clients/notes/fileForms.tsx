/*
 * Dialogs for creating a folder and for editing a file's name, folder and visibility. Both wrap
 * the same name dialog in a form binding, which holds the values and calls `save` on submit. The
 * file form converts between the stored record and the form's values in both directions: the name
 * is split from its extension, and a missing folder becomes an option that can be selected.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { readRecord } from '#src/core/store/useRecord.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { FILE_NAME_PARTS_PATTERN } from './noteAttachments.ts';
import { CustomerNoteAttachments } from './noteModels.ts';
import { notesApi } from './notesApi.ts';

export interface Folder {
  id: string;
  name: string;
}

/**
 * Stands for null in the folder list, because a select option needs a string as its value.
 * `toFileValues` puts it in and `save` turns it back into null.
 */
const NO_FOLDER = 'none';

interface NameValues {
  name: string;
}

const Named = FormBinding.of<NameValues>();

/**
 * Has no form state of its own, so it must be rendered inside a `FormBinding`. Extra fields go
 * below the name as children.
 */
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
    <Named.TextField name="name" label={__('Name')} maxLength={100} validate={formValidators.required()} />
    {children}
  </FormDialog>
);

interface FolderFormProps {
  customerId: string;
  onSaved: (folderId: string) => void;
  onClose: () => void;
}

export function FolderForm({ customerId, onSaved, onClose }: FolderFormProps) {
  async function save(attributes: NameValues) {
    const { body } = await notesApi.createCustomerFolder(
      {
        data: { type: 'customer-folders', attributes },
      },
      customerId,
    );
    // Reached only when the folder has been created. After a failed request neither callback runs
    // and the dialog isn't closed from here.
    onSaved(body.data.id);
    onClose();
  }
  return (
    <FormBinding initialValues={{ name: '' }} onSubmit={save}>
      <NameDialog title={__('New folder')} onClose={onClose} />
    </FormBinding>
  );
}

interface FileValues extends NameValues {
  folderId: string;
  visible: boolean;
}

const Fields = FormBinding.of<FileValues>();

interface FileFormProps {
  file: CustomerNoteAttachments;
  folders: readonly Folder[];
  onSaved: () => void;
  onClose: () => void;
}

/**
 * Gives the whole match, the stem and the extension. "scan.final.pdf" yields "scan.final" and
 * ".pdf"; "README" yields an empty extension, and an empty name gives no parts at all.
 */
const partsOf = ({ fileName }: CustomerNoteAttachments) => FILE_NAME_PARTS_PATTERN.exec(fileName) ?? [];

const toFileValues = (file: CustomerNoteAttachments): FileValues => ({
  name: partsOf(file)[1] ?? '',
  folderId: file.folderId ?? NO_FOLDER,
  visible: file.visible,
});

/**
 * Uses the same conversion as the initial values, so the stored file and the form can be compared
 * field by field.
 */
const readFile = async (id: string) =>
  toFileValues(await readRecord(CustomerNoteAttachments, id, notesApi.readCustomerFile));

/** The file's extension can't be changed. */
export function FileForm({ file, folders, onSaved, onClose }: FileFormProps) {
  const [, , extension = ''] = partsOf(file);
  async function save({ name, folderId, visible }: FileValues) {
    // The extension is put back after the name is trimmed: " offer " for a file ending in ".pdf"
    // is sent as "offer.pdf".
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
    <FormBinding
      initialValues={toFileValues(file)}
      stored={{ read: () => readFile(file.id), tables: ['clientFiles'] }}
      onSubmit={save}
    >
      <NameDialog title={__('Edit file')} onClose={onClose}>
        <Fields.Select name="folderId" label={__('Folder')}>
          {[{ id: NO_FOLDER, name: __('No folder') }, ...folders].map(({ id, name }) => (
            <Fields.Select.Option key={id} value={id}>
              {name}
            </Fields.Select.Option>
          ))}
        </Fields.Select>
        <Fields.SwitchField name="visible" label={__('Visible to the client')} />
      </NameDialog>
    </FormBinding>
  );
}
