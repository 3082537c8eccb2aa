import { type ChangeEvent, use, useRef, useState } from 'react';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { tightColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { LARGEST_CLIENT_FILE } from '#src/clients/wire.ts';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';

const TYPES = ['image/jpeg', 'image/png', 'image/webp'];

const describe = ({ name: filename, size: filesize }: File) => ({
  payload: { data: { type: 'customer-photo', attributes: { filename, filesize } } },
  action: customersApi.presignCustomerPhoto,
});

export function PhotoField() {
  const { customer, isAvatarUploading, setIsAvatarUploading } = use(ClientFormContext);
  const { values, setFieldValue } = FormBinding.useFormContext<ClientFormValues>();
  const [error, setError] = useState<string>();
  const input = useRef<HTMLInputElement>(null);
  const { photo, firstName, lastName } = values;

  async function upload({ target }: ChangeEvent<HTMLInputElement>) {
    const [file] = target.files ?? [];
    target.value = '';
    if (!file) return;
    if (!TYPES.includes(file.type) || file.size > LARGEST_CLIENT_FILE)
      return setError(__('Choose a JPEG, PNG or WebP picture of at most 10 MB.'));
    setError(undefined);
    setIsAvatarUploading(true);
    try {
      const [uploaded] = await uploadWithPresign([file], describe);
      await setFieldValue('photo', { id: uploaded!.id, url: uploaded!.url });
    } catch {
      setError(__('The photo couldn’t be uploaded. Please try again.'));
    }
    setIsAvatarUploading(false);
  }

  return (
    <div className={tightColumn}>
      <div className={wrappingRow}>
        <ClientAvatar
          customerId={customer?.id}
          size="3xl"
          avatarUrl={photo?.url ?? null}
          {...{ firstName, lastName }}
        />
        <input
          ref={input}
          hidden
          type="file"
          accept={TYPES.join()}
          onChange={(event) => void upload(event)}
        />
        <Button
          variant="secondary"
          icon={CameraIcon}
          iconPosition="left"
          isPending={isAvatarUploading}
          css={{ marginInlineStart: '100' }}
          onAction={() => input.current?.click()}
        >
          {photo ? __('Change photo') : __('Add photo')}
        </Button>
        {photo && (
          <Button variant="tertiary" onAction={() => void setFieldValue('photo', null)}>
            {__('Remove photo')}
          </Button>
        )}
      </div>
      {error && <Callout role="alert" variant="error" description={error} />}
    </div>
  );
}
