import type { LocationAddress } from '#src/settings/wire.ts';

/** The parts of an address as people write one: "Lindenstrasse 7, 10969 Berlin". What isn't clear stays together. */
export function readTypedAddress(text: string): Pick<LocationAddress, 'street' | 'city' | 'postalCode'> {
  const [street = '', ...rest] = text.split(',').map((part) => part.trim());
  const place = rest.filter(Boolean).join(', ');
  const [, postalCode = '', city = place] = /^(\d{3} ?\d{2}|\d{4,5}) (.+)$/.exec(place) ?? [];
  return { street, city, postalCode };
}
