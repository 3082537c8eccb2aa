/*
 * Serves a person's professional profile over GraphQL: texts, interests, languages, avatar,
 * portfolio pictures and an Instagram connection. Mutations end in `change`, which stores the
 * profile merged with what is new and answers with the description made afterwards, so picture
 * rows are altered before it is called. Portfolio pictures are rows of their own, tied to the
 * account by `accountId` and ordered by `number`. Pictures arrive in two steps: an upload is
 * prepared first, and its id is then handed in as an avatar or a portfolio picture.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ProfessionalProfile, ProfileImage } from '#sandbox/model/professionalProfiles.ts';
import { readPicture } from '#sandbox/storage/pictures.ts';
import { fileAddress, presign, uploadedFile } from '#sandbox/storage/storage.ts';
import { PROFILE_LIMITS, SOCIAL_HANDLE } from '#src/accounts/professional-profile/wire.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import {
  INTEREST_IDS,
  interestCategories,
  LANGUAGE_CODES,
  languagesFor,
  MOST_INTERESTS,
} from '#sandbox/engines/locations/profileChoices.ts';
import { postsOf } from './instagram/posts.ts';
import {
  croppedAddress,
  describeProfile,
  imagesOf,
  placesOf,
  profileOf,
} from '#sandbox/engines/locations/professionalProfile.ts';

/**
 * A field that is left out keeps its stored value. `avatarUploadId` has a name of its own because
 * it is stored as `avatarId`.
 */
type Changes = Partial<
  Pick<ProfessionalProfile, 'headline' | 'about' | 'interestIds' | 'languageCodes' | 'socialNetworks'>
> & { avatarUploadId?: string | null };

interface Paging {
  first: number;
  after?: string | null;
}

/**
 * A page of rows sorted by falling number. The cursor is a number, so it still works when its row has been deleted.
 */
function pageOf<Row extends { number: number }>(rows: readonly Row[], { first, after }: Paging) {
  // With the rows 15 to 1 and `first` 6, the first page holds 15 to 10 and its cursor is "10"; the
  // next page then starts at 9. Rows have to come in already sorted, as nothing sorts them here.
  const rest = after ? rows.filter(({ number }) => number < Number(after)) : rows;
  // A negative `first` would make `slice` count from the end, so it becomes an empty page.
  const page = rest.slice(0, Math.max(first, 0));
  return {
    edges: page.map((node) => ({ node })),
    totalCount: rows.length,
    pageInfo: { hasNextPage: rest.length > page.length, endCursor: page.at(-1)?.number.toString() },
  };
}

function change(visit: Visit, changes: Partial<ProfessionalProfile> = {}) {
  const { tables, accountHolder: person } = visit;
  visit.admit();
  // A key that is present but undefined would still overwrite the stored value in this spread, so
  // callers pass resolved values or leave the key out.
  tables.professionalProfiles.add({ ...profileOf(tables, person.id), ...changes });
  return describeProfile(visit, person);
}

function ownImage({ tables, accountHolder }: Visit, id: string) {
  const image = tables.profileImages.get(id);
  // A picture that is missing and one that belongs to somebody else get the same answer, so ids of
  // others can't be probed.
  if (image?.accountId !== accountHolder.id) throw new Refusal(404, 'This picture doesn’t exist.');
  return image;
}

/**
 * Preparing an upload and looking it up later both pass this text, so the two must keep agreeing.
 */
const uploadPurposeOf = ({ accountHolder }: Visit) => `profile ${accountHolder.id}`;

/**
 * Takes any value and goes by its truthiness, so the result of `readPicture` can be passed as it
 * is: null is refused.
 */
function check(isRight: unknown, message: string) {
  if (!isRight) throw new Refusal(422, message);
}

/** The sandbox can't judge what a picture shows, so it accepts every picture that is large enough. */
function passesModeration(bytes: Buffer) {
  const picture = readPicture(bytes);
  // The shorter side decides, so a long but narrow picture fails.
  return picture !== null && Math.min(picture.width, picture.height) >= PROFILE_LIMITS.imageSide;
}

export default {
  Query: {
    ProfessionalProfiles_professionalProfile: (_, _args, visit) =>
      placesOf(visit.tables, visit.person.id).length > 0 ? describeProfile(visit, visit.person) : null,
    /** The menu option leads to the wizards, and disappears once both are completed. */
    professionalProfileUserProfileMenuOptionVisible: (_, _args, { tables, person, session }) =>
      !session.device?.isPinSession &&
      placesOf(tables, person.id).length > 0 &&
      profileOf(tables, person.id).completedWizards.length < 2,
    ProfessionalProfiles_professionalProfileInterestCategories: (_, _args, { words }) =>
      interestCategories(words),
    ProfessionalProfiles_professionalProfileLanguages: (_, _args, { person }) =>
      languagesFor(person.localeCode, LANGUAGE_CODES),
    ProfessionalProfiles_professionalProfilePortfolioImages: (_, paging: Paging, { tables, person }) =>
      pageOf(imagesOf(tables, person.id), paging),
    ProfessionalProfiles_professionalProfilePortfolioImage: (_, { id }: { id: string }, visit) =>
      ownImage(visit, id),
    ProfessionalProfiles_professionalProfileInstagramMedia(_, paging: Paging, visit) {
      const userName = profileOf(visit.tables, visit.person.id).instagram?.userName;
      // Without a connected account the page is empty, with a `totalCount` of 0 and no `userName`.
      return { ...pageOf(userName ? postsOf(visit, userName) : [], paging), userName };
    },
  },

  ProfessionalProfiles_ProfessionalProfilePortfolioImage: {
    url: (image: ProfileImage, { transformer }: { transformer: string }, visit) =>
      transformer === 'CROPPED' ? croppedAddress(visit, image) : fileAddress(visit, image.id),
  },

  Mutation: {
    ProfessionalProfiles_professionalProfileUpdate(_, { input }: { input: Changes }, visit) {
      const before = profileOf(visit.tables, visit.person.id);
      // Null and a missing field both keep the old text, while an empty string replaces it.
      // Trimming comes before the length check, so outer spaces don't count.
      const headline = (input.headline ?? before.headline).trim();
      const about = (input.about ?? before.about).trim();
      // Duplicates are dropped before the interests are counted against their limit.
      const interestIds = [...new Set(input.interestIds ?? before.interestIds)];
      const languageCodes = [...new Set(input.languageCodes ?? before.languageCodes)];
      const socialNetworks = input.socialNetworks ?? before.socialNetworks;
      // Unlike `??`, this default applies only to undefined: null gets through and takes the
      // avatar away.
      const { avatarUploadId: avatarId = before.avatarId } = input;

      // All checks come before `change`, so a refused update leaves the stored profile as it was.
      // They look at the merged values, including those that the request didn't send.
      check(headline.length <= PROFILE_LIMITS.headline, 'The headline is too long.');
      check(about.length <= PROFILE_LIMITS.about, 'The text is too long.');
      check(interestIds.length <= MOST_INTERESTS, 'You’ve added too many interests.');
      for (const id of interestIds) check(INTEREST_IDS.includes(id), 'This interest doesn’t exist.');
      for (const code of languageCodes)
        check(LANGUAGE_CODES.includes(code), 'This language isn’t supported.');
      for (const { handle } of socialNetworks)
        check(SOCIAL_HANDLE.test(handle), 'This isn’t a valid username.');
      // An avatar that stays the same isn't looked up as an upload again.
      if (avatarId && avatarId !== before.avatarId)
        check(
          readPicture(uploadedFile(visit, avatarId, uploadPurposeOf(visit)).bytes),
          'This file isn’t a picture.',
        );
      return change(visit, { headline, about, interestIds, languageCodes, socialNetworks, avatarId });
    },

    ProfessionalProfiles_professionalProfileWizardComplete(
      _,
      { input }: { input: { wizardType: string } },
      visit,
    ) {
      const { completedWizards } = profileOf(visit.tables, visit.person.id);
      // The set keeps a wizard that is reported twice from counting twice; the menu option goes by
      // the length of this list.
      return change(visit, { completedWizards: [...new Set([...completedWizards, input.wizardType])] });
    },

    ProfessionalProfiles_professionalProfileUploadPrepare: (_, _args, visit) =>
      presign(visit, undefined, uploadPurposeOf(visit)),

    ProfessionalProfiles_professionalProfilePortfolioImagesAdd(
      _,
      { uploadIds }: { uploadIds: string[] },
      visit,
    ) {
      const { tables, accountHolder: person } = visit;
      // Ids that are portfolio pictures already are skipped, so a repeated request adds nothing
      // and doesn't report them as rejected either.
      const fresh = [...new Set(uploadIds)].filter((id) => !tables.profileImages.get(id));
      const passed = fresh.filter((id) =>
        passesModeration(uploadedFile(visit, id, uploadPurposeOf(visit)).bytes),
      );
      const images = imagesOf(tables, person.id);
      // Only pictures that passed count towards the limit. This runs before the first row is
      // added, so a batch that doesn't fit is refused as a whole.
      check(images.length + passed.length <= PROFILE_LIMITS.images, 'Your portfolio is full.');
      // Pictures that are uploaded together are in the order in which they were chosen.
      const highest = (images[0]?.number ?? 0) + passed.length;
      // Numbers fall in the order of choice: if the highest so far is 4 and three pictures passed,
      // they get 7, 6 and 5, and the first one chosen leads the portfolio.
      for (const [index, id] of passed.entries())
        tables.profileImages.add({ id, accountId: person.id, number: highest - index, crop: null });
      return {
        rejectedUploadIds: fresh.filter((id) => !passed.includes(id)),
        professionalProfile: change(visit),
      };
    },

    ProfessionalProfiles_professionalProfilePortfolioImageCrop(
      _,
      { id, crop }: { id: string; crop: CropBox },
      visit,
    ) {
      // `ownImage` comes first, so a picture of somebody else is refused before its file is read.
      const { width, height } = readPicture(visit.tables.files.need(ownImage(visit, id).id).bytes!)!;
      const { cropX, cropY, cropWidth, cropHeight } = crop;
      // Both edges are tested against the same orientation. For a stored 4000 × 3000 picture, a
      // crop of 3000 × 4000 from the corner fails the first way round, but fits once the sides are
      // swapped.
      const fits = (wide: number, high: number) => cropX + cropWidth <= wide && cropY + cropHeight <= high;
      // A camera may store its picture lying on its side.
      const isInside = Math.min(cropX, cropY) >= 0 && (fits(width, height) || fits(height, width));
      check(isInside && Math.min(cropWidth, cropHeight) > 0, 'The crop goes beyond the edge of the picture.');
      visit.tables.profileImages.change(id, { crop });
      return change(visit);
    },

    /** One that has gone already is no failure: the first answer may have been lost. */
    ProfessionalProfiles_professionalProfilePortfolioImageDelete(_, { id }: { id: string }, visit) {
      const { profileImages, files } = visit.tables;
      // The file has to go first: `ownImage` runs again for each table and finds the owner in
      // `profileImages`, so removing that row first would end the second round in a 404.
      if (profileImages.get(id))
        for (const table of [files, profileImages]) table.remove(ownImage(visit, id).id);
      return change(visit);
    },

    ProfessionalProfiles_professionalProfileConnectWithInstagram(
      _,
      { input }: { input: { code: string; redirectUri: string } },
      visit,
    ) {
      const { tables, world } = visit;
      visit.admit();
      visit.demandSignIn();
      const grant = tables.instagramGrants.get(input.code);
      // An unknown code has no `redirectUri` and fails the first comparison, so `grant` exists
      // from here on.
      if (grant?.redirectUri !== input.redirectUri || grant.expiresAt < world.clock.milliseconds)
        throw new Refusal(422, 'This code isn’t valid.');
      // The grant is used up, so the same code can't connect a second time.
      tables.instagramGrants.remove(grant.id);
      // Each connection gets a new id, even for the same `userName`, which lets disconnecting tell
      // an earlier connection from the present one.
      return change(visit, { instagram: { id: crypto.randomUUID(), userName: grant.userName } });
    },

    ProfessionalProfiles_professionalProfileDisconnectFromInstagram(
      _,
      { input }: { input: { instagramId: string } },
      visit,
    ) {
      const { instagram } = profileOf(visit.tables, visit.person.id);
      // With nothing connected the request passes, so disconnecting twice is no failure. An id
      // from an earlier connection is refused and leaves the newer one in place.
      check(!instagram || instagram.id === input.instagramId, 'Another account has since been connected.');
      return change(visit, { instagram: null });
    },
  },
} satisfies Resolvers;
