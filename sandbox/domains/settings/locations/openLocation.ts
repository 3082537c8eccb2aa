import { sellingAt } from '#sandbox/domains/settings/sellingForms.ts';
import { planFirstShifts } from '#sandbox/engines/firstShifts.ts';
import { activateWhenComplete } from '#sandbox/engines/sales/fiscal.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { addLocation } from '#sandbox/salons/places.ts';
import { siteOf } from '#sandbox/salons/Site.ts';
import type { TableName } from '#src/core/wire.ts';

/** The taxes of the location that was there first: what one salon charges, the next does, too. */
function addSellingRules({ tables }: Visit, location: Location) {
  const first = tables.locationsOf(location.businessId).find(({ id }) => id !== location.id);
  const { defaultServiceTaxRateId, defaultProductTaxRateId } = sellingAt(tables, first ?? location);
  tables.locationSelling.add({
    ...sellingAt(tables, location),
    defaultServiceTaxRateId,
    defaultProductTaxRateId,
  });
}

/**
 * The person who opens it works there while it is open, unless they have shifts elsewhere: nobody works in two places
 * at once. They take bookings if nobody else does yet.
 */
function placeOpener(visit: Visit, location: Location) {
  const { tables, workspace, employee } = visit;
  const takesBookings = tables
    .employeesOf(workspace.id)
    .some(({ deletedAt, providesServices }) => !deletedAt && providesServices);
  const services = tables.services.where(
    (service) => service.businessId === workspace.id && !service.archived,
  );
  tables.employees.change(employee.id, {
    locationIds: [...employee.locationIds, location.id],
    ...(!takesBookings && { providesServices: true, serviceIds: services.map(({ id }) => id) }),
  });
  const isPlanned = tables.schedulesOf(employee.id).length || tables.scheduleDaysOf(employee.id).length;
  if (!isPlanned) planFirstShifts(visit, employee.id, location);
}

/** A location that is ready for its first booking and its first sale. */
export function openLocation(visit: Visit, values: Partial<Location>): Location {
  const { world, tables, workspace, employee } = visit;
  const site = siteOf({ salon: '', tables, clock: world.clock, counts: {}, cases: {} }, workspace);
  const hasFirstHours = !values.openingHours;
  const added = addLocation(site, { isOnline: false, hasFirstHours, ...values, name: values.name! });
  addSellingRules(visit, added);
  placeOpener(visit, added);
  activateWhenComplete(world, added);
  const tell = (table: TableName, ...ids: string[]) =>
    world.publish({ table, businessId: workspace.id, ids });
  tell('locations', added.id);
  tell('employees', employee.id);
  return added;
}
