import type { Tables } from '#sandbox/world/tables.ts';
import type { Location } from '#sandbox/model/business.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';

/** Parts of an address or a list in one line, without those that are empty. Arabic has a comma of its own. */
export function joined(parts: readonly (string | null | undefined)[]) {
  const filled = parts.flatMap((part) => part?.trim() || []);
  return filled.join(filled.some((part) => /\p{Script=Arabic}/u.test(part)) ? '، ' : ', ');
}

export function addressLine(
  tables: Tables,
  { businessId, name, address, apartment, district, postcode, city, region1 }: Location,
) {
  const { countryCode } = tables.businesses.need(businessId);
  return joined([
    name,
    address,
    apartment,
    district,
    cityLine({ city, postalCode: postcode, state: region1 }, countryCode),
  ]);
}
