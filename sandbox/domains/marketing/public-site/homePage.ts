/*
 * Builds the page on which clients pick a salon: it gathers the published locations of the
 * businesses into one list and renders a row with a booking button for each.
 */
import { plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { button, heading, line, publishedLocations, rows, sitePage } from './sitePage.ts';

/** Where clients begin: every salon that takes bookings online. */
export function homePage(visit: Visit) {
  const { tables } = visit;
  const words = plainPageWords(visit);
  const { say } = words;
  // A location has a name of its own, so that of the business travels beside it. Where both are
  // equal, the row shows it once.
  const salons = tables.businesses
    .all()
    .flatMap(({ id, name }) =>
      publishedLocations(tables, id).map((location) => ({ ...location, business: name })),
    );
  return sitePage(
    words,
    'Quorvel',
    heading(say('Find your salon')) +
      line(
        say(
          'Book your next visit here. Already booked? To change your visit, open the link in your confirmation.',
        ),
      ) +
      rows(
        salons.map(
          ({ name, business, address, city, slug }) =>
            `<div>${line(business === name ? name : `${business} · ${name}`)}${line(address, city)}</div>` +
            button(`/a/${encodeURIComponent(slug)}`, say('Book'), say('Book at $1', name)),
        ),
      ),
  );
}
