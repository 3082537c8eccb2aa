// The items for which a commission can have separate rates.
import { connection, connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { AddOn, Service } from '#sandbox/model/catalog.ts';
import type { Product } from '#sandbox/model/products.ts';
import { fold } from '#sandbox/world/List.ts';

/**
 * A list that is missing or null doesn't narrow the answer, whereas an empty one matches no
 * service and so yields no add-ons.
 */
interface AddOnQuestion extends Paging {
  employeeIds?: string[] | null;
  locationIds?: string[] | null;
  searchTerm?: string | null;
}

export default {
  Query: {
    // Goes from services to add-ons: the services that remain after both filters name the add-on
    // groups, and the groups hold the add-ons.
    Partners_serviceAddOns: (_, args: AddOnQuestion, { tables, workspace }) => {
      const { employeeIds, locationIds, searchTerm } = args;
      const provided = employeeIds?.flatMap((id) => tables.employees.get(id)?.serviceIds ?? []);
      // A service without locationIds counts as offered at each location asked for.
      const offered = tables
        .servicesOf(workspace.id)
        .filter((service) => provided?.includes(service.id) ?? true)
        .filter((service) => locationIds?.some((id) => service.locationIds?.includes(id) ?? true) ?? true)
        .flatMap(({ addOnGroupIds }) => addOnGroupIds);
      // Several services may name the same group. Its id is only looked up in `offered`, so the
      // repetition doesn't repeat its add-ons. They are sorted within their group, and the groups
      // keep their own order.
      const addOns = tables
        .addOnGroupsOf(workspace.id)
        .filter(({ id }) => offered.includes(id))
        .flatMap(({ id }) => tables.addOnsOf(id).toSorted((a, b) => a.sortingId - b.sortingId))
        .filter(({ name }) => fold(name).includes(fold(searchTerm ?? '')));
      return connection(addOns, args);
    },
    Inventory_products: (
      _,
      { first, after, search }: Paging & { search?: string | null },
      { tables, workspace },
    ) => {
      const { rows } = tables.productList(workspace.id, { search });
      return connectionByPlace(rows, { first, after });
    },
  },
  Catalog_Service: { commissionEnabled: ({ commissionEnabled }: Service) => commissionEnabled ?? true },
  Catalog_ServiceAddOn: {
    serviceAddOnGroup: ({ groupId }: AddOn, _args, { tables }) => tables.addOnGroups.need(groupId),
  },
  Inventory_Product: {
    price: ({ retailPrice }: Product) => retailPrice,
    // The answer is the same for every product, unlike services, which can switch commission off.
    commissionEnabled: () => true,
  },
} satisfies Resolvers;
