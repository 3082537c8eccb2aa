/*
 * Builds the HTML of a professional's public profile from a described profile and the rows behind
 * it. Small helpers turn plain text and addresses into escaped fragments, and give an empty string
 * when there is nothing to show. That emptiness travels upwards: a section without content leaves
 * out its heading too. The finished fragments are joined and handed to the shared client page
 * along with the words of the chosen language.
 */
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { postsOf } from '#sandbox/domains/accounts/professional-profile/instagram/posts.ts';
import {
  croppedAddress,
  type describeProfile,
  imagesOf,
  placesOf,
  reviewsOf,
} from '#sandbox/engines/locations/professionalProfile.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';

/**
 * The avatar is a direct child of main, so the negative order lifts it to the top of the grid and
 * makes it round. Pictures within tiles aren't direct children and stay square.
 */
const STYLE = `<style>
  body { max-width: 40rem }
  main { display: grid }
  h2 { font-size: 1.125rem; margin: 1.5rem 0 .5rem }
  p { margin: 0 0 .5rem; white-space: pre-wrap; overflow-wrap: anywhere }
  [dir=rtl] p { text-align: right }
  a { color: inherit }
  img { display: block; width: 100%; aspect-ratio: 1; object-fit: cover; border-radius: .75rem }
  main > img { order: -1; width: 6rem; border-radius: 50%; margin-bottom: 1rem }
  .tiles { display: grid; grid-template-columns: repeat(3, 1fr); gap: .5rem }
</style>`;

/**
 * Escapes the title but not the content, which must be HTML already. Empty content is returned as
 * it is, so no lone heading appears.
 */
const section = (title: string, content: string) =>
  content && `<section aria-label="${escapeHtml(title)}"><h2>${escapeHtml(title)}</h2>${content}</section>`;
/**
 * Takes plain text, because it escapes the joined result. Falsy parts drop out without leaving a
 * separator: a name, an empty string and a city become "name · city". The direction follows the
 * text itself, whatever the page's language.
 */
const line = (...parts: (string | null | false | undefined)[]) =>
  parts.some(Boolean) ? `<p dir="auto">${escapeHtml(parts.filter(Boolean).join(' · '))}</p>` : '';
const picture = (address: string, name: string) =>
  `<img src="${escapeHtml(address)}" alt="${escapeHtml(name)}">`;
/**
 * Numbers start at 1 for the alternative text, so the picture at index 0 is "Image 1".
 */
const tiles = (addresses: string[], nameOf: (number: number) => string) =>
  addresses.length > 0
    ? `<div class="tiles">${addresses.map((address, index) => picture(address, nameOf(index + 1))).join('')}</div>`
    : '';

/** What the marketplace shows of a professional. */
export function profilePage(visit: Visit, profile: ReturnType<typeof describeProfile>, words: PageWords) {
  const { tables } = visit;
  const { say } = words;
  const { id, avatar, rating, instagram } = profile;
  // A service offered at two businesses gets a line for each, told apart by the business's name.
  // Ids without a service row vanish in the flatMap, and archived services are filtered out.
  const services = placesOf(tables, id).flatMap(({ businessId, serviceIds }) =>
    serviceIds
      .flatMap((serviceId) => tables.services.get(serviceId) ?? [])
      .filter(({ archived }) => !archived)
      .map(({ name }) => line(name, tables.businesses.need(businessId).name)),
  );
  const links = profile.socialNetworks.map(
    ({ url }) => `<p><a href="${escapeHtml(url)}" rel="noopener noreferrer">${escapeHtml(url)}</a></p>`,
  );
  // The first ten in the order that reviewsOf gives; a rating of 4 becomes four stars.
  const reviews = reviewsOf(tables, id)
    .slice(0, 10)
    .map((review) => line('★'.repeat(review.rating), review.customerFirstName, review.text));
  const images = imagesOf(tables, id).map((image) => croppedAddress(visit, image));
  // Without a connected account there are no posts, and the handle's line is empty too, so the
  // whole Instagram section disappears.
  const posts = instagram ? postsOf(visit, instagram.userName).slice(0, 6) : [];

  // A rating of 4.666 from 12 reviews reads "★ 4.7 (12)". With a null rating, only the locality is
  // left on that line.
  return clientPage(
    profile.displayName,
    [
      STYLE,
      avatar ? picture(avatar.url, say('Profile picture')) : '',
      line(profile.headline),
      line(rating !== null && `★ ${rating.toFixed(1)} (${profile.reviewCount})`, profile.locality),
      section(say('About'), line(profile.about)),
      section(say('Interests'), line(...profile.interests.map(({ emoji, label }) => `${emoji} ${label}`))),
      section(say('Languages'), line(...profile.languages.map(({ label }) => label))),
      section(say('Social links'), links.join('')),
      section(
        say('Portfolio'),
        tiles(images, (number) => say('Image $1', number)),
      ),
      section(
        'Instagram',
        line(instagram && `@${instagram.userName}`) +
          tiles(
            posts.map(({ url }) => url),
            (number) => say('Post $1', number),
          ),
      ),
      section(say('Services'), services.join('')),
      section(say('Reviews'), reviews.join('')),
    ].join('\n'),
    words,
  );
}
