import type { Tables } from '#sandbox/world/tables.ts';
import { button, heading, line, publishedLocations, rows, sitePage } from './sitePage.ts';

/** Where clients begin: every salon that takes bookings online. */
export function homePage(tables: Tables) {
  const salons = tables.businesses
    .all()
    .flatMap(({ id, name }) =>
      publishedLocations(tables, id).map((location) => ({ ...location, business: name })),
    );
  return sitePage(
    'Quorvel',
    heading('Find your salon') +
      line(
        'Book your next visit here. Already booked? To change your visit, open the link in your confirmation.',
      ) +
      rows(
        salons.map(
          ({ name, business, address, city, slug }) =>
            `<div>${line(business === name ? name : `${business} · ${name}`)}${line(address, city)}</div>` +
            button(`/a/${encodeURIComponent(slug)}`, 'Book', `Book at ${name}`),
        ),
      ),
  );
}
