import { useEffect, useRef, useState } from 'react';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { FileUploaderItem } from '#src/design-system/file-uploader/FileUploaderItem.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useKycRoute } from '#src/payment-processing/verification/verificationAddress.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { catchFocus } from '#src/shared-ui/wizard/catchFocus.ts';
import { UPLOAD_FILE_TYPES } from './detectUploadFileType.ts';
import { UnfitDocumentError, uploadDocument } from './uploadDocument.ts';

// The provider names the fields, so they can be anything.
const Fields = FormBinding.of<Record<string, string>>();

const QUIET = { outline: 'none', boxShadow: '[none]' } as const;

interface DocumentFieldProps {
  /** The form field for the document's key. */
  name: string;
  label: string;
  description?: string;
  /** The id of an earlier upload. It applies until the form has another value. */
  savedId?: string;
  isRequired?: boolean;
  qaType?: string;
}

interface Upload {
  file: File;
  /** From 0 to 1. */
  share: number;
  isDone?: boolean;
  error?: string;
}

/** One page that proves something. It is uploaded as soon as it is chosen. */
export function DocumentField({
  name,
  label,
  description,
  savedId,
  isRequired = false,
  qaType,
}: DocumentFieldProps) {
  const [upload, setUpload] = useState<Upload>();
  const inputRef = useRef<HTMLInputElement>(null);
  const newest = useRef<File>(null);
  // After that, an upload that arrives late is ignored: another document may be in the same place.
  useEffect(() => () => void (newest.current = null), []);
  // Once the file or the button has replaced the other, the focus has to follow.
  const [hasChanged, setChanged] = useState(false);
  const placeRef = hasChanged ? catchFocus : undefined;
  const isUnderWay = upload !== undefined && !upload.isDone && !upload.error;
  const { files } = useVerification().legalEntity;
  const field = Fields.useFormField(name, {
    validate: (key: string | undefined) => {
      if (key ?? savedId) return undefined;
      if (isUnderWay) return __('Wait until the file has been uploaded.');
      return isRequired ? __('Choose a file.') : undefined;
    },
  });

  const { setValue } = field;
  const { merchantId } = useKycRoute();
  const value = field.value ?? savedId;

  function remove() {
    setChanged(true);
    setUpload(undefined);
    setValue('');
  }

  async function send(file: File | undefined) {
    // Otherwise the input wouldn't report the same file again.
    inputRef.current!.value = '';
    if (!file) return;
    newest.current = file;
    setChanged(true);
    const show = (next: Omit<Upload, 'file'>) => newest.current === file && setUpload({ file, ...next });
    show({ share: 0 });
    try {
      const key = await uploadDocument(file, (share) => show({ share }), merchantId);
      if (newest.current !== file) return;
      show({ share: 1, isDone: true });
      setValue(key);
    } catch (failure) {
      const isUnfit = failure instanceof UnfitDocumentError;
      show({
        share: 0,
        error: isUnfit ? failure.message : __('The file couldn’t be uploaded. Please try again.'),
      });
    }
  }

  if (value)
    return (
      <Flex key="kept" ref={placeRef} tabIndex={-1} direction="vertical" gap="100" css={QUIET}>
        <Text font="body-m-semibold">{label}</Text>
        <FileUploaderItem
          fileName={
            upload?.file.name ?? files.find(({ id }) => id === value)?.name ?? __('Uploaded document')
          }
          description={__('Uploaded')}
          qaType={qaType}
          actionSlot={
            <FileUploaderItem.CloseButton tooltip={__('Remove %{name}', { name: label })} onAction={remove} />
          }
        />
      </Flex>
    );
  return (
    <div key="asked" ref={placeRef} tabIndex={-1} className={css(QUIET)}>
      <FileUploader
        size="m"
        title={label}
        description={description ?? __('PNG, JPG or PDF, up to 10 MB')}
        accept={UPLOAD_FILE_TYPES.join()}
        error={upload?.error ?? field.error}
        isLoading={isUnderWay}
        loadingPercentage={upload && upload.share * 100}
        inputRef={inputRef}
        qaType={qaType}
        onChange={([file]) => void send(file)}
      />
    </div>
  );
}
