/*
 * Edits the position of a photo's square crop on a draft and hands it over on confirmation. The
 * slider changes one axis, chosen from the image's proportions once it has loaded, and the preview
 * follows at once.
 */
import { useState } from 'react';
import { cropStyle } from '#src/catalog/inventory/ProductLine.tsx';
import { __, p__ } from '#src/catalog/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Slider } from '#src/design-system/slider/Slider.tsx';
import type { FileWithMeta } from './productForm.ts';
import { squarePhoto } from './ProductPhotoTile.tsx';

interface PhotoCropDialogProps {
  photo: FileWithMeta;
  onApply: (crop: FileWithMeta['crop']) => void;
  onClose: () => void;
}

/** Chooses the square of a photo that lists show. It can only be moved along the photo's longer side. */
export function PhotoCropDialog({ photo, onApply, onClose }: PhotoCropDialogProps) {
  // A local copy, so closing without applying leaves the form's photo as it was.
  const [crop, setCrop] = useState(photo.crop);
  // The natural size is known only after loading, so x stands until then. A photo 600 wide and 900
  // high switches to y, while a square one stays on x.
  const [axis, setAxis] = useState<'x' | 'y'>('x');
  function apply() {
    onApply(crop);
    onClose();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Edit photo')}
      confirmButtonText={__('Apply')}
      onConfirm={apply}
      onClose={onClose}
    >
      <Flex direction="vertical" gap="200" css={{ maxWidth: '[320px]', marginInline: 'auto' }}>
        <img
          src={photo.url}
          alt=""
          className={squarePhoto}
          style={cropStyle(crop)}
          onLoad={({ currentTarget: image }) => setAxis(image.naturalHeight > image.naturalWidth ? 'y' : 'x')}
        />
        <Slider
          label={p__('photo', 'Position')}
          value={crop[axis]}
          onChange={(value) => setCrop({ ...crop, [axis]: Number(value) })}
        />
      </Flex>
    </ConfirmationModal>
  );
}
