/*
 * Works out who stands as the seller on receipts and invoices, and which lines describe them. A
 * seller is either the salon at a location, built from the location's billing details with the
 * business filling gaps, or a self-employed person with a merchant account. Both take the same
 * shape, so sellerLines can write either one. Values that are missing become empty text, which
 * sellerLines then leaves out.
 */
import type { Business, Location } from '#sandbox/model/business.ts';
import type { Seller } from '#sandbox/model/sales.ts';
import { billingOfLocation, followsBusiness } from './locationBilling.ts';
import {
  billingDetailsOf,
  detailsOfEntity,
  nameOnInvoices,
} from '#sandbox/engines/platform/platformBilling.ts';
import { sellingAt } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { World } from '#sandbox/world/World.ts';
import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { addressLine, joined } from '#sandbox/engines/messages/addressLine.ts';

/** Who sells at a location now. */
export function sellerAt(world: World, location: Location): Seller {
  const { tables } = world;
  const workspace = tables.businesses.need(location.businessId);
  const billing = billingOfLocation(world, location);
  // Can be missing, when the business has no details yet. It only fills in a company name or tax
  // number that the location's billing leaves empty.
  const business = billingDetailsOf(world, workspace);
  // The billing address is written only if it can differ from the place: the location doesn't bill
  // under its own address, or it follows a business that has details. Otherwise it stays empty,
  // because place already says it.
  const hasOwnAddress = !billing.useLocationAddressForBilling || (followsBusiness(location) && business);
  // The first location of a business is named after it.
  const place = location.name === workspace.name ? { ...location, name: '' } : location;
  return {
    place: addressLine(tables, place),
    companyName: billing.companyName || business?.companyName || '',
    address: hasOwnAddress
      ? joined([
          billing.street,
          billing.apartment,
          billing.district,
          cityLine(billing, workspace.countryCode),
        ])
      : '',
    vatNumber: billing.vatNumber || business?.vatNumber || '',
    branchNumber: billing.branchNumber.replaceAll(' ', ''),
    activityCode: billing.activityCode,
  };
}

/** The self-employed people who sell on their own account now and issue their own invoices, by merchant account. */
export function merchantSellersAt({ tables, clock }: World, { id, countryCode }: Business) {
  // Only arrangements that hold at this moment and under which the merchant issues the invoices.
  const issuing = sellingAt(tables, id, clock.now().toString()).filter(
    ({ terms }) => terms.merchantIssuesInvoices,
  );
  return Object.fromEntries(
    issuing.map(({ merchantProviderId, alias }): [string, Seller] => {
      // Only the first legal entity counts. Without one, the alias stands in as company name and
      // the other fields stay empty.
      const [entity] = tables.legalEntitiesOf(merchantProviderId);
      const details = entity && detailsOfEntity(entity);
      const seller = {
        place: '',
        companyName: (details && nameOnInvoices(details)) || alias,
        address: details
          ? joined([details.address, cityLine({ ...details, state: details.stateProvince }, countryCode)])
          : '',
        vatNumber: details?.vatNumber ?? '',
        branchNumber: details?.companyNumber.replaceAll(' ', '') ?? '',
        activityCode: details?.activityCode ?? '',
      };
      // The merchant account becomes the key, so a caller can look up the seller directly.
      return [merchantProviderId, seller];
    }),
  );
}

/** The company, and the numbers that the tax office knows. */
export function sellerLines(seller: Seller, { countryCode }: Pick<Business, 'countryCode'>, words: Words) {
  const { companyName, address, vatNumber, branchNumber, activityCode } = seller;
  // Told apart by length alone, which works because both builders above remove the spaces first:
  // "123 456 789 00012" becomes 14 characters and is called a SIRET number.
  const branch = branchNumber.length === 14 ? 'SIRET number' : 'SIREN number';
  // The branch number and activity code appear only in France. Other countries show just the tax
  // number, under its local name if there is one.
  const numbers = [
    [TAX_NUMBER_NAMES[countryCode] ?? 'VAT number', vatNumber],
    ...(countryCode === 'FR' ? [[branch, branchNumber] as const] : []),
    ...(countryCode === 'FR' ? [['NAF/APE code', activityCode] as const] : []),
  ] as const;
  // A number without a value gives no label either, and lines that end up empty are removed, so
  // the result can be an empty list.
  return [
    companyName,
    address,
    joined(numbers.map(([name, value]) => value && `${words.say(name)} ${value}`)),
  ].filter(Boolean);
}
