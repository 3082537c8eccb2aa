/*
 * Reads a location's portfolio pictures and sends the changes made to them, with one GraphQL
 * client behind the mutations. Reading is a hook, while the changes are plain promises that pass
 * through `orFail`. For an upload, `usePictureUpload` calls `moderateImages` first and hands the
 * paths that weren't rejected to its `add` callback.
 */
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import type { PartnerPortfolioImagesQuery } from '#src/core/graphql/types.ts';
import {
  PartnerPortfolioImageDelete,
  PartnerPortfolioImages,
  PartnerPortfolioImagesAdd,
  PartnerPortfolioImageUpdate,
  partners_moderateVenueImages,
} from './portfolio.graphql.ts';

export type PortfolioImage = PartnerPortfolioImagesQuery['images'][number];

/** Whether clients can book what they see. */
export const isImageTagged = ({ catalogItem }: { catalogItem?: { id: string } | null }) =>
  Boolean(catalogItem?.id);

export function usePortfolioImages(locationId: string) {
  const read = useNewestQuery(PartnerPortfolioImages, { locationId });
  // `images` stays undefined while there is no data, so a list not yet read can be told from an
  // empty one.
  return { ...read, images: read.data?.images };
}

/** Returns the storage paths of the pictures that clients may not see. */
export async function moderateImages(locationId: string, remotePaths: readonly string[]) {
  const input = { locationId, remotePaths: [...remotePaths] };
  const { moderateVenueImages } = await orFail(
    mainGraphqlClient.mutation(partners_moderateVenueImages, { input }),
  );
  // `usePictureUpload` compares these with the paths it sent as plain strings, so both must have
  // the same form.
  return moderateVenueImages.rejectedRemotePaths;
}

export const addPortfolioImages = (locationId: string, remotePaths: readonly string[]) =>
  orFail(
    mainGraphqlClient.mutation(PartnerPortfolioImagesAdd, {
      input: { locationId, remotePaths: [...remotePaths] },
    }),
  );

/** An empty id takes the service away. */
export const tagPortfolioImage = (id: string, offerItemId: string) =>
  orFail(mainGraphqlClient.mutation(PartnerPortfolioImageUpdate, { input: { id, offerItemId } }));

/**
 * Shares its mutation with `tagPortfolioImage`, each sending just its own fields. Numbers go
 * through unscaled: a `cropX` of 40 becomes an `xOffset` of 40.
 */
export const cropPortfolioImage = (id: string, { cropX, cropY, cropWidth, cropHeight }: CropBox) =>
  orFail(
    mainGraphqlClient.mutation(PartnerPortfolioImageUpdate, {
      input: { id, cropParameters: { xOffset: cropX, yOffset: cropY, width: cropWidth, height: cropHeight } },
    }),
  );

export const deletePortfolioImage = (id: string) =>
  orFail(mainGraphqlClient.mutation(PartnerPortfolioImageDelete, { id }));
