/*
 * Builds the JSON:API resources for a location and for its tip settings. What the location itself
 * stores is passed on as it stands, while the selling choices come from a separate
 * `locationSelling` row. That row may be absent, so each value taken from it has a fallback.
 */
import { tipSettingsAt } from '#sandbox/engines/tips/tipSettings.ts';
import { resource, link, links } from '#sandbox/http/jsonApi.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export function locationTipsResource(tables: Tables, { id, businessId }: Location) {
  const settings = tipSettingsAt(tables, { businessId, locationId: id });
  // The settings are spread first, so `id` is the location's even if they carry one of their own.
  // `isWorkspaceDefaults` is true when the location's selling row is absent or has no `tipping`.
  return resource('tip-settings-data', {
    ...settings,
    id,
    locationId: id,
    enabledInNotifications: settings.enabledAfterCheckout,
    isWorkspaceDefaults: !tables.locationSelling.get(id)?.tipping,
  });
}

/**
 * A missing or empty id gives null instead of a link without a target.
 */
export const taxLink = (id?: string | null) => (id ? link('tax-rates', id) : null);

export function locationResource(tables: Tables, location: Location) {
  const { id, name, internalName, slug, sortingId, address, postcode, city, contactNumber } = location;
  const { isOnline, deletedAt } = location;
  // An employee who works at several locations is listed under each of them, a deleted one under
  // none.
  const team = tables
    .employeesOf(location.businessId)
    .filter((employee) => !employee.deletedAt && employee.locationIds.includes(id));
  const selling = tables.locationSelling.get(id);
  // `||` turns an empty note into null as well, which `??` would let through.
  const invoiceNote = selling?.invoiceNote || null;
  return resource(
    'locations',
    {
      id,
      name,
      internalName,
      slug,
      sortingId,
      address,
      postcode,
      city,
      contactNumber,
      isOnline,
      deletedAt,
      invoiceNote,
      fullyPaidAction: selling?.fullyPaidAction ?? 'SHOW_SALE',
      isTaxOpen: selling?.isTaxOpen ?? false,
    },
    {
      defaultServiceTaxRate: taxLink(selling?.defaultServiceTaxRateId),
      defaultProductTaxRate: taxLink(selling?.defaultProductTaxRateId),
      employees: links(
        'employees',
        team.map((employee) => employee.id),
      ),
    },
  );
}
