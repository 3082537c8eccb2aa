import { sellingAt } from './sellingAt.ts';
import { taxesThere } from './taxesThere.ts';
import { rememberPlaces } from '#sandbox/engines/work/employment.ts';
import { planFirstShifts } from '#sandbox/engines/work/firstShifts.ts';
import { activateWhenComplete } from './fiscal.ts';
import { isPlanned } from '#sandbox/engines/work/workingDays.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { LocationSelling } from '#sandbox/model/sellingRules.ts';
import { addLocation } from '#sandbox/salons/places.ts';
import { siteOf } from '#sandbox/salons/Site.ts';
import type { TableName } from '#src/core/wire.ts';

/** The owner may have entered the tax before the first location. */
function taxesFor({ tables }: Visit, location: Location): Partial<LocationSelling> {
  const [rate, ...others] = tables.taxRatesOf(location.businessId);
  if (!rate || others.length || tables.locationsOf(location.businessId).length > 1)
    return taxesThere(tables, location);
  return { defaultServiceTaxRateId: rate.id, defaultProductTaxRateId: rate.id, isTaxOpen: false };
}

/** Its receipts mustn't have the numbers of another location's. */
function prefixFor({ tables }: Visit, { id, businessId, name }: Location): string {
  const others = tables.locationsOf(businessId).filter((location) => location.id !== id);
  if (!others.length) return '';
  const taken = others.map((location) => sellingAt(tables, location).receiptPrefix);
  const letters = name
    .replaceAll(/[^\p{L}\p{N}]/gu, '')
    .slice(0, 3)
    .toUpperCase();
  const prefixes = ['', ...others.map((_, index) => String(index + 2))].map((more) => `${letters}${more}-`);
  return prefixes.find((prefix) => !taken.includes(prefix))!;
}

/**
 * The person who opens it works there while it is open, unless they have shifts elsewhere: nobody works in two places
 * at once. They take bookings if nobody else does yet.
 */
function placeOpener(visit: Visit, location: Location) {
  const { world, tables, workspace, employee } = visit;
  const takesBookings = tables
    .employeesOf(workspace.id)
    .some(({ deletedAt, providesServices }) => !deletedAt && providesServices);
  const services = tables.services.where(
    (service) => service.businessId === workspace.id && !service.archived,
  );
  // Whoever opens the first one has belonged there from the start, also in the hours before they signed up.
  if (tables.locationsOf(workspace.id).length > 1) rememberPlaces(world, employee);
  tables.employees.change(employee.id, {
    locationIds: [...employee.locationIds, location.id],
    ...(!takesBookings && { providesServices: true, serviceIds: services.map(({ id }) => id) }),
  });
  if (!isPlanned(tables, employee)) planFirstShifts(visit, employee.id, location);
}

/** A location that is ready for its first booking and its first sale. */
export function openLocation(visit: Visit, values: Partial<Location>): Location {
  const { world, tables, workspace, employee } = visit;
  const site = siteOf({ salon: '', tables, clock: world.clock, counts: {}, cases: {} }, workspace);
  const hasFirstHours = !values.openingHours;
  const added = addLocation(site, { isOnline: false, hasFirstHours, ...values, name: values.name! });
  tables.locationSelling.add({
    ...sellingAt(tables, added),
    ...taxesFor(visit, added),
    receiptPrefix: prefixFor(visit, added),
  });
  placeOpener(visit, added);
  activateWhenComplete(world, added);
  const tell = (table: TableName, ...ids: string[]) =>
    world.publish({ table, businessId: workspace.id, ids });
  tell('locations', added.id);
  tell('employees', employee.id);
  return added;
}
