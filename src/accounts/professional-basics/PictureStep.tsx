/*
 * Lets people choose, preview or remove their profile picture. A chosen file stays in the browser
 * as a form value with a local address for the preview. It is uploaded only when the step is
 * submitted, and the profile then gets the id of the upload. An unchanged picture causes no
 * request.
 */
import { useRef, useState } from 'react';
import { uploadProfileFile } from '#src/accounts/professional-profile/profile.ts';
import { ProfileAvatar } from '#src/accounts/professional-profile/profileBlocks.tsx';
import { __ } from '#src/accounts/texts.ts';
import { getUploadErrorMessages, validateImageFiles } from '#src/core/files/validateImageFiles.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BasicsForm, type BasicsStepProps } from './BasicsForm.tsx';

/** Contains a file only until it is saved. */
interface Picture {
  /**
   * The address of the saved avatar or, for a newly chosen file, a local object URL.
   */
  url: string;
  file?: File;
}

interface Values {
  picture: Picture | null;
}

const Fields = FormBinding.of<Values>();

/**
 * Resolves to a local address once the browser has decoded the image. `decode` rejects for a file
 * that isn't a readable image, even if its name or type looks right.
 */
async function showable(file: File) {
  const image = Object.assign(new Image(), { src: URL.createObjectURL(file) });
  await image.decode();
  return image.src;
}

function PictureField({ name }: { name: string }) {
  const { value: picture, setValue } = Fields.useFormField('picture');
  const [problems, setProblems] = useState<string[]>([]);
  const input = useRef<HTMLInputElement>(null);

  async function choose(chosen: File[]) {
    const {
      files: [file],
      errors,
    } = validateImageFiles(chosen, { single: true });
    // Browsers report no change when the same file is chosen twice in a row. Clearing the input
    // makes a second try with that file possible, for example after removing the picture.
    if (input.current) input.current.value = '';
    // Also clears the messages of an earlier try, since a valid file brings an empty list.
    setProblems(errors);
    // After a refused file, the previous picture stays in the form.
    if (!file) return;
    try {
      // The value is set only after decoding, so a file that can't be shown never gets into the
      // form.
      setValue({ file, url: await showable(file) });
    } catch {
      setProblems(getUploadErrorMessages({ extension: true }));
    }
  }

  return (
    <>
      <Flex alignItems="center" gap="300">
        <ProfileAvatar size="5xl" name={name} src={picture?.url} />
        {picture && (
          <Button variant="secondary" onAction={() => setValue(null)}>
            {__('Remove picture')}
          </Button>
        )}
      </Flex>
      <FileUploader
        size="m"
        accept="image/png,image/jpeg"
        title={__('Choose a picture')}
        description={__('JPG or PNG')}
        error={problems.join(' ')}
        inputRef={input}
        onChange={(files) => void choose(files)}
      />
    </>
  );
}

export function PictureStep({ save, ...step }: BasicsStepProps) {
  const { profile } = step;
  // Saves only a difference. A new file is uploaded first, because the profile refers to it by id.
  // An empty value clears the avatar if there was one. A saved avatar comes from `toValues` with a
  // `url` but no `file`, so it matches neither branch and the form simply continues.
  async function savePicture({ picture }: Values) {
    if (picture?.file) await save({ avatarUploadId: (await uploadProfileFile(picture.file)).id });
    else if (!picture && profile.avatar) await save({ avatarUploadId: null });
  }
  return (
    <BasicsForm
      title={__('Add a profile picture')}
      subtitle={__('Clients like to see who they’re booking with.')}
      {...step}
      toValues={({ avatar }): Values => ({ picture: avatar ?? null })}
      onSave={savePicture}
    >
      <PictureField name={profile.displayName} />
    </BasicsForm>
  );
}
