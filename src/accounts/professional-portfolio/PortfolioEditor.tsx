/*
 * Manages the portfolio's pictures: adding, cropping and deleting. New files go to the upload
 * object, whose state drives the drop zone, the messages below it and the prompt on leaving. The
 * list query supplies the tiles and the count. Each tile's menu passes its id either to the crop
 * dialog or to the question before deleting.
 */
import { useRef, useState } from 'react';
import { imageName } from '#src/accounts/professional-profile/imageName.ts';
import { Tile, TilePages, Tiles, useTilePage } from '#src/accounts/professional-profile/tiles.tsx';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { CropDialog } from './CropDialog.tsx';
import { ImageUploadArea } from './ImageUploadArea.tsx';
import {
  professionalProfilePortfolio,
  professionalProfilePortfolioImageDelete,
} from './portfolio.graphql.ts';
import { PortfolioImageMenu } from './PortfolioImageMenu.tsx';
import { type PortfolioUpload, usePortfolioUpload } from './usePortfolioUpload.ts';

const namesOf = (files: readonly File[]) => files.map(({ name }) => name).join(comma());

/**
 * Nothing is deleted until the person confirms.
 */
const askToDelete = (id: string) =>
  void confirm({
    title: __('Delete this image?'),
    content: __('It will disappear from your profile.'),
    ctaLabel: __('Delete'),
    variant: 'destructive',
    // Returns the promise, so that confirm receives it, and reports success or failure with a
    // message of its own.
    onConfirm: () =>
      withOutcome(mutate(professionalProfilePortfolioImageDelete, { id }), {
        done: __('Image deleted'),
        failed: __('The image couldn’t be deleted. Please try again.'),
      }),
  });

/** The portfolio's pictures, below the drop zone for more. Every change is saved immediately. */
export function PortfolioImages({ uploads }: { uploads: PortfolioUpload }) {
  // The uploads come from outside because the wizard's step needs to know whether they are busy.
  // Failed files can be tried again, whereas rejected ones are only listed by name.
  const { data } = useTilePage(professionalProfilePortfolio);
  // Counts as 0 until the list has arrived, so the drop zone starts with the wording for an empty
  // portfolio.
  const imageCount = data?.professionalProfilePortfolioImages.totalCount ?? 0;
  // The picture being cropped, if any. The dialog exists only while this is set, so each opening
  // starts with fresh state.
  const [croppedId, setCroppedId] = useState<string>();
  const input = useRef<HTMLInputElement>(null);

  function add(files: File[]) {
    // The browser reports no change when the same file is chosen twice in a row. Emptying the
    // input makes a second attempt with that file work.
    if (input.current) input.current.value = '';
    // Files that arrive during an upload are dropped, not queued. The current count goes along
    // with the new files.
    if (!uploads.isBusy) void uploads.upload(files, imageCount);
  }

  return (
    <>
      <FileUploader
        multiple
        accept="image/png,image/jpeg"
        aria-label={__('Add images')}
        description={
          <ImageUploadArea
            isAnalysingPhase={uploads.moderatingCount > 0}
            isUploadingPhase={uploads.isUploading}
            hasImages={imageCount > 0}
            moderatingCount={uploads.moderatingCount}
          />
        }
        isLoading={uploads.isBusy}
        error={uploads.problems.join(' ')}
        inputRef={input}
        onChange={add}
      />
      {uploads.failed.length > 0 && (
        <Callout
          role="alert"
          variant="error"
          title={__('Some images couldn’t be uploaded')}
          description={namesOf(uploads.failed.map(({ file }) => file))}
          suffix={
            <Button variant="secondary" onAction={() => void uploads.retry()}>
              {__('Try again')}
            </Button>
          }
        />
      )}
      {uploads.rejected.length > 0 && (
        <Callout
          role="alert"
          variant="warning"
          title={__('Some images couldn’t be added as they didn’t meet our guidelines')}
          description={namesOf(uploads.rejected)}
        />
      )}
      <Tiles>
        <TilePages
          query={professionalProfilePortfolio}
          pick={(page) => page.professionalProfilePortfolioImages}
          draw={({ id, url }, number) => (
            <Tile key={id} url={url} name={imageName(number)}>
              <PortfolioImageMenu
                id={id}
                name={imageName(number)}
                onCrop={setCroppedId}
                onDelete={askToDelete}
              />
            </Tile>
          )}
        />
      </Tiles>
      {croppedId && <CropDialog id={croppedId} onClose={() => setCroppedId(undefined)} />}
      <UnsavedChangesPrompt promptWhen={uploads.isBusy} />
    </>
  );
}

/**
 * For use outside the wizard, where nothing else needs the state of the uploads.
 */
export function PortfolioEditor() {
  return <PortfolioImages uploads={usePortfolioUpload()} />;
}
