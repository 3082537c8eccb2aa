/*
 * Lists the services that can be booked at a location, each with a button that carries its pricing
 * level to the next step. The same drawing function serves a short list of the most booked ones
 * and the full list, so a featured service appears in both. What else is sold there follows at the
 * end.
 */
import { croppedAddress, imagesAt } from '#sandbox/domains/marketing/portfolio/images.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import type { Location } from '#sandbox/model/business.ts';
import { type Choice, offerOn } from './bookingChoice.ts';
import { describePrice, forWhom } from './salonPage.ts';
import { button, heading, line, namesOfPlace, picture, rows, section, sitePage } from './sitePage.ts';
import { soldBeside } from './soldTargets.ts';

export function chooseService(choice: Choice, location: Location, offers: readonly OnlineOffer[]) {
  const { request, business, words, go } = choice;
  const { say } = words;
  const { tables } = request;
  const settings = onlineBookingOf(tables, business.id);
  // With the setting off the list is empty, so no service finds a picture and the rows are drawn
  // without one.
  const images = settings.displayTaggedPortfolioImagesOnServices ? imagesAt(tables, location.id) : [];
  const draw = (offer: OnlineOffer) => {
    const image = images.find(({ serviceId }) => serviceId === offer.service.id);
    const text =
      line(offer.name) +
      line(
        words.length(describeLength(offer.durationInSeconds)),
        describePrice(offer, words),
        forWhom(offer, words),
        offerOn(choice, offer.level.id),
      ) +
      line(offer.service.description);
    return `<div>${text}</div>${image ? picture(croppedAddress(request, image), say('Example of $1', offer.name), 'small') : ''}${button(go({ services: offer.level.id }), say('Choose'), say('Choose $1', offer.name))}`;
  };
  // What clients book most comes first.
  const counts = new Map<string, number>();
  // When this is off no bookings are counted, which leaves the featured list empty.
  const isShort = settings.showFeaturedInBookingFlowDirectlink;
  for (const { pricingLevelId } of isShort ? tables.bookings.all() : [])
    counts.set(pricingLevelId, (counts.get(pricingLevelId) ?? 0) + 1);
  // The filter drops levels that nobody has booked, so the sort finds a count for each one left.
  // Counts of 5, 2, 9 and 1 give the levels with 9, 5 and 2.
  const featured = offers
    .filter(({ level }) => counts.has(level.id))
    .toSorted((a, b) => counts.get(b.level.id)! - counts.get(a.level.id)!)
    .slice(0, 3);
  return sitePage(
    words,
    business.name,
    heading(say('What would you like?')) +
      line(...namesOfPlace(business, location)) +
      section(say('Featured'), rows(featured.map(draw))) +
      section(
        say('All services'),
        rows(offers.map(draw)) || line(say('Online booking isn’t available here at the moment.')),
      ) +
      soldBeside(choice, location.id),
  );
}
