/*
 * Builds a script that gives the page a `google.maps` with address search, geocoding and a drawn
 * map. The functions travel as their source text and the addresses as JSON, so lookups need no
 * further request. A prediction's `place_id` is what `geocode` takes to find the parts and
 * coordinates.
 */
import { restDomain } from '#sandbox/http/routes.ts';
import { ADDRESSES } from './addresses.ts';
import { defineDrawnMap } from './drawnMap.ts';

type Answer = (found: unknown[] | null, status: string) => void;

/** Runs in the page: it is sent as its own text, so it may use nothing but its arguments. */
function installMaps(addresses: typeof ADDRESSES, callback: string, Map: unknown) {
  const page = globalThis as Record<string, unknown>;
  // Splits accents off and drops them, so "parizska" finds "Pařížská".
  const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  // Answers only after the call has returned. Nothing found gives null, not an empty list.
  const reply = (answer: Answer, found: unknown[]) =>
    setTimeout(() => (found.length ? answer(found, 'OK') : answer(null, 'ZERO_RESULTS')));

  class AutocompleteService {
    getPlacePredictions(
      request: { input: string; componentRestrictions?: { country: string } },
      answer: Answer,
    ) {
      const words = plain(request.input).split(/[\s,]+/);
      const country = request.componentRestrictions?.country.toUpperCase();
      // Each word may stand anywhere in the text, even inside another: "lon baker" finds 48 Baker
      // Street in London.
      const found = addresses
        .filter(({ parts }) => !country || parts.country === country)
        .filter(({ text }) => words.every((word) => plain(text).includes(word)));
      reply(
        answer,
        found.slice(0, 5).map(({ id, text }) => ({ place_id: id, description: text })),
      );
    }
  }

  class Geocoder {
    geocode({ placeId }: { placeId: string }, answer: Answer) {
      const places = addresses
        .filter(({ id }) => id === placeId)
        .map(({ text, parts, latitude, longitude }) => ({
          formatted_address: text,
          address_components: Object.entries(parts).map(([type, name]) => ({
            long_name: name,
            short_name: name,
            types: [type],
          })),
          geometry: {
            location: {
              lat: () => latitude,
              lng: () => longitude,
              toJSON: () => ({ lat: latitude, lng: longitude }),
            },
          },
        }));
      reply(answer, places);
    }
  }

  page.google = { maps: { places: { AutocompleteService }, Geocoder, Map } };
  // Comes last, because the callback may use `google.maps` at once. A name that the page doesn't
  // define is passed over.
  (page[callback] as (() => void) | undefined)?.();
}

/**
 * `JSON.stringify` turns the callback's name into a string literal, so the script doesn't run text
 * from the query as code.
 */
export default restDomain(
  {
    'GET /script': ({ query }) => ({
      status: 200,
      headers: { 'Content-Type': 'text/javascript; charset=utf-8', 'X-Content-Type-Options': 'nosniff' },
      body: `(${installMaps.toString()})(${JSON.stringify(ADDRESSES)}, ${JSON.stringify(query.get('callback') ?? '')}, (${defineDrawnMap.toString()})());`,
    }),
  },
  '/maps',
);
