/*
 * Lets someone reframe a portfolio picture and saves the chosen part. When the picture loads,
 * begin receives its size and sets the first crop; later moves replace the crop and keep the size.
 * Two boxes are derived from that one framing state: the current one is saved, and a delayed one
 * feeds the preview. Until the picture has loaded there is no framing, so there is nothing to
 * preview or save.
 */
import { useState } from 'react';
import { computeCenteredCrop } from '#src/core/files/crop.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { type CropRectangle, toCropBox, toPercentCrop } from '#src/marketing/image-gallery/cropRectangle.ts';
import { ImageCropper } from '#src/marketing/image-gallery/ImageCropper.tsx';
import { __ } from '#src/marketing/texts.ts';
import { useCroppedPicture } from './croppedPicture.ts';
import { cropPortfolioImage, type PortfolioImage } from './portfolioApi.ts';

const column = css({ display: 'grid', gap: '200' });
const result = css({ display: 'flex', alignItems: 'center', gap: '150' });
/**
 * The delay before the preview follows a change, so that dragging the frame doesn't ask for a new
 * preview at each move.
 */
const PAUSE = 200;

/**
 * The crop is relative to the size, and toCropBox needs both, so they are kept and delayed as a
 * pair.
 */
interface Framing {
  size: { width: number; height: number };
  crop: CropRectangle;
}

/** Chooses the part that clients see, with a preview beside the whole picture. */
export function CropPortfolioImage({ image, onClose }: { image: PortfolioImage; onClose: () => void }) {
  const [framing, setFraming] = useState<Framing>();
  const [failure, setFailure] = useState<string>();
  // Taken from the current framing and not the delayed one, so that saving right after a move
  // keeps that move.
  const box = framing && toCropBox(framing.size, framing.crop);
  const settled = useDebouncedValue(framing, PAUSE);
  const preview = useCroppedPicture(image.remotePath, settled && toCropBox(settled.size, settled.crop));

  function begin(size: Framing['size']) {
    const { cropParameters: known } = image;
    // The starting frame for a picture that was never cropped: centred, with a ratio of 1 to match
    // the square preview.
    const whole = computeCenteredCrop(1, size.width, size.height);
    const crop = known
      ? { x: known.xOffset, y: known.yOffset, width: known.width, height: known.height }
      : { x: whole.cropX, y: whole.cropY, width: whole.cropWidth, height: whole.cropHeight };
    // Both sources are in pixels, while the cropper works with percentages. In a picture 1000
    // pixels wide, an offset of 100 and a width of 500 become 10 and 50 percent.
    setFraming({ size, crop: toPercentCrop(size, { ...crop, unit: 'px' }) });
  }

  async function save() {
    // Save can be pressed before the picture has loaded, or after loading failed. No request is
    // sent then.
    if (!box) return;
    setFailure(undefined);
    // A failed request turns into a message and doesn't call onClose, so the chosen frame is kept
    // for another try.
    await cropPortfolioImage(image.id, box).then(onClose, () =>
      setFailure(__('The crop couldn’t be saved. Please try again.')),
    );
  }

  return (
    <ConfirmationModal
      isOpen
      title={__('Crop photo')}
      confirmButtonText={__('Save')}
      onConfirm={save}
      onClose={onClose}
    >
      <div className={column}>
        {failure && <Callout role="alert" variant="error" description={failure} />}
        <ImageCropper
          url={image.originalUrl}
          crop={framing?.crop}
          onLoad={begin}
          onChange={(crop) => setFraming((before) => before && { ...before, crop })}
          onError={() => setFailure(__('The image couldn’t be loaded.'))}
        />
        {preview && (
          <div className={result}>
            <Image
              src={preview}
              alt={__('Preview')}
              ratio="1x1"
              fit="cover"
              borderRadius="m"
              css={{ width: '[72px]' }}
            />
            <Text font="body-s-regular" color="neutralFaded">
              {__('This is what clients see. Drag the frame, or move it with the arrow keys.')}
            </Text>
          </div>
        )}
      </div>
    </ConfirmationModal>
  );
}
