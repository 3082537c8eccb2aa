/*
 * Lets a business add pictures to its gallery, pick one and delete one. Chosen files are
 * validated, then sent one by one through `uploadGalleryImage`, while progress and problems are
 * kept as state and shown in the uploader. When the run is over, the ids of the stored pictures
 * come back to the component, which picks the picture at once if there is exactly one. The tiles
 * are drawn from the store and not from the upload's result, so the two are linked by nothing but
 * the picture's id.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { validateImageFiles } from '#src/core/files/validateImageFiles.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { CameraAddIcon } from '#src/design-icons/CameraAddIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { __, n__ } from '#src/marketing/texts.ts';
import { DeleteGalleryImageModal } from './DeleteGalleryImageModal.tsx';
import { gallerySelectors, type MarketingCampaignGalleryImage } from './galleryModels.ts';
import { GalleryTile, GalleryTiles } from './GalleryTiles.tsx';
import { uploadGalleryImage } from './marketingApi.ts';

interface Progress {
  /**
   * Counts from 1, as it is shown to people.
   */
  currentImage: number;
  totalImages: number;
  /**
   * Covers the whole batch and not the current file, from 0 to 100.
   */
  percentage: number;
}

const describeProgress = ({ currentImage, totalImages }: Progress) =>
  totalImages > 1
    ? __('Uploading %{currentPhoto} of %{totalPhotos} photos', {
        currentPhoto: currentImage,
        totalPhotos: totalImages,
      })
    : __('Uploading 1 photo');

/**
 * Takes the names of the files that failed so far. The first name is for the singular sentence,
 * the count for the plural: two names give a count of 1 + 1 = 2.
 */
const describeFailed = ([name = '', ...others]: readonly string[]) =>
  n__(
    '%{name} couldn’t be uploaded. Please try again.',
    '%{count} photos couldn’t be uploaded. Please try again.',
    others.length + 1,
    { name },
  );

/** One file after the other, so that "2 of 3" is true. A failed one doesn't keep the others. */
function useGalleryUpload(onUploaded: (imageIds: readonly string[]) => void) {
  const [progress, setProgress] = useState<Progress>();
  const [problems, setProblems] = useState<readonly string[]>([]);

  async function upload(chosen: File[]) {
    const { files, errors } = validateImageFiles(chosen);
    // Also clears what the last run left behind, since `errors` replaces the whole list.
    setProblems(errors);
    const uploaded: string[] = [];
    const failed: string[] = [];
    for (const [index, file] of files.entries()) {
      // Finished files count as 1 and the current one as its share: half of the second of three
      // files gives (1 + 0.5) / 3 = 50 per cent. The share is capped at 1, so that a byte count
      // above the file's size can't reach into the next file's part, and `|| 1` avoids dividing by
      // zero for an empty file.
      const report = (bytes: number) =>
        setProgress({
          currentImage: index + 1,
          totalImages: files.length,
          percentage: ((index + Math.min(bytes / (file.size || 1), 1)) / files.length) * 100,
        });
      // Shows the file's number before its first bytes are reported.
      report(0);
      try {
        uploaded.push(await uploadGalleryImage(file, report));
      } catch (error) {
        reportError(error);
        failed.push(file.name);
        // Built anew from `errors` and all failed names, so a second failure replaces the sentence
        // about the first instead of adding another.
        setProblems([...errors, describeFailed(failed)]);
      }
    }
    // Has to come after the loop, failures included, because the uploader counts as loading for as
    // long as there is progress.
    setProgress(undefined);
    // Holds just the successes: if one of two files fails, the other arrives alone and is picked.
    // If all fail, the list is empty and nothing is picked.
    onUploaded(uploaded);
  }
  return { progress, problems, upload };
}

interface GalleryPhotosProps {
  selectedId: string | undefined;
  onPick: (imageId: string) => void;
}

/** The business's own pictures, under the zone that takes more. */
export function GalleryPhotos({ selectedId, onPick }: GalleryPhotosProps) {
  const images = useSelector(gallerySelectors.getMarketingCampaignGalleryImages);
  const input = useRef<HTMLInputElement>(null);
  // Somebody who uploads a single picture wants to use it.
  const { progress, problems, upload } = useGalleryUpload(
    ([first, ...others]) => first && !others.length && onPick(first),
  );
  // The list starts with the newest, so numbers run backwards: of three pictures the first is
  // "Photo 3" and the oldest "Photo 1". A new upload therefore leaves the older names as they are,
  // while a deletion renumbers the pictures that are newer.
  const nameOf = (image: MarketingCampaignGalleryImage) =>
    __('Photo %{number}', { number: images.length - images.indexOf(image) });
  return (
    <>
      <FileUploader
        multiple
        size="m"
        accept="image/png,image/jpeg"
        aria-label={__('Upload photo')}
        icon={CameraAddIcon}
        title={progress ? describeProgress(progress) : __('Upload photo')}
        description={__('JPG or PNG')}
        isLoading={Boolean(progress)}
        loadingPercentage={progress?.percentage}
        error={problems.join(' ')}
        inputRef={input}
        onChange={(files) => {
          void upload(files);
          // A browser reports no change if the same file is chosen again, so the field is emptied
          // to make a second attempt with that file possible.
          if (input.current) input.current.value = '';
        }}
      />
      <GalleryTiles>
        {images.map((image) => (
          <GalleryTile
            key={image.id}
            url={image.url}
            name={nameOf(image)}
            isSelected={image.id === selectedId}
            onAction={() => onPick(image.id)}
          >
            <Button
              variant="secondary"
              size="s"
              icon={TrashIcon}
              isLabelHidden
              onAction={() => DeleteGalleryImageModal.navigateTo([image.galleryImageId])}
            >
              {__('Delete %{name}', { name: nameOf(image) })}
            </Button>
          </GalleryTile>
        ))}
      </GalleryTiles>
    </>
  );
}
