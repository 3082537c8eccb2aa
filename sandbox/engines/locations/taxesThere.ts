import type { Location } from '#sandbox/model/business.ts';
import type { LocationSelling } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { rulesAt } from '#src/localisation/places/placeRules.ts';
import { sellingAt } from './sellingAt.ts';

type Taxes = Pick<LocationSelling, 'defaultServiceTaxRateId' | 'defaultProductTaxRateId' | 'isTaxOpen'>;

function taxThere(tables: Tables, { businessId, postcode }: Location) {
  const { countryCode, timeZone } = tables.businesses.need(businessId);
  return rulesAt({ countryCode, timeZone, postcode }).tax;
}

function rateOf(tables: Tables, { businessId }: Location, [name, rate]: readonly [string, string]): string {
  const known = tables.taxRatesOf(businessId).find((tax) => tax.name === name && tax.rate === rate);
  const id = known?.id ?? tables.taxRates.newId(businessId);
  if (!known) tables.taxRates.add({ id, businessId, name, rate, memberIds: [] });
  return id;
}

/** What one open salon charges, the next does, too, if the same tax applies there. Otherwise it is the usual one or asked. */
export function taxesThere(tables: Tables, location: Location): Taxes {
  const tax = taxThere(tables, location);
  const alike = tables
    .locationsOf(location.businessId)
    .filter(({ id, deletedAt }) => id !== location.id && !deletedAt)
    .find((other) => taxThere(tables, other)?.[0] === tax?.[0]);
  if (alike) {
    const { defaultServiceTaxRateId, defaultProductTaxRateId, isTaxOpen } = sellingAt(tables, alike);
    return { defaultServiceTaxRateId, defaultProductTaxRateId, isTaxOpen };
  }
  const [name = '', rate] = tax ?? [];
  const id = rate ? rateOf(tables, location, [name, rate]) : null;
  return { defaultServiceTaxRateId: id, defaultProductTaxRateId: id, isTaxOpen: !id };
}

/** A salon that moves to where another tax applies must not go on charging the last one. */
export function followPlace(tables: Tables, before: Location, after: Location) {
  if (taxThere(tables, before)?.[0] !== taxThere(tables, after)?.[0])
    tables.locationSelling.add({ ...sellingAt(tables, after), ...taxesThere(tables, after) });
}
