import { rulesIn } from './placeRules.ts';

export const hasPostcodes = (countryCode: string) => rulesIn(countryCode).town.includes('postcode');

interface Town {
  city: string;
  postalCode: string;
  state?: string;
}

/** The town as letters there write it: "10119 Berlin", "London W1U 5BQ", "Austin, TX 78701", "Recife - PE, 50050-000". */
export function cityLine({ city, postalCode, state = '' }: Town, countryCode: string): string {
  const { town } = rulesIn(countryCode);
  // Nobody writes "1100-053 Lisboa, Lisboa".
  const region = town.startsWith('postcode') && state === city ? '' : state;
  const texts: Record<string, string> = { city, region, postcode: postalCode };
  const isShort = /^[A-Z]{2,3}$/.test(region);
  let line = '';
  for (const [, before = '', part = ''] of town.matchAll(/(\W*)(\w+)/g)) {
    // "10121 Torino TO", but "10121 Torino, Piemonte".
    const separator = part === 'region' && before === ' ' && !isShort ? ', ' : before;
    if (texts[part]) line += (line && separator) + texts[part];
  }
  return line;
}

const PARTS: Partial<Record<string, string>> = {
  city: 'city',
  postalCode: 'postcode',
  postcode: 'postcode',
  region: 'region',
  region1: 'region',
  state: 'region',
  stateProvince: 'region',
};

/** A form asks for the parts of the town in the order in which people there write them. */
export function inTownOrder<Field extends { name: string }>(
  fields: readonly Field[],
  countryCode: string,
): Field[] {
  // Where there is no postcode, a field may have one from before.
  const town = `${rulesIn(countryCode).town} postcode`;
  const placeOf = ({ name }: Field) => town.indexOf(PARTS[name]!);
  const ordered = fields.filter(({ name }) => PARTS[name]).toSorted((a, b) => placeOf(a) - placeOf(b));
  return fields.map((field) => (PARTS[field.name] ? ordered.shift()! : field));
}
