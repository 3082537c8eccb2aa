/** Countries whose addresses have no postcode. */
const WITHOUT_POSTCODES = ['AE', 'BH', 'HK', 'OM', 'QA'];
export const hasPostcodes = (countryCode: string) => !WITHOUT_POSTCODES.includes(countryCode);

/** Where the postcode follows the town. */
const POSTCODE_LAST = ['AU', 'BR', 'CA', 'GB', 'IE', 'IN', 'NZ', 'SA', 'SG', 'US', 'ZA'];

/** What stands before the state and the postcode there. Elsewhere, it is a space. */
const SEPARATORS: Partial<Record<string, [beforeState: string, beforePostcode: string]>> = {
  BR: [' - ', ', '],
  US: [', ', ' '],
};

interface Town {
  city: string;
  postalCode: string;
  state?: string;
}

/** The town as letters there write it: "10119 Berlin", "London W1U 5BQ", "Austin, TX 78701", "Recife - PE, 50050-000". */
export function cityLine({ city, postalCode, state = '' }: Town, countryCode: string): string {
  const joined = (by: string, ...parts: string[]) => parts.filter(Boolean).join(by);
  if (!POSTCODE_LAST.includes(countryCode)) {
    const isItalianProvince = countryCode === 'IT' && /^[A-Z]{2}$/.test(state);
    return joined(isItalianProvince ? ' ' : ', ', joined(' ', postalCode, city), state);
  }
  const [beforeState, beforePostcode] = SEPARATORS[countryCode] ?? [' ', ' '];
  return joined(beforePostcode, joined(beforeState, city, state), postalCode);
}
