/*
 * Serves the public profile pages and the profile pictures. For a page, the slug leads to an
 * account, the account to its first place of work, and that place to the language in which profile
 * and page are written. Pictures are wrapped in a drawing whose frame is the crop.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { drawing, readPicture } from '#sandbox/storage/pictures.ts';
import { describeProfile, placesOf } from '#sandbox/engines/locations/professionalProfile.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { profilePage } from './profilePage.ts';

export default restDomain(
  {
    'GET /p/:slug': (visit) => {
      const { tables, params } = visit;
      // The id is what follows the last hyphen: "maya-lind-42" looks up "42". The name before it
      // isn't compared, so a link outlives a change of name.
      const account = tables.accounts.get(params.slug?.split('-').at(-1));
      const [place] = account ? placesOf(tables, account.id) : [];
      // Clients come from the salon's page, and read on in its language.
      const words = place && pageWords(visit, place.businessId);
      const profile = account && describeProfile(visit, account, words?.language);
      // One answer for an unknown account, a person without a place and a profile that isn't
      // visible, so the response doesn't tell them apart.
      if (!words || !profile?.isVisibleOnMarketplace)
        throw new Refusal(404, 'This profile hasn’t been published.');
      return profilePage(visit, profile, words);
    },

    /** The sandbox has no picture service: a drawing frames the part that was chosen. */
    'GET /profile-images/:id': ({ tables, params }) => {
      // The image row and its stored file share one id.
      const { id, crop } = tables.profileImages.need(params.id);
      const bytes = tables.files.need(id).bytes!;
      const { type, width, height } = readPicture(bytes)!;
      // The frame is x, y, width and height; without a crop it covers the whole picture.
      return drawing(
        crop ? [crop.cropX, crop.cropY, crop.cropWidth, crop.cropHeight] : [0, 0, width, height],
        `<image href="data:${type};base64,${bytes.toString('base64')}"/>`,
      );
    },
  },
  '',
);
