/*
 * Connects the photo picker to the client form. A picked file is uploaded through a presigned
 * request, the resulting photo goes into the form's values, and the upload state goes into the
 * shared context, where FormSections uses it to disable saving.
 */
import { use } from 'react';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { PhotoPicker } from '#src/clients/shared/PhotoPicker.tsx';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';

const Fields = FormBinding.of<ClientFormValues>();

/**
 * Describes one file for uploadWithPresign: the request's payload, with the file's name and size
 * under the names used there, and the action that sends it.
 */
const describe = ({ name: filename, size: filesize }: File) => ({
  payload: { data: { type: 'customer-photo', attributes: { filename, filesize } } },
  action: customersApi.presignCustomerPhoto,
});

export function PhotoField() {
  const { customer, isAvatarUploading, setIsAvatarUploading } = use(ClientFormContext);
  const { values, setFieldValue } = Fields.useFormContext();
  // These are the unsaved values, so the avatar follows the name and photo as they are edited.
  const { photo, firstName, lastName } = values;
  return (
    <PhotoPicker
      avatar={
        <ClientAvatar
          customerId={customer?.id}
          size="3xl"
          avatarUrl={photo?.url ?? null}
          firstName={firstName}
          lastName={lastName}
        />
      }
      photo={photo}
      onChange={(next) => setFieldValue('photo', next)}
      isUploading={isAvatarUploading}
      onUploading={setIsAvatarUploading}
      upload={(file) => uploadWithPresign([file], describe)}
    />
  );
}
