/*
 * Serves the price and resource terms of a service and its variants. The query fetches one
 * variant, checks through its service that it belongs to the visitor's business, and trims the
 * location overrides.
 */
import { levelTermsOf, requirementsOf } from '#sandbox/engines/menu/menuOnWire.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { ResourceNeed, Service } from '#sandbox/model/catalog.ts';

/** The terms for a service's appointments, which are still needed once it has left the menu. */
export default {
  Query: {
    Partners_servicePricingLevel: (_, { id, locationIds }: { id: string; locationIds?: string[] }, visit) => {
      visit.admit();
      const { tables, own } = visit;
      const level = tables.pricingLevels.need(id);
      own(tables.services, level.serviceId);
      // Without a list of locations the overrides stay complete, while an empty list removes them
      // all. The trimmed set goes into a copy below, so the stored variant keeps its overrides.
      const overrides = Object.entries(level.locationOverrides).filter(
        ([at]) => locationIds?.includes(at) ?? true,
      );
      return levelTermsOf({ ...level, locationOverrides: Object.fromEntries(overrides) });
    },
  },
  Catalog_Service: {
    serviceResourceRequirements: (service: Service, _args, { tables }) => requirementsOf(tables, service),
  },
  Catalog_ResourceRequirement: { anyResourceInType: ({ resourceIds }: ResourceNeed) => !resourceIds.length },
} satisfies Resolvers;
