/*
 * Manages the pictures of one location: adding, tagging, cropping and deleting them. PortfolioPage
 * reads the location from the route and draws the frame, while Images loads the pictures and owns
 * the upload and the open dialog. Changes go to the server through the portfolio API and aren't
 * collected in a form. After an upload is added or a dialog closes, the list is loaded again, so
 * the tiles show stored data and not a local guess.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CropIcon } from '#src/design-icons/CropIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { onlineLocationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { PORTFOLIO_IMAGE_LIMIT } from '#src/marketing/wire.ts';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { askToDeletePicture } from './askToDeletePicture.ts';
import { BookableServiceCallout } from './BookableServiceCallout.tsx';
import { CropPortfolioImage } from './CropPortfolioImage.tsx';
import {
  addPortfolioImages,
  deletePortfolioImage,
  type PortfolioImage,
  usePortfolioImages,
} from './portfolioApi.ts';
import { PictureTile, PictureTiles, PortfolioGridSkeleton } from './portfolioTiles.tsx';
import { PictureUploader } from './PictureUploader.tsx';
import { TagPortfolioImage } from './TagPortfolioImage.tsx';
import { usePictureUpload } from './usePictureUpload.ts';

/**
 * One value covers both dialogs, so at most one of them is open. The image is the one the menu was
 * opened for, and a reload of the list doesn't replace it.
 */
interface Opened {
  dialog: 'crop' | 'tag';
  image: PortfolioImage;
}

function Images({ locationId }: { locationId: string }) {
  const { images, error, reload, retry } = usePortfolioImages(locationId);
  const [opened, setOpened] = useState<Opened>();
  const menu = useServiceOptionGroups();
  // While services are loading, or when they failed to load, an empty list doesn't prove that
  // there are none. The hint waits until that is certain.
  const hasNoServices = !menu.isLoading && !menu.error && menu.groups.length === 0;
  // The room left is the limit less the pictures already there, so it shrinks as the list grows.
  // Before the list has loaded it equals the whole limit, but the uploader isn't on screen yet at
  // that point.
  const upload = usePictureUpload({
    locationId,
    room: PORTFOLIO_IMAGE_LIMIT - (images?.length ?? 0),
    // The reload follows only when adding succeeded. If adding fails, the rejection goes back to
    // the upload and the list stays as it is.
    add: (paths) => addPortfolioImages(locationId, paths).then(reload),
  });
  // The dialogs call this after a successful change and also when they are dismissed, so
  // cancelling reloads the list, too. The dialog goes away at once and doesn't wait for the
  // reload.
  const close = () => {
    setOpened(undefined);
    void reload();
  };
  // Only a missing list leads here. If a later load fails while pictures are present, the page
  // keeps showing them. An empty list passes, so the uploader is there for the first photo.
  if (!images)
    return error ? <LoadFailure error={error} onRetry={retry} /> : <PortfolioGridSkeleton imageCount={6} />;
  return (
    <>
      {hasNoServices && images.length > 0 && <BookableServiceCallout />}
      <PictureUploader upload={upload} />
      {images.length > 0 && (
        <PictureTiles label={__('Portfolio')}>
          {images.map((image, index) => {
            // The number is the picture's present position, so it can change when an earlier one
            // goes. The key uses the id instead, which keeps each tile tied to its picture.
            const name = __('Photo %{number}', { number: index + 1 });
            return (
              <PictureTile
                key={image.id}
                url={image.presignedUrl}
                name={name}
                actions={
                  <ActionListDropdown
                    popoverHeader={name}
                    actions={[
                      {
                        label: __('Tag with a service'),
                        icon: TagIcon,
                        // The whole image is stored and not just its id, because the dialog needs
                        // its details and doesn't load them itself.
                        onAction: () => setOpened({ dialog: 'tag', image }),
                      },
                      {
                        label: __('Crop'),
                        icon: CropIcon,
                        onAction: () => setOpened({ dialog: 'crop', image }),
                      },
                      {
                        label: __('Delete'),
                        icon: TrashIcon,
                        isDestructive: true,
                        onAction: () => askToDeletePicture(() => deletePortfolioImage(image.id)),
                      },
                    ]}
                    triggerComponent={(ref, props) => (
                      <Button ref={ref} {...props} variant="secondary" icon={DotsThreeIcon} isLabelHidden>
                        {__('Actions for %{name}', { name })}
                      </Button>
                    )}
                  />
                }
              >
                {image.catalogItem && <Tag>{image.catalogItem.name}</Tag>}
              </PictureTile>
            );
          })}
        </PictureTiles>
      )}
      {opened?.dialog === 'crop' && <CropPortfolioImage image={opened.image} onClose={close} />}
      {opened?.dialog === 'tag' && <TagPortfolioImage image={opened.image} onClose={close} />}
    </>
  );
}

/** The pictures of a location's work. Every change is saved at once. */
export default function PortfolioPage() {
  const { id = '' } = useRouteParams();
  // The store may have no such location, for instance before it is loaded. The way back then has a
  // general label and still leads to the same path.
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, id));
  return (
    <PageFrame>
      <PageHead
        trail={
          <WayBack onAction={() => navigateBack(onlineLocationPath(id), { strict: true })}>
            {location ? teamNameOf(location) : __('Marketplace profile')}
          </WayBack>
        }
        title={__('Portfolio')}
        description={__(
          'Show the work you’re proud of. Tag a photo with a service, and clients can book what they see.',
        )}
      />
      <Images locationId={id} />
      <CutUnknownWords />
    </PageFrame>
  );
}
