/*
 * Manages the photos of the product form: upload, order, crop and deletion. Chosen files are
 * validated and cut to the free places, then checked and uploaded in parallel; those that succeed
 * are appended to the form's field in one step. While they run, their number is reported to the
 * parent, which passes it back as `uploads` for the placeholders and the limit. Moves, crops and
 * deletions write a new array to the same field.
 */
import { arrayMove } from '@dnd-kit/sortable';
import { useRef, useState } from 'react';
import { DeletePhotosModal } from '#src/catalog/inventory/DeletePhotosModal.tsx';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { isPicture } from '#src/core/files/isPicture.ts';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { getUploadErrorMessages, validateImageFiles } from '#src/core/files/validateImageFiles.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PhotoCropDialog } from './PhotoCropDialog.tsx';
import type { FileWithMeta, ProductValues } from './productForm.ts';
import { ProductPhotoTile, TouchDragDropProvider } from './ProductPhotoTile.tsx';
import { MOST_PRODUCT_PHOTOS } from '#src/catalog/wire.ts';

const Fields = FormBinding.of<ProductValues>();

/**
 * The crop that an uploaded photo starts with, until it is moved in PhotoCropDialog.
 */
const MIDDLE = { x: 50, y: 50 };
const grid = css({
  display: 'grid',
  gap: '200',
  gridTemplateColumns: 'repeat(auto-fill, minmax(120px, 1fr))',
});

const presign = () => ({
  payload: inventoryRequest('presigns', {}),
  action: inventoryApi.createInventoryPhotoPresign,
});

export function ProductPhotos({
  uploads,
  onUploadsChange,
}: {
  /**
   * Files still on their way, from all batches together. They take up places just like finished
   * photos.
   */
  uploads: number;
  /**
   * Receives a difference, not a total: 3 when three files start and -3 when they have settled.
   */
  onUploadsChange: (change: number) => void;
}) {
  const { value: photos = [], setValue } = Fields.useFormField('photos');
  const [problems, setProblems] = useState<string[]>([]);
  // With -1, the lookup below gives undefined, so no crop dialog is shown.
  const [editedIndex, setEditedIndex] = useState(-1);
  const input = useRef<HTMLInputElement>(null);
  // Drags report keys, which are turned back into positions here. With a, b and c, dropping a on c
  // gives b, c, a.
  const keys = photos.map(({ key }) => key);
  const edited = photos[editedIndex];
  // Photos can be moved or deleted while others are being uploaded.
  const append = useStableCallback((added: FileWithMeta[]) => setValue([...photos, ...added]));

  async function upload(chosen: File[]) {
    const { files, errors } = validateImageFiles(chosen);
    // Running uploads count as well, so two quick selections can't exceed the limit together. With
    // two places left, the first two of five valid files are taken and the message about the limit
    // appears.
    const taken = files.slice(0, MOST_PRODUCT_PHOTOS - photos.length - uploads);
    const tooMany =
      taken.length < files.length ? getUploadErrorMessages({ tooMany: { limit: MOST_PRODUCT_PHOTOS } }) : [];
    // Replaces the messages of the previous selection.
    setProblems([...errors, ...tooMany]);
    // Browsers fire no change event when the same file is chosen again, so the input is emptied to
    // allow another try.
    if (input.current) input.current.value = '';

    // Must come before the first await, so that a selection made in the meantime already sees
    // these places as taken.
    onUploadsChange(taken.length);
    // Nothing is uploaded of a file that is no picture.
    const outcomes = await Promise.allSettled(
      taken.map(async (file) => ((await isPicture(file)) ? uploadWithPresign([file], presign) : [])),
    );
    // Reached even when uploads fail, because allSettled doesn't reject. Otherwise the count would
    // stay up and the product couldn't be saved.
    onUploadsChange(-taken.length);
    // One failed file doesn't discard the others: with two of three uploaded, those two are still
    // added.
    const arrived = outcomes.flatMap((outcome) => (outcome.status === 'fulfilled' ? [outcome.value] : []));
    append(arrived.flat().map(({ id, url = '' }) => ({ key: id, url, crop: MIDDLE })));
    // An empty result stands for a file that wasn't a picture. The set keeps a message from
    // appearing twice when validation has already given it for another file.
    if (arrived.some(({ length }) => length === 0))
      setProblems([...new Set([...errors, ...getUploadErrorMessages({ extension: true }), ...tooMany])]);
    // Only the first failure is reported, and its message replaces the others on screen.
    const failed = outcomes.find((outcome) => outcome.status === 'rejected');
    if (!failed) return;
    reportError(failed.reason);
    setProblems([__('Upload failed, please try again.')]);
  }

  return (
    <>
      {photos.length + uploads > 0 && (
        <div className={grid}>
          <TouchDragDropProvider
            keys={keys}
            onDragEnd={(dragged, target) =>
              setValue(arrayMove(photos, keys.indexOf(dragged), keys.indexOf(target)))
            }
          >
            {photos.map((photo, index) => (
              <ProductPhotoTile
                key={photo.key}
                fileWithMeta={photo}
                index={index}
                onEdit={setEditedIndex}
                onDelete={() => DeletePhotosModal.navigateTo([index])}
              />
            ))}
          </TouchDragDropProvider>
          {Array.from({ length: uploads }, (_, index) => (
            <Skeleton key={index} height={120} />
          ))}
        </div>
      )}
      <FileUploader
        multiple
        size="m"
        accept="image/png,image/jpeg"
        aria-label={__('Add photos')}
        icon={ImageIcon}
        title={__('Add photos')}
        description={__('JPG or PNG')}
        error={problems.join(' ')}
        inputRef={input}
        onChange={(files) => void upload(files)}
      />
      <DeletePhotosModal.Route
        filesWithMeta={photos}
        removeFileFromFilesState={(key) => setValue(photos.filter((photo) => photo.key !== key))}
      />
      {edited && (
        <PhotoCropDialog
          photo={edited}
          onApply={(crop) => setValue(photos.with(editedIndex, { ...edited, crop }))}
          onClose={() => setEditedIndex(-1)}
        />
      )}
    </>
  );
}
