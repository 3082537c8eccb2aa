/*
 * Answers, for each asked pricing level, how long it takes in general and which employees take a
 * different time at which location. A level that is unknown or belongs to another business gives
 * null in its place, so the answers keep the order of the questions.
 */
import { offerOf } from '#sandbox/engines/menu/offers.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

function readLevel({ tables, workspace }: Visit, id: string) {
  const level = tables.pricingLevels.get(id);
  if (!level || tables.services.need(level.serviceId).businessId !== workspace.id) return null;
  const duration = offerOf(level, {}).durationInSeconds;
  const everybody = tables.employeesOf(workspace.id).flatMap((employee) =>
    employee.locationIds.map((locationId) => ({
      employee,
      location: tables.locations.need(locationId),
      duration: offerOf(level, { employeeId: employee.id, locationId }).durationInSeconds,
    })),
  );
  // Only deviations are listed: if the level takes 3600 seconds, a person with 2700 appears and
  // one with 3600 doesn't. Somebody with two locations is compared once for each.
  return { id, duration, employeeOverrides: everybody.filter((own) => own.duration !== duration) };
}

export default {
  Query: {
    Partners_catalogItemsWithAssignments: (
      _,
      { items }: { items: { servicePricingLevelId: string }[] },
      visit,
    ) => {
      visit.admit();
      return items.map(({ servicePricingLevelId }) => ({
        servicePricingLevel: readLevel(visit, servicePricingLevelId),
      }));
    },
  },
} satisfies Resolvers;
