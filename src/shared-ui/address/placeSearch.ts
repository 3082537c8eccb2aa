/*
 * Wraps the suggestion and geocoding services of the maps script in two calls: one turns typed
 * text into suggestions, the other turns a chosen suggestion into an address in parts. Answers
 * arrive through the two callbacks, not as return values. Each call takes a number from its own
 * counter, and an answer that comes back after a later call of the same kind is dropped.
 */
import type { GoogleMaps } from '#src/core/browser/googleMapsLoader.ts';

export interface PlaceSuggestion {
  place_id: string;
  description: string;
}

export interface Place {
  formatted_address: string;
  address_components: { long_name: string; short_name: string; types: string[] }[];
  geometry: { location: { lat: () => number; lng: () => number } };
}

/** Parts that the place doesn't have are empty. */
export interface Address {
  formatted: string;
  street: string;
  district: string;
  city: string;
  region: string;
  postcode: string;
  countryCode: string;
  latitude: number;
  longitude: number;
}

export type PlaceAnswer = [address: Address, suggestion: PlaceSuggestion, place: Place];

/** The parts of the maps script that the search needs. */
interface PlacesApi {
  places: {
    AutocompleteService: new () => {
      getPlacePredictions: (request: object, answer: (found: PlaceSuggestion[] | null) => void) => void;
    };
  };
  Geocoder: new () => { geocode: (request: object, answer: (found: Place[] | null) => void) => void };
}

function toAddress({ formatted_address: formatted, address_components: parts, geometry }: Place): Address {
  const part = (type: string) => parts.find(({ types }) => types.includes(type));
  // Types are tried in the order given, so `name('postal_town', 'locality')` uses the locality
  // only where there is no postal town. An absent part gives an empty string.
  const name = (...types: string[]) => types.map(part).find(Boolean)?.long_name ?? '';
  // With number `5` and route `Rua A`, a formatted address containing `Rua A 5` keeps that order;
  // otherwise the street becomes `5 Rua A`. If one of them is missing, the join leaves a stray
  // space, which `trim` removes below.
  const [number, route] = [name('street_number'), name('route')];
  // Whether the number comes first depends on the country; the formatted address shows it.
  const street = formatted.includes(`${route} ${number}`) ? `${route} ${number}` : `${number} ${route}`;
  return {
    formatted,
    street: street.trim(),
    district: name('sublocality', 'neighborhood'),
    city: name('postal_town', 'locality'),
    region: name('administrative_area_level_1'),
    postcode: name('postal_code'),
    countryCode: part('country')?.short_name ?? '',
    latitude: geometry.location.lat(),
    longitude: geometry.location.lng(),
  };
}

interface PlaceSearchOptions {
  onUpdateSuggestions: (suggestions: PlaceSuggestion[]) => void;
  onGeocodeSuggestion: (...answer: PlaceAnswer) => void;
  searchTypes?: readonly string[];
}

/** Only the answer to the newest search counts. */
export function createPlaceSearch(
  maps: GoogleMaps,
  { onUpdateSuggestions, onGeocodeSuggestion, searchTypes }: PlaceSearchOptions,
) {
  // Both services are constructed straight away, so `maps` must already hold its places library.
  const { places, Geocoder } = maps as unknown as PlacesApi;
  const [suggester, geocoder] = [new places.AutocompleteService(), new Geocoder()];
  // Two counters, so that typing again doesn't discard the address of a choice still being looked
  // up.
  let [newestSearch, newestChoice] = [0, 0];

  return {
    getSuggestions({ input, country }: { input: string; country?: string }) {
      // If search 1 answers after search 2 has started, 1 no longer equals `newestSearch` and its
      // result is ignored.
      const asked = ++newestSearch;
      const request = { input, types: searchTypes, ...(country && { componentRestrictions: { country } }) };
      suggester.getPlacePredictions(request, (found) => {
        if (asked === newestSearch) onUpdateSuggestions(found ?? []);
      });
    },
    geocodeSuggestion(suggestion: PlaceSuggestion) {
      const asked = ++newestChoice;
      geocoder.geocode({ placeId: suggestion.place_id }, (found) => {
        const place = found?.[0];
        if (place && asked === newestChoice) onGeocodeSuggestion(toAddress(place), suggestion, place);
      });
    },
  };
}
