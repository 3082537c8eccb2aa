import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { billingOfLocation, followsBusiness } from './locationBilling.ts';
import { billingDetailsOf } from './platformBilling.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import type { Words } from './words.ts';

/** Parts of an address or a list in one line, without those that are empty. Arabic has a comma of its own. */
export function joined(parts: readonly (string | null | undefined)[]) {
  const filled = parts.flatMap((part) => part?.trim() || []);
  return filled.join(filled.some((part) => /\p{Script=Arabic}/u.test(part)) ? '، ' : ', ');
}

export function addressLine(
  tables: Tables,
  { businessId, name, address, postcode, city, region1 }: Location,
) {
  const { countryCode } = tables.businesses.need(businessId);
  return joined([name, address, cityLine({ city, postalCode: postcode, state: region1 }, countryCode)]);
}

/** Who sells at a location, as its receipts must say: the company, and the numbers that the tax office knows. */
export function sellerLines({ world, workspace }: Visit, location: Location, words: Words): string[] {
  const billing = billingOfLocation(world, location);
  const business = billingDetailsOf(world, workspace);
  const branchNumber = billing.branchNumber.replaceAll(' ', '');
  const branch = branchNumber.length === 14 ? 'SIRET number' : 'SIREN number';
  const numbers = [
    ['VAT number', billing.vatNumber || business?.vatNumber],
    ...(workspace.countryCode === 'FR' ? [[branch, branchNumber] as const] : []),
    ...(workspace.countryCode === 'FR' ? [['NAF/APE code', billing.activityCode] as const] : []),
  ] as const;
  const hasOwnAddress = !billing.useLocationAddressForBilling || (followsBusiness(location) && business);
  return [
    billing.companyName || business?.companyName,
    hasOwnAddress && joined([billing.street, billing.apartment, cityLine(billing, workspace.countryCode)]),
    joined(numbers.map(([name, value]) => value && `${words.say(name)} ${value}`)),
  ].flatMap((line) => line || []);
}
