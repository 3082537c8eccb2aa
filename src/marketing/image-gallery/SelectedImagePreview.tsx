/*
 * Shows the chosen picture or icon above a button that opens the gallery. An address given from
 * outside is used as it is; otherwise the icon's or the crop's id is turned into an address by a
 * request. The error state changes the border and puts the helper text into the error message
 * instead of the description.
 */
import { useEffect, useEffectEvent } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { GalleryIcon, SelectedImagePreviewProps } from '#src/core/registry/imageGallery.ts';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FieldStructure } from '#src/design-system/fields/FieldStructure.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import CampaignGalleryModal from './CampaignGalleryModal.tsx';
import { marketingApi, readCroppedUrl } from './marketingApi.ts';

async function findSource({
  iconId,
  cropConfigId,
}: {
  iconId?: string | null;
  cropConfigId?: string | null;
}) {
  // An icon goes before a crop if both ids are set. With neither there is no request, and the
  // preview shows the button alone.
  if (!iconId) return cropConfigId ? readCroppedUrl(cropConfigId) : undefined;
  const { body } = await marketingApi.readMarketingCampaignGalleryIcon<{
    data: { attributes: GalleryIcon };
  }>(iconId);
  return body.data.attributes.iconUrl;
}

const column = css({ display: 'grid', gap: '75' });
const frame = recipe({
  base: {
    display: 'grid',
    justifyItems: 'center',
    gap: '150',
    padding: '200',
    borderRadius: 'm',
    border: '1px solid var(--color-border-neutral)',
    '& > img': { maxHeight: '[160px]' },
  },
  variants: { hasError: { true: { borderColor: 'border.danger' } } },
});

const ChangeImageButton = ({ btnText }: { btnText: string }) => (
  <Button
    variant="accentOutlined"
    size="s"
    icon={ImageIcon}
    qaType="change-header-image-button"
    onAction={CampaignGalleryModal.navigateTo}
  >
    {btnText}
  </Button>
);

/** The picture or icon that was chosen, with the way to the gallery. */
export default function SelectedImagePreview({
  externalSrc,
  galleryIconId: iconId,
  galleryCropConfigId: cropConfigId,
  btnText,
  previewImageObjectFit = 'contain',
  hasError = false,
  helperText,
  shouldOpenModalOnMount = false,
}: SelectedImagePreviewProps) {
  // With an outside address no ids are handed over, as there is nothing to look up.
  const { data } = useNewestRead(externalSrc ? undefined : { iconId, cropConfigId }, findSource);
  // `||` and not `??`, so that an empty address falls back to the one that was read.
  const src = externalSrc || data;
  // An effect event reads the prop without being a dependency, so a later change of
  // `shouldOpenModalOnMount` doesn't open the gallery.
  const open = useEffectEvent(() => shouldOpenModalOnMount && CampaignGalleryModal.navigateTo());
  // `void` drops the result, because React takes what an effect returns for its cleanup function.
  useEffect(() => void open(), []);
  return (
    <div className={column}>
      {hasError && <FieldStructure.ErrorAnchor />}
      <div className={frame({ hasError })}>
        {src && <Image src={src} alt="" fit={previewImageObjectFit} borderRadius="m" />}
        <ChangeImageButton btnText={btnText} />
      </div>
      {hasError ? (
        <FieldStructure.StatusMessage error={helperText} />
      ) : (
        <FieldStructure.Description text={helperText} />
      )}
    </div>
  );
}
