/*
 * Reads and changes the selling rules of a location. Reading never stores anything: a location
 * without a row gets the defaults, and a row appears only with a write.
 */
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { LocationSelling } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** A location that was opened later starts without taxes, at receipt 1. */
export const sellingAt = (tables: Tables, { id, businessId }: Location): LocationSelling =>
  tables.locationSelling.get(id) ?? {
    id,
    businessId,
    defaultServiceTaxRateId: null,
    defaultProductTaxRateId: null,
    receiptPrefix: '',
    nextReceiptNumber: 1,
    invoiceNote: '',
  };

export function changeSellingAt(
  visit: Visit,
  locationId: string | undefined,
  changes: Partial<LocationSelling>,
) {
  // Comes first, so that nothing is looked up or changed without the permission.
  visit.demand('POINT_OF_SALE_SETTINGS');
  const location = visibleLocation(visit, locationId);
  // Writes the whole row, defaults included, so the first change to a location leaves a complete
  // one.
  visit.tables.locationSelling.add({ ...sellingAt(visit.tables, location), ...changes });
  visit.world.publish({ table: 'locations', businessId: location.businessId, ids: [location.id] });
  return location;
}
