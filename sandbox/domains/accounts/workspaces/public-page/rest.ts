/*
 * Serves the public page of a business, with its online locations, further public lines and a
 * booking link. When the query names an offer, it redirects to the booking path for that offer
 * instead.
 */
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { publicLinesOf } from '#sandbox/engines/messages/marketingIntegrations.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    /** What the marketplace shows of a published business. */
    'GET /providers/:id': ({ tables, params, query }) => {
      const business = tables.businesses.get(params.id);
      // A business that exists but has no location online gets the same 404 as an unknown one.
      const locations = tables.locationsOf(params.id ?? '').filter((one) => one.isOnline && !one.deletedAt);
      if (!business || locations.length === 0)
        throw new Refusal(404, 'This business isn’t online at the moment.');
      const offer = query.get('offer');
      if (offer) return { status: 302, headers: { Location: bookingPath(business, { offer }) } };
      // Empty parts are left out, so a location without an address reads "name, city" with no
      // stray comma.
      const lines = locations.map(({ name, address, city }) =>
        [name, address, city].filter(Boolean).join(', '),
      );
      // These lines are still plain text; each is escaped once, when it is put into its paragraph
      // below.
      const all = [...lines, ...publicLinesOf(tables, business.id)];
      const book = `<p><a href="${escapeHtml(bookingPath(business, {}))}">Book online</a></p>`;
      return clientPage(business.name, all.map((line) => `<p>${escapeHtml(line)}</p>`).join('') + book);
    },
  },
  '',
);
