/*
 * Gives a selection of completed visits a review, and some of the reviews a reply from the owner.
 * The trial visit is booked first, so that the search for completed visits can find it. Visits are
 * then thinned out for each location, and ratings and texts are dealt out in turn from `SAID`, so
 * the same visits get the same reviews in each run.
 */
import { book } from '#sandbox/salons/book.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';

/**
 * Rating, text and, for some, the owner's reply. An empty text is a rating without words.
 */
const SAID = [
  [
    5,
    'Best cut I’ve had in years. Nobody rushed, and I was shown how to do it at home.',
    'Thank you! See you in six weeks.',
  ],
  [5, 'Warm welcome, good coffee, and the colour is exactly the one from my photo.'],
  [4, 'Very happy with my hair. It gets rather loud when every chair is taken.'],
  [5, ''],
  [
    5,
    'They fitted me in on the same day and saved a wedding weekend.',
    'We hope the photos turned out well.',
  ],
  [
    3,
    'The result is fine, but I waited twenty minutes and nobody told me why.',
    'You’re right, and we’re sorry. We now leave more time between colour appointments.\nPlease ask for me next time: the treatment is on us.',
  ],
  [5, 'Finally someone who understands curls.'],
  [4, ''],
  [5, 'Honest advice: I was talked out of a fringe, and I’m grateful.'],
  [2, 'Shorter than I asked for.'],
  [5, 'Spotless, friendly and on time, as always.'],
] as const;

const MOST_AT_A_LOCATION = 18;

/** A location that isn't on the marketplace yet has had one guest, on a trial day. */
function bookTrialVisit(site: Site, employeeId: string) {
  // Needs a location that isn't online. With fewer than 20 clients the visit has no client, and
  // `fill` then leaves it without a review.
  const { tables, business } = site;
  const location = tables.locationsOf(business.id).find(({ isOnline }) => !isOnline)!;
  const { pricingLevelId } = tables.bookings.find(({ businessId }) => businessId === business.id)!;
  book(site, {
    locationId: location.id,
    clientId: tables.clientsOf(business.id).at(-20)?.id ?? null,
    date: site.day(-30),
    status: 'COMPLETED',
    items: [{ employeeId, level: tables.pricingLevels.need(pricingLevelId), start: '10:00' }],
  });
}

/** Some past visits at each location have been rated, and a few of the reviews answered. */
export default {
  tables: ['reviews', 'reviewReplies'],
  salons: ['main'],
  fill(site) {
    const {
      tables,
      business: { id: businessId },
      day,
    } = site;
    const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner')!;
    bookTrialVisit(site, owner.id);
    const dayOf = (appointmentId: string) => tables.bookingsOf(appointmentId)[0]?.date ?? day(0);
    // A review needs a client, so visits without one are left out. The dates are compared as text,
    // and only visits more than four days old count.
    const visits = tables.appointments.where(
      (visit) =>
        visit.businessId === businessId &&
        visit.status === 'COMPLETED' &&
        visit.clientId !== null &&
        dayOf(visit.id) < day(-4),
    );
    const rated = [...Map.groupBy(visits, ({ locationId }) => locationId).values()].flatMap((there) => {
      // Rounding up keeps each location within the maximum. Of 40 visits every third is taken,
      // which makes 14; with 18 or fewer, all of them are.
      const step = Math.ceil(there.length / MOST_AT_A_LOCATION);
      return there.filter((_, index) => index % step === 0);
    });

    for (const [index, visit] of rated.entries()) {
      // Starts over after the eleventh, so three reviews in each round of eleven have an answer.
      const [rating, text, answer] = SAID[index % SAID.length]!;
      const { id } = tables.reviews.add({
        id: tables.reviews.newId(businessId),
        businessId,
        appointmentId: visit.id,
        clientId: visit.clientId!,
        rating,
        text,
        createdAt: `${dayOf(visit.id)}T20:15:00Z`,
      });
      if (!answer) continue;
      // Carries the id of the review, which is how the two are matched. The owner signs personally
      // below four stars and as the business otherwise, and only a reply at an online location is
      // visible on the marketplace.
      tables.reviewReplies.add({
        id,
        businessId,
        employeeId: owner.id,
        text: answer,
        displayAs: rating < 4 ? 'employee' : 'business',
        visibleFor: tables.locations.need(visit.locationId).isOnline ? 'marketplace' : 'customer',
        createdAt: `${dayOf(visit.id)}T21:40:00Z`,
        updatedAt: null,
      });
    }
  },
} satisfies Filling;
