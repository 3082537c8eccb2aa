/*
 * Passes chosen files to the upload that its parent owns, and shows what became of them. The
 * upload object holds the busy flag and three separate kinds of trouble: files that can't be used,
 * uploads that failed and can be tried again, and pictures turned down under the guidelines. Each
 * has its own message, and several can show at once. While an upload is busy, leaving the page
 * prompts first.
 */
import { useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/marketing/texts.ts';
import { PORTFOLIO_ACCEPTED_TYPES } from '#src/marketing/wire.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { RejectedImagesAlert, RejectedImagesModal } from './RejectedImages.tsx';
import type { PictureUpload } from './usePictureUpload.ts';

/** Takes pictures, and explains why some aren't shown. */
export function PictureUploader({ upload }: { upload: PictureUpload }) {
  const { isBusy, problems, failed, rejectedUrls } = upload;
  // Only the alert's button sets this to true. Closing the dialog leaves rejectedUrls as they are,
  // so the alert stays and the pictures can be viewed again.
  const [showsRejected, setShowsRejected] = useState(false);
  const input = useRef<HTMLInputElement>(null);

  function take(files: File[]) {
    // Browsers fire no change event when the same file is picked twice in a row. Clearing the
    // input makes it possible to choose a file again, for instance after it failed. The files are
    // already in an array of their own, so they aren't lost.
    if (input.current) input.current.value = '';
    // Files that arrive during an upload are dropped, not queued.
    if (!isBusy) void upload.upload(files);
  }

  return (
    <>
      <FileUploader
        multiple
        accept={PORTFOLIO_ACCEPTED_TYPES.join()}
        aria-label={__('Add photos')}
        title={__('Add photos')}
        titleOnHover={__('Drop photos here')}
        description={__('JPG, PNG, WebP or AVIF, up to 10 MB, at least 500 pixels on each side')}
        isLoading={isBusy}
        inputRef={input}
        onChange={take}
      />
      {problems.length > 0 && (
        <Callout
          role="alert"
          variant="error"
          title={__('Some files can’t be used')}
          description={
            <ul>
              {problems.map((problem) => (
                <li key={problem}>{problem}</li>
              ))}
            </ul>
          }
        />
      )}
      {failed.length > 0 && (
        <Callout
          role="alert"
          variant="error"
          title={__('Some photos couldn’t be uploaded. Please try again.')}
          description={failed.map(({ file }) => file.name).join(comma())}
          suffix={
            <Button variant="secondary" onAction={() => upload.retry()}>
              {__('Try again')}
            </Button>
          }
        />
      )}
      {rejectedUrls.length > 0 && <RejectedImagesAlert onViewRejected={() => setShowsRejected(true)} />}
      <RejectedImagesModal
        isOpen={showsRejected}
        rejectedImageUrls={rejectedUrls}
        onClose={() => setShowsRejected(false)}
      />
      <UnsavedChangesPrompt asksToContinue promptWhen={isBusy} />
    </>
  );
}
