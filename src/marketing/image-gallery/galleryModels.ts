/*
 * Describes the gallery's icons and pictures to the client-side store and offers the ways to read
 * them and to remove a picture. Loading the module registers both models; the selectors and the
 * delete action then work on the session they are given. A picture has two ids: `id` is its key in
 * the store, while `galleryImageId` serves for sorting and deleting.
 */
import type { GalleryIcon } from '#src/core/registry/imageGallery.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { GALLERY_RESOURCE as TYPE } from '#src/marketing/wire.ts';

export interface MarketingCampaignGalleryIcon extends GalleryIcon {
  id: string;
}
/**
 * Shares its name with the interface: as a type it means a record, as a value the model that is
 * passed to the session.
 */
export const MarketingCampaignGalleryIcon = new ApiModel<MarketingCampaignGalleryIcon>({
  modelName: 'MarketingCampaignGalleryIcon',
  jsonApiType: TYPE.ICON,
});

/** A picture that the business has uploaded. */
export interface MarketingCampaignGalleryImage {
  id: string;
  /** A number as text. */
  galleryImageId: string;
  remotePath: string;
  url: string;
  /** The part of the picture that is chosen, if it belongs to this picture. */
  imageCropConfigId: string | null;
  /**
   * A marked picture may still be in the store; the list of pictures leaves it out.
   */
  deleted: boolean;
}
export const MarketingCampaignGalleryImage = new ApiModel<MarketingCampaignGalleryImage>({
  modelName: 'MarketingCampaignGalleryImage',
  jsonApiType: TYPE.IMAGE,
});

orm.register(MarketingCampaignGalleryIcon, MarketingCampaignGalleryImage);

/**
 * The pictures are sorted by number, because as text "9" would count as newer than "10".
 */
export const gallerySelectors = wrapSelectors({
  getMarketingCampaignGalleryIcon: (session, id: string | null | undefined) =>
    session.get(MarketingCampaignGalleryIcon, id),
  getMarketingCampaignGalleryIcons: (session) => session.all(MarketingCampaignGalleryIcon),
  // Without the check for an empty id, `null` would match the first picture that has no crop.
  // Pictures marked as deleted are searched too.
  getMarketingCampaignGalleryImageByCropConfig: (session, cropConfigId: string | null | undefined) =>
    cropConfigId
      ? session.all(MarketingCampaignGalleryImage).find((image) => image.imageCropConfigId === cropConfigId)
      : undefined,
  /** The newest first. */
  getMarketingCampaignGalleryImages: (session) =>
    session
      .all(MarketingCampaignGalleryImage)
      .filter(({ deleted }) => !deleted)
      .toSorted((a, b) => Number(b.galleryImageId) - Number(a.galleryImageId)),
});

export const { deleteMarketingCampaignGalleryImageFromORM } = bindDispatchers(
  store,
  createOrmActions({
    // Translates the gallery's number into store ids, which `session.delete` takes. Without a
    // match it is called with no ids.
    deleteMarketingCampaignGalleryImageFromORM: (session, galleryImageId: string) =>
      session.delete(
        MarketingCampaignGalleryImage,
        ...session
          .all(MarketingCampaignGalleryImage)
          .filter((image) => image.galleryImageId === galleryImageId)
          .map(({ id }) => id),
      ),
  }),
);
