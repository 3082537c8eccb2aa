/*
 * Turns the JSON text of a map search into the address fields that a location has. Only the first
 * result counts, and text without usable address parts is refused as a wrong field. Parts that are
 * not found become empty text, and missing coordinates become null.
 */
import { refusedField } from '#sandbox/http/sentFields.ts';
import type { LocationAddress } from '#src/settings/wire.ts';

interface MapResult {
  formatted_address?: string;
  address_components?: { long_name: string; types: string[] }[];
  geometry?: { location?: { lat?: number; lng?: number } };
}

/**
 * Text that isn't JSON ends up as undefined, and so does a bare `null`, because reading `results`
 * from it throws inside the `try`.
 */
function readResult(text: unknown): MapResult | undefined {
  try {
    return (JSON.parse(String(text)) as { results?: MapResult[] }).results?.[0];
  } catch {
    return undefined;
  }
}

export function readMapAddress(text: unknown): LocationAddress {
  const found = readResult(text);
  if (!found?.address_components) throw refusedField('autocompleteResult');
  const parts = found.address_components;
  // The order of the types is their priority: a `postal_town` wins over a `locality`.
  const part = (...types: string[]) =>
    types.map((type) => parts.find((one) => one.types.includes(type))).find(Boolean)?.long_name ?? '';
  const [number, road] = [part('street_number'), part('route')];
  // The formatted address shows the country's custom: if it contains "Main Road 5", the number
  // goes last.
  const isNumberLast = found.formatted_address?.includes(`${road} ${number}`);
  return {
    street: (isNumberLast ? `${road} ${number}` : `${number} ${road}`).trim(),
    apartment: part('subpremise'),
    district: part('sublocality', 'neighborhood'),
    city: part('postal_town', 'locality'),
    region1: part('administrative_area_level_1'),
    region2: part('administrative_area_level_2'),
    postalCode: part('postal_code'),
    directions: '',
    latitude: found.geometry?.location?.lat ?? null,
    longitude: found.geometry?.location?.lng ?? null,
  };
}
