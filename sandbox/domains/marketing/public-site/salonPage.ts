/*
 * Draws the public profile of a location: pictures, address, menu, portfolio, team, opening hours
 * and links. `salonPage` gathers the data from the tables, turns each part into HTML with the
 * helpers of `sitePage.ts`, and joins the parts in the order in which clients see them. Those
 * helpers return an empty string when there is nothing to show, so empty parts vanish with their
 * headings. The business's settings for online booking decide about ratings, portfolio pictures,
 * profile links and the phone number. A preview draws the same page with a note, but without ways
 * to book or buy.
 */
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { imagesAt, croppedAddress } from '#sandbox/domains/marketing/portfolio/images.ts';
import { profileOf, shownTeamAt } from '#sandbox/engines/calendar/shownTeam.ts';
import { describeProfile, imagesOf } from '#sandbox/engines/locations/professionalProfile.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business, Location } from '#sandbox/model/business.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { ratingOf } from './menu.ts';
import { button, heading, line, namesOfPlace, picture, rows, section, sitePage } from './sitePage.ts';
import { soldLinks } from './soldTargets.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';

/**
 * Cuts a time to hours and minutes: "09:30:00" becomes "09:30".
 */
const clock = (time: string) => time.slice(0, 5);

/**
 * Also words the prices in `suggestions.ts`. The price is text, so it is turned into a number
 * before it is compared with zero.
 */
export const describePrice = (
  { price, priceType }: Pick<OnlineOffer, 'price' | 'priceType'>,
  words: PageWords,
) => {
  // This comes before the check for STARTS_AT, so a starting price of 0 reads as free and not as
  // "from 0".
  if (priceType === 'FREE' || Number(price) === 0) return words.say('Free');
  return priceType === 'STARTS_AT' ? words.say('from $1', words.price(price)) : words.price(price);
};

/** Whom a service is for, unless it is for everybody. */
export function forWhom({ service: { gender } }: Pick<OnlineOffer, 'service'>, { say }: PageWords) {
  // Any other value gives an empty string, which `line` leaves out along with its separator.
  if (gender === 'FEMALE') return say('Women only');
  return gender === 'MALE' ? say('Men only') : '';
}

/**
 * The content of one row of the team list. Without an account, a member has neither a picture nor
 * a profile link, but the name, title and any rating still show.
 */
function teamMember(visit: Visit, business: Business, member: Employee, { say, language }: PageWords) {
  const { tables } = visit;
  const settings = onlineBookingOf(tables, business.id);
  // Null means that no rating is shown, either because the business hides ratings or because there
  // is none. The check below is against null, so that a rating of 0 wouldn't be taken for a
  // missing one.
  const rating = settings.showStaffRatings ? ratingOf(tables, member) : null;
  const account = tables.accounts.get(member.accountId);
  const profile = account && describeProfile(visit, account, language);
  const name = fullNameOf(member);
  const shown =
    settings.displayTeamMembersPortfolioImages &&
    account &&
    settings.portfolioAllowedEmployeeIds.includes(Number(member.id));
  // Only the first picture is used, and there is none if the list is empty. The business has to
  // allow portfolio pictures in general and this employee in particular; the list of allowed ids
  // holds numbers, hence the conversion above.
  const [work] = shown ? imagesOf(tables, account.id) : [];
  const link =
    settings.displayProfessionalProfileModals && profile?.isVisibleOnMarketplace
      ? button(`/p/${encodeURIComponent(profile.slug)}`, say('Profile'), say('$1’s profile', name))
      : '';
  // The rating has one decimal: 4.666 reads "★ 4.7". A missing title or rating leaves no stray
  // separator.
  const words = line(name) + line(member.title, rating !== null && `★ ${rating.toFixed(1)}`);
  return `<div>${words}</div>${work ? picture(fileAddress(visit, work.id), say('Work by $1', name), 'small') : ''}${link}`;
}

/** What clients see of a location. */
export function salonPage(visit: Visit, location: Location, isPreview: boolean) {
  const { tables } = visit;
  const business = tables.businesses.need(location.businessId);
  const words = pageWords(visit, business.id);
  const { say } = words;
  const settings = onlineBookingOf(tables, business.id);
  const { about, imageIds } = profileOf(tables, location);
  // Goes into each booking link, so that the booking starts at this location and carries its
  // channel.
  const source = { location: location.id, channel: 'marketplace' };
  // The first picture becomes the wide cover and the rest become tiles. That is why the tiles'
  // names count from 2.
  const [cover, ...others] = imageIds.map((id) => fileAddress(visit, id));
  const offers = offersAt(tables, location);
  const work = imagesAt(tables, location.id);
  // The first portfolio picture tagged with the service, if the business shows such pictures
  // beside its menu.
  const imageOf = (serviceId: string) =>
    settings.displayTaggedPortfolioImagesOnServices && work.find((image) => image.serviceId === serviceId);
  // Empty in a preview, both in the menu and under the portfolio. The buttons all read "Book", so
  // the third argument names the offer for screen readers.
  const book = (offer: OnlineOffer) =>
    isPreview
      ? ''
      : button(
          bookingPath(business, { ...source, services: offer.level.id }),
          say('Book'),
          say('Book $1', offer.name),
        );

  // Groups keep the order in which their first offer appears. The key is the group object itself,
  // so all services of a group must get the same object from the table. Services whose group isn't
  // found share the key undefined and appear under the heading "Services".
  const groups = Map.groupBy(offers, ({ service }) => tables.serviceGroups.get(service.groupId));
  const menu = [...groups].map(
    ([group, all]) =>
      `<h3 dir="auto">${escapeHtml(group?.name ?? say('Services'))}</h3>` +
      line(group?.description) +
      rows(
        all.map((offer) => {
          const image = imageOf(offer.service.id);
          // The first paragraph is the name. Those after it are drawn smaller and faded by the
          // rule for `.rows p + p` in `sitePage.ts`.
          const text =
            line(offer.name) +
            line(
              words.length(describeLength(offer.durationInSeconds)),
              describePrice(offer, words),
              forWhom(offer, words),
            ) +
            line(offer.service.description);
          return `<div>${text}</div>${image ? picture(croppedAddress(visit, image), say('Example of $1', offer.name), 'small') : ''}${book(offer)}`;
        }),
      ),
  );
  const looks = work.map((image, index) => {
    // A picture gets a caption and a button only if its service is on offer here. If several
    // offers belong to the service, the first one is used.
    const offer = offers.find(({ service }) => service.id === image.serviceId);
    const caption = offer ? `<figcaption>${escapeHtml(offer.name)}${book(offer)}</figcaption>` : '';
    return `<figure>${picture(croppedAddress(visit, image), say('Portfolio $1', index + 1))}${caption}</figure>`;
  });
  // Seven days from the first day of the business's week, wrapping round after 6: a `weekStart` of
  // 1 gives 1, 2, 3, 4, 5, 6, 0.
  const hours = Array.from({ length: 7 }, (_, index) => {
    const weekday = (business.weekStart + index) % 7;
    const ranges = location.openingHours.filter((one) => one.weekday === weekday);
    // A day can have several ranges, such as "09:00–12:00, 13:00–17:00". A day without any gives
    // an empty string and reads "Closed".
    const times = ranges.map(({ start, end }) => `${clock(start)}–${clock(end)}`).join(', ');
    return `<span>${words.weekday(weekday)}</span><span>${times || say('Closed')}</span>`;
  });

  const { facebookPage, instagramPage, twitterPage } = business.socialLinks ?? {};
  // Links without an address are dropped, and the rest keep this order.
  const sites = Object.entries({
    [say('Website')]: business.website,
    Facebook: facebookPage,
    Instagram: instagramPage,
    X: twitterPage,
  }).flatMap(([name, address]) => (address ? button(address, name) : []));

  const title = namesOfPlace(business, location).join(', ');
  return sitePage(
    words,
    title,
    [
      isPreview
        ? `<p class="note" role="status">${say('Preview: clients can’t see this page yet.')}</p>`
        : '',
      cover ? picture(cover, location.name, 'cover') : '',
      heading(title),
      line(
        location.address,
        location.apartment,
        location.district,
        cityLine(
          { city: location.city, postalCode: location.postcode, state: location.region1 },
          business.countryCode,
        ),
      ),
      line(location.directions),
      line(settings.displayContactNumber && location.contactNumber),
      line(about),
      settings.marketplaceInfo
        ? section(say('Important info'), `<div class="note">${line(settings.marketplaceInfo)}</div>`)
        : '',
      others.length
        ? `<div class="tiles">${others.map((url, index) => picture(url, say('Picture $1', index + 2))).join('')}</div>`
        : '',
      section(say('Services'), menu.join('')),
      isPreview ? '' : soldLinks(visit.world, business, location.id, words),
      section(say('Portfolio'), looks.length ? `<div class="tiles">${looks.join('')}</div>` : ''),
      section(
        say('Team'),
        rows(shownTeamAt(tables, location).map((member) => teamMember(visit, business, member, words))),
      ),
      section(say('Opening hours'), rows(hours)),
      section(say('Find us online'), sites.length ? `<div class="times">${sites.join('')}</div>` : ''),
    ].join('\n'),
  );
}
