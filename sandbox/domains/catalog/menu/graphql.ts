/*
 * Answers the GraphQL queries about the menu: its services and bundles, their groups and their
 * add-ons. The queries pick rows of the workspace, and the resolvers of each type then work out
 * fields from those rows as they are asked for. A service and a bundle travel as the same kind of
 * catalog item, which shows its row under either service or package. Objects inside often carry
 * only an id, and their resolvers fetch the full row. Nothing here changes the tables.
 */
import { offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { AddOnGroup, Bundle, Service, ServiceGroup } from '#sandbox/model/catalog.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import {
  groupsOf,
  isBundle,
  levelsOf,
  levelTermsOf,
  locationIdsOf,
  menuIdOf,
  menuOf,
  requirementsOf,
  roomsOf,
  servicesIn,
  versionOf,
} from '#sandbox/engines/menu/menuOnWire.ts';

/**
 * A filter that is absent, or an empty list, doesn't narrow the menu. The exception is archived:
 * without it only entries in use are shown, unless withArchived asks for both.
 */
interface MenuFilters {
  type?: 'SERVICE' | 'PACKAGE';
  archived?: boolean;
  withArchived?: boolean;
  locationIds?: string[];
  employeeIds?: string[];
  categoryIds?: string[];
  searchTerm?: string;
}

/**
 * All filters must agree, but within one list a single match is enough.
 */
function matches(tables: Tables, entry: Service | Bundle, filters: MenuFilters) {
  const { type, archived, withArchived, locationIds, employeeIds, categoryIds, searchTerm } = filters;
  const services = servicesIn(tables, entry);
  // A bundle is at a place only if all its services are. With a cut at A and B and a coloring at B
  // alone, it is found at B but not at A. A service without a list of places is offered
  // everywhere.
  const isAt = (id: string) => services.every((service) => service.locationIds?.includes(id) ?? true);
  // One employee has to provide every service of a bundle. An unknown id provides none.
  const provides = (id: string) =>
    services.every((service) => tables.employees.get(id)?.serviceIds.includes(service.id));
  return (
    (withArchived || entry.archived === Boolean(archived)) &&
    (!type || isBundle(entry) === (type === 'PACKAGE')) &&
    (!locationIds?.length || locationIds.some(isAt)) &&
    (!employeeIds?.length || employeeIds.some(provides)) &&
    (!categoryIds?.length || categoryIds.includes(entry.groupId)) &&
    (!searchTerm || fold(entry.name).includes(fold(searchTerm)))
  );
}

export default {
  Query: {
    // Filtered before it is cut into pages, so that pages are filled with matching entries only.
    Partners_catalogItems: (_, args: Paging & MenuFilters, { tables, workspace }) =>
      connectionByPlace(
        menuOf(tables, workspace.id).filter((entry) => matches(tables, entry, args)),
        args,
      ),
    Partners_serviceGroups: (_, args: Paging & MenuFilters, { tables, workspace }) =>
      connectionByPlace(groupsOf(tables, workspace.id, args.withArchived), args),
    Partners_serviceAddOnGroups: (_, _args, { tables, workspace }) => tables.addOnGroupsOf(workspace.id),
  },
  Catalog_CatalogItem: {
    id: menuIdOf,
    categoryId: ({ groupId }: Service | Bundle) => groupId,
    // The flag decides, not the date: an entry that is back in use gives null even if it still has
    // a date. An archived one without a date gets the start of the Unix epoch, so it can't pass
    // for one in use.
    archivedAt: ({ archived, archivedAt }: Service | Bundle) =>
      archived ? (archivedAt ?? new Date(0).toISOString()) : null,
    locationIds: (entry: Service | Bundle, _args, { tables }) => locationIdsOf(tables, entry),
    serviceGroup: ({ groupId }: Service | Bundle, _args, { tables }) => tables.serviceGroups.need(groupId),
    // Exactly one of service and package is set, the other is null.
    service: (entry: Service | Bundle) => (isBundle(entry) ? null : entry),
    package: (entry: Service | Bundle) =>
      isBundle(entry) ? { ...entry, currentVersion: versionOf(entry) } : null,
  },
  Catalog_Package: {
    // Prices are added up either way, but the time depends on the type. Services of 1800 and 2700
    // seconds take 2700 in parallel and 4500 one after another. The 0 matters for a bundle without
    // offers, as Math.max of nothing is -Infinity.
    totals(bundle: Bundle, _args, { tables }) {
      const offers = offersOfBundle(tables, bundle);
      const lengths = offers.map(({ durationInSeconds }) => durationInSeconds);
      return {
        retailPrice: addAmounts(...offers.map(({ price }) => price)),
        nonDiscountedPrice: addAmounts(...offers.map(({ nonDiscountedPrice }) => nonDiscountedPrice)),
        durationInSeconds:
          bundle.type === 'PARALLEL' ? Math.max(0, ...lengths) : lengths.reduce((a, b) => a + b, 0),
      };
    },
  },
  Catalog_ServiceGroup: { description: ({ description }: ServiceGroup) => description ?? '' },
  Catalog_Service: {
    serviceAddOnGroupIds: ({ addOnGroupIds }: Service) => addOnGroupIds,
    resourceRequirements: (service: Service, _args, { tables }) => requirementsOf(tables, service),
    rooms: (service: Service, _args, { tables }) => roomsOf(tables, service),
    // No list means every location of the business; deleted ones are left out in both cases.
    locations: ({ businessId, locationIds }: Service, _args, { tables }) =>
      tables
        .locationsOf(businessId)
        .filter(({ id, deletedAt }) => !deletedAt && (locationIds?.includes(id) ?? true)),
    // Levels go out as their terms, and the resolver for package items does the same, so that a
    // level looks alike in both.
    servicePricingLevels: ({ id }: Service, _args, { tables }) => levelsOf(tables, id).map(levelTermsOf),
  },
  Catalog_ServicePricingLevel: {
    service: ({ serviceId }: { serviceId: string }, _args, { tables }) => tables.services.need(serviceId),
  },
  Catalog_EmployeeOverride: {
    // The override holds just the id of its employee, so the row is fetched here for the other
    // fields.
    employee: ({ employee }: { employee: { id: string } }, _args, { tables }) =>
      tables.employees.need(employee.id),
  },
  Catalog_LocationOverride: {
    location: ({ location }: { location: { id: string } }, _args, { tables }) =>
      tables.locations.need(location.id),
  },
  Catalog_PackageItem: {
    servicePricingLevel: (item: { servicePricingLevelId: string }, _args, { tables }) =>
      levelTermsOf(tables.pricingLevels.need(item.servicePricingLevelId)),
  },
  Catalog_ServiceAddOnGroup: {
    // toSorted makes a copy, so the list that the table returned keeps its order.
    serviceAddOns: ({ id }: AddOnGroup, _args, { tables }) =>
      tables.addOnsOf(id).toSorted((a, b) => a.sortingId - b.sortingId),
    // The link is stored on the service, as a list of group ids. Seen from the group, it has to be
    // found by going through the services of the business.
    serviceAddOnGroupAssignments: ({ id, businessId }: AddOnGroup, _args, { tables }) =>
      tables
        .servicesOf(businessId)
        .filter(({ addOnGroupIds }) => addOnGroupIds.includes(id))
        .map((service) => ({ serviceId: service.id, serviceAddOnGroupId: id })),
  },
} satisfies Resolvers;
