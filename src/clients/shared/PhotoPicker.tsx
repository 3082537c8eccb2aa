/*
 * Lets the user choose, replace or remove a person's photo. The photo and the pending state belong
 * to the parent, while the error message is kept here. A chosen file is checked and uploaded, and
 * its id and address then go to `onChange`, so the parent's form can save them.
 */
import { type ChangeEvent, type ReactNode, useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { LARGEST_CLIENT_FILE } from '#src/clients/wire.ts';
import { isPicture } from '#src/core/files/isPicture.ts';
import type { UploadedFile } from '#src/core/files/uploadWithPresign.ts';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { tightColumn, wrappingRow } from './clientLayout.ts';

const TYPES = ['image/jpeg', 'image/png', 'image/webp'];

export interface Photo {
  /** The id of a new upload, which is saved with the person. */
  id?: string;
  url: string;
}

interface PhotoPickerProps {
  /** How the person's avatar will look with the current photo. */
  avatar: ReactNode;
  photo: Photo | null;
  /**
   * Gets null when the photo is removed. Its result is awaited after an upload, so the button
   * stays pending until it settles.
   */
  onChange: (photo: Photo | null) => unknown;
  isUploading: boolean;
  onUploading: (isUploading: boolean) => void;
  upload: (file: File) => Promise<readonly UploadedFile[]>;
}

/** A person's photo, uploaded at once and saved with the form. */
export function PhotoPicker({ avatar, photo, onChange, isUploading, onUploading, upload }: PhotoPickerProps) {
  const [error, setError] = useState<string>();
  const input = useRef<HTMLInputElement>(null);

  async function take({ target }: ChangeEvent<HTMLInputElement>) {
    const [file] = target.files ?? [];
    // Without this, choosing the same file again would fire no change event. The file has to be
    // read first, because clearing the value empties the list.
    target.value = '';
    if (!file) return;
    // The cheap checks come first, and `isPicture` runs only on a file that passes them.
    const isWelcome = TYPES.includes(file.type) && file.size <= LARGEST_CLIENT_FILE;
    setError(undefined);
    onUploading(true);
    try {
      if (isWelcome && (await isPicture(file))) {
        const [uploaded] = await upload(file);
        await onChange({ id: uploaded!.id, url: uploaded!.url! });
      } else setError(__('Choose a JPEG, PNG or WebP photo of up to 10 MB.'));
    } catch {
      // Also reached when `isPicture` or `onChange` fails. As every error ends here, the line
      // after the block always runs and the button doesn't stay pending.
      setError(__('The photo couldn’t be uploaded. Please try again.'));
    }
    onUploading(false);
  }

  return (
    <div className={tightColumn}>
      <div className={wrappingRow}>
        {avatar}
        <input ref={input} hidden type="file" accept={TYPES.join()} onChange={(event) => void take(event)} />
        <Button
          variant="secondary"
          icon={CameraIcon}
          iconPosition="left"
          isPending={isUploading}
          css={{ marginInlineStart: '100' }}
          onAction={() => input.current?.click()}
        >
          {photo ? __('Change photo') : __('Add photo')}
        </Button>
        {photo && (
          <Button variant="tertiary" onAction={() => void onChange(null)}>
            {__('Remove photo')}
          </Button>
        )}
      </div>
      {error && <Callout role="alert" variant="error" description={error} />}
    </div>
  );
}
