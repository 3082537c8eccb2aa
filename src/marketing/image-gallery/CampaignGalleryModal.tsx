/*
 * Lets someone pick a photo or an icon for a campaign in a routed modal. Opening it reads both
 * lists; the tiles are then drawn from the store, not from the result of the read. An icon is
 * handed to the caller at once, whereas a photo first goes through `CropImage`, and its cropped
 * version is handed over. Either choice calls the caller's setter and then closes the modal. The
 * dialog for deleting an image is a route nested inside this one.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { GalleryRouteProps, ImageGallery } from '#src/core/registry/imageGallery.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { __ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CropImage } from './CropImage.tsx';
import { DeleteGalleryImageModal } from './DeleteGalleryImageModal.tsx';
import { gallerySelectors } from './galleryModels.ts';
import { GalleryPhotos } from './GalleryPhotos.tsx';
import { GalleryTile, GalleryTiles } from './GalleryTiles.tsx';
import { marketingApi } from './marketingApi.ts';

const column = css({ display: 'grid', gap: '200', paddingBlockStart: '100' });

/**
 * Both lists load together and fail together: if either request rejects, the gallery has one error
 * and one retry for the pair. The crop id is left out of the request when there is none.
 */
const readGallery = (selectedImageCropConfigId: string | undefined) =>
  Promise.all([
    marketingApi.readMarketingCampaignGalleryIconList(),
    marketingApi.readMarketingCampaignGalleryImageList(
      selectedImageCropConfigId ? { selectedImageCropConfigId } : {},
    ),
  ]);

/**
 * An icon whose id has no entry here is named by the id itself, so a new icon still gets a name.
 */
const ICON_NAMES: Record<string, () => string> = {
  calendar: () => __('Calendar'),
  clock: () => __('Clock'),
  bell: () => __('Bell'),
  heart: () => __('Heart'),
  cake: () => __('Birthday cake'),
  gift: () => __('Gift'),
  sparkle: () => __('Sparkle'),
  star: () => __('Star'),
  deal: () => __('Deal'),
  dryer: () => __('Hair dryer'),
  lotus: () => __('Lotus'),
  sun: () => __('Sun'),
};

type Tab = 'photos' | 'icons';

function CampaignGallery({
  closeModal,
  setGalleryIcon,
  setGalleryImage,
  selectedImageCropConfigId,
  selectedIconId,
  onMount,
  onUnmount,
}: GalleryRouteProps & RoutedModalProps) {
  // Frozen at opening, so the read keeps its argument when the prop changes while the modal is
  // open, as it may after `setGalleryImage`. An empty id becomes undefined.
  const [opened] = useState(selectedImageCropConfigId || undefined);
  const { data, error, retry } = useNewestRead({ opened }, () => readGallery(opened));
  const icons = useSelector(gallerySelectors.getMarketingCampaignGalleryIcons);
  const images = useSelector(gallerySelectors.getMarketingCampaignGalleryImages);
  // Follows the current prop, unlike `opened`, so the highlighted photo changes along with the
  // caller's choice.
  const selected = useSelector((state: StoreState) =>
    gallerySelectors.getMarketingCampaignGalleryImageByCropConfig(state, selectedImageCropConfigId),
  );
  // Opens where the present choice is: with a `selectedIconId` on the icons, otherwise on the
  // photos. Later changes of the prop don't switch the tab.
  const [tab, setTab] = useState<Tab>(selectedIconId ? 'icons' : 'photos');
  const [croppedId, setCroppedId] = useState<string>();
  // Looked up by id on each render, so if the photo leaves the store, the modal falls back from
  // cropping to the gallery.
  const cropped = images.find(({ id }) => id === croppedId);

  // Effect events call the newest callbacks without being dependencies. With the callbacks as
  // dependencies, a caller passing new functions on each render would be told of closings and
  // openings that never happened.
  const tellOpening = useEffectEvent(() => onMount?.());
  const tellClosing = useEffectEvent(() => onUnmount?.());
  useEffect(() => {
    tellOpening();
    return () => tellClosing();
  }, []);

  function content() {
    // An error counts only while there is no data; if a later read fails, the gallery already
    // loaded stays visible.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    if (!data) return <Skeleton height={320} css={{ borderRadius: 'l' }} />;
    // Picking a photo only sets `croppedId`, which switches the modal to cropping; the caller
    // hears nothing until the crop is saved.
    if (tab === 'photos') return <GalleryPhotos selectedId={selected?.id} onPick={setCroppedId} />;
    return (
      <GalleryTiles>
        {icons.map(({ id, ...icon }) => (
          <GalleryTile
            key={id}
            isIcon
            url={icon.iconUrl}
            name={ICON_NAMES[id]?.() ?? id}
            isSelected={id === selectedIconId}
            onAction={() => {
              // The id travels as the first argument and the remaining fields of the icon as the
              // second.
              setGalleryIcon(id, icon);
              closeModal();
            }}
          />
        ))}
      </GalleryTiles>
    );
  }

  // The delete route stands outside the choice between cropping and gallery, so it is mounted in
  // both. If the deleted image is the one in use, the caller's image is cleared as well.
  return (
    <Modal
      isOpen
      compactHeader
      size="wide"
      mobileHeight="full"
      title={cropped ? __('Crop photo') : __('Image gallery')}
      qaType="campaign-gallery-modal"
      onClose={closeModal}
    >
      <Modal.Header />
      {cropped ? (
        <CropImage
          key={cropped.id}
          image={cropped}
          onBack={() => setCroppedId(undefined)}
          onChosen={(cropConfigId, src) => {
            setGalleryImage(cropConfigId, src);
            closeModal();
          }}
        />
      ) : (
        <Modal.Body>
          <Modal.Body.Section>
            <div className={column}>
              <SegmentedControl itemsDistribution="evenly" fixedWidth="100%" aria-label={__('Image gallery')}>
                <SegmentedControl.Item
                  label={__('Photos')}
                  isSelected={tab === 'photos'}
                  onAction={() => setTab('photos')}
                />
                <SegmentedControl.Item
                  label={__('Icons')}
                  isSelected={tab === 'icons'}
                  onAction={() => setTab('icons')}
                />
              </SegmentedControl>
              {content()}
            </div>
          </Modal.Body.Section>
        </Modal.Body>
      )}
      <DeleteGalleryImageModal.Route
        onImageDeleted={(id) => id === selected?.galleryImageId && setGalleryImage('', '')}
      />
    </Modal>
  );
}

const { Route, navigateTo } = createModalRoute(CampaignGallery, 'gallery');

/**
 * The wrapper takes no arguments, so whatever a caller passes doesn't reach the route's own
 * `navigateTo`.
 */
export default { Route, navigateTo: () => navigateTo() } satisfies ImageGallery;
