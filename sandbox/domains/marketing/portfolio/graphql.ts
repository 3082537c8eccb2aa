/*
 * Answers the GraphQL queries and mutations for the pictures in a location's portfolio. A picture
 * has the same id as its uploaded file, so the remote path sent when it is added becomes the row's
 * id and later leads to the file. Each mutation first checks the right and whether the caller
 * reaches the location or picture. Adding, changing and deleting then end in one helper, which
 * announces the change and returns the location's pictures; moderation just reports the paths it
 * rejects.
 */
import { isPictureAllowed } from '#sandbox/domains/marketing/moderation/judge.ts';
import { uploadPurposeOf } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { reachableRow, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PortfolioImage } from '#sandbox/model/onlinePresence.ts';
import { readWebPicture } from '#sandbox/storage/pictures.ts';
import { fileAddress, uploadedFile } from '#sandbox/storage/storage.ts';
import { PORTFOLIO_IMAGE_LIMIT } from '#src/marketing/wire.ts';
import { croppedAddress, imagesAt } from './images.ts';

interface Uploads {
  locationId: string;
  remotePaths: string[];
}

interface SentCrop {
  width: number;
  height: number;
  xOffset: number;
  yOffset: number;
}

interface Update {
  id: string;
  offerItemId?: string | null;
  cropParameters?: SentCrop | null;
}

function ownLocation(visit: Visit, id: string) {
  visit.demand('ONLINE_BOOKING');
  return visibleLocation(visit, id);
}

function ownImage(visit: Visit, id: string) {
  visit.demand('ONLINE_BOOKING');
  return reachableRow(visit, visit.tables.portfolioImages, id);
}

/**
 * Has to run after the table has changed, since it reads the pictures anew. It needs nothing but
 * ids, so it also works for a picture that has just been removed.
 */
function answer(
  { world, tables }: Visit,
  { businessId, locationId, id }: Omit<PortfolioImage, 'number' | 'crop' | 'serviceId'>,
) {
  world.publish({ table: 'portfolioImages', businessId, ids: [id] });
  return { images: imagesAt(tables, locationId) };
}

function readCrop({ tables }: Visit, id: string, { width, height, xOffset, yOffset }: SentCrop) {
  const picture = readWebPicture(tables.files.need(id).bytes!)!;
  // In a picture of 4000 by 3000, a crop 2000 wide and 3500 high from the corner is too high as
  // stored, but fits once the sides are swapped.
  const fits = (wide: number, high: number) => xOffset + width <= wide && yOffset + height <= high;
  // A camera may store its picture lying on its side.
  const isInside = fits(picture.width, picture.height) || fits(picture.height, picture.width);
  // A negative offset would slip through the sums above: -10 plus a width of 100 is 90. The
  // smaller value of each pair is therefore tested as well.
  if (!isInside || Math.min(xOffset, yOffset) < 0 || Math.min(width, height) < 1)
    throw new Refusal(422, 'The crop goes beyond the edge of the picture.');
  return { cropX: xOffset, cropY: yOffset, cropWidth: width, cropHeight: height };
}

export default {
  Query: {
    PartnerPortfolios_portfolioImages: (_, { locationId }: { locationId: string }, visit) =>
      imagesAt(visit.tables, ownLocation(visit, locationId).id),
  },

  PartnerPortfolios_PartnerPortfolioImage: {
    // Any transformer other than CROPPED gets the address of the whole file.
    presignedUrl: (image: PortfolioImage, { transformer }: { transformer: string }, visit) =>
      transformer === 'CROPPED' ? croppedAddress(visit, image) : fileAddress(visit, image.id),
    remotePath: ({ id }: PortfolioImage) => id,
    groupSortIndex: ({ number }: PortfolioImage) => number,
    offerItemId: ({ serviceId }: PortfolioImage) => serviceId,
    // A picture without a service, or whose service isn't found, answers null here and in
    // catalogItem.
    serviceGroupId: ({ serviceId }: PortfolioImage, _args: unknown, { tables }) =>
      tables.services.get(serviceId)?.groupId ?? null,
    catalogItem: ({ serviceId }: PortfolioImage, _args: unknown, { tables }) =>
      tables.services.get(serviceId) ?? null,
    // Turns the stored names back into those that readCrop takes; a picture without a crop stays
    // null.
    cropParameters: ({ crop }: PortfolioImage) =>
      crop && { width: crop.cropWidth, height: crop.cropHeight, xOffset: crop.cropX, yOffset: crop.cropY },
  },

  Mutation: {
    Partners_moderateVenueImages: (_, { input }: { input: Uploads }, visit) => {
      const location = ownLocation(visit, input.locationId);
      const isRejected = (path: string) =>
        !isPictureAllowed(uploadedFile(visit, path, uploadPurposeOf(location.id)));
      // A path sent twice is judged once and reported once.
      return { rejectedRemotePaths: [...new Set(input.remotePaths)].filter(isRejected) };
    },

    PartnerPortfolios_addPortfolioImages: (_, { input }: { input: Uploads }, visit) => {
      const { tables } = visit;
      const { id: locationId, businessId } = ownLocation(visit, input.locationId);
      const known = imagesAt(tables, locationId);
      // A path that already has a row is skipped, so sending it again doesn't add the picture
      // twice or count towards the limit.
      const fresh = [...new Set(input.remotePaths)].filter((path) => !tables.portfolioImages.get(path));
      // All the new pictures are judged before the first is added, so one that isn't allowed stops
      // the whole request.
      if (!fresh.every((path) => isPictureAllowed(uploadedFile(visit, path, uploadPurposeOf(locationId)))))
        throw new Refusal(422, 'Clients can’t see this picture.');
      if (known.length + fresh.length > PORTFOLIO_IMAGE_LIMIT)
        throw new Refusal(422, 'Your portfolio is full.');
      // Pictures that are uploaded together are in the order in which they were chosen.
      const highest = (known[0]?.number ?? 0) + fresh.length;
      // The known pictures come highest number first, so the first one holds the top number. With
      // 7 there and three new pictures, these get 10, 9 and 8, and the one chosen first is shown
      // first.
      for (const [index, id] of fresh.entries())
        tables.portfolioImages.add({
          id,
          businessId,
          locationId,
          number: highest - index,
          crop: null,
          serviceId: null,
        });
      return answer(visit, { id: fresh[0] ?? '', businessId, locationId });
    },

    PartnerPortfolios_updatePortfolioImage: (_, { input }: { input: Update }, visit) => {
      const image = ownImage(visit, input.id);
      const { offerItemId, cropParameters } = input;
      const changes: Partial<PortfolioImage> = {};
      // Leaving the field out keeps the service, while null takes it away.
      if (offerItemId !== undefined)
        changes.serviceId = offerItemId ? visit.own(visit.tables.services, offerItemId).id : null;
      // Here null changes nothing, just like a field left out, so the stored crop stays.
      if (cropParameters) changes.crop = readCrop(visit, image.id, cropParameters);
      return answer(visit, visit.tables.portfolioImages.change(image.id, changes));
    },

    PartnerPortfolios_deletePortfolioImage: (_, { id }: { id: string }, visit) => {
      // Read before the removal, because the answer still needs its location and business.
      const image = ownImage(visit, id);
      visit.tables.portfolioImages.remove(id);
      // The file goes together with the row, as both have the same id.
      visit.tables.files.remove(id);
      return answer(visit, image);
    },
  },
} satisfies Resolvers;
