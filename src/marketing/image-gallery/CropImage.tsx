/*
 * Lets someone frame part of a gallery photo and has the server cut it out. Loading the picture
 * yields its size, from which `beginWith` makes a first frame; dragging then replaces the frame
 * and keeps the size. Both are turned into a pixel box that is shown to the user and sent by
 * `apply`. On success the id and address of the new crop go to `onChosen`.
 */
import { useState } from 'react';
import { computeCenteredCrop, IMAGE_ASPECT_RATIO } from '#src/core/files/crop.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { type CropRectangle, toCropBox, toPercentCrop } from './cropRectangle.ts';
import type { MarketingCampaignGalleryImage } from './galleryModels.ts';
import { ImageCropper } from './ImageCropper.tsx';
import { cropGalleryImage } from './marketingApi.ts';

const column = css({ display: 'grid', gap: '200', paddingBlockStart: '300' });

/**
 * Size and crop are kept together because the crop is relative, in percent, and gives pixels only
 * with the size it belongs to.
 */
interface Framing {
  size: { width: number; height: number };
  crop: CropRectangle;
}

/** A tall picture would push the text out of sight, so it starts with a part that suits an email. */
function beginWith(size: Framing['size']): Framing {
  // The centred box comes in pixels, under other field names than `toPercentCrop` takes, hence the
  // renaming and the explicit unit.
  const box = computeCenteredCrop(0, size.width, size.height, IMAGE_ASPECT_RATIO);
  const { cropX: x, cropY: y, cropWidth: width, cropHeight: height } = box;
  return { size, crop: toPercentCrop(size, { x, y, width, height, unit: 'px' }) };
}

interface CropImageProps {
  image: MarketingCampaignGalleryImage;
  onBack: () => void;
  /**
   * Gets the id and address that the server returned for the crop, not those of the original
   * photo.
   */
  onChosen: (cropConfigId: string, src: string) => void;
}

/** The gallery's second page: which part of the picture the mail shows. */
export function CropImage({ image, onBack, onChosen }: CropImageProps) {
  // Undefined until the picture has loaded. Until then there is no box, the button is disabled,
  // and changes from the cropper are dropped. If loading fails, it stays that way and the message
  // explains why.
  const [framing, setFraming] = useState<Framing>();
  const [failure, setFailure] = useState<string>();
  // Derived on each render, so the pixel numbers in the hint are the same ones that `apply` sends.
  const box = framing && toCropBox(framing.size, framing.crop);

  async function apply() {
    if (!box) return;
    // Removes the message of an earlier attempt before trying again.
    setFailure(undefined);
    const { remotePath, galleryImageId: sortingId } = image;
    // The failure handler is the second argument of `then`, not a `catch`, so it covers a failed
    // request but not an error thrown by `onChosen`. After a failure the frame is kept, and the
    // user can press the button again.
    await cropGalleryImage({ ...box, remotePath, sortingId }).then(
      ({ id, url }) => onChosen(id, url),
      () => setFailure(__('The crop couldn’t be saved. Please try again.')),
    );
  }

  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          <div className={column}>
            {failure && <Callout role="alert" variant="error" description={failure} />}
            <ImageCropper
              url={image.url}
              crop={framing?.crop}
              onLoad={(size) => setFraming(beginWith(size))}
              onChange={(crop) => setFraming((before) => before && { ...before, crop })}
              onError={() => setFailure(__('The image couldn’t be loaded.'))}
            />
            {box && (
              <Text font="body-s-regular" color="neutralFaded" align="center">
                {__('%{width} × %{height} pixels. Drag the frame, or move it with the arrow keys.', {
                  width: box.cropWidth,
                  height: box.cropHeight,
                })}
              </Text>
            )}
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" icon={ArrowLeftIcon} iconPosition="left" onAction={onBack}>
          {__('All photos')}
        </Button>
        <Button isDisabled={!box} onAction={apply} qaType="apply-crop-button">
          {__('Use photo')}
        </Button>
      </Modal.Footer>
    </>
  );
}
