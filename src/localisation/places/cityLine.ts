/** Countries whose addresses have no postcode. */
const WITHOUT_POSTCODES = ['AE', 'BH', 'HK', 'OM', 'QA'];
export const hasPostcodes = (countryCode: string) => !WITHOUT_POSTCODES.includes(countryCode);

/** Where the postcode follows the town. */
const POSTCODE_LAST = ['AU', 'CA', 'GB', 'IE', 'IN', 'NZ', 'SA', 'SG', 'US', 'ZA'];

interface Town {
  city: string;
  postalCode: string;
  state?: string;
}

/** The town as letters there write it: "10119 Berlin", "London W1U 5BQ", "Austin, TX 78701". */
export function cityLine({ city, postalCode, state = '' }: Town, countryCode: string): string {
  const joined = (by: string, ...parts: string[]) => parts.filter(Boolean).join(by);
  if (!POSTCODE_LAST.includes(countryCode)) return joined(', ', joined(' ', postalCode, city), state);
  return joined(' ', joined(countryCode === 'US' ? ', ' : ' ', city, state), postalCode);
}
