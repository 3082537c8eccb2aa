// The public pages on which clients find a salon and book. They follow the business's settings for online booking.
import { plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import { profileOf } from '#sandbox/engines/calendar/shownTeam.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { bookedPage } from './bookedPage.ts';
import { bookingPage } from './bookingPage.ts';
import { buyPage } from './buyPage.ts';
import { FRIENDS, friendPage } from './friendPage.ts';
import { homePage } from './homePage.ts';
import { salonPage } from './salonPage.ts';
import { businessWithSlug, notHere } from './sitePage.ts';
import { isSoldTarget, soldPage } from './soldTargets.ts';

/** What a link can lead to, by the last word of its path. */
const TARGETS = ['services', 'all-offer'];

/**
 * GET and POST share this handler. `isSent` is false for the GET route and true for the POST
 * route, and only `bookingPage` receives it: sold pages and the friend page answer both methods
 * alike.
 */
const book = (isSent: boolean) => (request: RestRequest) => {
  const { slug, target } = request.params;
  const business = businessWithSlug(request.tables, slug);
  if (!business) return notHere(plainPageWords(request));
  // Sold kinds and the friend link have to be sorted out before the check against `TARGETS`, which
  // doesn't list them and would answer that they aren't available.
  if (isSoldTarget(target)) return soldPage(request, business, target);
  if (target === FRIENDS) return friendPage(request, business, request.query.get('friend'));
  if (!TARGETS.includes(target!)) {
    const words = plainPageWords(request);
    return notHere(words, words.say('This isn’t available online at the moment.'));
  }
  return bookingPage(request, business, isSent);
};

const buy = (isSent: boolean) => (request: RestRequest) => {
  const business = businessWithSlug(request.tables, request.params.slug);
  return business ? buyPage(request, business, isSent) : notHere(plainPageWords(request));
};

export default restDomain(
  {
    'GET /': homePage,
    'GET /a/:slug': (request) => {
      const { world, tables, params, query } = request;
      // A deleted location no longer counts, even if its slug still matches.
      const location = tables.locations.find(({ slug, deletedAt }) => slug === params.slug && !deletedAt);
      if (!location) return notHere(plainPageWords(request));
      const isPreview = !location.isOnline;
      // Without the right token, a location that isn't online gets the same answer as an unknown
      // slug, so the page doesn't give away that it exists.
      if (isPreview && query.get('preview') !== profileOf(tables, location).previewToken)
        return notHere(plainPageWords(request));
      // Previews aren't counted as views.
      if (!isPreview) {
        const { id: locationId, businessId } = location;
        const at = world.clock.now().toString();
        // One row counts a location's views for an hour: a time such as 2025-03-04T09:15:00Z is
        // cut to 2025-03-04T09, so a view at 09:50 finds the same row.
        const id = `${locationId} ${at.slice(0, 13)}`;
        const known = tables.profileViews.get(id);
        // A new row is added without a count, which stands for one view. The second view in the
        // hour therefore makes it 2.
        if (known) tables.profileViews.change(id, { count: (known.count ?? 1) + 1 });
        else tables.profileViews.add({ id, businessId, locationId, at });
      }
      return salonPage(request, location, isPreview);
    },

    'GET /book-now/:slug/:target': book(false),
    'POST /book-now/:slug/:target': book(true),
    'GET /buy/:slug/:target': buy(false),
    'POST /buy/:slug/:target': buy(true),
    'GET /booked/:key': (request) => bookedPage(request, false),
    'POST /booked/:key': (request) => bookedPage(request, true),
  },
  '',
);
